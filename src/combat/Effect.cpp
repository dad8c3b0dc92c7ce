#include "combat/Effect.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/GameTime.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(Effect);
REGISTER_COMPONENT(EffectBlast);
REGISTER_COMPONENT(EffectBulletImpact);
REGISTER_COMPONENT(MetalImpactScript);

Object* Effect::Put(std::string_view name, Vector3 position)
{
    constexpr float kSeconds = 1.f;
    Object* object = SpriteManager::SpawnPool(name);
    if (!object)
        return nullptr;
    object->SetLocalScale(1.f);
    object->SetPosition(position);
    if (auto* effect = object->Get<Effect>())
        effect->Setup(kSeconds);
    return object;
}

void Effect::OnRunning()
{
    m_LifeTime -= GameTime::Delta();
    if (m_LifeTime <= 0.f)
        SpriteManager::DespawnPool(&GetObject());
}

void EffectBlast::Setup(float lifeTime)
{
    Effect::Setup(lifeTime);
    GetObject().SetLocalAngle(Random::Range(0.f, 360.f));
    const int chosen = Random::Range(0, static_cast<int>(m_Looks.size()));
    for (int i = 0; i < static_cast<int>(m_Looks.size()); ++i)
        if (m_Looks[i])
            m_Looks[i]->SetActive(i == chosen);
}

void EffectBlast::Describe(Fields& fields)
{
    fields("Looks", m_Looks);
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
