// A gunship with two guns that fire in turn, by a clock of its own: while it enters too, and never faster with age.
#pragma once

#include "enemies/RosterEnemy.h"

class Enemy108 : public RosterEnemy
{
public:
    void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level) override;
    void OnWeaponRunning() override;
    void Fire() override;

private:
    int m_CurrentShootIndex = 0;
    float m_SelfLoadTime = 0.f, m_CurrentSelfLoadTime = 0.f; // seconds
};
