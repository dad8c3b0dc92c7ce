// The popup of the day's quests and of the achievements, over the real menu.
#include "../RunningGame.h"

#include "progress/PopupQuest.h"

TEST_F(RunningGame, TheDaysQuestsGrowInWheneverTheirPageIsShown)
{
    constexpr int kDailyQuests = 1;
    GoHome();
    auto& popup = *Screens().GetScreen<PopupQuest>(UIID::DAILY_QUEST);
    const Object& rows = *popup.GetObject().Find("Content/PanelDailyQuest/DailyQuestGroup");
    const auto expect = [&](const char* when, bool growIn) {
        RunFrames(1);
        EXPECT_EQ(rows.Child(4)->LocalScale().x < 1.f, growIn) << when;
        Run(0.6f);
        for (const Object* row : rows.Children())
            EXPECT_EQ(row->LocalScale().x, 1.f) << when;
    };
    Screens().OpenUIPopup(UIID::DAILY_QUEST, true, kDailyQuests);
    expect("opened", true);
    popup.OnOpenAchievement();
    RunFrames(1);
    popup.OnOpenDailyQuest();
    expect("back from the achievements", true);
    popup.OnOpenDailyQuest();
    expect("a new day while he looks", false);
    Screens().ShowAskOpenGemShop();
    Run(0.5f);
    PressBack();
    expect("a message over it was closed", false);
    PressBack();
    Run(0.6f);
    Screens().OpenUIPopup(UIID::DAILY_QUEST, true, kDailyQuests);
    expect("opened again", true);
}
