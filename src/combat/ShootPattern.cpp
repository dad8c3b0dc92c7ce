#include "combat/ShootPattern.h"

#include "combat/Battle.h"
#include "combat/MainPart.h"
#include "combat/Percent.h"
#include "framework/Utilss.h"

namespace {
constexpr Vector3 kUp{0.f, 1.f};
} // namespace

// --- Its gun.

void ShootPattern::ClearAllEvent()
{
    onStartShootCallback.Clear();
    onBulletAppearCallback.Clear();
    onShotDoneCallback.Clear();
}

void ShootPattern::SetFixedFireDirection(Vector3 direction)
{
    IsFixFireDirection = true;
    m_FixedFireDirection = direction;
}

// A shot may outlive its gun by some frames.

Vector3 ShootPattern::GetGunPos() const
{
    return m_WeaponInterface ? m_WeaponInterface->GetGunPos() : GetObject().Position();
}

Vector3 ShootPattern::GetFireDirection() const
{
    if (IsFixFireDirection || !m_WeaponInterface)
        return m_FixedFireDirection;
    return m_WeaponInterface->GetFireDirection();
}

int ShootPattern::GetBulletAmount() const
{
    return m_WeaponInterface ? m_WeaponInterface->GetBulletAmount() : 0;
}

int ShootPattern::GetDamage()
{
    if (m_WeaponInterface)
        m_BulletInfo->damage = m_WeaponInterface->GetDamage();
    return m_BulletInfo->GetDamage();
}

MainPart* ShootPattern::GetWeapon() const
{
    return dynamic_cast<MainPart*>(m_WeaponInterface.Get());
}

void ShootPattern::Describe(Fields& fields)
{
    fields("FireRate", m_FireRate);
}

// --- Bullets.

void ShootPattern::ConfigBullet(Bullet& bullet)
{
    const int damage = GetDamage();
    const BulletInfo& info = *m_BulletInfo;
    bullet.SetBulletInfo(m_BulletInfo);
    bullet.InitBullet(damage, info.bulletSpeed, info.bulletMaxSpeed, info.bulletMinSpeed, info.bulletAccel,
                      info.bulletType, info.enemyTarget, info.bulletSpriteName, 0,
                      Truncated(info.criticalChance));
    bullet.ApplyEffect(info.buffInfo);
    bullet.SetRotate(info.isRotate);
    bullet.SetEndEffect(info.endEffectName);
    bullet.SetExplosionColor(info.explosionColor);
    bullet.SetShakeCamBullet(info.isShakeCam);
    bullet.SetGlowParticleColor(info.glowColor);
    bullet.SetBulletShape(info.bulletShape);
    bullet.SetAoeDamage(info.aoeDamage);
    bullet.SetImpactCallback(m_BulletImpactCallback);
}

Bullet* ShootPattern::MakeBullet(Vector3 at, std::string_view templateName)
{
    Bullet* bullet = Bullets::Spawn(templateName, at);
    if (bullet) {
        bullet->RegisterInScene();
        ConfigBullet(*bullet);
    }
    return bullet;
}

bool ShootPattern::FireAt(float angle, Vector3 from)
{
    return FireAtPoint(from + DirectionOf(angle), from);
}

bool ShootPattern::FireAtPoint(Vector3 target, Vector3 from)
{
    Bullet* bullet = MakeBullet(from);
    if (!bullet)
        return false;
    bullet->FireTowardTarget(target);
    bullet->FollowCamera(m_BulletInfo->isFollowingCamera);
    OnBulletAppear();
    return true;
}

// --- Directions.

Vector3 ShootPattern::PlayerPosition()
{
    return Battle::Get().PlayerPosition();
}

Vector3 ShootPattern::DirectionOf(float angle)
{
    return Utilss::RotateVector(kUp, angle);
}

float ShootPattern::AngleOf(Vector3 direction)
{
    return Utilss::AngleBetweenVectors(kUp.XY(), direction.XY());
}

std::vector<float> ShootPattern::AnglesAround(int count, float start)
{
    std::vector<float> angles;
    for (int i = 0; i < count; ++i)
        angles.push_back(start + 360.f / static_cast<float>(count) * static_cast<float>(i));
    return angles;
}

float ShootPattern::AngleOfWay(int way, int ways, float center, float between)
{
    const float base = ways % 2 == 0 ? center - between / 2.f : center;
    const float steps = static_cast<float>((way + 1) / 2);
    return way % 2 == 0 ? base - between * steps : base + between * steps;
}

std::vector<float> ShootPattern::AnglesOfFan(int ways, float center, float between)
{
    std::vector<float> angles;
    for (int way = 0; way < ways; ++way)
        angles.push_back(AngleOfWay(way, ways, center, between));
    return angles;
}
