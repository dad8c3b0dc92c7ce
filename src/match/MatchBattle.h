// The match as ships, guns and bullets ask about it. Player has it run as long as he is in the scene.
#pragma once

#include "combat/Battle.h"

class Fighter;

// Has no fields of its own, so nothing needs resetting between matches. A new question from the
// fight needs a method in Battle, its override here and a source that answers it.
class MatchBattle : public Battle
{
public:
    GameMode GetDifficulty() const override;
    bool IsGentle() const override;
    int CampaignLevel() const override;
    bool IsHasBoss() const override;
    bool IsEndless() const override;
    int FirstEndlessLevel() const override;
    int KnownWorlds() const override;
    bool IsBossShared() const override;
    bool IsAgainstOthers() const override;
    // Whole and at least 1 as long as CombatKDMG is, so multiplying by it never weakens a hit.
    int DamageFactor() const override;

    // Null until a player has registered, and whenever he has no fighter. Check it before use.
    IngameObject* Player() const override;
    // The origin when there is no ship, which looks just like a ship standing there. Ask Player()
    // where the difference matters.
    Vector3 PlayerPosition() const override;
    int MainShipMilestone() const override;
    bool IsAIOn() const override;

    Vector3 CameraPosition() const override;
    Vector3 CameraMovement() const override;
    bool IsInsideBorders(Vector3 position) const override;

    void PutExplosion(Vector3 position, int size) override;
    Object* PutEffect(std::string_view name, Vector3 position) override;
    void ForceDrop(Vector3 position) override;
    void ForceDropBossMode(Vector3 position) override;
    void CountBossDamage(int damage) override;
    void UpdatePvpMatchPoint(int points) override;
    void CountKill(EnemyType type) override;
    void CountBossKill() override;

    double GetEnemyHPConfig(EnemyType type) const override;
    int HpFactor() const override;
    void AddScoresByHP(int maximumHP) override;
    void DeadDropItem(Character& dead, Vector3 position, int goldPieces, bool mayDropItem) override;
    void DropPowerBoosterItem(Vector3 position, int kind) override;
    void DropPartItem(Vector3 position) override;
    // Though const, it picks from the chance table at each call, so two calls may differ. Ask once
    // and keep the answer.
    bool IsGoodToDropFromMediumEnemy() const override;
    void ShakeCamera(float force) override;
    void StartWin() override;
    void Win() override;

    void StartGame() override;
    bool IsOnTrial() const override;
    bool IsGoodToPause() const override;
    bool IsImmortal() const override;
    void OnShipDead() override;
    bool IsUsingPreBooster(PreBoosterType type) const override;
    float GetMagnetPowerSpeed() const override;
    void UpdateMediumDropChance(int boosterLevel) override;
    // Replaces the seconds left instead of adding to them: 5 set while 8 remain leaves 5.
    void SetDropMainWeaponCooldown(float seconds) override;

    void SetCurrentHpBar(float percent) override;
    void UpdateBoosterBar(int powerLevel) override;
    void ChangeBoosterMode(int mode) override;
    void ActiveShieldTime(bool isActive) override;
    void SetShieldTimePer(int percent) override;
    void SetSkillCooldownTime(float share) override;
    void ActiveSlowMode(bool isActive) override;

    const PartInfo* GetPartInfo(int id, PartType type) const override;
    Vector3 GetMainPosition(int mainID, int level) const override;

private:
    // The one place that finds the fighter; the ship's methods above build on it and handle its
    // null. Static, as it needs nothing but the GameManager.
    static Fighter* Ship();
};
