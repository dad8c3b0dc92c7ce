/*
 * Passes on what a fight asks of its match. Whatever depends on the mode goes to the MatchRules of
 * the current play mode; ship, camera, drops, score and the course of the match go to the
 * GameManager, kill counts to the ProfileManager, and bars to PanelIngame. No answer is stored
 * here, so each is as fresh as the call. Fallbacks stand in where the ship, the camera or the AI
 * controller is missing, but the GameManager itself has to exist.
 */
#include "match/MatchBattle.h"

#include "config/MissionTargetID.h"
#include "engine/draw/Camera.h"
#include "levels/AIController.h"
#include "match/CameraController.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/PanelCalls.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

namespace {
// Looked up anew at each call, since the rules belong to the mode that is chosen now. Don't hold
// the reference across a change of mode.
MatchRules& Rules()
{
    return Game().Rules();
}
} // namespace

// --- The match. Its rules answer.

GameMode MatchBattle::GetDifficulty() const
{
    return Game().GetCurrentGameMode();
}

// Normal difficulty counts as gentle only in a mode that has difficulties. Elsewhere the answer is
// false, whatever GetDifficulty() returns.
bool MatchBattle::IsGentle() const
{
    return Rules().HasDifficulties() && GetDifficulty() == GameMode::NORMAL;
}

// 0 stands for a match outside the campaign, so test for it before using the number as a level.
int MatchBattle::CampaignLevel() const
{
    return Rules().IsOfCampaign() ? Game().GetCurrentLevel() : 0;
}

bool MatchBattle::IsHasBoss() const
{
    return Rules().IsHasBoss();
}

bool MatchBattle::IsEndless() const
{
    return Rules().IsEndless();
}

int MatchBattle::FirstEndlessLevel() const
{
    return Profile().GetMinLevelOfEndlessMode();
}

int MatchBattle::KnownWorlds() const
{
    return Profile().GetCurrentPassedWorld();
}

bool MatchBattle::IsBossShared() const
{
    return Rules().IsBossShared();
}

bool MatchBattle::IsAgainstOthers() const
{
    return Rules().IsAgainstOthers();
}

// Outside matches against others the factor is 1. Within them the cast loses nothing as long as
// CombatKDMG is kept whole: 3.0 becomes 3.
int MatchBattle::DamageFactor() const
{
    return IsAgainstOthers() ? static_cast<int>(Game().CombatKDMG) : 1;
}

// --- The player's ship.

Fighter* MatchBattle::Ship()
{
    // The leading :: is needed because the method Player() hides the class of that name in here.
    const ::Player* player = Game().GetPlayer();
    return player ? player->m_Fighter.Get() : nullptr;
}

IngameObject* MatchBattle::Player() const
{
    return Ship();
}

Vector3 MatchBattle::PlayerPosition() const
{
    const Fighter* ship = Ship();
    return ship ? ship->Position() : Vector3{};
}

int MatchBattle::MainShipMilestone() const
{
    const Fighter* ship = Ship();
    return ship ? ship->GetCurrentPartMilestone(PartType::MAIN) : 1;
}

bool MatchBattle::IsAIOn() const
{
    const AIController* controller = AIController::Instance();
    // A missing controller counts as on; only one that is there can switch the AI off.
    return !controller || controller->IsOn;
}

// --- The camera. Its shaking is only for the eyes.

Vector3 MatchBattle::CameraPosition() const
{
    // The rig comes first. The main camera is asked only while no rig is registered, and the
    // origin is the last resort.
    if (const CameraController* rig = Game().GetCameraController())
        return rig->GetObject().Position();
    const Camera* camera = Camera::Main();
    return camera ? camera->GetObject().Position() : Vector3{};
}

Vector3 MatchBattle::CameraMovement() const
{
    const CameraController* rig = Game().GetCameraController();
    // Unlike CameraPosition(), this has no second source: without a rig the movement is zero.
    return rig ? rig->GetMovement() : Vector3{};
}

bool MatchBattle::IsInsideBorders(Vector3 position) const
{
    return Game().CheckInsideCamera(position);
}

// --- What is heard and seen of a fight, and what falls from it.

void MatchBattle::PutExplosion(Vector3 position, int size)
{
    Game().PutEffect(position, size);
}

Object* MatchBattle::PutEffect(std::string_view name, Vector3 position)
{
    return Game().PutEffect(name, position);
}

void MatchBattle::ForceDrop(Vector3 position)
{
    Game().ForceDrop(position);
}

void MatchBattle::ForceDropBossMode(Vector3 position)
{
    Game().ForceDropBossMode(position);
}

void MatchBattle::CountBossDamage(int damage)
{
    Rules().CountBossDamage(damage);
}

void MatchBattle::UpdatePvpMatchPoint(int points)
{
    Rules().UpdatePvpMatchPoint(points);
}

// --- Enemies.

