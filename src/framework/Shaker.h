// Jolts its object about and lets it settle again. The object's place under its parent must be its own: put what
// scrolls above it and what is to shake, such as the camera, on it or below.
#pragma once

#include "engine/scene/Component.h"

class Shaker : public Component
{
public:
    struct Parameters
    {
        float force = 1.f;     // world units
        float duration = 0.5f; // seconds
        float damper = 0.98f;  // what is left of the force after each frame

        void Describe(Fields& fields);
    };

    // Shakes add up.
    void shake(float force, float duration, float damper);
    void shake(const Parameters& parameters);

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    Routine Jolt(Parameters parameters);

    Vector3 startPosition;           // where it rests
    float returnToNormalSpeed = 8.f; // the part of the way back that it goes in a second
};
