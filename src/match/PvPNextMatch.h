// What the last online match was played for, so that the next one can begin from its result.
#pragma once

#include "config/DuelKind.h"
#include "config/GameTypes.h"

struct PvPNextMatch
{
    int maxPlayer = 2;
    int bettingAmount = 0;
    BettingMode bettingMode = BettingMode::GOLD;
    DuelKind gameMode = DuelKind::PVP_1V1;
};
