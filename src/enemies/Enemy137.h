// A small turret that stands where it was put. It doesn't mind whether it can be seen: whenever the player is near,
// it fires and turns after him.
#pragma once

#include "enemies/RosterEnemy.h"

class Enemy137 : public RosterEnemy
{
public:
    void OnFrame() override;
    void OnRunning() override { Enemy::OnRunning(); } // leaves like any other
    void OnWeaponRunning() override {}
    void Fire() override {}
};
