// Of a price on its button: a light red for a player who can't pay it. A full red can't be read on green and blue.
#pragma once

#include "engine/core/Vector.h"

constexpr Color PriceColor(bool isEnough)
{
    return isEnough ? Color{1.f, 1.f, 1.f, 1.f} : Color{1.f, 0.71f, 0.67f, 1.f};
}
