// What a ranking tells of a player: who he is, and what he has done.
#pragma once

#include "engine/draw/Sprite.h"

#include <string>

struct RankingEntry
{
    std::string id, name;
    std::int64_t value = 0; // what the places go by
    std::int64_t next = 0;  // and among equal ones
    std::string detail;     // what else there is to say
    int rank = 0;           // the badge of an online rank; 0: none
    SpriteRef flag;         // in place of the badge
    SpriteRef unit;         // of the value
    std::string countryCode;
};
