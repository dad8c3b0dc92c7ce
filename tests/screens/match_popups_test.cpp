// The popups around a match: what they show, that they take money once, and that each leads where it says.
#include "../match/Match.h"

#include "config/MissionTargetID.h"
#include "config/PlayMode.h"
#include "engine/audio/Audio.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widgets.h"
#include "framework/widgets/PopupMessage.h"
#include "match/panel/PopupAskRevive.h"
#include "profile/quests/MainQuestManager.h"
#include "profile/quests/QuestManager.h"
#include "screens/menu/ScreenButton.h"
#include "screens/results/PopupResult.h"
#include "screens/results/PopupResultEndless.h"

namespace {
struct MatchPopupsTest : Match
{
    template <class Popup, class... Values>
    static Popup& Open(UIID id, Values... values)
    {
        auto& popup = *Screens().GetScreen<Popup>(id);
        popup.Setup(values...);
        Screens().ShowUIPopup(&popup, true);
        return popup;
    }
    static Object& Named(const std::string& path)
    {
        Object* found = Widgets::Find(path).object;
        EXPECT_TRUE(found) << path;
        return *found;
    }
    static bool IsSeen(const std::string& path) { return Named(path).IsActiveInScene(); }
    static std::string TextOf(const std::string& path) { return Widgets::TextOf(Named(path)); }
    static void Tap(const std::string& path) { Named(path).Get<Button>()->Click(); }
};

TEST_F(MatchPopupsTest, TheResultCountsUpAlsoWhenItIsInterrupted)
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

TEST_F(MatchPopupsTest, AMissionPaysOnceAndItsRewardTurnsAround)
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

TEST_F(MatchPopupsTest, AWinLeadsOnAndALossToTheUpgrades)
{
    Open<PopupResult>(UIID::RESULT, false);
    EXPECT_FALSE(IsSeen("btNext"));
    EXPECT_TRUE(IsSeen("btShop"));
    EXPECT_EQ(IsSeen("btShop/Badge"),
              Profile().IsGoodToUpgrade() && Named("btShop").Get<ScreenButton>()->IsOpen());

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

TEST_F(MatchPopupsTest, AnEndlessResultFillsItsMission)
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

TEST_F(MatchPopupsTest, EachReviveHasItsPrice)
{
    struct Row
    {
        int used, gold, gems;
        std::string button, price;
        bool isEnough;
    };
    const std::string gold = "ButtonBuyRevive", gems = "ButtonGemRevive";
    for (const Row& row :
         {Row{0, 1999, 999, gold, "2000", false}, Row{0, 2000, 0, gold, "2000", true},
          Row{1, 9999, 69, gems, "70", false}, Row{1, 0, 70, gems, "70", true},
          Row{2, 9999, 199, gems, "200", false}, Row{2, 0, 200, gems, "200", true}, Row{3, 9999, 999}}) {
        SCOPED_TRACE(testing::Message() << "after " << row.used << " with " << row.gold << ", " << row.gems);
        Profile().m_Gold = row.gold;
        Profile().m_Diamond = row.gems;
        Open<PopupAskRevive>(UIID::ASK_REVIVE, row.used);
        EXPECT_EQ(IsSeen(gold), row.button == gold);
        EXPECT_EQ(IsSeen(gems), row.button == gems);
        if (row.button.empty())
            continue;
        EXPECT_EQ(TextOf(row.button + "/Tag"), row.price);
        EXPECT_EQ(Named(row.button).Get<Button>()->m_Interactable, row.isEnough);
    }
}

TEST_F(MatchPopupsTest, TheFirstAnswerToAReviveCounts)
{
    Profile().m_Gold = 5000;
    Profile().m_Diamond = 300;
    Profile().m_MaxReviveTime = 2;
    const auto die = [this] {
        Ship().Dead();
        RunUntil([] { return IsShown(UIID::ASK_REVIVE); });
        return Screens().GetScreen<PopupAskRevive>(UIID::ASK_REVIVE);
    };
    PopupAskRevive* offer = die();
    offer->OnWatch();
    EXPECT_TRUE(IsShown(UIID::ASK_REVIVE)) << "there is no video";
    offer->OnBuy();
    offer->OnBuy();
    offer->OnGemRevive();
    offer->OnCancel();
    offer->OnBack();
    EXPECT_EQ(Profile().GetGold(), 3000);
    EXPECT_EQ(Profile().GetGem(), 300);
    EXPECT_FALSE(Game().IsLoss);
    EXPECT_FALSE(Ship().IsDead());

    offer = die();
    offer->OnCancel();
    offer->OnGemRevive();
    offer->OnBuy();
    EXPECT_EQ(Profile().GetGem(), 300);
    EXPECT_GE(Profile().GetGold(), 3000);
    EXPECT_TRUE(Game().IsLoss);
}

TEST_F(MatchPopupsTest, ThePauseSwitchesSettings)
{
    PressBack();
    Run(0.5f);
    const auto tap = [this](const char* button) {
        Tap(button);
        Run(0.2f);
    };
    for (const auto& [button, state] : {std::pair("ButtonSound", &GameManager::GetSoundState),
                                        {"ButtonMusic", &GameManager::GetMusicState},
                                        {"ButtonVibrate", &GameManager::GetVibrateState}}) {
        tap(button);
        EXPECT_EQ((Game().*state)(), -1) << button;
        EXPECT_EQ(Named(button).Get<Picture>()->m_Sprite->name, "ui_toggle_off") << button;
        tap(button);
        EXPECT_EQ((Game().*state)(), 1) << button;
    }
    const int before = Profile().GetSelectedControlMode();
    tap("ButtonDragMode");
    tap("ButtonTouchMode"); // one of them is chosen already
    EXPECT_NE(Profile().GetSelectedControlMode(), before);
}

TEST_F(MatchPopupsTest, ANewPlayerSkipsTheFirstLevelInsteadOfGoingHome)
{
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(IsSeen("ButtonHome"));
    Tap("ButtonSkip");
    Run(0.1f);
    PressBack(); // too late to fly on
    EXPECT_TRUE(Game().IsPauseGame());
    RunUntil([] { return Game().GetScenename() == "MainMenu"; });
    EXPECT_EQ(Player().GetLevelPass(), 1);

    Begin(PlayMode::PM_CAMPAIGN);
    PressBack();
    EXPECT_TRUE(IsSeen("ButtonHome"));
    EXPECT_FALSE(IsSeen("ButtonSkip"));
}
} // namespace
