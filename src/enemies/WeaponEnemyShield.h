// A shield around a ship. While it stands, it is what bullets hit; it has half the ship's hit points, and shows no
// explosion when it breaks.
#pragma once

#include "combat/MainPart.h"

class WeaponEnemyShield : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void Destroy() override;
    void Fire() override {}
    void Describe(Fields& fields) override; // the names below without m_

    Ref<ParticleGroup> m_ShieldParticles, m_ShieldBreakEffect;
};
