// Spins its object. The world is flat: a turn about z turns the picture, one about x or y narrows it and mirrors it, as
// a spinning coin looks.
#pragma once

#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

class RotateBullet : public Component
{
public:
    void OnEnable() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // "rotateVector", "RotateSpeed"

    Vector3 rotateVector{0.f, 1.f, 0.f}; // its own axes
    float m_RotateSpeed = 1000.f;        // degrees a second

private:
    Vector3 m_Turned, m_FullScale;
};
