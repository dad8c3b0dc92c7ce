// How a match begins, and what others ask about the running one.
#include "combat/HpBarManager.h"
#include "combat/bullets/Bullets.h"
#include "config/MissionTargetID.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/scene/World.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "levels/MapGroup.h"
#include "match/CameraController.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "platform/AnalyticsManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"
#include "progress/QuestManager.h"

namespace {
constexpr int kHpBars = 50;
constexpr float kPauseAtStart = 0.2f;                           // seconds
constexpr float kMagnetSpeed = 8.f, kBoosterMagnetSpeed = 12.f; // of items that are pulled
constexpr float kBoughtShieldSeconds = 5.f;
constexpr int kMostMediumDrops = 90; // percent

// Made before the fight, so that no frame of it has to make them.
struct Stock
{
    const char* name;
    int count;
    bool isNeeded = true;
};
constexpr std::initializer_list<Stock> kInEveryMatch = {
    {"PowerBoosterItem", 3}, {"Explosion_1", 10}, {"Explosion_8", 10}, {"Explosion_9", 3},
    {"EffectSpark", 20},     {"PartItem", 5},     {"MiscItem", 20}};
void ReadyBullets(std::initializer_list<Stock> stocks)
{
    for (const Stock& stock : stocks)
        if (stock.isNeeded)
            Bullets::Preload(stock.name, stock.count);
}
void ReadyObjects(std::initializer_list<Stock> stocks)
{
    for (const Stock& stock : stocks)
        if (stock.isNeeded)
            SpriteManager::CreatePool(stock.name, SpriteManager::GetPrefabByName(stock.name), stock.count);
}
} // namespace

// He may fight a duel without any.
void GameManager::PayLives()
{
    const int before = Profile().GetCurrentLife();
    Profile().ConsumeLife(Rules().Lives());
    m_Price.lives = before - Profile().GetCurrentLife();
}

void GameManager::StartGame()
{
    ProfileManager& player = *ProfileManager::Instance;
    PlayerProfile& profile = player.GetMyProfile();
    MatchRules& rules = Rules();
    StopRoutine(m_Ending);

    rules.Prepare();
    // A change of ships is used up by the flight of those that he chose. After a trial, a duel or a restart he sits in the
    // first ones again, which cost nothing.
    const std::vector<int> parts = player.GetUsingPart();
    const bool fliesChosenShips = !rules.IsAgainstOthers() && !rules.IsOnTrial() &&
                                  std::ranges::any_of(parts, [](int id) { return id != 1; });
    m_Price.isChangeOfShips = fliesChosenShips && profile.IsSelecting();
    if (fliesChosenShips) {
        profile.SetSelecting(false);
        profile.m_UsingThisReplaceTime = 0;
    }

    m_InStageTime = m_CurrentScores = 0.;
    IsPreLose = IsLoss = IsWon = IsCheckingWin = isImmortal = false;
    m_TotalReviveThisGame = 0;
    m_MagnetPowerSpeed = kMagnetSpeed;
    if (GUIManager* screens = GUIManager::Instance) {
        screens->FindMainCanvas();
        screens->ShowUIPanel(UIID::INGAME);
    }
    if (HpBarManager* bars = HpBarManager::Instance)
        bars->Init(kHpBars);

    ConsumePreBoosters();
    m_Player->Init(parts[0], parts[1], parts[2], profile.GetTrialType());
    if (m_CameraController)
        m_CameraController->Go();
    profile.ResetGoldEarn();
    profile.ResetLastDestroyedEnemyAmount();
    player.questManager->LoadQuestByLevel(m_MapGroup ? m_MapGroup->GetTotalEnemy() : 0);
    if (SoundManager* sounds = SoundManager::Instance)
        sounds->PlayIngameBG();

    rules.Begin();
    AnalyticsManager::LogEventPlayGameMode(GetCurrentPlayMode());

    SetPauseGame(true);
    StartRoutine(OnWaitingStart());
    ConsumeSuperBoosters();
    if (rules.IsCounted()) {
        profile.IncreasePlayedGame();
        player.NotifiAchievement(MissionTargetID::PLAY_TIME, "");
    }
}

