/*
 * Keeps a hull's skeleton moving on stacked tracks: one routine cycles the idles on the lowest,
 * and transformations pile up above it until Rebuild clears them all.
 */
#include "bosses/MovingHull.h"

#include "engine/anim/SkeletonAnimation.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(MovingHull);

namespace {
constexpr float kIdleSeconds = 4.f;
constexpr int kIdleTrack = 0;
} // namespace

void MovingHull::OnCreate()
{
    m_Skeleton = GetObject().Get<SkeletonAnimation>();
}

void MovingHull::Rebuild()
{
    if (!m_Skeleton)
        return;
    m_Skeleton->ClearTracks();
    m_Transformations = 0;
    TakeTurns(m_Idles);
}

void MovingHull::TakeTurns(const std::vector<std::string>& idles)
{
    if (!m_Skeleton || idles.empty() || !m_Skeleton->HasAnimation(idles.front()))
        return;
    // Two routines would fight over the idle track.
    StopAllRoutines();
    StartRoutine(PlayIdles(idles));
}

// The list is taken by value because the routine outlives the call that passed it.
Routine MovingHull::PlayIdles(std::vector<std::string> idles)
{
    for (std::size_t turn = 0;; ++turn) {
        m_Skeleton->SetAnimation(kIdleTrack, idles[turn % idles.size()], false);
        co_await Seconds(kIdleSeconds);
    }
}

void MovingHull::Transform(const std::string& animation)
{
    // Counting up first puts the first transformation on track 1, the second on 2.
    if (m_Skeleton && m_Skeleton->HasAnimation(animation))
        m_Skeleton->SetAnimation(kIdleTrack + ++m_Transformations, animation, false);
}

void MovingHull::Describe(Fields& fields)
{
    fields("Idles", m_Idles);
}
