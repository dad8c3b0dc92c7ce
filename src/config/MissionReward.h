// The gold for the three missions of one campaign level.
//
// Columns of MissionReward.json, all required and whole: ID (the level), PassLevel_N, ClearEnemy_N,
// Undamaged_N with N 1 for normal, 2 for hard, 3 for crazy.
#pragma once

#include "config/GameTypes.h"

#include <array>

enum class MissionTargetID;

struct MissionReward
{
    int id = 0;
    std::array<int, 3> passedLevelReward{}, clearEnemyReward{}, undamagedReward{}; // by GameMode

    // 0 for anything but PASSED_LEVEL, DESTROY_ALL and UNDAMAGED.
    int GetReward(MissionTargetID mission, GameMode mode) const;
};
