/*
 * Each pattern opens with OnStartShoot, reports every bullet through OnBulletAppear and closes
 * with OnShotDone. The first fires its whole load within one call, while the other two are
 * routines that wait m_FireRate seconds between rings or bullets. When MakeBullet gives null, the
 * loop that asked for it ends, but OnShotDone is still reached.
 */
#include "enemies/SpecialShots.h"

#include "combat/Battle.h"
#include "combat/IngameObject.h"
#include "framework/Utilss.h"

REGISTER_COMPONENT(SPEnemy111Shoot);
REGISTER_COMPONENT(SPEnemy116CircleShoot);
REGISTER_COMPONENT(Enemy126Shoot);

void SPEnemy111Shoot::Shoot()
{
    OnStartShoot();
    IngameObject* player = Battle::Get().Player();
    for (int left = GetBulletAmount(); player && left > 0; --left) {
        Bullet* bullet = MakeBullet(GetGunPos());
        if (!bullet)
            break;
        bullet->SetAngle(180.f); // the muzzle points down
        bullet->FireMix(&player->GetObject());
        OnBulletAppear();
    }
    OnShotDone();
}

Routine SPEnemy116CircleShoot::Shot()
{
    constexpr float kAway = 2.f; // from the muzzle
    OnStartShoot();
    const int amount = GetBulletAmount();
    const Vector3 muzzle = GetGunPos(), center = GetObject().Position();
    // The two rings differ in their range alone. A failed MakeBullet breaks off just its own ring,
    // so the wait below still follows.
    for (const float range : {0.f, 2.f}) {
        for (const float angle : AnglesAround(amount, m_StartAngle)) {
            const Vector3 way = DirectionOf(angle);
            Bullet* bullet = MakeBullet(muzzle + way * kAway);
            if (!bullet)
                break;
            bullet->SetAffectByBorder(false);
            bullet->FireBouncingType(bullet->Position() + way, center, range);
            OnBulletAppear();
        }
        co_await Seconds(m_FireRate);
    }
    OnShotDone();
}

void SPEnemy116CircleShoot::Describe(Fields& fields)
{
    ShootPattern::Describe(fields);
    fields("StartAngle", m_StartAngle);
}

Routine Enemy126Shoot::Shot()
{
    constexpr float kSide = 0.7f;
    OnStartShoot();
    const int amount = GetBulletAmount();
    // Both are taken before the first wait, so a ship that moves or turns meanwhile doesn't shift
    // the later bullets.
    const Vector3 muzzle = GetGunPos(), barrel = muzzle - GetObject().Position();
    std::vector<float> bends;
    // Even steps from -0.7 up, without the far end: 4 bullets get -0.7, -0.35, 0 and 0.35.
    for (int i = 0; i < amount; ++i)
        bends.push_back(-kSide + 2.f * kSide / static_cast<float>(amount) * static_cast<float>(i));
    Utilss::Shuffle(bends);
    for (const float bend : bends) {
        Bullet* bullet = MakeBullet(muzzle);
        if (!bullet)
            break;
        bullet->OnMoveRotate(barrel, {bend, 0.f});
        bullet->FollowCamera(m_BulletInfo->isFollowingCamera);
        OnBulletAppear();
        co_await Seconds(m_FireRate);
    }
    OnShotDone();
}
