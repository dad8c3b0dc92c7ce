// What the results of a campaign level and of an endless flight share: four counters that run up one after the other, the
// main quests, and the ways on. Over it open the loadout popup, for another try, and the upgrades.
#pragma once

#include "framework/UICanvas.h"

class Button;
class ScreenButton;
class Text;
class UIMainQuestIngame;

class PopupResultBase : public UICanvas
{
public:
    void OnHome();
    void OnNext();
    void OnReplay();
    void CallbackReplay();
    void OnOpenUpgradeShop();

    bool IsHeld() const override; // nothing counts on, and rings, behind the loading screen
    void OnBack() override { OnHome(); }
    void OnClose() override;
    void OnCreate() override;
    void OnStart() override;
    void OnStartOpen() override;
    void OnEnable() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

protected:
    // What the match came to, with the counters at nothing.
    void SetupMatch(int killenemy, const char* killUnit);
    void SetScore(double score) { _score = score; } // in place of the match's own
    void SetGold(int gold) { _gold = gold; }
    Routine CountUp();
    void ShowCounted(); // all of it at once

    enum Counter
    {
        KILLS,
        SCORE,
        TIME,
        GOLD
    };
    std::vector<Counter> m_Counters{KILLS, SCORE, TIME, GOLD}; // in the order in which they run up

    bool MayLeave() const; // he has taken no other way yet
    // One step on the way home or to the next match, unless another one was taken. The event, if any, is for the analytics.
    void Leave(const char* event, const std::function<void()>& step);

    Ref<Button> _btHome, _btReplay;
    Ref<ScreenButton> _btShop; // its badge: an upgrade can be paid

private:
    // Each runs up in so many steps.
    static constexpr int kSteps = 10;
    bool HasAny(Counter counter) const;
    void ShowCounter(Counter counter, int step);
    void ShowDoubling();

    Ref<Text> _txtKillEnemy, _txtScore, _txtTime, _txtGold;
    Ref<Object> _LayoutX2; // its children: gold counts twice for ever, gold counted twice in this match
    std::vector<Ref<UIMainQuestIngame>> m_UIMainQuestIngames;
    int m_Seconds = 0, _killenemy = 0, _gold = 0;
    double _score = 0.;
    const char* m_KillUnit = "";
};
