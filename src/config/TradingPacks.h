// Trades in the player's own currency: gems for gold, gems or gold for boosters.
#pragma once

#include <string>

struct TradingGoldPack
{
    int id = 0;
    int gemPrice = 0;
    int baseGold = 0;
    int nameID = 0;
    std::string spriteName;

    int GetGoldEarn() const { return baseGold; }
    int GetGemPrice() const { return gemPrice; }
    std::string GetTitle() const;
};

// Ids 1 to 4 sell the pre-level booster id - 1, ids 5 and 6 the super booster id - 5.
struct TradingItemPack
{
    int id = 0;
    int gemPrice = 0, goldPrice = 0;
    int baseItem = 0; // boosters a trade
    int nameID = 0, descID = 0;
    std::string spriteName;

    int GetItemEarn() const { return baseItem; }
    int GetGemPrice() const { return gemPrice; }
    int GetGoldPrice() const { return goldPrice; }
    std::string GetTitle() const;
    std::string GetDesc() const;
};
