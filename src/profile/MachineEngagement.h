// How much a player flies with one part: offers follow it.
#pragma once

#include "config/GameTypes.h"

struct MachineEngagement
{
    int id = 0;
    PartType partType = PartType::MAIN;
    int points = 0;

    void AddEngagementPoint(int amount) { points += amount; }
    int GetEngagementPoint() const { return points; }
    PartType GetPartType() const { return partType; }
};
