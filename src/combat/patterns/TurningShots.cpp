// Streams that turn from bullet to bullet.
#include "combat/ShootPattern.h"
#include "engine/core/Random.h"

// It turns on from shot to shot, and begins anew when its gun is set up.
struct SPTurnCircleShoot : ShootPattern
{
    float m_StartAngle = 0.f, m_ShiftAngle = 10.f;
    // Where the turning begins. Reset copies m_StartAngle into it, so the template's value counts
    // from then on.
    float m_Angle = 0.f;
    int m_CurrentAngleIndex = 0;

    Routine Shot() override
    {
        OnStartShoot();
        for (int left = GetBulletAmount(); left > 0; --left) {
            Bullet* bullet = MakeBullet(GetGunPos());
            if (!bullet)
                break;
            // The index is kept between shots and grows only when there is a bullet: after 10
            // bullets at 10 degrees the next shot goes on at 100.
            const float angle = m_Angle + m_ShiftAngle * static_cast<float>(m_CurrentAngleIndex++);
            // The target circles the pattern's object at one unit, wherever the muzzle is.
            bullet->FireTowardTarget(GetObject().Position() + DirectionOf(angle));
            OnBulletAppear();
            co_await Seconds(m_FireRate);
        }
        OnShotDone();
    }
    void ConfigBullet(Bullet& bullet) override
    {
        ShootPattern::ConfigBullet(bullet);
        bullet.FollowCamera(true);
    }
    void Reset() override
    {
        // Both have to go back together, or the old index would push the first bullet off the
        // start angle.
        m_Angle = m_StartAngle;
        m_CurrentAngleIndex = 0;
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("StartAngle", m_StartAngle)("ShiftAngle", m_ShiftAngle);
    }
};
REGISTER_COMPONENT(SPTurnCircleShoot);

// It begins at 60 degrees once and turns for good.
struct SPRotatingShoot : SPTurnCircleShoot
{
    // Set directly, because Reset does nothing here and so m_StartAngle is not used.
    SPRotatingShoot() { m_Angle = 60.f; }
    // Goes past the parent to the base, which leaves out the parent's FollowCamera.
    void ConfigBullet(Bullet& bullet) override { ShootPattern::ConfigBullet(bullet); }
    // Empty on purpose for the turning: angle and index outlive a new setup of the gun.
    void Reset() override {}
};
REGISTER_COMPONENT(SPRotatingShoot);

struct SPSpiralShoot : ShootPattern
{
    float _StartAngle = 0.f, _ShiftAngle = 5.f; // from the gun's direction
    float _BetweenDelay = 0.2f;
    bool _IsReverse = false; // the other way round with every shot
    Vector3 _BulletScale{1.f, 1.f, 1.f};

    Routine Shot() override
    {
        OnStartShoot();
        const int count = GetBulletAmount();
        // Read once, so the spiral keeps its start even if the gun turns during the shot.
        const float start = AngleOf(GetFireDirection()) + _StartAngle;
        for (int i = 0; i < count; ++i) {
            // Waits between bullets and not after the last one, so the shot is done as soon as
            // that one has left.
            if (i > 0)
                co_await Seconds(_BetweenDelay);
            Bullet* bullet = MakeBullet(GetGunPos());
            if (!bullet)
                break;
            bullet->SetLocalScale(_BulletScale);
            // With a shift of 5 the third bullet flies 10 degrees from the start.
            bullet->FireTowardTarget(bullet->Position() +
                                     DirectionOf(start + _ShiftAngle * static_cast<float>(i)));
            OnBulletAppear();
        }
        // Negating both mirrors the next shot about the gun's direction.
        if (_IsReverse) {
            _StartAngle = -_StartAngle;
            _ShiftAngle = -_ShiftAngle;
        }
        OnShotDone();
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("StartAngle", _StartAngle)("ShiftAngle", _ShiftAngle)("BetweenDelay", _BetweenDelay);
        fields("IsReverse", _IsReverse)("BulletScale", _BulletScale);
    }
};
REGISTER_COMPONENT(SPSpiralShoot);

// A stutter of bullets, none quite where the last one went. One flash does for all.
struct SPRandomSpiralShoot : ShootPattern
{
    Routine Shot() override
    {
        constexpr float kSpray = 5.f;
        // Called once ahead of the loop instead of for each bullet, which makes the single flash.
        OnBulletAppear();
        const float center = AngleOf(GetFireDirection());
        const int count = GetBulletAmount();
        for (int i = 0; i < count; ++i) {
            // A new pause for each gap makes the rhythm uneven.
            if (i > 0)
                co_await Seconds(Random::Range(0.01f, 0.1f));
            Bullet* bullet = MakeBullet(GetGunPos());
            if (!bullet)
                break;
            // Each angle is drawn around the same centre, up to 5 degrees to either side, so the
            // errors don't add up.
            bullet->FireTowardTarget(bullet->Position() +
                                     DirectionOf(center + Random::Range(-kSpray, kSpray)));
        }
        OnShotDone();
    }
};
REGISTER_COMPONENT(SPRandomSpiralShoot);
