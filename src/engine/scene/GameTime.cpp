/*
 * Keeps game time and real time in one static state. Advance moves both by a fixed sixtieth of a
 * second, not a measured one, and the scale slows only the game clock.
 */
#include "engine/scene/GameTime.h"

#include <algorithm>

namespace GameTime {
namespace {
struct State
{
    double now = 0., realNow = 0.;
    float scale = 1.f, delta = 1.f / kFramesPerSecond;
    std::uint64_t frames = 0;
} s_State;
} // namespace

float Delta()
{
    return s_State.delta;
}
double Now()
{
    return s_State.now;
}
float RealDelta()
{
    return 1.f / kFramesPerSecond;
}
double RealNow()
{
    return s_State.realNow;
}
std::uint64_t FrameCount()
{
    return s_State.frames;
}
float Scale()
{
    return s_State.scale;
}
void SetScale(float scale)
{
    s_State.scale = std::max(scale, 0.f);
}

void Advance()
{
    // A new scale shows in Delta from the next Advance on: 0.5 gives 1/120 of a second.
    s_State.delta = s_State.scale / kFramesPerSecond;
    s_State.now += s_State.delta;
    s_State.realNow += 1. / kFramesPerSecond;
    ++s_State.frames;
}

void Reset()
{
    s_State = {};
}

} // namespace GameTime
