// What a tap claims or pays, an impatient second one neither claims nor pays again.
#include "../RunningGame.h"

#include "engine/core/Random.h"
#include "engine/scene/World.h"
#include "profile/quests/DailyQuestManager.h"
#include "profile/quests/MainQuestManager.h"
#include "progress/EndlessModeMissionManager.h"
#include "progress/PopupBox.h"
#include "progress/PopupSpin.h"
#include "progress/Prize.h"
#include "progress/UIDailyQuest.h"
#include "progress/UIMainQuest.h"
#include "progress/UIOnlineReward.h"

namespace {
struct ClaimsTest : RunningGame
{
    // What two taps bring: gold and gems.
    static std::pair<int, int> TapTwice(const std::function<void()>& tap)
    {
        Profile().m_Gold = Profile().m_Diamond = 10'000;
        tap();
        tap();
        return {Profile().GetGold() - 10'000, Profile().GetGem() - 10'000};
    }
    template <class Row>
    static Row& New(const char* name)
    {
        Object& object = *Instantiate(name, {.parent = Screens().GetMainCanvas()});
        object.SetActive(true);
        return *object.Get<Row>();
    }
};

TEST_F(ClaimsTest, ARewardIsClaimedOnce)
{
    Screens().OpenUIPopup(UIID::ONLINE_REWARDS, false);
    auto& online = *FindComponent<UIOnlineReward>();
    online.Setup(1, {.requiredTime = 0., .item = {Item::GOLD, 3000}});
    EXPECT_EQ(TapTwice([&] { online.OnClaim(); }), std::pair(3000, 0));
    Run(5.f);
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(IsShown(UIID::ONLINE_REWARDS)) << "its page waits for the icons, and no longer";

    ProfileManager::Instance->OnBuyIAPSuccess("premium1"); // half as much again
    BaseQuest& quest = *ProfileManager::Instance->DailyQuestManager().GetDailyQuests()[0];
    quest.OnCollect(quest.targetNumber);
    auto& daily = New<UIDailyQuest>("UIDailyQuest");
    daily.Setup(quest);
    EXPECT_EQ(TapTwice([&] { daily.OnClaim(); }), std::pair(7500, 0));

    Profile().m_EndlessLevel = 1;
    Profile().AddEndlessEnemyDestroyed(20);
    auto& endless = New<EndlessModeMissionManager>("EndlessMission");
    EXPECT_EQ(TapTwice([&] { endless.OnClaim(); }), std::pair(200, 0));
    EXPECT_EQ(Profile().GetEndlessLevel(), 2);
}

TEST_F(ClaimsTest, APriceIsPaidOnce)
{
    auto& mission = New<UIMainQuest>("UIMainQuest");
    ProfileManager::Instance->MainQuestManager().GetMainQuests()[0]->rewards = {Item::GOLD, 1000};
    mission.Setup(0, 10); // gems, to be done with it
    EXPECT_EQ(TapTwice([&] { mission.OnFinishQuest(); }), std::pair(1000, -10));

    auto& boxes = *Screens().GetScreen<PopupBox>(UIID::BOX);
    Profile().ConsumeFreeNormalBox();
    boxes.OnOpenNormalBox(); // there is none: it is offered
    EXPECT_EQ(TapTwice([&] { boxes.OnBuyBox(); }), std::pair(-GameData::GetNormalBoxPrice(), 0));
    EXPECT_EQ(Profile().GetTotalStorageNormalBox(), 1);

    auto& wheel = *Screens().GetScreen<PopupSpin>(UIID::SPIN);
    wheel.Setup();
    Screens().ShowUIPopup(&wheel, true);
    Random::Seed(1); // the wheel brings no money
    EXPECT_EQ(TapTwice([&] { wheel.OnSpinByGold(); }), std::pair(-Profile().GetSpinCost(), 0));
    wheel.Setup(); // it stands still
    wheel.OnSpinFree();
    EXPECT_EQ(Profile().GetFreeSpin(), 0) << "the free turn is used up";
}

TEST_F(ClaimsTest, APrizeIsHisAndNotOnlyShown)
{
    const int gold = Profile().GetGold();
    Prize::Give({Item::GOLD, 700}, PACK_SOURCE::BOX);
    EXPECT_EQ(Profile().GetGold(), gold + 700);
    const Prize pieces = Prize::Give({Item::SUB_PIECE, 3}, PACK_SOURCE::BOX);
    const MachinePart* wing = Profile().GetMachinePartById(pieces.line.id2, PartType::SUB);
    EXPECT_EQ(wing ? wing->piece : 0, 3);
}
} // namespace
