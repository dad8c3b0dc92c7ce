// How a kind of quest would be described and grow if tables told it. No table does.
#pragma once

#include "config/GameText.h"

struct QuestInfo
{
    int id = 0;
    std::string desFormat;
    int startTarget = 0, increaseTarget = 0;
    int startRank = 0, maxRank = 0;
    int desFormatTextID = 0;

    std::string GetDesFormat() const { return GameText(desFormatTextID); }
};
