// The flags of countries (tools/art/flags.py). The player's own is what his settings say, such as "DE"; nobody asks him for
// it.
#pragma once

#include "engine/draw/Sprite.h"
#include "online/OnlineSettings.h"

#include <string>

class FlagManager
{
public:
    // For a list of countries from elsewhere. There is none: the flags are all that is known.
    static void LoadData(const std::string& /*address*/) {}
    static std::string GetMyContryCode() { return OnlineSettings::Read().Country; }
    static SpriteRef GetMyContryFlag() { return GetCountryFlag(GetMyContryCode()); }
    // None for a country without one.
    static SpriteRef GetCountryFlag(const std::string& countryCode)
    {
        return Sprites::Find("flag_" + countryCode);
    }
};
