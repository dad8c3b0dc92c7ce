// The blast of an exploding bullet. It hurts each of the bullet's enemies once, as soon as he is in it, all alike.
#pragma once

#include "config/GameTypes.h"
#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

class AoeExplosion : public Component
{
public:
    // `targetType`: whom the bullet was to hurt.
    void Setup(int damage, Vector3 position, IngameType targetType);
    void Destroy(); // a second later it is back in its pool

    void OnFrame() override;
    void OnContactEnter(Collider& other) override;

    float m_LifeTime = 0.f; // seconds since Setup
    int m_Damage = 0;
    IngameType m_TargetType = IngameType::ALLIANCE;
};
