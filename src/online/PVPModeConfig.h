// One stake that online matches are played for, from a text such as "1,2000".
#pragma once

#include "config/GameTypes.h"

#include <string_view>
#include <vector>

struct PVPModeConfig
{
    explicit PVPModeConfig(std::string_view text);

    std::vector<int> ranges; // all the numbers of the text
    bool isActive = false;
    BettingMode bettingMode = BettingMode::DIAMOND;
    int bettingAmount = 0;
};
