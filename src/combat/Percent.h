// Shares of damage and hit points. They are worked out in single precision and cut off towards zero, once for each
// change, and the balance rests on that.
#pragma once

#include <algorithm>
#include <limits>

// Cut off towards zero; what no int can hold becomes the nearest that can, nonsense becomes 0.
inline int Truncated(double value)
{
    constexpr double kMost = std::numeric_limits<int>::max();
    return value == value ? static_cast<int>(std::clamp(value, -kMost, kMost)) : 0;
}
inline int PercentOf(float percent, int value)
{
    return Truncated(percent * static_cast<float>(value) / 100.f);
}