double MatchBattle::GetEnemyHPConfig(EnemyType type) const
{
    // The value is a percentage on top, so 0 leaves hit points unchanged in modes without
    // difficulties.
    return Rules().HasDifficulties() ? Game().GetEnemyHPConfig(type) : 0.;
}

int MatchBattle::HpFactor() const
{
    return IsAgainstOthers() ? static_cast<int>(Game().CombatKHP) : 1;
}

// One kill goes to several counters: the endless one in that mode alone, the profile's total, then
// the quests inside and outside the match. Only the last of these learns the enemy's type.
void MatchBattle::CountKill(EnemyType type)
{
    ProfileManager& player = *ProfileManager::Instance;
    if (IsEndless())
        player.GetMyProfile().AddEndlessEnemyDestroyed(1);
    player.GetMyProfile().IncreaseDestroyedEnemy(1);
    player.NotifIngameQuest(MissionTargetID::DESTROY_ALL, "");
    player.NotifOutsideQuestKillEnemy(type, 1);
}

// Reports the same DESTROY_ALL target as CountKill(), so calling both for one boss would report it
// twice. The total of destroyed enemies and the endless counter stay as they are.
void MatchBattle::CountBossKill()
{
    ProfileManager& player = *ProfileManager::Instance;
    player.GetMyProfile().IncreaseKilledBoss(1);
    player.NotifIngameQuest(MissionTargetID::DESTROY_ALL, "");
}

void MatchBattle::AddScoresByHP(int maximumHP)
{
    Game().AddScoresByHP(maximumHP);
}

void MatchBattle::DeadDropItem(Character& dead, Vector3 position, int goldPieces, bool mayDropItem)
{
    Game().DeadDropItem(dead, position, goldPieces, mayDropItem);
}

void MatchBattle::DropPowerBoosterItem(Vector3 position, int kind)
{
    Game().DropPowerBoosterItem(position, kind);
}

void MatchBattle::DropPartItem(Vector3 position)
{
    Game().DropPartItem(position);
}

bool MatchBattle::IsGoodToDropFromMediumEnemy() const
{
    return Game().IsGoodToDropFromMediumEnemy();
}

void MatchBattle::ShakeCamera(float force)
{
    Game().ShakeCamera(force);
}

// Only begins the watch for the last enemy, and does nothing in modes that aren't won that way.
// Win() ends the match at once, unless it is already won or lost.
void MatchBattle::StartWin()
{
    Game().StartWin();
}

void MatchBattle::Win()
{
    Game().Win();
}

// --- What only the player's own ship and his items ask.

void MatchBattle::StartGame()
{
    Game().StartGame();
}

bool MatchBattle::IsOnTrial() const
{
    return Rules().IsOnTrial();
}

bool MatchBattle::IsGoodToPause() const
{
    return Game().IsGoodToPause();
}

bool MatchBattle::IsImmortal() const
{
    return Game().IsImmortal();
}

void MatchBattle::OnShipDead()
{
    // Normal speed has to come back first, so that whatever the rules start next doesn't run in
    // slow motion.
    Game().NormalUp();
    Rules().OnShipDead();
}

bool MatchBattle::IsUsingPreBooster(PreBoosterType type) const
{
    return Game().IsUsingPreBooster(type);
}

float MatchBattle::GetMagnetPowerSpeed() const
{
    return Game().GetMagnetPowerSpeed();
}

void MatchBattle::UpdateMediumDropChance(int boosterLevel)
{
    Game().UpdateMediumDropChance(boosterLevel);
}

void MatchBattle::SetDropMainWeaponCooldown(float seconds)
{
    Game().SetDropMainWeaponCooldown(seconds);
}

// --- What the player reads of his ship.

void MatchBattle::SetCurrentHpBar(float percent)
{
    TellPanel(&PanelIngame::SetCurrentHpBar, percent);
}

void MatchBattle::UpdateBoosterBar(int powerLevel)
{
    TellPanel(&PanelIngame::UpdateBoosterBar, powerLevel);
}

void MatchBattle::ChangeBoosterMode(int mode)
{
    TellPanel(&PanelIngame::ChangeBoosterMode, mode);
}

void MatchBattle::ActiveShieldTime(bool isActive)
{
    TellPanel(&PanelIngame::ActiveShieldTime, isActive);
}

void MatchBattle::SetShieldTimePer(int percent)
{
    TellPanel(&PanelIngame::SetShieldTimePer, percent);
}

void MatchBattle::SetSkillCooldownTime(float share)
{
    TellPanel(&PanelIngame::SetSkillCooldownTime, share);
}

void MatchBattle::ActiveSlowMode(bool isActive)
{
    TellPanel(&PanelIngame::ActiveSlowMode, isActive);
}

// --- The tables.

const PartInfo* MatchBattle::GetPartInfo(int id, PartType type) const
{
    return Game().GetGameData().GetPartInfo(id, type);
}

Vector3 MatchBattle::GetMainPosition(int mainID, int level) const
{
    return Game().GetGameData().GetMainPosition(mainID, level);
}
