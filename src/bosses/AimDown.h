// Guns are drawn pointing down.
#pragma once

#include "combat/Turning.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"
#include "framework/Utilss.h"

// Turns a gun towards a point: at once, or by `rate`, the part of the way that it goes in a second. `rest` is its angle
// under its parent when the point lies straight below it; only a gun that turns at once has one.
inline void AimDown(Object& gun, Vector3 target, float rate = 0.f, float rest = 0.f)
{
    const float aim = -Utilss::AngleBetweenVectors({0.f, -1.f}, (target - gun.Position()).XY());
    if (rate > 0.f)
        gun.SetAngle(EaseAngle(gun.Angle(), aim, rate * GameTime::Delta()));
    else
        gun.SetLocalAngle(rest + aim);
}
