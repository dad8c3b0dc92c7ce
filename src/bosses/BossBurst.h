// The last explosion of a boss. It burns longer than others do, and shakes the camera.
#pragma once

#include "combat/Effect.h"

class BossBurst : public Effect
{
public:
    void Setup(float lifeTime) override;
    void Describe(Fields& fields) override; // the names below without m_

    float m_Seconds = 3.f;
    float m_Shake = 0.3f; // units of the world
};
