// A gun that swings like a scythe: it turns to one corner, fires, and goes from corner to corner as long as it shoots.
#pragma once

#include "combat/MainPart.h"

class WeaponEnemy117 : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void Fire() override;
    Vector3 GetFireDirection() const override; // along the barrel
    void Describe(Fields& fields) override;    // the names below without m_

    float m_CornerAngle = 30.f;   // to both sides; below 0 it begins on the other one
    float m_RotatingSpeed = 60.f; // degrees a second

private:
    Routine Swing();
    Routine TurnTo(float angle);
    bool IsFiring = false;
    float m_Angle = 0.f; // now
    RoutineHandle m_Swinging;
};
