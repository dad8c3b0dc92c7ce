// The match around a fight: where the player is, how the camera moves, who makes an explosion seen and heard. Ships,
// guns and bullets ask here for everything that lies outside of src/combat, so each of them can be tried without a game
// around it:
//
//     struct RainyDay : Battle
//     {
//         Vector3 PlayerPosition() const override { return {0.f, -5.f}; }
//     } battle; // the running one, as long as it lives
//
// The pause of the match is MatchPause's matter.
#pragma once

#include "config/GameTypes.h"
#include "engine/core/Vector.h"

#include <string_view>

enum class PlayMode;
class Character;
class IngameObject;
class Object;
struct PartInfo;

class Battle
{
public:
    Battle();
    virtual ~Battle();
    Battle(const Battle&) = delete;
    Battle& operator=(const Battle&) = delete;

    // The running one. When there is none, a quiet one answers: what the operations below do here.
    static Battle& Get();

    // --- The match.
    virtual PlayMode GetPlayMode() const { return {}; }
    virtual GameMode GetDifficulty() const { return GameMode::NORMAL; }
    // What the player's strength makes of all bullets' damage in player-versus-player play; at least 1.
    virtual int DamageFactor() const { return 1; }

    // --- The player's ship.
    virtual IngameObject* Player() const { return nullptr; }
    virtual Vector3 PlayerPosition() const { return {}; }
    // Ten levels of the main ship are one milestone; 1 is the first.
    virtual int MainShipMilestone() const { return 1; }
    // Off, all that the game steers holds its guns and its place.
    virtual bool IsAIOn() const { return true; }

    // --- The camera.
    virtual Vector3 CameraPosition() const { return {}; }
    // How far it moved in this frame.
    virtual Vector3 CameraMovement() const { return {}; }
    // Between the four borders that it carries.
    virtual bool IsInsideBorders(Vector3 /*position*/) const { return true; }

    // --- What is heard and seen of a fight, and what falls from it.
    // The explosion of something that dies, by its size from 1 to 3.
    virtual void PutExplosion(Vector3 /*position*/, int /*size*/) {}
    // A pooled effect, or none.
    virtual Object* PutEffect(std::string_view /*name*/, Vector3 /*position*/) { return nullptr; }
    virtual void ForceDrop(Vector3 /*position*/) {}
    // In the boss event, damage to the boss counts for all players together, and sometimes something falls.
    virtual void CountBossDamage(int /*damage*/) {}
    virtual void ForceDropBossMode(Vector3 /*position*/) {}

    // --- Enemies. The match's conductor has an operation of the same name for each.
    // Extra hit points in percent, by difficulty.
    virtual double GetEnemyHPConfig(EnemyType /*type*/) const { return 0.; }
    // What the player's strength makes of enemies' hit points in player-versus-player play; at least 1.
    virtual int HpFactor() const { return 1; }
    virtual void AddScoresByHP(int /*maximumHP*/) {}
    virtual void UpdatePvpMatchPoint(int /*points*/) {}
    virtual void DeadDropItem(Character& /*dead*/, Vector3 /*position*/, int /*goldPieces*/,
                              bool /*mayDropItem*/)
    {
    }
    virtual void DropPowerBoosterItem(Vector3 /*position*/, int /*kind*/) {} // 1 booster, 2 super booster
    virtual void DropPartItem(Vector3 /*position*/) {}
    virtual bool IsGoodToDropFromMediumEnemy() const { return false; }
    virtual void ShakeCamera(float /*force*/) {}
    // The last enemy is dead, or the level's end is reached: won as soon as nobody is left.
    virtual void StartWin() {}
    virtual void Win() {}

    // --- The tables.
    virtual const PartInfo* GetPartInfo(int /*id*/, PartType /*type*/) const { return nullptr; }
    // Where a gun sits on its ship.
    virtual Vector3 GetMainPosition(int /*mainID*/, int /*level*/) const { return {}; }
};