void GameManager::PlaceLevel(int level)
{
    m_MapGroup = nullptr;
    const std::string name = "Level_" + std::to_string(level);
    if (Object* group = Instantiate(name, {.name = "MapGroup"}); group && group->Get<MapGroup>())
        return;
    Log::Error("\"" + name + "\" can't be played: assets/templates/levels/campaign has no such level");
    OnHome();
}

Routine GameManager::OnWaitingStart()
{
    co_await Seconds(kPauseAtStart);
    SetPauseGame(false);
}

void GameManager::GiveBackPrice()
{
    const Price price = std::exchange(m_Price, {});
    PlayerProfile& profile = Profile();
    profile.AddLife(price.lives);
    for (int i = 0; i < std::ssize(price.preBoosters); ++i)
        if (price.preBoosters[i])
            profile.AddPreBooster(i, 1);
    for (const SuperPreBoosterType type :
         {SuperPreBoosterType::SUPER_SHIELD, SuperPreBoosterType::SUPER_BOOM})
        profile.AddSuperPrebooster(type, price.superBoosters[static_cast<std::size_t>(type)]);
    if (price.isChangeOfShips) {
        profile.SetSelecting(true);
        profile.m_UsingThisReplaceTime = 1;
    }
}

// --- Boosters are gone once the match begins, however it ends.

void GameManager::ConsumePreBoosters()
{
    m_CurrentUsingPreBooster = m_Price.preBoosters = ProfileManager::Instance->GetUsingPreBooster();
    for (int i = 0; i < std::ssize(m_CurrentUsingPreBooster); ++i) {
        if (!m_CurrentUsingPreBooster[i])
            continue;
        AnalyticsManager::LogUseBooster(i + 1);
        Profile().ConsumePreBooster(i);
    }
}

void GameManager::ConsumeSuperBoosters()
{
    const auto taken = m_Price.superBoosters = ProfileManager::Instance->GetUsingSuperPreBooster();
    for (const SuperPreBoosterType type :
         {SuperPreBoosterType::SUPER_SHIELD, SuperPreBoosterType::SUPER_BOOM})
        Profile().ConsumeSuperBooster(type, taken[static_cast<std::size_t>(type)]);
    const int bombs = taken[static_cast<std::size_t>(SuperPreBoosterType::SUPER_BOOM)];
    ReadyObjects({{"SuperBoom", bombs, bombs > 0}});
}

// --- By mode.

void GameManager::SetupCampaignMode()
{
    m_CurrentLevel = Profile().GetSelectedLevel();
    SetActiveWinDetectingCollider2(false);
    InitObjectForCampaignMode();
    isImmortal = GetCurrentGameMode() == GameMode::NORMAL && m_CurrentLevel == 1;
    UpdateMediumDropChance(0);
    FillDropTable({{ItemType::SUPER_BOOSTER, 10},
                   {ItemType::FIGHER_PART, 25},
                   {ItemType::POWER_BOOSTER, 50},
                   {ItemType::MISC, 15}});
    AnalyticsManager::LogEventPlayLevel(m_CurrentLevel);
}

void GameManager::SetupEndlessMode()
{
    Log::Info("CBHP " + ToText(CombatKHP));
    Log::Info("CBDMG " + ToText(CombatKDMG));
    m_TotalPassedWave = 0;
    InitObjectForEndlessMode();
    UpdateMediumDropChance(0);
    FillDropTable({{ItemType::SUPER_BOOSTER, 10},
                   {ItemType::FIGHER_PART, 25},
                   {ItemType::POWER_BOOSTER, 35},
                   {ItemType::MISC, 30}});
    AnalyticsManager::LogEventEndless();
}

void GameManager::FillDropTable(std::initializer_list<ChanceValue<ItemType>> chances)
{
    m_ChanceDropTable.ClearTable();
    for (const ChanceValue<ItemType>& chance : chances)
        m_ChanceDropTable.AddItem(chance.id, chance.chance);
}

// The less power the ship has, the more the larger enemies drop.
void GameManager::UpdateMediumDropChance(int boosterLevel)
{
    const int chance = kMostMediumDrops - 5 * boosterLevel;
    m_ChanceDropFromMediumTable.ClearTable();
    m_ChanceDropFromMediumTable.AddItem(true, chance);
    m_ChanceDropFromMediumTable.AddItem(false, 100 - chance);
}

