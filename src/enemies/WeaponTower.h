// A tower's gun: it glows shortly before it is ready, so that nobody is shot by surprise, and sparkles with every bullet.
#pragma once

#include "combat/MainPart.h"

class WeaponTower : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void OnReloading() override;
    void Describe(Fields& fields) override; // the names below without m_

    float m_PreEffectTime = 0.7f; // seconds
    Ref<ParticleGroup> m_FireSparklesEffect;
};
