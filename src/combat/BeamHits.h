// How often a beam hurts whom it touches: sixty times a second of game time. Who slows time is burnt as slowly, and a slow
// screen spares nobody.
#pragma once

#include "engine/scene/GameTime.h"

class BeamHits
{
public:
    void Restart() { m_Unburnt = 0.f; }
    // Asked in each frame in which it burns: the hits that have come due.
    int Due()
    {
        constexpr float kBetween = 1.f / 60.f;
        int hits = 0;
        for (m_Unburnt += GameTime::Delta(); m_Unburnt >= kBetween * 0.999f; m_Unburnt -= kBetween)
            ++hits;
        return hits;
    }

private:
    float m_Unburnt = 0.f; // seconds that it has still to hurt for
};
