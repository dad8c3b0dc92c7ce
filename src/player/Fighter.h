// The player's ship. It follows the finger, climbs a power level with each booster that it picks up, has a timed super
// mode above them, loses a level with every hit, and swaps its parts in mid-flight. Wing ships fly beside it (SubPart), a
// power core heals or shields it (CorePart), and the main gun fires by itself (WeaponMainPlayer).
//
// Its operations stand in one source file for each section below. Player builds it.
#pragma once

#include "combat/Character.h"
#include "player/Loadout.h"

class AbilityPowerStartEffect;
class Animator;
class CircleCollider;
class CorePart;
class MiscItem;
class ParticleGroup;
class SubFighter;
class SubPart;
class WeaponMainPlayer;

class Fighter : public Character, public Loadout
{
public:
    using Character::OnHit;

    // --- Steering (FighterSteering.cpp)

    // Taken by the finger, or let go. Nothing happens once the match is decided.
    void SetActiveControll(bool isActive);
    void SetControlMode(ControlMode mode) { m_ControlMode = mode; }
    void UpdateTurnState(int turn); // banks: -1 left, 0 level, 1 right
    void PlayAnimByTurn();
    // Called by the state of steering.
    void OnStartControl();
    void OnControlling();
    void OnExitControl();

    // --- Strength, power levels, super mode (FighterPower.cpp)

    void InitData(const CharacterInfo& ship, Loadout loadout);
    void InitCharacterInfo(const CharacterInfo& info) override;
    void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level) override;
    void InitShieldPart(int id, int level, int rank, float value1, float value2) override;
    void InitSubPart(int id, int level, int rank, float value1, float value2) override;
    void InitFighterPower();
    int GetHPs() const; // the most that the loadout gives
    void RecountBaseFighterPower();
    void UpdatePowerOfBooster(); // all that depends on the power level, guns and displays included
    void AddBooster(int amount) override;
    void SetBooster(int level);
    void TransformToNextBooster();
    void TransformToSuper();
    void ActivePowerUpEffect();
    void ActiveSuperUpEffect();
    void OnRunning() override;
    void Fire() override;
    void Regen() override;

    // --- What it looks like (FighterLooks.cpp)

    void UpdateImage() override;
    void UpdateWings(); // of super mode
    void UpdateTail();  // engine fire
    void UpdateShieldAuraColor();
    void PlaySkillChargeEffect(); // the main gun's special shot is near
    void StopSkillChargeEffect();
    void Show(bool isShow);

    // --- Hits, death, revive, win (FighterLife.cpp)

    void OnHit(int damage, Vector3 hitPos) override;
    void Damaged(int damage) override;
    void Shake(); // the camera, every two seconds at most
    void UpdatePlayerUIHPBar();
    void UpdatePlayerUIHPBar(float percent);
    void OnStartDead() override;
    void Disappear();
    void Revive();
    void StopFire() override;
    void Win(); // flies off
    void OnContactEnter(Collider& other) override;
    // Called by the state of winning.
    void OnStartWin();
    void OnWinning();

    // --- The power core's powers, the magnet, the super bomb (FighterSkills.cpp)

    // `isHoldingSlow`: time slows again only a while after the finger has left.
    void ActiveCorePower(bool isCooldown, bool isHoldingSlow);
    void ActiveBlueShield(float seconds);
    void ActiveShield(float seconds);
    void ActiveHealth() {} // cores heal by their own skill
    void InitMagnetRange(float radius);
    void ActiveSuperBoom();
    int GetSuperBoomDamage() const;

    // --- What it picks up, and part swaps (FighterPickups.cpp)

    void OnGetItem(Object& item);
    void OnProcessMiscItem(const MiscItem& item);
    void OnChangeFighterPart(int machineID, PartType type);
    void OnChangeMainPart(int machineID);
    void OnChangeSubPart(int partID);
    void OnChangeCorePower(int partID);
    void ActiveChangeSubShipEffect(); // rings around the new wing ships

    SubPart* Wings() const;
    CorePart* Core() const;

    void OnCreate() override;
    void Describe(Fields& fields) override; // the character's, and the names below without m_

    // --- Template.

    Ref<WeaponMainPlayer> m_WeaponMainPlayer; // the first of its guns
    Ref<CircleCollider> m_MagnetCollider;
    std::vector<Ref<Object>> m_TailParticles; // one for each main ship
    Ref<ParticleGroup> m_PowerUpEffect, m_SuperUpEffect, m_HurtEffect;
    Ref<Object> m_ExplosionEffect;
    std::vector<Ref<Animator>> m_CircleTargets; // the rings, one for each wing ship
    bool IsMainPlayer = false;                  // the profile earns what it picks up
    bool m_IsDoubleGoldEver = false;

    // --- State.

    Vector3 m_OffsetMouse; // from the finger to the ship
    int m_TurnDirection = 0;
    float m_ReturnMiddleTime = 0.5f;  // seconds until it levels out
    bool m_IsHoldingSlowMode = false; // by the skill button
    Ref<Object> m_Wings;
    Ref<AbilityPowerStartEffect> m_AbilityPowerEffects;
    BuffInfo m_AttackDamageBooster;
    float m_ShakeTimeCooldown = 0.f;
    bool m_IsDangerousTime = false; // few hit points left, and the panel says so
    Vector3 m_OutPosition;
    float m_WinningTime = 0.f;
    int previousDamage = 0;
    float m_ActiveChangeSubShipEffectTime = 0.f;

private:
    std::vector<SubFighter*> WingShips() const;
    Routine SlowDownLater();
    void Bank(float sideways);
    void UpdateGunColor();
    int WholeValueOfCard(int cardID) const; // each of its levels cut off to a whole number
    int PutOn(const MachinePart& part, PartType type);
    void EndSuper();
    void ShowWings(bool isShow);
    void CountDownSuper();
    void MoveChangeRings();
    void TellDanger(bool isDangerous);
};
