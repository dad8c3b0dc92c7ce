// Guns of the first gunships: plain ones but for one habit each.
#pragma once

#include "combat/MainPart.h"

// Fires straight down, wherever its ship aims.
class WeaponSideEnemy107 : public MainPart
{
public:
    void Fire() override;
};

// Has muzzles on both sides of its ship, for paired arcs.
class WeaponEnemy110 : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void Describe(Fields& fields) override; // the names below without m_

    std::vector<Ref<Object>> m_LeftSideGunPos, m_RightSideGunPos;
};

// Its bullets are square.
class WeaponEnemy125 : public MainPart
{
public:
    void ConfigBulletInfo() override;
};
