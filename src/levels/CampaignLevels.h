// How far the campaign reaches. Whatever offers a level asks here, so that a new level opens by itself as soon as its template
// "Level_N" is there.
#pragma once

namespace CampaignLevels {

// The last level that can be flown; those before it are all there.
int Last();
// The newest one that the player may fly: the one after those he has passed, if there is one.
int NewestOpen();

} // namespace CampaignLevels
