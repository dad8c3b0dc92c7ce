// A shielded gunship whose centre gun goes before its two slanted side guns: they are silent while it shoots, and
// reload from the start when it has done.
#pragma once

#include "enemies/RosterEnemy.h"

class Enemy125 : public RosterEnemy
{
public:
    void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level) override;
    void Fire() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<MainPart> m_LeftGun, m_RightGun, m_CenterGun;
};
