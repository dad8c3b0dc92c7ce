// Small things on and around the player's ship.
#pragma once

#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

#include <string_view>
#include <vector>

class Animator;
class IngameItem;
class ParticleGroup;
class ParticleSystem;
class SkeletonAnimation;

// Draws boosters and gold to the ship, within its circle.
class MagnetAura : public Component
{
public:
    void OnContactEnter(Collider& other) override;
    void OnContactExit(Collider& other) override;
    void OnDisable() override;

private:
    std::vector<Ref<IngameItem>> m_Pulled;
};

// The player's bought bomb. Its animation sets it off and sends it back to its pool.
class SuperBoom : public Component
{
public:
    void Trigger();
    void Deactive();

    void OnContactEnter(Collider& other) override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // "Animator"

    Ref<Animator> m_Animator;
};

// The light around a ship whose special shot is near. It is the first child of the ship's picture.
class AbilityPowerStartEffect : public Component
{
public:
    void PlayEffects();
    void StopEffects();

    void OnEnable() override { StopEffects(); }
    void Describe(Fields& fields) override; // "Effects"

    std::vector<Ref<ParticleGroup>> m_Effects;
};

// The glow of the power core around the ship.
class ShieldAura : public Component
{
public:
    void UpdateColor(Color color);
    void Describe(Fields& fields) override; // "Particles"

    std::vector<Ref<ParticleSystem>> m_Particles;
};

// The wings that a ship has in super mode.
class WingController : public Component
{
public:
    void SetSkin(std::string_view name);
    void Describe(Fields& fields) override; // "WingParts"

    std::vector<Ref<SkeletonAnimation>> m_WingParts;
};

// The picture of main ship 4, whose special shot leaves two more guns.
class MainSpine4Controller : public Component
{
public:
    Vector3 GetGunRightPos() const;
    Vector3 GetGunLeftPos() const;
    void Describe(Fields& fields) override; // "Gun_R", "Gun_L"

    Ref<Object> Gun_R, Gun_L;
};

// Marks the picture of main ship 5.
class MainSpine5Controller : public Component
{
};
