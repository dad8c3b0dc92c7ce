// Money and counters stop at the ends of what a whole number holds, instead of running over.
#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

inline int Plus(int amount, int more)
{
    using Limits = std::numeric_limits<int>;
    return static_cast<int>(
        std::clamp<std::int64_t>(std::int64_t{amount} + more, Limits::min(), Limits::max()));
}

// What is left, never below 0.
inline int Minus(int amount, int less)
{
    return static_cast<int>(
        std::clamp<std::int64_t>(std::int64_t{amount} - less, 0, std::numeric_limits<int>::max()));
}
