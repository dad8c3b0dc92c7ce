// Streams of bullets that fly straight. Templates name them; most are a set of values of the stream.
#include "combat/StreamPattern.h"
#include "engine/core/Random.h"
#include "framework/Utilss.h"

// At a mark that the template sets.
struct SPStraight : StreamPattern
{
    SPStraight()
    {
        m_CountsOnce = true;
        m_Aim = Aim::Point;
    }
};
REGISTER_COMPONENT(SPStraight);

struct SPStraightShoot2 : StreamPattern
{
    SPStraightShoot2() { m_CountsOnce = true; }
};
REGISTER_COMPONENT(SPStraightShoot2);

struct SPStraightShoot3 : StreamPattern
{
    SPStraightShoot3() { m_Ride = Ride::Never; }
};
REGISTER_COMPONENT(SPStraightShoot3);

// The gun may move on while it fires; the stream stays where it began.
struct SPStraightShoot4 : StreamPattern
{
    SPStraightShoot4() { m_MuzzleStays = true; }
};
REGISTER_COMPONENT(SPStraightShoot4);

struct SpLinearLockon : StreamPattern
{
    SpLinearLockon()
    {
        m_Muzzle = Muzzle::Self;
        m_Aim = Aim::Player;
    }
};
REGISTER_COMPONENT(SpLinearLockon);

// A quick spray around the player.
struct SPRandomAimingShoot : StreamPattern
{
    SPRandomAimingShoot()
    {
        m_SaysStart = false;
        m_Ride = Ride::Never;
        m_FireRate = 0.05f;
    }
    Vector3 AimPoint(Vector3 from, int) const override
    {
        constexpr float kSpray = 40.f;
        return from + Utilss::RotateVector(PlayerPosition() - from, Random::Range(-kSpray, kSpray));
    }
};
REGISTER_COMPONENT(SPRandomAimingShoot);
