// The end of a campaign level, won or lost: what was destroyed and earned, the stars of its three missions, and the ways
// on.
#pragma once

#include "framework/UICanvas.h"

class Button;
class Text;

class PopupResult : public UICanvas
{
public:
    void Setup(bool isWin); // before it is shown

    void OnHome();
    void OnNext();
    void OnReplay();

    void OnBack() override { OnHome(); }
    void OnOpened() override; // the stars light up, one after the other
    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    Routine ShowStars();
    void CountUp(Text& label, double amount);

    Ref<Object> m_TitleWin, m_TitleDefeat;
    Ref<Text> _txtLevel, _txtModePlay, _txtKillEnemy, _txtScore, _txtTime, _txtGold;
    std::vector<Ref<Text>> m_LabelMissions;            // passed, all destroyed, undamaged
    std::vector<Ref<Object>> m_ImageCompletedMissions; // their stars
    Ref<Button> _btNext;
};
