#include "combat/FanPattern.h"

REGISTER_COMPONENT(FanPattern);

Routine FanPattern::Shot()
{
    OnStartShoot();
    if (m_Center == Center::FireDirection)
        _CenterAngle = AngleOf(GetFireDirection());
    const int amount = GetBulletAmount(), ways = std::max(_WayNum, 1);
    for (int i = 0; i < amount; ++i) {
        const int way = i % (ways + m_ExtraWays);
        if (way == 0 && i > 0 && _NextLineDelay > 0.f)
            co_await Seconds(_NextLineDelay);
        const Vector3 from = GetGunPos();
        Bullet* bullet = MakeBullet(from);
        if (!bullet)
            break;
        bullet->SetLocalScale(_BulletScale);
        Launch(*bullet, AngleOfWay(way, ways, CenterAngle(from), _BetweenAngle));
        if (m_Rides)
            bullet->FollowCamera(true);
        OnBulletAppear();
        if (BulletDelay() > 0.f)
            co_await Seconds(BulletDelay());
    }
    OnShotDone();
}

float FanPattern::CenterAngle(Vector3 from)
{
    if (m_Center == Center::Player)
        _CenterAngle = AngleOf(PlayerPosition() - from);
    return _CenterAngle;
}

void FanPattern::Launch(Bullet& bullet, float angle)
{
    if (_WaveRangeSize != 0.f)
        bullet.ShotWave(-angle, _WaveSpeed, _WaveRangeSize);
    else
        bullet.FireTowardTarget(bullet.Position() + DirectionOf(angle));
}

void FanPattern::Describe(Fields& fields)
{
    ShootPattern::Describe(fields);
    fields("WayNum", _WayNum)("ExtraWays", m_ExtraWays);
    fields("Center", m_Center)("CenterAngle", _CenterAngle)("BetweenAngle", _BetweenAngle);
    fields("NextLineDelay", _NextLineDelay)("BulletDelay", m_BulletDelay);
    fields("WaveSpeed", _WaveSpeed)("WaveRangeSize", _WaveRangeSize)("BulletScale", _BulletScale)("Rides",
                                                                                                  m_Rides);
}
