// What a match's results show, that its missions pay once, and that each button leads where it says.
#include "../match/MatchPopups.h"

#include "config/MissionTargetID.h"
#include "engine/audio/Audio.h"
#include "engine/ui/Picture.h"
#include "framework/widgets/PopupMessage.h"
#include "profile/quests/MainQuestManager.h"
#include "profile/quests/QuestManager.h"
#include "screens/results/PopupResult.h"
#include "screens/results/PopupResultEndless.h"

TEST_F(MatchPopups, TheResultCountsUpAlsoWhenItIsInterrupted)
{
    const auto texts = [] {
        return std::vector{TextOf("txtKillEnemy"), TextOf("txtScore"), TextOf("txtTime"), TextOf("txtGold")};
    };
    for (const float away : {0.5f, 0.1f}) { // gone, or still on its way out
        Begin(PlayMode::PM_CAMPAIGN);
        Run(65.5f - static_cast<float>(Game().GetInStageTime()));
        Game().ClearScores();
        Game().AddScores(12345.);
        Profile().ResetGoldEarn();
        Open<PopupResult>(UIID::RESULT, true);
        EXPECT_EQ(texts(), (std::vector<std::string>{"0", "0", "00:00'", "0"}));
        const std::string kills =
            std::to_string(Player().questManager->GetDestroyAllQuest().GetProgressPercent());
        const std::vector<std::string> counted{kills == "0" ? "0" : kills + "%", "12345", "01:05'", "0"};
        Run(1.7f);
        EXPECT_NE(texts(), counted) << "one after the other";

        auto* message = Screens().GetScreen<PopupMessage>(UIID::MESSAGE);
        message->SetupOKState("", "", {});
        Screens().ShowUIPopup(message, true);
        Run(away);
        EXPECT_EQ(IsSeen("PopupResult"), away < 0.2f);
        message->OnClose();
        Run(0.5f);
        EXPECT_TRUE(IsSeen("PopupResult"));
        for (int i = 0; i < 10; ++i) {
            EXPECT_EQ(texts(), counted);
            Run(0.1f);
        }
    }
}

TEST_F(MatchPopups, AMissionPaysOnceAndItsRewardTurnsAround)
{
    Profile().SetStar(0, true, 1, GameMode::NORMAL); // in an earlier match
    Begin(PlayMode::PM_CAMPAIGN);
    const int gold = Profile().GetGold();
    Game().Win();
    const int undamaged =
        Game().GetGameData().GetMissionReward(1, GameMode::NORMAL, MissionTargetID::UNDAMAGED);
    EXPECT_EQ(Profile().GetGold() - gold, undamaged);
    RunUntil([] { return IsShown(UIID::RESULT); });
    Run(0.1f);
    EXPECT_TRUE(IsSeen("StateMissionReward[2]/Gold"));
    EXPECT_EQ(TextOf("StateMissionReward[2]/Gold"), std::to_string(undamaged));
    Run(3.f);
    for (const auto& [mission, isEarned] : {std::pair("[0]", true), {"[1]", false}, {"[2]", true}}) {
        EXPECT_EQ(IsSeen(std::string("ImageCompletedMissions") + mission), isEarned) << mission;
        EXPECT_EQ(IsSeen(std::string("StateMissionReward") + mission + "/Collected"), isEarned) << mission;
        EXPECT_EQ(IsSeen(std::string("StateMissionReward") + mission + "/Gold"), !isEarned) << mission;
    }
    EXPECT_EQ(Profile().GetGold() - gold, undamaged) << "showing it pays nothing";
    Run(1.f);
    EXPECT_EQ(TextOf("txtGold"), std::to_string(undamaged)) << "all that the match has paid";
}

TEST_F(MatchPopups, AWinLeadsOnAndALossToTheUpgrades)
{
    Open<PopupResult>(UIID::RESULT, false);
    EXPECT_FALSE(IsSeen("btNext"));
    EXPECT_TRUE(IsSeen("btShop"));
    EXPECT_EQ(IsSeen("btShop/Badge"), Profile().IsGoodToUpgrade());

    Game().AddScores(1000.);
    Profile().GetMainQuests()[1] = *MainQuestManager::CreateNewMainQuestByID(BaseQuest::UseBooster, 1);
    Player().MainQuestManager().LoadMainQuest(Profile().GetMainQuests());
    Open<PopupResult>(UIID::RESULT, true);
    EXPECT_TRUE(IsSeen("btNext"));
    EXPECT_FALSE(IsSeen("btShop"));
    const auto& quests = Player().MainQuestManager().GetMainQuests();
    for (std::size_t i = 0; i < quests.size(); ++i) {
        const std::string row = "PopupResult/Content/UIMainQuestIngames[" + std::to_string(i) + "]/";
        EXPECT_EQ(TextOf(row + "TextMissionDes"), quests[i]->GetDescription());
        EXPECT_EQ(TextOf(row + "UIProgress/TextProgress"), quests[i]->GetProgressString());
        EXPECT_EQ(IsSeen(row + "ImageQuestRequire"), i == 1) << "the words say \"this booster\"";
    }
    Run(0.1f);
    int coins = 0;
    Audio::Listen([&coins](const SoundClip& clip, float) { coins += clip.name == "coin_count"; });
    Tap("btNext");
    Tap("btHome");
    RunUntil([] { return Game().GetScenename() == "MainMenu"; });
    Audio::Listen({});
    EXPECT_EQ(coins, 0) << "behind the loading screen";
}

TEST_F(MatchPopups, AnEndlessResultFillsItsMission)
{
    Begin(PlayMode::PM_ENDLESS);
    const int target = Profile().GetCurrentEndlessTarget(), done = target * 3 / 5;
    Profile().AddEndlessEnemyDestroyed(done - Profile().GetCurrentEndlessProgress());
    Profile().IncreaseDestroyedEnemy(12);
    Game().Lose(0.f);
    RunUntil([] { return IsShown(UIID::RESULT_ENDLESS); });
    const int kills = Profile().GetLastDestroyedEnemyEndlessMode();
    Run(7.f);
    EXPECT_EQ(TextOf("txtKillEnemy"), std::to_string(kills));
    EXPECT_EQ(TextOf("txtMissionProgressCurrent"), std::to_string(done) + "/" + std::to_string(target));
    EXPECT_FLOAT_EQ(Named("imgMissionProgressCurrent").Get<Picture>()->m_FillAmount, 0.6f);
}
