// Fans: several ways at once, line after line.
#include "combat/FanPattern.h"
#include "engine/scene/GameTime.h"

// Adds nothing to FanPattern; it gives the fan's own values a name that can be registered.
struct SPNWayPattern : FanPattern
{
};
REGISTER_COMPONENT(SPNWayPattern);

struct SPNWayLockPattern : FanPattern
{
    SPNWayLockPattern() { m_Center = Center::FireDirection; }
};
REGISTER_COMPONENT(SPNWayLockPattern);

// Its middle sways from side to side, and goes on swaying between the shots.
struct SPWaving4WayShoot : FanPattern
{
    enum class FireDirection
    {
        Down,
        Up,
        Follow // the player
    };
    FireDirection _FireDirection = FireDirection::Down;

    SPWaving4WayShoot()
    {
        m_Center = Center::FireDirection;
        _WayNum = 1;
        _BetweenAngle = 20.f;
        _NextLineDelay = 0.075f;
        _WaveSpeed = 5.f;
        _WaveRangeSize = 45.f;
    }
    Vector3 GetFireDirection() const override
    {
        // Up and Down ignore where the player is. Follow measures from the pattern's object, not
        // from the muzzle.
        if (_FireDirection == FireDirection::Follow)
            return PlayerPosition() - GetObject().Position();
        return {0.f, _FireDirection == FireDirection::Up ? 1.f : -1.f};
    }
    float CenterAngle(Vector3) override
    {
        // Turns seconds into hundredths of a frame count: at _WaveSpeed 5 each full-rate frame
        // moves the sine on by 0.05 radians, about 126 frames for a whole sway.
        constexpr float kPace = 0.01f * GameTime::kFramesPerSecond;
        // Half of the range to either side: 45 sways by 22.5 degrees at most around _CenterAngle.
        return _CenterAngle + _WaveRangeSize * 0.5f * std::sin(m_Swaying * _WaveSpeed * kPace);
    }
    void Launch(Bullet& bullet, float angle) override
    {
        bullet.FireTowardTarget(bullet.Position() + DirectionOf(angle));
    }
    float BulletDelay() const override { return m_FireRate; }
    void OnFrame() override
    {
        // The clock stands still while held, so the sway goes on from the same place afterwards
        // instead of jumping.
        if (!IsHeld())
            m_Swaying += GameTime::Delta();
    }
    void Describe(Fields& fields) override;

private:
    float m_Swaying = 0.f; // seconds
};

template <>
struct FieldNames<SPWaving4WayShoot::FireDirection>
{
    using D = SPWaving4WayShoot::FireDirection;
    static constexpr std::pair<std::string_view, D> kNames[] = {
        {"Down", D::Down}, {"Up", D::Up}, {"Follow", D::Follow}};
};

// Defined out here because the enum's names above must be known before fields() takes the enum,
// and they in turn need the complete struct.
void SPWaving4WayShoot::Describe(Fields& fields)
{
    FanPattern::Describe(fields);
    fields("FireDirection", _FireDirection);
}
REGISTER_COMPONENT(SPWaving4WayShoot);

// Bullets that wave on their way, aimed at a mark when there is one.
struct SPSinWaveBulletNwayShot : FanPattern
{
    Ref<Object> _FireDirect;

    SPSinWaveBulletNwayShot() { _WayNum = 1; }
    float CenterAngle(Vector3 from) override
    {
        // Only a fixed centre is replaced by the mark's direction. It is stored in _CenterAngle,
        // so without a mark the last value written stays in use.
        if (m_Center == Center::Fixed && _FireDirect)
            _CenterAngle = AngleOf(_FireDirect->Position() - from);
        return FanPattern::CenterAngle(from);
    }
    void Launch(Bullet& bullet, float angle) override { bullet.ShotWave(-angle, _WaveSpeed, _WaveRangeSize); }
    void Describe(Fields& fields) override
    {
        FanPattern::Describe(fields);
        fields("FireDirect", _FireDirect);
    }
};
REGISTER_COMPONENT(SPSinWaveBulletNwayShot);

// Every line has all of the gun's bullets.
struct SPNWayShoot : ShootPattern
{
    bool isFixDirect = false; // turned round
    bool _IsLock = false;     // on the player, anew for every line
    bool m_AimsOnce = false;  // at the player, as he is when the shot begins
    int m_TotalWay = 1;       // lines
    float m_ShiftAngle = 13.5f, _NextLineDelay = 0.3f, _Offset = 0.f;

    Routine Shot() override
    {
        OnStartShoot();
        const int ways = GetBulletAmount();
        // Taken once before the first wait, so without _IsLock all lines keep this centre even if
        // the gun or player moves.
        float center = AngleOf(m_AimsOnce ? PlayerPosition() - GetGunPos() : GetFireDirection()) + _Offset;
        for (int line = 0; line < m_TotalWay; ++line) {
            // The first line leaves at once. With no delay all lines leave in the same moment.
            if (line > 0 && _NextLineDelay > 0.f)
                co_await Seconds(_NextLineDelay);
            for (int way = 0; way < ways; ++way) {
                // Replaces the whole centre, _Offset included. It has to come after the wait to
                // aim at where the player is now.
                if (_IsLock)
                    center = AngleOf(PlayerPosition() - GetGunPos());
                // The half turn is added to the finished angle, so the fan keeps its shape and
                // only points the other way.
                FireAt(AngleOfWay(way, ways, center, m_ShiftAngle) + (isFixDirect ? 180.f : 0.f));
            }
        }
        OnShotDone();
    }
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("isFixDirect", isFixDirect)("IsLock", _IsLock)("AimsOnce", m_AimsOnce)("TotalWay", m_TotalWay);
        fields("ShiftAngle", m_ShiftAngle)("NextLineDelay", _NextLineDelay)("Offset", _Offset);
    }
};
REGISTER_COMPONENT(SPNWayShoot);
