// A wing ship beside the player's. It keeps its place, shares his power level and fires its own gun. The template
// "SubFighter_1" is the first kind, and so on; their guns and pictures tell them apart.
#pragma once

#include "combat/Character.h"

class SubFighter : public Character
{
public:
    int GetCurrentBooster() const override; // the main ship's; 1 without one
    void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level) override;
    void Fire() override;

    BulletExplosionColor m_ExplosionColor = BulletExplosionColor::NORMAL; // where its bullets end
};

// The kinds keep the skeleton of their template whatever their level.
template <BulletExplosionColor kColor>
class SubFighterKind : public SubFighter
{
public:
    SubFighterKind() { m_ExplosionColor = kColor; }
    void UpdateImage() override {}
};
class SubFighter1 : public SubFighterKind<BulletExplosionColor::NORMAL>
{
};
class SubFighter2 : public SubFighterKind<BulletExplosionColor::YELLOW>
{
};
class SubFighter3 : public SubFighterKind<BulletExplosionColor::BLUE>
{
};
class SubFighter4 : public SubFighterKind<BulletExplosionColor::NORMAL>
{
};
class SubFighter5 : public SubFighterKind<BulletExplosionColor::NORMAL>
{
};
