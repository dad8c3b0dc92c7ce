// What the profile needs of the game around it, all in one place: a test has a profile without screens.
#pragma once

#include "config/GameTypes.h"
#include "engine/core/Clock.h"

namespace Surroundings {

bool IsCheating();                                  // the developers' cheat mode
bool IsTestDevice();                                // whose purchases are not reported
int UpgradePrice(int id, int level, PartType type); // gold, with the player's discount
void AskToOpenShop(CURRENCY_UNIT missing);
void TellUnsavedProgress();
DateTime Today(); // and the time: the network's, or the phone's where there is none

} // namespace Surroundings
