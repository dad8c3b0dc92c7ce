#include "combat/AoeExplosion.h"

#include "combat/IngameObject.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(AoeExplosion);

namespace {
constexpr float kSeconds = 2.f, kFading = 1.f;
} // namespace

void AoeExplosion::Setup(int damage, Vector3 position, IngameType targetType)
{
    GetObject().SetPosition(position);
    m_Damage = damage;
    m_TargetType = targetType;
    m_LifeTime = 0.f;
    CancelCalls();
}

void AoeExplosion::OnFrame()
{
    const float before = m_LifeTime;
    m_LifeTime += GameTime::Delta();
    if (before < kSeconds && m_LifeTime >= kSeconds)
        Destroy();
}

void AoeExplosion::Destroy()
{
    CallLater(kFading, [this] { SpriteManager::DespawnPool(&GetObject()); });
}

void AoeExplosion::OnContactEnter(Collider& other)
{
    const bool isEnemy = m_TargetType == IngameType::ENEMY && other.HasTag("Enemy");
    const bool isPlayer = m_TargetType == IngameType::MAIN_FIGHTER && other.HasTag("Player");
    if (!isEnemy && !isPlayer)
        return;
    if (ITakenDamage* target = ITakenDamage::Behind(other))
        target->OnHit(m_Damage, GetObject().Position());
}
