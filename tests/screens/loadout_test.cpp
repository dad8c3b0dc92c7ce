// The last stop before a match: what starts, what it costs, and that nothing is paid twice or for nothing.
#include "../RunningGame.h"

#include "config/PlayMode.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "screens/loadout/PopupMapDetails.h"
#include "shop/PopupBuyPrebooster.h"

namespace {
struct LoadoutTest : RunningGame
{
    LoadoutTest()
    {
        LearnMenu();
        Preferences::SetInt("IsShowTutButtonStart", 1);
        GoHome();
    }
    PopupMapDetails& Open(PlayMode mode = PlayMode::PM_CAMPAIGN, int level = 1)
    {
        Profile().SetPlayMode(mode);
        Profile().SetSelectedLevel(level);
        popup = Screens().GetScreen<PopupMapDetails>(UIID::MAP_DETAILS);
        popup->Setup();
        Screens().ShowUIPopup(popup, true);
        RunFrames(20);
        return *popup;
    }
    Object& Find(std::string_view path)
    {
        Object* found = popup->GetObject().Find("Content/" + std::string(path));
        EXPECT_TRUE(found) << path;
        return *found;
    }
    void Tap(std::string_view button)
    {
        Find(button).Get<Button>()->Click();
        RunFrames(10);
    }
    void SetLives(int lives)
    {
        Profile().ConsumeLife(Profile().GetCurrentLife());
        Profile().AddLife(lives);
    }
    UIID Top()
    {
        const UICanvas* top = Screens().GetCurrentPopup();
        return top ? top->m_ID : UIID::MAIN_MENU;
    }
    static int Lives() { return Profile().GetCurrentLife(); }

