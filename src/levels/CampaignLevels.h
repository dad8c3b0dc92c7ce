// The campaign's order, and how far it reaches. Whatever offers a level asks here, so that a new level opens by itself as soon as its template
// "Level_N" is there.
#pragma once

namespace CampaignLevels {

// Levels of a world; the last of them is its boss's.
constexpr int kOfAWorld = 5;
constexpr bool HasBoss(int level)
{
    return level % kOfAWorld == 0;
}

// The last level that can be flown; those before it are all there.
int Last();
// The newest one that the player may fly: the one after those he has passed, if there is one.
int NewestOpen();

} // namespace CampaignLevels
