// The campaign's order, and how far it reaches. Whatever offers a level asks here, so that a new level opens by itself as
// soon as its template "Level_N" is there.
#pragma once

#include "config/GameTypes.h"
#include "config/Worlds.h"

namespace CampaignLevels {

constexpr bool HasBoss(int level)
{
    return level % kLevelsOfWorld == 0;
}

// A star on one difficulty of a level opens the next.
constexpr GameMode HardestOpen(int starsOnNormal, int starsOnHard)
{
    return starsOnHard > 0 ? GameMode::CRAZY : starsOnNormal > 0 ? GameMode::HARD : GameMode::NORMAL;
}

// The last level that can be flown; those before it are all there.
int Last();
// The newest one that the player may fly: the one after those he has passed, if there is one.
int NewestOpen();

// So many passed ones open the other ways to play.
constexpr int kDuelsFrom = 5, kBossEventFrom = 20;

} // namespace CampaignLevels
