// Lines of several bullets that spread like a fan, one line after the other, until the gun's amount is spent; the last
// line may hold fewer. A line goes from the middle outwards: 180, 190, 170, 200, 160.
//
//     "FanPattern": { "WayNum": 3, "BetweenAngle": 15, "Center": "Player" }
#pragma once

#include "combat/ShootPattern.h"

class FanPattern : public ShootPattern
{
public:
    enum class Center
    {
        Fixed,         // at _CenterAngle
        FireDirection, // of the gun when the shot begins
        Player         // aimed anew for each bullet
    };

    void Describe(Fields& fields) override; // the names below without m_ and _

    int _WayNum = 5;     // bullets of a line
    int m_ExtraWays = 0; // more of them, further outside
    Center m_Center = Center::Fixed;
    float _CenterAngle = 180.f, _BetweenAngle = 10.f; // an aimed centre stays in it
    float _NextLineDelay = 0.1f;                      // seconds; 0: all lines at once
    float m_BulletDelay = 0.f;                        // after every bullet
    float _WaveSpeed = 0.f, _WaveRangeSize = 0.f; // not 0: bullets fly in waves, degrees from side to side
    Vector3 _BulletScale{1.f, 1.f, 1.f};
    bool m_Rides = false; // with the camera: else what is aimed at somebody far aside passes behind him

protected:
    Routine Shot() override;
    // Once a bullet, before it is made.
    virtual float CenterAngle(Vector3 from);
    virtual void Launch(Bullet& bullet, float angle);
    virtual float BulletDelay() const { return m_BulletDelay; }
};

template <>
struct FieldNames<FanPattern::Center>
{
    using C = FanPattern::Center;
    static constexpr std::pair<std::string_view, C> kNames[] = {
        {"Fixed", C::Fixed}, {"FireDirection", C::FireDirection}, {"Player", C::Player}};
};
