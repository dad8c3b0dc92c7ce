// One effect made of several particle systems: those of its object and of all objects below.
#pragma once

#include "engine/scene/Component.h"

class ParticleGroup : public Component
{
public:
    void Play();
    void Stop(); // those that fly live out their lives
    void Clear();
    bool IsPlaying() const;
    // 1 is as described in the template. Counts for what comes from now on.
    void SetScale(float scale);
    void SetStartColor(Color color);

    void Describe(Fields& fields) override; // operations "Play", "Stop"
};
