/*
 * Turns the gun by a routine while the base class does the shooting. Fire starts Swing, which goes
 * to the first corner, calls the base Fire and then alternates corners until IsFinishedShoot is
 * set. IsFiring stays true until the gun is back at 0, and blocks a second swing till then.
 */
#include "enemies/WeaponEnemy117.h"

#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(WeaponEnemy117);

void WeaponEnemy117::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    StopRoutine(m_Swinging); // its ship may have left in the middle of a shot
    IsFiring = false;
    m_Angle = 0.f;
    GetObject().SetLocalAngle(m_Angle);
}

void WeaponEnemy117::Fire()
{
    if (!IsFiring && !IsDead())
        m_Swinging = StartRoutine(Swing());
}

Routine WeaponEnemy117::Swing()
{
    IsFiring = true;
    co_await TurnTo(m_CornerAngle);
    // The base version by name: the own Fire would return at once, as IsFiring is set.
    MainPart::Fire();
    // The flag is looked at between turns, so a swing under way still reaches its corner.
    for (float corner = -m_CornerAngle; !IsFinishedShoot; corner = -corner)
        co_await TurnTo(corner);
    co_await TurnTo(0.f);
    IsFiring = false;
}

Routine WeaponEnemy117::TurnTo(float angle)
{
    for (float left = angle - m_Angle; left != 0.f; left = angle - m_Angle) {
        // At 60 degrees a second and a frame of 0.02 seconds the step is 1.2 degrees; the clamp
        // keeps the last one from overshooting.
        const float step = m_RotatingSpeed * GameTime::Delta();
        m_Angle += std::clamp(left, -step, step);
        GetObject().SetLocalAngle(m_Angle);
        co_await NextFrame();
    }
}

Vector3 WeaponEnemy117::GetFireDirection() const
{
    return (GetGunPos() - GetObject().Position()).Normalized();
}

void WeaponEnemy117::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("CornerAngle", m_CornerAngle)("RotatingSpeed", m_RotatingSpeed);
}
