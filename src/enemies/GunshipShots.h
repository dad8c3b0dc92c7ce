// Shots of the first gunships that no set of values of the general ones gives.
#pragma once

#include "combat/FanPattern.h"
#include "combat/StreamPattern.h"

// Bullets in pairs from muzzles on both sides, bending outwards: all from the first pair of muzzles, then the next.
class SPEnemy110Shoot : public ShootPattern
{
public:
    void SetLeftSideGunPos(std::vector<Ref<Object>> muzzles) { m_LeftSideGunPos = std::move(muzzles); }
    void SetRightSideGunPos(std::vector<Ref<Object>> muzzles) { m_RightSideGunPos = std::move(muzzles); }

protected:
    Routine Shot() override;

private:
    bool FireArc(const Ref<Object>& muzzle, int side);
    std::vector<Ref<Object>> m_LeftSideGunPos, m_RightSideGunPos;
};

// A row of homing bullets at once, which share the gun's damage.
class SPEnemy110Shoot2 : public ShootPattern
{
public:
    void Shoot() override;
};

// Lines of bullets that sway as they come down.
class SPEnemy112Shoot : public FanPattern
{
public:
    SPEnemy112Shoot();

protected:
    Routine Shot() override;
};

// The same with one bullet more in each line, on the outside.
class Enemy112ShotPattern : public SPEnemy112Shoot
{
public:
    Enemy112ShotPattern() { m_ExtraWays = 1; }
};

// A stream at a point that jumps from side to side.
class Enemy129ShootPattern1 : public StreamPattern
{
public:
    Enemy129ShootPattern1();
    void Describe(Fields& fields) override; // "RangeRotate", "Dir"

protected:
    Vector3 AimPoint(Vector3 from, int muzzle) const override;

private:
    float m_RangeRotate = 15.f; // to both sides
    Ref<Object> _Dir;
};
