// The match around a fight: what its rules are, where the player is, how the camera moves, who makes an explosion seen and
// heard. Ships, guns, bullets, levels and bosses ask here for everything that lies above them, so each of them can be tried
// without a game around it:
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
    virtual GameMode GetDifficulty() const { return GameMode::NORMAL; }
    // Enemies that choose between shots keep to the first.
    virtual bool IsGentle() const { return GetDifficulty() == GameMode::NORMAL; }
    // The campaign's level that is flown, or 0.
    virtual int CampaignLevel() const { return 1; }
    virtual bool IsHasBoss() const { return false; }
    // Waves without end, which the player may leave behind.
    virtual bool IsEndless() const { return false; }
    // How strong its enemies begin, by what the player has shot down in his life, and how many worlds he knows.
    virtual int FirstEndlessLevel() const { return 1; }
    virtual int KnownWorlds() const { return 1; }
    // The boss event: hits count for all players of the world and hurt nobody.
    virtual bool IsBossShared() const { return false; }
    virtual bool IsAgainstOthers() const { return false; }
    // What the player's strength makes of all bullets' damage in matches against others; at least 1.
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
    // What the player's strength makes of enemies' hit points in matches against others; at least 1.
    virtual int HpFactor() const { return 1; }
    virtual void AddScoresByHP(int /*maximumHP*/) {}
    // Against others, points for a kill.
    virtual void UpdatePvpMatchPoint(int /*points*/) {}
    // For the player's missions and records.
    virtual void CountKill(EnemyType /*type*/) {}
    virtual void CountBossKill() {}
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

    // --- What only the player's own ship and his items ask.
    virtual void StartGame() {} // he is there
    virtual bool IsOnTrial() const { return false; }
    virtual bool IsGoodToPause() const { return true; } // neither decided nor about to be
    virtual bool IsImmortal() const { return false; }   // a hit costs one hit point
    virtual void OnShipDead() {}
    virtual bool IsUsingPreBooster(PreBoosterType /*type*/) const { return false; }
    virtual float GetMagnetPowerSpeed() const { return 8.f; }
    virtual void UpdateMediumDropChance(int /*boosterLevel*/) {}
    virtual void SetDropMainWeaponCooldown(float /*seconds*/) {}

    // --- What the player reads of his ship. The match's panel has an operation of the same name for each.
    virtual void SetCurrentHpBar(float /*percent*/) {}
    virtual void UpdateBoosterBar(int /*powerLevel*/) {}
    virtual void ChangeBoosterMode(int /*mode*/) {} // 1 levels, 2 the running super time
    virtual void ActiveShieldTime(bool /*isActive*/) {}
    virtual void SetShieldTimePer(int /*percent*/) {}
    virtual void SetSkillCooldownTime(float /*share*/) {} // 1 is all of it, 0 ready
    virtual void ActiveSlowMode(bool /*isActive*/) {}     // while the finger is off the ship

    // --- The tables.
    virtual const PartInfo* GetPartInfo(int /*id*/, PartType /*type*/) const { return nullptr; }
    // Where a gun sits on its ship.
    virtual Vector3 GetMainPosition(int /*mainID*/, int /*level*/) const { return {}; }
};
