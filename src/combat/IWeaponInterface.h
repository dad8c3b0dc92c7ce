// What a shot pattern asks its gun while it shoots.
#pragma once

#include "engine/core/Vector.h"

class IWeaponInterface
{
public:
    virtual ~IWeaponInterface() = default;
    virtual Vector3 GetGunPos() const = 0;        // the muzzle, in the world
    virtual Vector3 GetFireDirection() const = 0; // of length 1
    virtual int GetBulletAmount() const = 0;      // of one shot, at the gun's level and power
    virtual int GetDamage() const = 0;            // of one bullet
};
