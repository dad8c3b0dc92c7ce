// The kinds of online matches, and what they are played for.
#pragma once

#include "config/GameTypes.h"

enum class DuelKind
{
    PVP_1V1,
    PVP_1V3,
    PVP_Friend
};

// Where only the amount is known, this one is in gems; all others are in gold.
constexpr int kGemStake = 100;
constexpr BettingMode CurrencyOf(int stake)
{
    return stake == kGemStake ? BettingMode::DIAMOND : BettingMode::GOLD;
}
