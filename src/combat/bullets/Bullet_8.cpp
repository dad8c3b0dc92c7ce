/*
 * Lets a bullet fly for a short random time and then shed rings of small bullets. InitBullet sets
 * the countdown, and when it runs out Boom hides the core and starts the routine that fires the
 * volleys. The routine ends the bullet through Execute, and Reset shows the core again for the
 * next use.
 */
#include "combat/bullets/Bullet_8.h"

#include "combat/ShootPattern.h"
#include "engine/core/Random.h"

REGISTER_COMPONENT(Bullet_8);

void Bullet_8::InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel,
                          BulletType type, IngameType targetType, const std::string& spriteName, int side,
                          int criticalChance)
{
    Bullet::InitBullet(damage, speed, maxSpeed, minSpeed, accel, type, targetType, spriteName, side,
                       criticalChance);
    m_CountdownTime = Random::Range(0.3f, 0.75f);
}

void Bullet_8::Reset()
{
    Bullet::Reset();
    if (m_CoreParticle)
        m_CoreParticle->SetActive(true);
}

void Bullet_8::Boom()
{
    if (m_CoreParticle)
        m_CoreParticle->SetActive(false);
    Shoot();
}

void Bullet_8::Shoot()
{
    StartRoutine(Spiral());
}

Routine Bullet_8::Spiral()
{
    // Taken once, so later rings start here too, even if the bullet has moved on.
    const Vector3 from = Position();
    // At least 1, because it divides below.
    const int ways = std::max(_SpiralWayNum, 1);
    int way = 0;
    for (int volley = 0; volley < _totalWay; ++volley) {
        for (int i = 0; i < _bulletNum; ++i) {
            // A full ring is followed by a pause before the next one's first bullet. In the first
            // volley, 18 bullets at 8 ways make rings of 8, 8 and 2, with 45 degrees between
            // neighbours; a shift of -5 turns them by 0, -5 and -10.
            if (way == ways) {
                way = 0;
                if (_BetweenDelay > 0.f)
                    co_await Seconds(_BetweenDelay);
            }
            Bullet* fragment =
                MakeFragment("Bullet_1", m_BulletInfo ? m_BulletInfo->bulletSpriteName : m_SpriteName, from,
                             m_Damage, OwnSpeeds());
            if (!fragment)
                break;
            FireAt(*fragment, _StartAngle + 360.f / static_cast<float>(ways) * static_cast<float>(way) +
                                  _ShiftAngle * static_cast<float>(i / ways));
            ++way;
        }
        co_await Seconds(m_FireRate);
    }
    Execute();
}

void Bullet_8::Describe(Fields& fields)
{
    Bullet::Describe(fields);
    fields("SpiralWayNum", _SpiralWayNum)("bulletNum", _bulletNum)("totalWay", _totalWay)("FireRate",
                                                                                          m_FireRate);
    fields("BetweenDelay", _BetweenDelay)("StartAngle", _StartAngle)("ShiftAngle", _ShiftAngle);
    fields("CoreParticle", m_CoreParticle);
}
