// Something short to look at: a spark, a flash, an explosion. It comes from a pool and goes back by itself.
#pragma once

#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

#include <string_view>
#include <vector>

class ParticleSystem;

class Effect : public Component
{
public:
    // A pooled one, or none.
    static Object* Put(std::string_view name, Vector3 position);

    virtual void Setup(float lifeTime) { m_LifeTime = lifeTime; }
    virtual void SetColor(Color /*color*/) {}
    virtual void OnRunning();

    void OnFrame() override { OnRunning(); }

    float m_LifeTime = 0.f; // seconds left
};

// A blast, which never looks the same twice: one of its looks is lit each time, turned by chance.
class EffectBlast : public Effect
{
public:
    void Setup(float lifeTime) override;
    void Describe(Fields& fields) override; // "Looks"

    std::vector<Ref<Object>> m_Looks;
};

// One that takes the colour of what made it.
class EffectBulletImpact : public Effect
{
public:
    void SetColor(Color color) override;
    void Describe(Fields& fields) override; // "Particles", "Glow"

    std::vector<Ref<ParticleSystem>> m_Particles; // they start in this colour
    Ref<ParticleSystem> m_Glow;                   // it fades from white to it
};

// Sparks on metal with a short flash of light; not pooled.
class MetalImpactScript : public Component
{
public:
    void OnStart() override;
    void Describe(Fields& fields) override; // the names below

    float despawnTime = 1.f, lightDuration = 0.1f; // seconds
    Ref<Object> lightObject;
};
