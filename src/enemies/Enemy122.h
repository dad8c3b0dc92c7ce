// Holds its place on the screen, nose down, and fires two pairs of guns straight down in turn.
#pragma once

#include "enemies/RosterEnemy.h"

class Enemy122 : public RosterEnemy
{
public:
    void OnStart() override;
    void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level) override;
    void OnWeaponRunning() override;
    void Fire() override;

private:
    float _timeAttack1 = 3.f, _timeAttack2 = 2.f; // seconds after the first pair, after the second
    float _timeCur = 3.f;
    int _m_CurrentShootIndex = 0; // the pair that waits
};
