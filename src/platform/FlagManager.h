// The flags of countries.
#pragma once

#include <string>

class FlagManager
{
public:
    // The list of countries and the player's own. An empty address keeps the known one.
    static void LoadData(const std::string& /*address*/) {}
};
