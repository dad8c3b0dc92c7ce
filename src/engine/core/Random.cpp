#include "engine/core/Random.h"

#include <random>

namespace Random {
namespace {
std::mt19937& Source()
{
    static std::mt19937 source{std::random_device{}()};
    return source;
}
} // namespace

void Seed(std::uint32_t seed)
{
    Source().seed(seed);
}

// Written out, not by the library's distributions: those differ from one library to the next.
int Range(int low, int high)
{
    if (high <= low)
        return low;
    const auto span = static_cast<std::uint64_t>(static_cast<std::int64_t>(high) - low);
    return static_cast<int>(low + static_cast<std::int64_t>((Source()() * span) >> 32));
}

float Range(float low, float high)
{
    const double part = static_cast<double>(Source()()) / 4294967295.0;
    return static_cast<float>(low + (static_cast<double>(high) - low) * part);
}

} // namespace Random
