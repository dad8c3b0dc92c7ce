// The player's stars, gold and gems at the top of the main menu. A counter pulses when a reward flies into it, and a tap on
// gold or gems leads to the shop that sells them. It can be read and tapped over the popups of the tabs, too.
#pragma once

#include "engine/anim/Tween.h"
#include "engine/scene/Component.h"

class Button;
class Canvas;
class Text;

class UIHudMainMenu : public Component
{
public:
    void DisableTouchButton() { SetTouchable(false); }
    void EnableTouchButton() { SetTouchable(true); }

    void OnCreate() override;
    void OnStart() override;
    void OnEnable() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void ShowStars();
    void ShowGold();
    void ShowGems();
    void SetTouchable(bool isTouchable);

    // Runs quickly from the number that is shown to the new one.
    struct Counter
    {
        int shown = 0;
        Tween run;
    };
    void Show(Text& label, Counter& counter, int amount);
    Counter m_Stars, m_Gold, m_Gems;

    Ref<Text> m_LabelStar, m_LabelGold, m_LabelDiamond;
    Ref<Object> m_ImageStar, m_ImageGold, m_ImageGem; // where rewards fly to
    Ref<Button> _btIapGold, _btIapGem;
    Ref<Canvas> m_Canvas;  // with its own sorting it stands over the popups of the tabs
    bool m_Floats = false; // over all popups but messages
};
