// Bullets to all sides at once.
#include "combat/ShootPattern.h"
#include "engine/core/Random.h"
#include "framework/Utilss.h"

// Four arms. The first one points from the pattern's object to the muzzle, so a turning gun turns them all.
struct SP4WayShoot : ShootPattern
{
    Routine Shot() override
    {
        constexpr float kVolleyDelay = 0.1f;
        OnStartShoot();
        // Read once for the whole shot, while the centre is read anew for each volley. The arms
        // therefore follow the line from the object's present place to this point.
        const Vector3 muzzle = GetGunPos();
        for (int left = GetBulletAmount(); left > 0; --left) {
            const Vector3 center = GetObject().Position();
            for (const float turn : AnglesAround(4)) {
                // Normalized, so the distance to the muzzle doesn't matter: the two points below
                // lie one and two units out on the arm.
                const Vector3 arm = Utilss::RotateVector(muzzle - center, turn).Normalized();
                FireAtPoint(center + arm * 2.f, center + arm);
            }
            co_await Seconds(kVolleyDelay);
        }
        OnShotDone();
    }
};
REGISTER_COMPONENT(SP4WayShoot);

// Ring after ring, each turned a little against the one before.
struct SPCircleShoot : ShootPattern
{
    int m_TotalWave = 1;
    float m_StartAngle = 0.f;
    bool _IsRandomStartAngle = false;
    Vector3 _BulletScale{1.f, 1.f, 1.f};

    Routine Shot() override
    {
        constexpr float kTurn = 6.f;
        OnStartShoot();
        const int count = GetBulletAmount();
        // Drawn once a shot; the rings still turn evenly against each other.
        const float start = _IsRandomStartAngle ? static_cast<float>(Random::Range(0, 360)) : m_StartAngle;
        for (int wave = 0; wave < m_TotalWave; ++wave) {
            // From a start of 0 the third ring begins at 12 degrees.
            for (const float angle : AnglesAround(count, start + kTurn * static_cast<float>(wave))) {
                Bullet* bullet = MakeBullet(GetGunPos());
                // Gives up this ring only. The next wave tries again after its wait.
                if (!bullet)
                    break;
                bullet->SetLocalScale(_BulletScale);
                bullet->FireTowardTarget(bullet->Position() + DirectionOf(angle));
                bullet->FollowCamera(true);
                OnBulletAppear();
            }
            // Waits after the last ring too, so the shot counts as done one m_FireRate later.
            co_await Seconds(m_FireRate);
        }
        OnShotDone();
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("TotalWave", m_TotalWave)("StartAngle", m_StartAngle)("BulletScale", _BulletScale);
        fields("IsRandomStartAngle", _IsRandomStartAngle);
    }
};
REGISTER_COMPONENT(SPCircleShoot);
