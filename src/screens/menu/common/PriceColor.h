// A price is red for a player who can't pay it.
#pragma once

#include "engine/core/Vector.h"

constexpr Color PriceColor(bool isEnough)
{
    return isEnough ? Color{1.f, 1.f, 1.f, 1.f} : Color{1.f, 0.58f, 0.52f, 1.f};
}
