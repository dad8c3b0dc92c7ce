// Game time: 60 frames a second of it, slowed by the time scale. Waits, tweens, animations and physics follow
// it; the pause flag of a match does not touch it.
#pragma once

#include <cstdint>

namespace GameTime {

constexpr int kFramesPerSecond = 60;

// Seconds of game time that this frame covers, and since the start.
float Delta();
double Now();
// The same, untouched by the time scale.
float RealDelta();
double RealNow();
std::uint64_t FrameCount();

// 1 is normal speed, 0 stands still.
float Scale();
void SetScale(float scale);

// For the main loop.
void Advance();
void Reset();

} // namespace GameTime
