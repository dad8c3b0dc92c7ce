// Cones: all bullets in one moment, evenly from one side to the other.
#include "combat/ShootPattern.h"
#include "engine/core/Random.h"

// A fixed step between neighbours, so the cone widens with the number of bullets.
struct SPConeShoot1 : ShootPattern
{
    float m_AngleBetweenFire = 5.f;

    void Shoot() override
    {
        OnStartShoot();
        const int count = GetBulletAmount();
        // Half of the whole width to one side: three bullets 5 degrees apart fly at -5, 0 and 5
        // from the gun's direction.
        const float first =
            AngleOf(GetFireDirection()) - m_AngleBetweenFire * static_cast<float>(count - 1) / 2.f;
        for (int i = 0; i < count; ++i) {
            const float angle = first + m_AngleBetweenFire * static_cast<float>(i);
            // Each bullet starts one unit out along its own angle, so they stand on an arc.
            FireAt(angle, GetGunPos() + DirectionOf(angle));
        }
        OnShotDone();
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("AngleBetweenFire", m_AngleBetweenFire);
    }
};
REGISTER_COMPONENT(SPConeShoot1);

// As wide however many they are, and a little ragged.
struct SPConeShoot2 : ShootPattern
{
    int m_AngleRatio = 1; // of 10 degrees

    void Shoot() override
    {
        OnStartShoot();
        const int count = GetBulletAmount();
        const float center = AngleOf(GetFireDirection()), width = 10.f * static_cast<float>(m_AngleRatio);
        for (int i = 0; i < count; ++i) {
            // Runs from 0 to 1 across the cone. A lone bullet takes the middle, which also avoids
            // a division by zero.
            const float share = count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0.5f;
            const float angle = center + width * (share - 0.5f);
            // Drawn anew for each bullet, so that they start at uneven distances from the muzzle.
            const float lead = m_BulletInfo->bulletSpeed * Random::Range(0.01f, 0.05f);
            FireAt(angle, GetGunPos() + DirectionOf(angle) * lead);
        }
        OnShotDone();
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("AngleRatio", m_AngleRatio);
    }
};
REGISTER_COMPONENT(SPConeShoot2);
