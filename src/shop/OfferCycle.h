// What the rhythm of the offers (profile/SalePhase.h) means for the starter packs: at first there is a new one each day, later
// all that are left at once.
#pragma once

#include <vector>

struct IAPPackage;

namespace OfferCycle {

// Moves on when a phase is over. True when something changed.
bool Step();
bool AreStartersOpen();  // else sales run
bool IsFirstTime();      // the first three days: one pack at a time
bool AreStartersFirst(); // of all packs in the store
double SecondsLeft();    // of the phase
bool IsNothingLeft();    // he has all starter packs

// The one that is offered now; none when he has them all.
IAPPackage* CurrentStarter();
// He was shown it. After ten times without a purchase the next one is offered.
void CountShowing();
// Left to buy: in the first days only the current one.
std::vector<IAPPackage*> StartersInStore();

} // namespace OfferCycle
