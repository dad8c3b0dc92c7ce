// The kinds of boss weapons: each is its values, and what differs from boss to boss is in the templates.
#pragma once

#include "bosses/BossWeapon.h"

// --- Juggernaut's.

struct Boss10Weapon1 : BossWeapon
{
};
struct Boss10Weapon2 : BossWeapon
{
};
struct Boss10Weapon3 : BossWeapon
{
    Boss10Weapon3() { _PreTimeShot = 0.3f; }
};
// A turret that keeps the player in its sights. Its gun is drawn pointing outwards.
struct Boss10Weapon4 : BossWeapon
{
    Boss10Weapon4()
    {
        _PreTimeShot = kAtOnce;
        m_Aims = Aims::WhenOpen;
    }
    float RestAngle() const override { return _IsGunLeft ? 90.f : -90.f; }
    void Describe(Fields& fields) override; // "IsGunLeft"
    bool _IsGunLeft = false;
};

// --- Medusa's. Those that turn, turn slowly.

struct Boss11Weapon : BossWeapon
{
    Boss11Weapon() { m_TurnRate = 1.9f; }
};

// --- Vanguard's. The first two have no lid and no animations.

struct BossNew1Weapon2 : BossWeapon
{
    BossNew1Weapon2() { _AnimOpen = _AnimIdle = _AnimShoot = _AnimDie = ""; }
};
struct BossNew1Weapon1 : BossNew1Weapon2
{
    BossNew1Weapon1() { _PreTimeShot = 0.2f; }
};
struct BossNew1Weapon3 : BossWeapon
{
    BossNew1Weapon3() { m_Aims = Aims::WhenOpen; }
};
struct BossNew1Weapon4 : BossWeapon
{
};
