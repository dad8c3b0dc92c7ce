// The tabs along the lower edge of the main menu. Each opens a popup that fills the screen; from one to the next they
// slide, and the tab of the one that shows is marked. Match scenes have the bar too, hidden until such a popup is opened
// there.
//
// Who lacks gold or gems is led to the shops by the bar, and when he closes them, back to where he was.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "framework/UIID.h"

#include <functional>
#include <string>
#include <vector>

class Canvas;
class ScreenButton;
class UICanvas;

class UIMainControlButton : public Component
{
public:
    // The bar of this scene; none before the menu.
    static UIMainControlButton* Find();

    // --- What the tabs do.

    void OnSelectCard();
    void OnSelectBox();
    void OnSelectVip();
    void OnSelectShop();
    void OnSelectUpgradeSkill();
    void OnSelectUpgrade(int openTab); // 1 main ships, 2 wing ships, 3 power cores
    void OnSelectDailyQuest();
    void OnSelectInapp();

    // --- Marks.

    // The marked tab: 1 cards, 2 skills, 3 upgrades, 4 quests, 5 gem shop.
    void OnSetCurrentButtonState(int index);
    void OnNotificationCard(bool isShow);
    void OnNotificationUpgrade(bool isShow);
    void OnNotificationDailyQuest(bool isShow);
    // A hand points at the tab: there is something to learn.
    void OnTutorialUpgrade(bool isShow);
    void OnTutorialUpgradeSkill(bool isShow);

    // What stands over the bar's popups and below all others asks for its canvas.
    static bool IsItsPopupOnTop(const Canvas& own);

    // --- From the skills to the gem shop, whatever he lacks, and back when it is closed.

    void SwitchUpgradeSkillToIAPGem();
    void SwitchUpgradeSkillToIAPGold() { SwitchUpgradeSkillToIAPGem(); }

    // From left to right.
    Ref<ScreenButton> _btCard, _btnBox, _btnVip, _btnShop, _btUpgradeSkill, _btUpgrade, _btDailyQuest,
        _btInApp;

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names without their _

private:
    struct Tab;
    struct Shop;
    static const Shop kGold, kGems;

    // --- Tabs.

    // The event is for the statistics of what players do; it may be empty.
    void Wire(ScreenButton& button, std::string event, std::function<void()> action);
    // Shows the tab's popup, or slides it in where another one is.
    void Select(const Tab& tab, ScreenButton* marked, int setup = 0);
    void Slide(UICanvas& popup, bool fromRight);
    void SetLayoutByButton(ScreenButton* marked); // none: no tab is marked
    void Draw(ScreenButton& button, bool isMarked);
    // What follows, once, when the player closes the popup that the bar shows.
    void WhenClosed(UICanvas& popup, std::function<void()> then = {});
    void ClosePopupCurrent();

    // --- The ways to the shops.

    void OpenShop(const Shop& shop);
    void SwitchToShop(const Shop& shop, UICanvas* from, std::function<void()> back,
                      bool closePrevious = false);
    // To this popup of the bar; none when it knows no way to the shops.
    std::function<void()> WayBackTo(UIID screen);

    Ref<ScreenButton> m_Using;       // the marked tab
    Ref<UICanvas> m_UICanvasCurrent; // the popup that the bar shows
    int m_IndexButton = -1;          // its place along the bar, for the direction of the next slide
    double m_EnableClickAt = 0.;     // real time

    std::vector<SpriteRef> m_SpriteButton; // a tab's ground: normal, marked
    std::vector<Color> m_ColorIcon;        // and its icon's colour
};
