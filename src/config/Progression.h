// What stands between a player and the next ship, level or rank.
#pragma once

#include "config/GameTypes.h"

#include <array>
#include <string>
#include <vector>

// What unlocks a part. Columns of UnlockMainShipPrice.json, UnlockSubShipPrice.json and
// UnlockCorePowerPrice.json, all required and whole: ID, GoldPrice, DiamondPrice, Star, Level_1 to Level_6,
// CurrencyType (0 gold, 1 gems, 2 both), PiecePrice.
struct UnlockCondition
{
    int id = 0;
    int goldValue = 0, gemValue = 0, starValue = 0;
    std::array<int, 6> starUpgrade{}; // stars needed to go beyond level 10, 20, ...; below 1 is none
    int piecePrice = 0;               // gold for one piece
    CURRENCY_UNIT currencyType = CURRENCY_UNIT::GOLD;
};

// How strong a player should be for a campaign level. Columns of RequireDevicePower.json, all required and
// whole: Level, Main, Sub.
struct LevelCondition
{
    int level = 0, mainShipLevel = 0, subShipLevel = 0;

    // One strong ship is enough.
    bool IsGoodToPlay(int msLevel, int ssLevel) const
    {
        return msLevel >= mainShipLevel || ssLevel >= subShipLevel;
    }
};

// A row of prices. All whole, 0 when absent:
//   ShopPriceMainShip.json, ShopPriceMiniShip.json, ShopPriceCorePower.json: Level (required), ID1 and on
//     (what it costs to upgrade part 1 and on at this level)
//   SkillPrice.json: ID (required), Level_1 to Level_5, DiamondPrice_1 to DiamondPrice_5
//   CardPrice.json: ID (required), Level_1 to Level_3, DiamondPrice_1 to DiamondPrice_3
struct ShopPrice
{
    int m_ID = 0, m_Level = 0;
    std::vector<int> m_Price;        // gold
    std::vector<int> m_DiamondPrice; // kept for the tables' sake: gem prices follow from gold

    // Entries count from 1; one that the row lacks costs 0.
    int GetPrice(int entry) const
    {
        return entry >= 1 && entry <= static_cast<int>(m_Price.size()) ? m_Price[entry - 1] : 0;
    }
};

struct MachineRankConfig
{
    int id = 0;
    std::string name;
    int targetPiece = 0;  // to reach this rank
    int changedValue = 0; // percent of combat power that reaching it adds
};
