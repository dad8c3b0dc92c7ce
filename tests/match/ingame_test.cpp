// What a player sees over a match, and what its buttons do.
#include "Match.h"

#include "combat/HPBar.h"
#include "combat/HpBarManager.h"
#include "config/LanguageId.h"
#include "config/MissionTargetID.h"
#include "config/PlayMode.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "levels/EnemyOrder.h"
#include "match/panel/IngameWidgets.h"
#include "match/panel/PanelIngame.h"
#include "match/panel/UINotifiQuestIngame.h"
#include "match/panel/UIPanelNotificationIngame.h"
#include "player/CorePart.h"
#include "profile/quests/MainQuestManager.h"

namespace {
struct IngameTest : Match
{
    static PanelIngame& Panel() { return *GetPanelIngame(); }
    static BaseQuest& Quest(int slot) { return *Player().MainQuestManager().GetMainQuests()[slot]; }
    static Object& Row(int row) { return *Panel().m_UIPanelNotifiQuest->GetObject().Children()[row]; }
    static std::string ShownRows()
    {
        std::string rows;
        for (int row = 0; row < 3; ++row)
            rows += Row(row).IsActiveInScene() ? '1' : '0';
        return rows;
    }
};

TEST_F(IngameTest, QuestsAreAnnouncedOnceAndOnlyWhenTheyEndInThisMatch)
{
    Quest(1).collected = Quest(1).targetNumber; // before the match
    Begin(PlayMode::PM_CAMPAIGN);
    EXPECT_EQ(ShownRows(), "110") << "one after the other";
    Run(0.2f);
    EXPECT_EQ(ShownRows(), "111");
    Run(3.2f);
    EXPECT_EQ(ShownRows(), "000") << "briefly";

    Player().NotifOutsideQuest(MissionTargetID::DESTROY_MEDIUM, std::to_string(Quest(2).targetNumber - 1));
    EXPECT_EQ(ShownRows(), "000");
    Player().NotifOutsideQuest(MissionTargetID::DESTROY_MEDIUM, "1");
    EXPECT_EQ(ShownRows(), "100");
    Player().NotifOutsideQuest(MissionTargetID::DESTROY_MEDIUM, "1");
    EventManager::TriggerEvent("QuestJustFinished");
    EXPECT_EQ(ShownRows(), "100");

    GameTime::SetScale(0.1f);
    Run(3.f);
    EXPECT_EQ(ShownRows(), "000") << "slow time doesn't hold it";
}

TEST_F(IngameTest, QuestsStayAwayFromMatchesWithoutThem)
{
    for (const PlayMode mode : {PlayMode::PM_PVP, PlayMode::PM_TRIAL, PlayMode::PM_BOSS_EVENT}) {
        Begin(mode);
        Player().NotifOutsideQuest(MissionTargetID::DESTROY_MEDIUM, "1000");
        Run(0.5f);
        EXPECT_EQ(ShownRows(), "000") << static_cast<int>(mode);
    }
}

TEST_F(IngameTest, ANoticeShowsWhichBoosterIsWanted)
{
    auto& notice = *Row(0).Get<UINotifiQuestIngame>();
    const Picture& required = *Row(0).Find("Ground/Required")->Get<Picture>();
    const struct
    {
        int kind, booster;
        const char* sprite;
    } cases[] = {{BaseQuest::UseBooster, 0, "item_BOOSTER_B"},
                 {BaseQuest::UseBooster, 2, "item_BOOSTER_MAGNET"},
                 {BaseQuest::UseSuperBooster, 0, "item_SUPER_SHIELD"},
                 {BaseQuest::UseSuperBooster, 1, "item_SUPER_BOOM"},
                 {BaseQuest::DestroyEnemy, 0, nullptr}};
    notice.Show();
    for (const auto& [kind, booster, sprite] : cases) {
        BaseQuest quest(kind, 0);
        quest.targetNumber = 4;
        quest.collected = 1;
        quest.subParameters = {booster};
        notice.Setup(quest);
        EXPECT_EQ(required.GetObject().IsActive(), sprite != nullptr) << kind;
        if (sprite) {
            EXPECT_EQ(required.m_Sprite->name, sprite);
        }
    }
    EXPECT_EQ(Row(0).Find("Ground/Progress/Count")->Get<Text>()->m_Text, "1/4");
    EXPECT_FALSE(Row(0).Find("Ground/Done")->IsActive());

    EXPECT_EQ(UINotifiQuestIngame::AutoWrap("单局无尽模式击毁敌机很多架"), "单局无尽模式击毁敌机很多架");
    Game().GetGameData().LoadGameText(LANGUAGE_ID::CNS);
    EXPECT_EQ(UINotifiQuestIngame::AutoWrap("单局无尽模式击毁敌机很多架"), "单局无尽模式击毁敌机\n很多架");
}

TEST_F(IngameTest, BoughtBoostersAreUsedOnceEach)
{
    PlayerProfile& profile = Profile();
    Panel().ShowSuperPreBooster(true);
    EXPECT_FALSE(Panel().m_ButtonSuperShield->IsActive());
    for (const auto& [type, amount] :
         {std::pair(SuperPreBoosterType::SUPER_SHIELD, 1), std::pair(SuperPreBoosterType::SUPER_BOOM, 2)}) {
        profile.AddSuperPrebooster(type, amount);
        profile.ActiveSuperBooster(type, amount);
    }
    Panel().ShowSuperPreBooster(true);
    EXPECT_TRUE(Panel().m_ButtonSuperShield->IsActive());
    EXPECT_EQ(Panel().m_LabelBoomAmount->m_Text, "2");
    Ship().ActiveBlueShield(2.f);
    Panel().OnActiveSuperShield();
    EXPECT_EQ(profile.GetUsingSuperPreBooster(), (std::array{1, 2})) << "lost under another shield";
    Run(2.5f);
    Character& enemy = *EnemyOrder{.pool = "Enemy105", .id = 105, .hpRate = 1e4f}.Place({0.f, 5.f});
    enemy.Battlecry();
    for (int bombs = 1; bombs >= 0; --bombs) {
        for (int taps = 0; taps < 2; ++taps) {
            Panel().OnActiveSuperShield();
            Panel().OnActiveSuperBoom();
        }
        EXPECT_EQ(profile.GetUsingSuperPreBooster(), (std::array{0, bombs})) << "a double tap uses one";
        EXPECT_TRUE(Ship().Core()->IsBlocking()) << "bought, but not raised";
        Run(1.f);
    }
    EXPECT_FALSE(enemy.GetObject().IsActive()) << "a bomb takes the small ones, whatever their hit points";
    EXPECT_FALSE(Panel().m_ButtonSuperShield->IsActive());
    EXPECT_FALSE(Panel().m_ButtonSuperBoom->IsActive());
}

TEST_F(IngameTest, ThePanelSaysHowTheShipFares)
{
    Profile().SetCurrentGameMode(GameMode::HARD); // the very first level spares him
    Begin(PlayMode::PM_CAMPAIGN);
    Fighter& ship = Ship();
    const auto reading = [] {
        const PanelIngame& panel = Panel();
        const auto isLit = [](const auto& cell) { return cell->GetObject().IsActive(); };
        std::string text = std::to_string(std::lround(100.f * panel.m_UIHpBar->m_ProgresBar->m_FillAmount)) +
                           "%, power " + std::to_string(std::ranges::count_if(panel.m_BoosterImages, isLit));
        if (panel.m_SuperBarGroup->IsActive())
            text += ", super mode";
        if (isLit(panel.m_ShieldTime))
            text += ", shield";
        if (isLit(panel.m_SkillCooldownButtonImage))
            text += ", core rests";
        return text;
    };
    ship.OnHit(ship.GetMaxHp() / 2, {});
    EXPECT_EQ(reading(), "50%, power 0");
    ship.AddRegen(10);
    Run(0.2f);
    ship.ResetRegen();
    EXPECT_EQ(reading(), "60%, power 0");
    ship.ActiveCorePower(true, false); // the first core heals
    ship.TransformToNextBooster();
    ship.TransformToSuper();
    Run(0.1f);
    EXPECT_EQ(reading(), "80%, power 1, super mode, core rests");
    ship.OnHit(0, {}); // ends super mode
    ship.ActiveBlueShield(0.5f);
    EXPECT_EQ(reading(), "80%, power 1, shield, core rests");
    Run(0.6f);
    EXPECT_EQ(reading(), "80%, power 1, core rests");

    Panel().ActiveSlowMode(true);
    ship.OnHit(ship.GetMaxHp(), {});
    EXPECT_EQ(reading(), "0%, power 0, core rests");
    EXPECT_EQ(GameTime::Scale(), 1.f) << "it burns in slow time";
    Game().Revive();
    EXPECT_EQ(reading(), "100%, power 3, shield, core rests");
}

TEST_F(IngameTest, TheButtonsComeToTheShipInSlowTimeAndStayOnTheScreen)
{
    const Vector3 rest = Panel().m_ButtonSkill->Position();
    Ship().GetObject().SetPosition({5.4f, Ship().Position().y});
    Panel().ActiveSlowMode(true);
    EXPECT_FLOAT_EQ(GameTime::Scale(), 0.1f);
    EXPECT_NEAR(Panel().m_ButtonSkill->Position().y, Ship().Position().y + 2.f, 0.01f);
    EXPECT_LT(Panel().m_ButtonSuperBoom->Position().x, 4.7f);
    Panel().ActiveSlowMode(false);
    Run(0.2f);
    EXPECT_FLOAT_EQ(GameTime::Scale(), 1.f);
    EXPECT_NEAR(Panel().m_ButtonSkill->Position().x, rest.x, 0.01f);
}

TEST_F(IngameTest, ADecidedMatchHidesWhatIsOfNoUse)
{
    Game().Win();
    Panel().ShowSkillButton(true);
    Panel().ShowPvPQuitButton(true);
    EXPECT_FALSE(Panel().m_ButtonSkill->IsActive());
    EXPECT_FALSE(Panel().m_ButtonConfirmQuit->GetObject().IsActive());
    EXPECT_FALSE(Panel().m_ButtonPause->GetObject().IsActive());
    PressBack();
    EXPECT_FALSE(Game().IsPauseGame());
}

TEST_F(IngameTest, EveryMatchThatCanBePausedGoesOnAgain)
{
    OpenBossEvent(1);
    for (const auto& [mode, popup] :
         {std::pair(PlayMode::PM_CAMPAIGN, UIID::PAUSE), std::pair(PlayMode::PM_BOSS_EVENT, UIID::PAUSE),
          std::pair(PlayMode::PM_TRIAL, UIID::PAUSE_ENDLESS),
          std::pair(PlayMode::PM_ENDLESS, UIID::PAUSE_ENDLESS),
          std::pair(PlayMode::PM_ENDLESS_EDITOR, UIID::PAUSE_ENDLESS)}) {
        Begin(mode);
        Panel().OnPause();
        Run(0.5f);
        EXPECT_TRUE(IsShown(popup)) << static_cast<int>(mode);
        PressBack();
        Run(0.5f);
        EXPECT_FALSE(Game().IsPauseGame()) << static_cast<int>(mode);
    }
    Begin(PlayMode::PM_PVP);
    Panel().OnPause();
    EXPECT_FALSE(Game().IsPauseGame()) << "the others fly on";
    Panel().m_ButtonConfirmQuit->Click();
    Run(0.2f);
    EXPECT_TRUE(IsShown(UIID::PVP_CONFIRM_QUIT)) << "nobody can leave a duel";
}

TEST_F(IngameTest, HitPointsHaveTheirColourAndLength)
{
    UIHpBar& bar = *Panel().m_UIHpBar;
    const struct
    {
        float percent;
        Color color;
    } cases[] = {{100.f, bar.m_Color1},
                 {75.f, bar.m_Color2},
                 {60.f, Lerp(bar.m_Color3, bar.m_Color2, 0.4f)},
                 {0.f, bar.m_Color5},
                 {120.f, bar.m_Color4}};
    for (const auto& [percent, color] : cases) {
        bar.SetCurrentHpBar(percent);
        const Color shown = bar.m_ProgresBar->m_Color;
        EXPECT_NEAR(shown.r, color.r, 1e-4f) << percent;
        EXPECT_NEAR(shown.g, color.g, 1e-4f) << percent;
        EXPECT_FLOAT_EQ(bar.m_ProgresBar->m_FillAmount, percent / 100.f);
    }

    HpBarManager& stock = *HpBarManager::Instance;
    Object* large = stock.PullHpBar(CharacterSize::LARGE);
    EXPECT_FLOAT_EQ(large->LocalScale().x, 5.f);
    EXPECT_FLOAT_EQ(large->LocalScale().y, 0.4f);
    large->Get<HPBar>()->SetCurrentPercentHP(50.f);
    EXPECT_FLOAT_EQ(large->Find("Fill")->LocalPosition().x, -0.08f);
    EXPECT_FLOAT_EQ(large->Find("Fill")->LocalScale().x, 0.5f);
}
} // namespace
