// One day of the daily gift: a currency, then an item.
#pragma once

#include "config/ItemPackage.h"

#include <vector>

enum class DailyGiftType
{
    GOLD,
    GEM,
    OTHER,
    OTHER2
};

struct DailyGiftPack
{
    int id = 0;
    DailyGiftType _DailyGiftType = DailyGiftType::GOLD; // the look of its cell
    std::vector<ItemPackage> items;
};
