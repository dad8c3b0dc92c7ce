// A price is red for a player who can't pay it.
#pragma once

#include "engine/core/Vector.h"

constexpr Color PriceColor(bool isEnough)
{
    return isEnough ? Color{1.f, 1.f, 1.f, 1.f} : Color{1.f, 0.f, 0.f, 1.f};
}
