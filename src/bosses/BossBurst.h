// The last explosion of a boss. It burns longer than others do, and shakes the camera.
#pragma once

#include "combat/Effect.h"

class BossBurst : public Effect
{
public:
    void Setup(float lifeTime) override;
};
