// A gunship that keeps its nose on the player, and dives at him when it leaves.
#pragma once

#include "enemies/RosterEnemy.h"

class Enemy158 : public RosterEnemy
{
public:
    void OnFacingGunToPlayer() override;
    void OnStartMoveOut() override;
};
