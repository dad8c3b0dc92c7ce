#include "combat/Effect.h"

#include "engine/data/Fields.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/GameTime.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(Effect);
REGISTER_COMPONENT(EffectBulletImpact);
REGISTER_COMPONENT(MetalImpactScript);

void Effect::OnRunning()
{
    m_LifeTime -= GameTime::Delta();
    if (m_LifeTime <= 0.f)
        SpriteManager::DespawnPool(&GetObject());
}

void EffectBulletImpact::SetColor(Color color)
{
    for (const Ref<ParticleSystem>& particles : m_Particles)
        if (particles)
            particles->SetStartColor(color);
    if (m_Glow)
        m_Glow->m_ColorOverLife = {{0.f, Color{}}, {1.f, color}};
}

void EffectBulletImpact::Describe(Fields& fields)
{
    fields("Particles", m_Particles)("Glow", m_Glow);
}

void MetalImpactScript::OnStart()
{
    if (lightObject)
        lightObject->SetActive(true);
    CallLater(despawnTime, [this] { GetObject().Destroy(); });
    CallLater(lightDuration, [this] {
        if (lightObject)
            lightObject->SetActive(false);
    });
}

void MetalImpactScript::Describe(Fields& fields)
{
    fields("despawnTime", despawnTime)("lightDuration", lightDuration)("lightObject", lightObject);
}
