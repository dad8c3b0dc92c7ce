// What a sensible player does between two flights: he fetches what the game gives him, opens boxes, turns the wheel, and
// spends. He pays no money and watches no videos.
#pragma once

#include "config/GameTypes.h"

#include <array>

class Drive;

namespace Housekeeping {
constexpr std::array kKinds{PartType::MAIN, PartType::SUB, PartType::COREPOWER};
int LevelOf(PartType type); // of the part that he flies with

void TakeTheDaysGift();
// Quests, time online, boxes, the free turns of the wheel.
void Collect(Drive& drive);
// Ranks, levels, skills and cards, always the cheapest next step; of the three parts the weakest. Returns the gold that it took.
int Spend();
// What he has put by, once a level has beaten him. Armour he buys, too, when it costs little beside the next upgrade.
void PackFor(bool hardLevel);
} // namespace Housekeeping
