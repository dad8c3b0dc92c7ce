// Shots of single ships that no set of values of the general ones gives.
#pragma once

#include "combat/ShootPattern.h"

// A handful of missiles at once: down first, then curling out to both sides, then at the player.
class SPEnemy111Shoot : public ShootPattern
{
public:
    void Shoot() override;
};

// Rings that fly out, come back and wind down around the place where the ship was.
class SPEnemy116CircleShoot : public ShootPattern
{
public:
    void Describe(Fields& fields) override; // "StartAngle"
    float m_StartAngle = 0.f;               // of the first bullet, clockwise from up

protected:
    Routine Shot() override;
};

// A jet of bullets that part: each leaves along the barrel and bends to a side of its own.
class Enemy126Shoot : public ShootPattern
{
protected:
    Routine Shot() override;
};
