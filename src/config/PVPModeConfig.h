// One stake that online matches are played for, from a text such as "1,2000".
#pragma once

#include "config/GameTypes.h"

#include <string>
#include <string_view>
#include <vector>

struct PVPModeConfig
{
    explicit PVPModeConfig(std::string_view text);
    static int NumberIn(std::string_view part); // of such a text, blanks around it or not

    std::vector<std::string> ranges; // the parts of the text as they stand
    bool isActive = false;
    BettingMode bettingMode = BettingMode::DIAMOND; // another value: its button does nothing
    int bettingAmount = 0;
};
