// The light around the fifth main gun's blades. It tells the gun's level.
#pragma once

#include "engine/scene/Component.h"

class ParticleSystem;

class Bullet12ColorController : public Component
{
public:
    void SetBulletLevel(int level);         // 1 to 5
    void Describe(Fields& fields) override; // "MainSlash", "OuterSlash"

    Ref<ParticleSystem> m_MainSlash, m_OuterSlash;
};
