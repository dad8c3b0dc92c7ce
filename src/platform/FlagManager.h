// The flags of countries.
#pragma once

#include "engine/core/Preferences.h"
#include "engine/draw/Sprite.h"

#include <string>

class FlagManager
{
public:
    // The list of countries and the player's own. An empty address keeps the known one.
    static void LoadData(const std::string& /*address*/) {}
    static std::string GetMyContryCode() { return Preferences::GetString("countryCode", "unknown"); }
    static SpriteRef GetCountryFlag(const std::string& /*countryCode*/) { return {}; } // none has been drawn yet
};
