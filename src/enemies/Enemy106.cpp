#include "enemies/Enemy106.h"

#include "combat/MainPart.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(Enemy106);

void Enemy106::InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel, int level)
{
    RosterEnemy::InitSpecification(maxHp, damage, speed, maxSpeed, accel, level);
    for (const Ref<MainPart>& gun : m_MainParts)
        gun->GetGunSprite().SetLocalAngle(0.f);
}

void Enemy106::OnRunning()
{
    RosterEnemy::OnRunning();
    for (const Ref<MainPart>& gun : m_MainParts) {
        Object& wheel = gun->GetGunSprite();
        wheel.SetLocalAngle(wheel.LocalAngle() + m_RotationSpeed * GameTime::Delta());
    }
}

void Enemy106::OnStartDead()
{
    m_LifeTime = 100.f; // in online play it is worth all of its points, however late it falls
    RosterEnemy::OnStartDead();
}

void Enemy106::Describe(Fields& fields)
{
    RosterEnemy::Describe(fields);
    fields("RotationSpeed", m_RotationSpeed);
}
