// Anything that can be hit.
#pragma once

#include "engine/core/Vector.h"

class Collider;

class ITakenDamage
{
public:
    virtual ~ITakenDamage() = default;
    virtual void OnHit(int damage, Vector3 hitPos) = 0;
    virtual void OnHit(int damage) = 0;

    // Whoever is hit through this collider: its own object, or the nearest one above it. None when nobody is.
    static ITakenDamage* Behind(const Collider& collider);
};
