#include "enemies/GunshipShots.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"

REGISTER_COMPONENT(SPEnemy110Shoot);
REGISTER_COMPONENT(SPEnemy110Shoot2);
REGISTER_COMPONENT(SPEnemy112Shoot);
REGISTER_COMPONENT(Enemy112ShotPattern);
REGISTER_COMPONENT(Enemy129ShootPattern1);

namespace {
constexpr Vector3 kDown{0.f, -1.f};
}

Routine SPEnemy110Shoot::Shot()
{
    OnStartShoot();
    const int amount = GetBulletAmount();
    const std::size_t pairs = std::min(m_LeftSideGunPos.size(), m_RightSideGunPos.size());
    for (std::size_t pair = 0; pair < pairs; ++pair) {
        for (int i = 0; i < amount; ++i) {
            if (!FireArc(m_LeftSideGunPos[pair], -1) || !FireArc(m_RightSideGunPos[pair], 1)) {
                OnShotDone();
                co_return;
            }
            co_await Seconds(m_FireRate);
        }
    }
    OnShotDone();
}

bool SPEnemy110Shoot::FireArc(const Ref<Object>& muzzle, int side)
{
    Bullet* bullet = MakeBullet(muzzle ? muzzle->Position() : GetGunPos());
    if (!bullet)
        return false;
    bullet->FireArcFoward(kDown, side);
    m_LastMuzzle = muzzle;
    OnBulletAppear();
    return true;
}

void SPEnemy110Shoot2::Shoot()
{
    OnStartShoot();
    const int amount = GetBulletAmount();
    for (int i = 0; i < amount; ++i) {
        const float aside = 0.5f * static_cast<float>(i) - 0.5f * static_cast<float>(amount / 2);
        m_BulletInfo->SetDivideDamage(100 / amount);
        Bullet* bullet = MakeBullet(GetGunPos() + Vector3{aside, 0.f});
        if (!bullet)
            break;
        bullet->SetSide(m_BulletInfo->bulletSide);
        bullet->ChaseToTarget(nullptr);
        OnBulletAppear();
    }
    OnShotDone();
}

SPEnemy112Shoot::SPEnemy112Shoot()
{
    _WayNum = 4;
    _WaveRangeSize = 40.f;
    _WaveSpeed = 10.f;
}

Routine SPEnemy112Shoot::Shot()
{
    if (GetBulletAmount() >= 1 && m_BulletInfo->bulletSpeed > 0.f && _WayNum >= 1) {
        co_await FanPattern::Shot();
        co_return;
    }
    OnStartShoot();
    Log::Warning("Cannot shot because BulletNum or BulletSpeed or WayNum is not set.");
    OnShotDone();
}

Enemy129ShootPattern1::Enemy129ShootPattern1()
{
    m_CountsOnce = true;
}

Vector3 Enemy129ShootPattern1::AimPoint(Vector3 from, int /*muzzle*/) const
{
    const Vector3 aim = _Dir ? _Dir->Position() : from + kDown;
    return aim + Vector3{Random::Range(-m_RangeRotate, m_RangeRotate), 0.f};
}

void Enemy129ShootPattern1::Describe(Fields& fields)
{
    StreamPattern::Describe(fields);
    fields("RangeRotate", m_RangeRotate)("Dir", _Dir);
}
