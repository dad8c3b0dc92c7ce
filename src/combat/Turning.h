// Turns by angle, in degrees.
#pragma once

#include "engine/core/Vector.h"

// From one angle a part of the way to another, the shorter way round. A share of 1 or more arrives.
inline float EaseAngle(float from, float to, float share)
{
    const float way = std::remainder(to - from, 360.f);
    return from + way * std::clamp(share, 0.f, 1.f);
}
