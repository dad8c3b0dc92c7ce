// What the main menu lets the player choose: the mode, the difficulty, and when there is a boss event.
#include "../RunningGame.h"

#include "config/PlayMode.h"
#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "platform/BossInfor.h"
#include "screens/menu/UISelectPlayModeController.h"

namespace {
struct PlayModesTest : RunningGame
{
    PlayModesTest()
    {
        LearnMenu();
        Preferences::SetInt("CreatePvPName", 1); // his opponents know him
        GoHome();
        modes = FindComponent<UISelectPlayModeController>();
    }
    void Tap(const char* button)
    {
        modes->GetObject().Find(button)->Get<Button>()->Click();
        RunFrames(20);
    }
    bool IsShown(const char* path) { return modes->GetObject().Find(path)->IsActiveInScene(); }

    Ref<UISelectPlayModeController> modes;
};

TEST_F(PlayModesTest, DuelsAndTheBossEventOpenWithTheLevelsPassed)
{
    const struct
    {
        int passed;
        const char* button;
        PlayMode mode;
    } choices[] = {{0, "Modes/ButtonEndless", PlayMode::PM_ENDLESS},
                   {4, "Modes/ButtonPvP", PlayMode::PM_CAMPAIGN},
                   {5, "Modes/ButtonPvP", PlayMode::PM_PVP},
                   {19, "Modes/ButtonBossEvent", PlayMode::PM_CAMPAIGN},
                   {20, "Modes/ButtonBossEvent", PlayMode::PM_BOSS_EVENT}};
    for (const auto& choice : choices) {
        SCOPED_TRACE(std::string(choice.button) + " at level " + std::to_string(choice.passed));
        Profile().m_IndexLevelPass = choice.passed;
        modes->OnChangeToCampaignMode();
        Tap(choice.button);
        const bool isRefused = choice.mode == PlayMode::PM_CAMPAIGN;
        EXPECT_EQ(Profile().GetCurrentPlayMode(), choice.mode);
        EXPECT_EQ(IsShown("PanelCampaign"), isRefused);
        ASSERT_EQ(Screens().GetCurrentPopup() != nullptr, isRefused);
        if (isRefused)
            Screens().GetCurrentPopup()->OnClose();
    }

    // Whoever comes home finds the mode that he left.
    modes->GetObject().SetActive(false);
    modes->GetObject().SetActive(true);
    EXPECT_TRUE(IsShown("../BossLobby"));
}

TEST_F(PlayModesTest, ALevelOffersTheDifficultiesThatItsStarsAllow)
{
    const struct
    {
        GameMode stored;
        int most;
        std::string_view normal, hard, crazy;
    } levels[] = {{GameMode::NORMAL, 1, "menu_normal_on", "menu_locked", "menu_locked"},
                  {GameMode::NORMAL, 3, "menu_normal_on", "menu_hard", "menu_crazy"},
                  {GameMode::HARD, 2, "menu_normal", "menu_hard_on", "menu_locked"},
                  {GameMode::CRAZY, 3, "menu_normal", "menu_hard", "menu_crazy_on"}};
    const auto looksLike = [this](const char* button, std::string_view sprite) {
        return modes->GetObject().Find(button)->Get<Picture>()->m_Sprite == Sprites::Find(sprite);
    };
    for (const auto& level : levels) {
        Profile().SetSelectedGameModeByLevel(Profile().GetSelectedLevel(), level.stored);
        modes->SetGameModeMax(level.most);
        modes->UpdateViewByGameMode();
        EXPECT_TRUE(looksLike("PanelCampaign/ButtonNormalMode", level.normal)) << level.normal;
        EXPECT_TRUE(looksLike("PanelCampaign/ButtonHardMode", level.hard)) << level.hard;
        EXPECT_TRUE(looksLike("PanelCampaign/ButtonCrazyMode", level.crazy)) << level.crazy;
    }
}

TEST_F(PlayModesTest, ADifficultyThatIsNotEarnedIsRefusedInWords)
{
    const auto stored = [] { return Profile().GetSelectedGameModeByLevel(Profile().GetSelectedLevel()); };
    modes->SetGameModeMax(2);
    Tap("PanelCampaign/ButtonCrazyMode");
    EXPECT_EQ(stored(), GameMode::NORMAL);
    EXPECT_TRUE(IsShown("PanelWarning"));
    RunFrames(200);
    Tap("PanelCampaign/ButtonCrazyMode"); // begins anew
    RunFrames(150);
    EXPECT_TRUE(IsShown("PanelWarning"));
    RunFrames(140);
    EXPECT_FALSE(IsShown("PanelWarning"));

    modes->SetGameModeMax(2);
    Tap("PanelCampaign/ButtonHardMode");
    EXPECT_EQ(stored(), GameMode::HARD);
}

TEST_F(PlayModesTest, ABossEventThatRunsIsAnnounced)
{
    const DateTime now = Clock::Now();
    const BossInfor running{
        .id = 1, .isRoomAvailable = true, .mStartDate = now.AddDays(-1), .mEndDate = now.AddDays(1)};
    const auto announced = [this](const BossInfor& boss) {
        modes->OnGetBossDataComplete(std::make_shared<BossInfor>(boss));
        return IsShown("Modes/ButtonBossEvent/BossNotification");
    };
    const auto with = [&running](auto change) {
        BossInfor boss = running;
        change(boss);
        return boss;
    };
    EXPECT_TRUE(announced(running));
    EXPECT_FALSE(announced(with([&](BossInfor& boss) { boss.mStartDate = now.AddDays(0.5); })));
    EXPECT_FALSE(announced(with([&](BossInfor& boss) { boss.mEndDate = now.AddDays(-0.5); })));
    EXPECT_FALSE(announced(with([](BossInfor& boss) { boss.isRoomAvailable = false; })));
    EXPECT_FALSE(announced(with([](BossInfor& boss) { boss.isDead = true; })));
    EXPECT_TRUE(announced(running));
    modes->OnGetBossDataComplete(nullptr);
    EXPECT_FALSE(IsShown("Modes/ButtonBossEvent/BossNotification"));
}
} // namespace
