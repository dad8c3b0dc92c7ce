// The kinds of achievements: what each reads of the profile, and its tiers.
#pragma once

#include "config/GameTypes.h"

#include <span>

enum class MissionTargetID;
class PlayerProfile;

struct AchievementTier
{
    int target = 0;
    int gems = 0; // the reward
};

struct AchievementKind
{
    MissionTargetID notice; // when the total may have changed
    int (PlayerProfile::*total)() const;
    std::span<const AchievementTier> tiers; // none: they go on for ever, each 10 further

    int GetMaxLevel() const; // the last tier, from 0
    AchievementTier GetTier(int level) const;
};

int AchievementKinds(); // how many there are
// By the id in the tables, from 1. None when there is none.
const AchievementKind* FindAchievementKind(int id);
