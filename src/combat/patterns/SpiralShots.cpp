// Rings of a few bullets, each ring turned against the one before: arms that wind outwards.
#include "combat/ShootPattern.h"
#include "engine/core/Random.h"

struct SPSpiralMultiShoot : ShootPattern
{
    int _SpiralWayNum = 8; // arms
    int _totalWay = 1;     // volleys
    float _BetweenDelay = 0.05f;
    float _StartAngle = 0.f, _ShiftAngle = -5.f;
    bool _IsReverse = false; // the other way round with every shot
    bool _IsRandomStartAngle = false;
    Vector3 _BulletScale{1.f, 1.f, 1.f};
    bool m_Rides = false; // with the camera

    Routine Shot() override
    {
        OnStartShoot();
        // Overwrites the field, so each shot has a new start that all its volleys share.
        if (_IsRandomStartAngle)
            _StartAngle = Random::Range(0.f, 360.f);
        for (int volley = 0; volley < _totalWay; ++volley) {
            // Passing on the bullets already fired lets the arms take turns across volleys: with 8
            // arms and 10 bullets the second volley begins at arm 10 % 8 = 2.
            co_await Volley(_ShiftAngle, volley * GetBulletAmount());
            co_await Seconds(m_FireRate);
        }
        // Turning both signs mirrors the next shot: a shift of -5 becomes 5, and the shot after
        // that is as the first.
        if (_IsReverse) {
            _StartAngle = -_StartAngle;
            _ShiftAngle = -_ShiftAngle;
        }
        OnShotDone();
    }
    // All bullets of the gun. The arms take turns, on from the bullets fired before.
    Routine Volley(float shift, int before)
    {
        // At least one arm, since the count is used as a divisor below.
        const int count = GetBulletAmount(), ways = std::max(_SpiralWayNum, 1);
        for (int i = 0; i < count; ++i) {
            const int way = (before + i) % ways;
            // A pause comes before each new ring but not before the very first bullet. A later
            // volley that begins at arm 0 waits this long on top of m_FireRate.
            if (way == 0 && before + i > 0 && _BetweenDelay > 0.f)
                co_await Seconds(_BetweenDelay);
            Bullet* bullet = MakeBullet(GetGunPos());
            // Ends this volley only; the caller goes on with its next one.
            if (!bullet)
                break;
            bullet->SetLocalScale(_BulletScale);
            // The ring number i / ways starts at 0 in each volley. With 8 arms and a shift of -5,
            // bullet 9 of the first volley is arm 1 in ring 1: 45 - 5 = 40 degrees from the start
            // angle.
            bullet->FireTowardTarget(bullet->Position() +
                                     DirectionOf(_StartAngle +
                                                 360.f / static_cast<float>(ways) * static_cast<float>(way) +
                                                 shift * static_cast<float>(i / ways)));
            bullet->FollowCamera(m_Rides);
            OnBulletAppear();
        }
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("SpiralWayNum", _SpiralWayNum)("totalWay", _totalWay)("BetweenDelay", _BetweenDelay);
        fields("StartAngle", _StartAngle)("ShiftAngle", _ShiftAngle)("IsReverse", _IsReverse);
        fields("IsRandomStartAngle", _IsRandomStartAngle)("BulletScale", _BulletScale)("Rides", m_Rides);
    }
};
REGISTER_COMPONENT(SPSpiralMultiShoot);

// Two spirals that wind against each other. Each of them reports as a shot of its own.
struct SPMixSpiralMultiShoot : SPSpiralMultiShoot
{
    SPMixSpiralMultiShoot() { _SpiralWayNum = 3; }
    void Shoot() override
    {
        // The sign of the shift is dropped, so the two wind against each other whatever the
        // template says. Volley writes none of the spiral's fields, which lets both run side by
        // side.
        StartRoutine(Spiral(std::abs(_ShiftAngle)));
        StartRoutine(Spiral(-std::abs(_ShiftAngle)));
    }
    Routine Spiral(float shift)
    {
        OnStartShoot();
        co_await Volley(shift, 0);
        co_await Seconds(m_FireRate);
        OnShotDone();
    }
};
REGISTER_COMPONENT(SPMixSpiralMultiShoot);

// The arms are fans.
struct SPSpiralMultiNwayShot : ShootPattern
{
    int _SpiralWayNum = 3, _WayNum = 2; // arms, bullets of each
    float _StartAngle = 0.f, _ShiftAngle = 0.f, _BetweenAngle = 0.f;
    float _NextLineDelay = 0.f;
    bool _IsReverse = false; // the other way round with every shot

    Routine Shot() override
    {
        OnStartShoot();
        const int count = GetBulletAmount(), arms = std::max(_SpiralWayNum, 1), ways = std::max(_WayNum, 1);
        for (int i = 0; i < count; ++i) {
            // Bullets fill one fan after the other. With 3 arms of 2 bullets, bullet 7 is the
            // second one of fan 3, which is arm 0 again.
            const int way = i % ways, fan = i / ways;
            // Pauses only when all arms have had a fan, here after every 6 bullets.
            if (i > 0 && way == 0 && fan % arms == 0 && _NextLineDelay > 0.f)
                co_await Seconds(_NextLineDelay);
            // The shift grows with each fan, not with each ring: at a shift of 10, fan 4 lies at
            // 120 + 40 = 160 degrees from the start.
            const float center = _StartAngle +
                                 360.f / static_cast<float>(arms) * static_cast<float>(fan % arms) +
                                 _ShiftAngle * static_cast<float>(fan);
            if (!FireAt(AngleOfWay(way, ways, center, _BetweenAngle)))
                break;
        }
        // Done after the loop, so a shot cut short still changes the direction of the next one.
        if (_IsReverse) {
            _StartAngle = -_StartAngle;
            _ShiftAngle = -_ShiftAngle;
        }
        OnShotDone();
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("SpiralWayNum", _SpiralWayNum)("WayNum", _WayNum)("StartAngle", _StartAngle);
        fields("ShiftAngle", _ShiftAngle)("BetweenAngle", _BetweenAngle)("NextLineDelay", _NextLineDelay);
        fields("IsReverse", _IsReverse);
    }
};
REGISTER_COMPONENT(SPSpiralMultiNwayShot);
