// A wheel on the ground whose mouths turn for ever. It goes up in a larger blast than other towers.
#pragma once

#include "enemies/RosterEnemy.h"

class Enemy106 : public RosterEnemy
{
public:
    void InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel,
                           int level) override;
    void OnRunning() override;
    void OnStartDead() override;
    void Describe(Fields& fields) override; // "RotationSpeed"

    float m_RotationSpeed = 45.f; // degrees a second, counter-clockwise
};
