#include "combat/bullets/Bullet.h"

#include "combat/Battle.h"
#include "combat/bullets/BulletStates.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/GameTime.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(Bullet);

namespace {
constexpr float kLifeTime = 6.f; // seconds
constexpr float kGrowth = 5.f;   // of the picture's size a second
constexpr float kSpin = 360.f;   // degrees a second

// The pulse is the same for all bullets.
float Swing(float speed)
{
    static double at = -1.;
    static float of = 0.f, swing = 0.f;
    if (at != GameTime::Now() || of != speed) {
        at = GameTime::Now();
        of = speed;
        swing = static_cast<float>(std::sin(at * speed));
    }
    return swing;
}
} // namespace

Bullet::Bullet()
{
    m_IngameType = IngameType::BULLET;
    m_StateMachine.SetCurrentState(StateInstance<BulletWaitingState>());
    m_StateMachine.SetGlobalState(StateInstance<BulletGlobalState>());
}

void Bullet::Describe(Fields& fields)
{
    IngameObject::Describe(fields);
    fields("Sprite", m_Sprite)("Radius", m_Radius)("HalfWidth", m_HalfWidth)("GlowParticles",
                                                                             m_ParticleSystem);
    fields("AccelTurn", m_AccelTurn)("IsPanting", IsPanting)("IsClearBullet", IsClearBullet);
    fields("IsDestroyImmediateByWall", IsDestroyImmediateByWall);
}

// --- Set-up.

void Bullet::InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel, BulletType type,
                        IngameType targetType, const std::string& spriteName, int side, int criticalChance)
{
    m_Damage = damage * Battle::Get().DamageFactor();
    SetIngameType(IngameType::BULLET);
    m_Speed = m_BaseSpeed = speed;
    m_MaxSpeed = m_BaseMaxSpeed = maxSpeed;
    m_MinSpeed = m_BaseMinSpeed = minSpeed;
    m_Accel = accel;
    m_BulletType = type;
    m_TargetType = targetType;
    m_Side = side;
    m_CriticalChance = criticalChance;
    m_BuffInfo = {};
    m_RotateSpeed = 240.f;
    m_TargetX = 0.f;
    m_EndEffectName = "None";
    m_LifeTime = m_LifeTime2 = 0.f;
    m_MaxLifeTime2 = kLifeTime;
    IsUseTargetX = IsImpactBullet = false;
    m_ImageAngle = 0.f;
    m_ExplosionColor = BulletExplosionColor::NORMAL;
    IsScaling = true;
    SetSprite(spriteName);
    SetSortingOrder("Bullet");
    SetSize(1.f);
}

void Bullet::SetTargetX(float x)
{
    m_TargetX = x;
    IsUseTargetX = true;
}

void Bullet::SetAoeDamage(float percentage)
{
    m_AoeDamage = percentage;
    IsAoeExplode = percentage != 0.f;
}

void Bullet::SetSize(float size)
{
    m_Size = m_ImageScale = size;
}

void Bullet::SetColliderSize(float size)
{
    m_ColliderSize = size;
}

void Bullet::SetSortingOrder(std::string_view layer)
{
    // What can hurt the player is never hidden below his own fire.
    m_Place = {SortingLayer(layer), m_TargetType == IngameType::MAIN_FIGHTER ? 1 : 0};
}

void Bullet::SetSprite(const std::string& name)
{
    m_SpriteName = name;
    if (const SpriteRef sprite = SpriteManager::GetBulletSpriteByName(name))
        m_Sprite = sprite;
}

void Bullet::SetGlowParticleColor(Color color)
{
    if (m_ParticleSystem)
        m_ParticleSystem->SetStartColor(color);
}

void Bullet::SetBullet12Color(int level)
{
    CallOperation(GetObject(), "SetBulletLevel", level);
}

// --- Every frame.

void Bullet::OnRunning()
{
    const float seconds = GameTime::Delta();
    if (IsRotate)
        m_ImageAngle += kSpin * seconds;
    if (IsPanting && !IsScaling)
        m_ImageScale = m_Size * (minScale + Swing(pantingSpeed) * (maxScale - minScale));
    if (IsScaling) {
        m_ImageScale = std::clamp(m_ImageScale + kGrowth * seconds, 0.f, m_Size);
        IsScaling = m_ImageScale != 1.f; // another size is held and never pulses
    }
    if (IsBulletMainShip5)
        countRs += static_cast<int>(
            std::erase_if(m_HitsToCount, [seconds](float& left) { return (left -= seconds) <= 0.f; }));
    if (m_LifeTime < kLifeTime) {
        m_LifeTime += seconds;
        if (m_LifeTime >= kLifeTime)
            Execute();
    }
    m_LifeTime2 += seconds;
    if (m_IsFlying && m_LifeTime2 > m_MaxLifeTime2)
        Execute2();
}
