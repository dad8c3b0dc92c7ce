// The nine achievements.
#pragma once

#include "framework/Observer.h"

class AchievementManager : public Subject
{
public:
    // From the tables and the player's tiers; again whenever the profile is replaced.
    void Load() {}
};