    Ref<PopupMapDetails> popup;
};

TEST_F(LoadoutTest, AStartIsPaidOnceHoweverOftenItIsAskedFor)
{
    Profile().SetSelectedGameModeByLevel(1, GameMode::HARD);
    Open();
    SetLives(5);
    for (int i = 0; i < 3; ++i) {
        Find("ButtonStart").Get<Button>()->Click();
        EventManager::TriggerEvent("PlayLevel"); // the reminder's and the lessons' way
        RunFrames(5);
    }
    popup->OnClose();
    EXPECT_EQ(Lives(), 4);
    RunUntil([] { return Scenes::Active() == "Level_Scene"; });
    EXPECT_EQ(Lives(), 4);
    EXPECT_EQ(Profile().GetCurrentGameMode(), GameMode::HARD);
}

TEST_F(LoadoutTest, EveryModeHasItsSceneAndItsPrice)
{
    const struct
    {
        PlayMode mode;
        int lives, left;
        const char* scene; // none: more lives are offered
    } starts[] = {{PlayMode::PM_CAMPAIGN, 0, 0, nullptr},
                  {PlayMode::PM_ENDLESS, 0, 0, nullptr},
                  {PlayMode::PM_ENDLESS, 1, 0, "EndlessMode"},
                  {PlayMode::PM_PVP, 0, 0, "EndlessPvPMode"},
                  {PlayMode::PM_ENDLESS_EDITOR, 2, 1, "EndlessModeEditor"},
                  {PlayMode::PM_BOSS_EVENT, 2, 2, nullptr},
                  {PlayMode::PM_BOSS_EVENT, 3, 0, "BossEventMode"}};
    for (const auto& start : starts) {
        SCOPED_TRACE(std::to_string(static_cast<int>(start.mode)) + " with " + std::to_string(start.lives));
        Open(start.mode);
        SetLives(start.lives);
        popup->OnPlay();
        popup->OnPlay();
        EXPECT_EQ(Lives(), start.left);
        if (start.scene) {
            RunUntil([&] { return Scenes::Active() == start.scene; });
            GoHome();
        } else {
            EXPECT_EQ(Top(), UIID::ASK_LIFE);
            Screens().HideAllUIPopup();
        }
    }
}

TEST_F(LoadoutTest, TheLobbyStartsADuelWhileThePopupIsClosed)
{
    Open(PlayMode::PM_PVP).OnClose();
    RunFrames(60);
    ASSERT_FALSE(popup->GetObject().IsActive());
    popup->OnPlay();
    RunUntil([] { return Scenes::Active() == "EndlessPvPMode"; });
}

TEST_F(LoadoutTest, NothingIsPaidWhereNothingStarts)
{
    Open(PlayMode::PM_CAMPAIGN, 51); // beyond the last
    SetLives(3);
    Tap("ButtonStart");
    EventManager::TriggerEvent("PlayLevel");
    popup->GetObject().SetActive(false);
    Open(PlayMode::PM_TRIAL);
    Tap("ButtonStart");
    RunFrames(60);
    EXPECT_EQ(Lives(), 3);
    EXPECT_EQ(Top(), UIID::MAP_DETAILS);
    EXPECT_FALSE(Game().IsChangingScene());
}

TEST_F(LoadoutTest, AWeakShipIsRemindedOfUpgradesAndMayFlyAnyway)
{
    Profile().m_IndexLevelPass = 4;
    Open(PlayMode::PM_CAMPAIGN, 5);
    SetLives(5);
    Tap("ButtonStart");
    ASSERT_EQ(Top(), UIID::UPGRADE_REMIND);
    UICanvas& reminder = *Screens().GetCurrentPopup();
    EXPECT_EQ(Lives(), 5);
    CallOperation(reminder, "OnContinuePlay");
    CallOperation(reminder, "OnContinuePlay");
    RunUntil([] { return Scenes::Active() == "Level_Scene"; });
    EXPECT_EQ(Lives(), 4);
    EXPECT_FALSE(Profile().IsGoodToShowUpgradeRemind());
}

TEST_F(LoadoutTest, AStarOpensTheNextDifficulty)
{
    Open(PlayMode::PM_CAMPAIGN, 2);
    Tap("PanelButtonSelectMode/ButtonHardMode");
    EXPECT_EQ(Top(), UIID::MESSAGE);
    Screens().GetCurrentPopup()->OnClose();
    EXPECT_EQ(Profile().GetSelectedGameModeByLevel(2), GameMode::NORMAL);

    const auto hardest = [this](GameMode star) {
        Profile().SetStar(0, true, 2, star);
        Open(PlayMode::PM_CAMPAIGN, 2);
        for (const char* button : {"ButtonNormalMode", "ButtonHardMode", "ButtonCrazyMode"})
            Tap("PanelButtonSelectMode/" + std::string(button));
        return Profile().GetSelectedGameModeByLevel(2);
    };
    EXPECT_EQ(hardest(GameMode::NORMAL), GameMode::HARD);
    Screens().HideAllUIPopup();
    EXPECT_EQ(hardest(GameMode::HARD), GameMode::CRAZY);
    EXPECT_TRUE(Find("PanelCampaignMission/Mission1/StateCompleteMisson[0]/Reward").IsActive())
        << "stars count for their own difficulty";
}

TEST_F(LoadoutTest, BoostersAreBoughtOnceAndTakenAlong)
{
    Profile().m_PreBoosters = {0, 1, 1, 1};
    Open();
    Profile().ConsumeGold(Profile().GetGold());
    Profile().AddGold(1999);
    Tap("Boosters/ButtonPreBoosters[0]"); // none there: nothing to take
    EXPECT_FALSE(Profile().IsUsingPreBooster(0));

    const auto buy = [this] {
        Tap("Boosters/ButtonPreBoosters[0]/ButtonAddPreBoosters[0]");
        auto* shop = Screens().GetScreen<PopupBuyPrebooster>(UIID::BUY_PREBOOSTER);
        shop->OnBuy();
        shop->OnBuy();
    };
    buy();
    EXPECT_EQ(Top(), UIID::MESSAGE) << "a coin is missing";
    EXPECT_EQ(Profile().GetGold(), 1999);
    Screens().HideAllUIPopup();
    Open();
    Profile().AddGold(2001);
    buy();
    RunFrames(30);
    EXPECT_EQ(Profile().GetGold(), 2000);
    EXPECT_EQ(Profile().GetTotalPreBooster(0), 3);
    EXPECT_EQ(Top(), UIID::MAP_DETAILS);

    Tap("Boosters/ButtonPreBoosters[0]");
    Tap("Boosters/ButtonPreBoosters[1]");
    Tap("Boosters/ButtonPreBoosters[1]");
    EXPECT_EQ(Profile().GetUsingPreBooster(), (std::vector<bool>{true, false, false, false}));
    popup->Setup();
    EXPECT_FALSE(Profile().IsUsingPreBooster(0)) << "a choice holds for one visit";
}

TEST_F(LoadoutTest, SuperBoostersAreTakenOneByOneAndThenPutBack)
{
    Profile().m_SuperPreBooster = {5, 0};
    Profile().m_MaxCarriableSuperShield = 2;
    Open();
    const auto shields = [] {
        return std::pair(Profile().GetUsingSuperPreBooster()[0],
                         Profile().GetTempSuperPreBooster(SuperPreBoosterType::SUPER_SHIELD));
    };
    for (const auto& expected : {std::pair(1, 4), std::pair(2, 3), std::pair(0, 5)}) {
        Tap("SuperBoosters/UISuperBoosters[0]");
        EXPECT_EQ(shields(), expected);
    }
    Tap("SuperBoosters/UISuperBoosters[1]");
    EXPECT_EQ(Top(), UIID::BUY_PREBOOSTER) << "there is no bomb to take";
    Profile().AddGold(100'000);
    Screens().GetScreen<PopupBuyPrebooster>(UIID::BUY_PREBOOSTER)->OnBuy();
    EXPECT_GT(Profile().GetTotalSuperPreBooster()[1], 0) << "he has paid for a bomb";
}

TEST_F(LoadoutTest, AChangeOfShipsIsNotPaidTwice)
{
    for (const auto& [isPaid, opened] :
         {std::pair(false, UIID::ASK_RESELECT), std::pair(true, UIID::RESELECT)}) {
        Profile().SetSelecting(isPaid);
        Open();
        Tap("ShipArea/Change");
        EXPECT_EQ(Top(), opened) << (isPaid ? "paid already" : "not paid yet");
    }
}

TEST_F(LoadoutTest, ItClosesToTheMenuAndAfterAMatchHome)
{
    Open();
    PressBack();
    RunFrames(30);
    EXPECT_NE(Top(), UIID::MAP_DETAILS);
    EXPECT_FALSE(popup->GetObject().IsActive());
    Open();
    Tap("ButtonStart"); // and it works when it is shown again
    RunUntil([] { return Scenes::Active() == "Level_Scene"; });
    RunFrames(30);

    Open();
    PressBack();
    RunFrames(30);
    EXPECT_FALSE(popup);
    RunUntil([] { return Scenes::Active() == "MainMenu"; });
}
} // namespace
