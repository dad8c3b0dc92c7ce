// The power core of the player's ship. Its skill heals (core 1), sweeps bullets away (2) or raises a shield (3), by the skill
// button and at each swap; what the player has learnt about it works all the time. It also holds the blue shield that comes
// with a revive or is bought.
#pragma once

#include "combat/BuffInfo.h"
#include "combat/CharacterPart.h"

class Animator;
class CircleCollider;
class ParticleGroup;
class ShieldAura;

class CorePart : public CharacterPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void ChangePart(int id, int level, int rank, float value1, float value2) override;
    void UpdateImage();
    float GetRegeneration() const override;

    // --- The skill. With `isCooldown` it must be ready, and gets tired.

    bool IsReady() const; // rested, and of use now
    void ActiveCorePower(bool isCooldown);
    void ActiveHP();
    // Passive ones come by chance when the ship is hit, once a second at most; so do passive shields.
    void ActiveClearBullet(bool isPassive);

    // --- Shields. While one is up no other comes, and every hit is lost in it.

    void ActiveShield();
    void ActiveShield(float seconds, bool isPassive);
    void ActiveBlueShield(float seconds);
    bool IsBlocking() const { return m_CurrentBlockTime > 0.f; }
    void TriggerShieldAnim(std::string_view trigger);
    void SetShieldAuraColor(Color color);

    // --- What works all the time.

    void OnExecutePowerCore(); // puts the buff on the ship, in place of the last core's
    void OnInitBuff();

    float GetValue2() const;
    float GetValue3() const; // seconds until the skill is ready again
    float GetMainBuff() const { return GetValue3(); }
    virtual Vector3 GetPosition() const { return {}; }

    void OnFrame() override;
    void Describe(Fields& fields) override; // the template's things below, without m_

    // --- Template.

    Ref<Animator> m_ShieldAnimator;
    Ref<Object> m_SuperShield; // the blue one
    Ref<ShieldAura> m_ShieldAura;
    Ref<CircleCollider> m_AoeClearBullet;
    Ref<ParticleGroup> m_HealingEffect;

    // --- State.

    BuffInfo m_BuffInfo;
    int m_AddedBuffID = -1;
    float m_CurrentBlockTime = 0.f, m_MaxBlockTime = 0.f; // seconds
    float m_CooldownTime = 60.f, m_PassiveCooldownTime = 1.f;

private:
    Routine GrowClearCircle(float fromRadius, float toRadius);
    void StartBlocking(float seconds);
    void EndBlocking();
    void ShowShields(bool isOwnShown, bool isBlueShown);
    bool TakePassiveTurn();
};
