#include "progress/SpinWheel.h"

#include "engine/core/Random.h"

#include <algorithm>

namespace {
constexpr float kStep = 1.f / 60.f, kShiftAngle = 30.f,
                kRim = 5.f; // seconds; a slot, and how far off its edges it ends
constexpr float kMostSpeed = 200.f, kAccelerationUp = 200.f, kSpeedUpTime = 1.5f;
constexpr float kAccelerationDown = 53.75f, kCreeping = 50.f, kStanding = 0.1f;
// How far the wheel turns beside its way at full speed, in degrees and less whole turns. It belongs to the numbers above.
constexpr float kOtherWay = 51.f;
} // namespace

void SpinWheel::Start(int slot)
{
    const float from = kShiftAngle * static_cast<float>(kSlots - 1 - slot);
    m_Way = Random::Range(from + kRim, from + kShiftAngle - kRim) - kOtherWay - m_Delta;
    if (m_Way < 360.f)
        m_Way += 360.f;
    m_Phase = Phase::SpeedsUp;
    m_Speed = m_Time = 0.f;
}

bool SpinWheel::Step()
{
    if (m_Phase == Phase::SpeedsUp && m_Time >= kSpeedUpTime) {
        m_Phase = Phase::KeepsPace;
        m_Time = 0.f;
    }
    if (m_Phase == Phase::KeepsPace && m_Time > m_Way / m_Speed + 1.f)
        m_Phase = Phase::SlowsDown;
    if (m_Phase == Phase::SlowsDown && m_Speed < kStanding)
        m_Phase = Phase::Stands;
    if (m_Phase == Phase::Stands)
        return false;

    m_Time += kStep;
    m_Delta += kStep * m_Speed;
    if (m_Delta >= 360.f)
        m_Delta -= 360.f;
    if (m_Phase == Phase::SpeedsUp)
        m_Speed = std::min(m_Speed + kStep * kAccelerationUp, kMostSpeed);
    else if (m_Phase == Phase::SlowsDown)
        m_Speed = m_Speed > kCreeping ? m_Speed - kStep * kAccelerationDown : m_Speed * 0.95f;
    return true;
}

int SpinWheel::Slot() const
{
    return kSlots - 1 - static_cast<int>(m_Delta / kShiftAngle);
}
