// The flags of countries (tools/art/flags.py). The player's own is what the preference "countryCode" says, such as "DE";
// nobody asks him for it.
#pragma once

#include "engine/core/Preferences.h"
#include "engine/draw/Sprite.h"

#include <string>

class FlagManager
{
public:
    // For a list of countries from elsewhere. There is none: the flags are all that is known.
    static void LoadData(const std::string& /*address*/) {}
    static std::string GetMyContryCode() { return Preferences::GetString("countryCode", "unknown"); }
    // None for a country without one.
    static SpriteRef GetCountryFlag(const std::string& countryCode)
    {
        return Sprites::Find("flag_" + countryCode);
    }
};
