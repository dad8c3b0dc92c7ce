#include "player/Banking.h"

#include "engine/anim/SkeletonAnimation.h"
#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(Banking);

namespace {
constexpr float kFullSpeed = 9.f;  // sideways, units a second, at which it leans all the way
constexpr float kQuickness = 12.f; // the part of the way to its new pose that it goes in a second
} // namespace

void Banking::OnEnable()
{
    m_LastX = GetObject().Position().x;
    m_Lean = 0.f;
    if (auto* skeleton = GetObject().Get<SkeletonAnimation>()) {
        skeleton->SetAnimation(m_FirstTrack, "left", true);
        skeleton->SetAnimation(m_FirstTrack + 1, "right", true);
        skeleton->SetTrackWeight(m_FirstTrack, 0.f);
        skeleton->SetTrackWeight(m_FirstTrack + 1, 0.f);
    }
}

void Banking::OnFrame()
{
    auto* skeleton = GetObject().Get<SkeletonAnimation>();
    const float seconds = GameTime::Delta();
    if (!skeleton || seconds <= 0.f)
        return;
    const float x = GetObject().Position().x;
    const float speed = (x - std::exchange(m_LastX, x)) / seconds;
    const float wanted = std::clamp(speed / kFullSpeed, -1.f, 1.f);
    m_Lean += (wanted - m_Lean) * std::min(kQuickness * seconds, 1.f);
    const float lean =
        GetObject().LocalScale().x < 0.f ? -m_Lean : m_Lean; // a mirrored ship has its left on the right
    skeleton->SetTrackWeight(m_FirstTrack, std::max(-lean, 0.f));
    skeleton->SetTrackWeight(m_FirstTrack + 1, std::max(lean, 0.f));
}

void Banking::Describe(Fields& fields)
{
    fields("FirstTrack", m_FirstTrack);
}
