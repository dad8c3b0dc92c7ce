// The game's one source of chance. The same seed gives the same match.
#pragma once

#include <cstdint>

namespace Random {

void Seed(std::uint32_t seed);

// A whole number from `low` up to, but not including, `high`; `low` when the range is empty.
int Range(int low, int high);
// A number from `low` to `high`, both included.
float Range(float low, float high);

} // namespace Random
