#include "player/MatchBattle.h"

#include "config/PlayMode.h"
#include "engine/draw/Camera.h"
#include "framework/CameraController.h"
#include "levels/AIController.h"
#include "match/GameManager.h"
#include "online/PhotonBossEventManager.h"
#include "online/PhotonEndlessPvPManager.h"
#include "player/Fighter.h"
#include "player/Player.h"

PlayMode MatchBattle::GetPlayMode() const
{
    return Game().GetCurrentPlayMode();
}

GameMode MatchBattle::GetDifficulty() const
{
    return Game().GetCurrentGameMode();
}

int MatchBattle::DamageFactor() const
{
    return GetPlayMode() == PlayMode::PM_PVP ? static_cast<int>(Game().CombatKDMG) : 1;
}

// --- The player's ship.

Fighter* MatchBattle::Ship()
{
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
    return !controller || controller->IsOn;
}

// --- The camera. Its shaking is only for the eyes.

Vector3 MatchBattle::CameraPosition() const
{
    if (const CameraController* rig = Game().GetCameraController())
        return rig->GetObject().Position();
    const Camera* camera = Camera::Main();
    return camera ? camera->GetObject().Position() : Vector3{};
}

Vector3 MatchBattle::CameraMovement() const
{
    const CameraController* rig = Game().GetCameraController();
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
    PhotonBossEventManager::CountDamage(damage);
}

void MatchBattle::UpdatePvpMatchPoint(int points)
{
    PhotonEndlessPvPManager::UpdatePvpMatchPoint(points);
}

// --- Enemies.

double MatchBattle::GetEnemyHPConfig(EnemyType type) const
{
    return Game().GetEnemyHPConfig(type);
}

int MatchBattle::HpFactor() const
{
    return GetPlayMode() == PlayMode::PM_PVP ? static_cast<int>(Game().CombatKHP) : 1;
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

void MatchBattle::StartWin()
{
    Game().StartWin();
}

void MatchBattle::Win()
{
    Game().Win();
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