void GameManager::InitObjectForCampaignMode()
{
    PlayerProfile& profile = Profile();
    const MapGroup* level = m_MapGroup;
    ReadyBullets({{"BulletExplode", 5},
                  {"Bullet_10", 10},
                  {"Bullet_12", 10},
                  {"BulletMS4", 10},
                  {"Bullet_1", 50},
                  {"Bullet_3", 10},
                  {"Bullet_4", 12},
                  {"Bullet_5", 12},
                  {"Bullet_6", 12},
                  {"Bullet_7", 10},
                  {"Bullet_9", 10, profile.GetSpecialSkillByMainShipID(1) != nullptr},
                  {"Bullet_11", 10},
                  {"BulletRing", 5}});
    ReadyObjects({{"AoeExplosionEffect", 10, profile.GetSkillByID(4) != nullptr}});
    ReadyObjects(kInEveryMatch);
    if (!level)
        return;
    for (const auto& [enemy, name] : level->GetEnemyPrefabNameBoard()) {
        InitBulletByEnemyID(enemy, 12);
        if (const EnemyType type = GetEnemyType(enemy); type == EnemyType::TOWER || type == EnemyType::MEDIUM)
            SpriteManager::CreatePool(name, SpriteManager::GetPrefabByName(name), 2);
    }
}

void GameManager::InitObjectForEndlessMode()
{
    PlayerProfile& profile = Profile();
    const auto hasSkillOf = [&profile](int ship) {
        return profile.GetSpecialSkillByMainShipID(ship) != nullptr;
    };
    ReadyBullets({{"BulletExplode", 5},
                  {"BulletMS4", 10},
                  {"Bullet_1", 50},
                  {"Bullet_3", 10},
                  {"Bullet_4", 12},
                  {"Bullet_5", 12},
                  {"Bullet_6", 10},
                  {"Bullet_7", 10},
                  {"Bullet_12", 10},
                  {"Bullet_9", 10, hasSkillOf(1)},
                  {"Bullet_10", 10, hasSkillOf(5) || hasSkillOf(2)},
                  {"Bullet_11", 10, hasSkillOf(4)},
                  {"BulletRing", 5}});
    ReadyObjects(
        {{"SpecialExplosionFx", 10, profile.GetSkillByID(4) != nullptr}, {"AoeExplosionEffect", 10}});
    ReadyObjects(kInEveryMatch);
}

// --- What others ask and order during the match.

PlayMode GameManager::GetCurrentPlayMode() const
{
    return ProfileManager::Instance->GetCurrentPlayMode();
}

MatchRules& GameManager::Rules(PlayMode mode) const
{
    std::unique_ptr<MatchRules>& rules = m_Rules[mode];
    if (!rules)
        rules = MatchRules::Make(mode);
    return *rules;
}

GameMode GameManager::GetCurrentGameMode() const
{
    return Profile().GetCurrentGameMode();
}

bool GameManager::IsUsingPreBooster(PreBoosterType type) const
{
    const auto index = static_cast<std::size_t>(type);
    return index < m_CurrentUsingPreBooster.size() && m_CurrentUsingPreBooster[index];
}

float GameManager::GetMagnetPowerSpeed() const
{
    return IsUsingPreBooster(PreBoosterType::MAGNET) ? kBoosterMagnetSpeed : m_MagnetPowerSpeed;
}

bool GameManager::IsHasBoss() const
{
    return Rules().IsHasBoss();
}

void GameManager::ChangeControlMode(int mode)
{
    if (m_Player && m_Player->m_Fighter)
        m_Player->m_Fighter->SetControlMode(static_cast<ControlMode>(mode));
}

void GameManager::ActiveSkill()
{
    m_Player->ActiveSkill();
}

void GameManager::ActiveSuperShield()
{
    m_Player->m_Fighter->ActiveBlueShield(kBoughtShieldSeconds);
}

void GameManager::ActiveSuperBoom()
{
    m_Player->m_Fighter->ActiveSuperBoom();
}
