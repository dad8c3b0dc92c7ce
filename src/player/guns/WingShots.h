// The shots of the wing ships. Their guns (WingGuns.h) say how many bullets, and whether the player's skill changes them.
#pragma once

#include "combat/BeamHits.h"
#include "engine/physics/Physics.h"
#include "player/guns/PlayerShot.h"

class LineRenderer;

// Homing bombs in a row.
class SPSubShipShoot1 : public PlayerShot
{
public:
    void Shoot() override;
};

// Shells one after another. Special: each ends in four quills.
class SPSubShipShoot2 : public PlayerShot
{
public:
    int m_SpecialShootDamagePercentage = 0; // of the shell's damage, for each quill

protected:
    Routine Shot() override;

private:
    void OnBroken(const Bullet& shell);

    std::string m_BulletSpriteName;
};

// A plain stream. No wing ship has it now.
class SPSubShipShoot3 : public PlayerShot
{
protected:
    Routine Shot() override;
};

// A quick burst at a mark, which turns with the ship. Special: each bullet hits a little harder.
class SPSubShipShoot4 : public PlayerShot
{
public:
    void Describe(Fields& fields) override; // "Dir"

    Ref<Object> Dir;

protected:
    Routine Shot() override;
};

// A beam up to the edge of the screen, which burns all that stand in it. Special: a heavy homing shot besides. No wing
// ship has it now.
class SPSubShipShoot5 : public PlayerShot
{
public:
    void StopFire(); // at once
    void ShotSpecial();

    void Shoot() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<LineRenderer> Laser;
    Ref<Object> StartPoint, TopTransform;
    int m_LaserMaskLayer = Physics::kAllLayers; // whom it burns
    float laserWidth = 1.f;

    int damage = 0; // sixty times a second, as the gun was when it came
    bool IsLaserFire = false;

protected:
    Routine Shot() override;

private:
    void CheckRaycast(Vector3 BeginPoint, Vector3 EndPoint);

    BeamHits m_Hits;
};
