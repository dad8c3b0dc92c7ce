// Countries with their flags (tools/art/flags.py) and names (assets/Flag/Data, a list for each language), and the player's own: what
// the preference "countryCode" says, such as "DE". Nobody asks him for it.
#pragma once

#include "engine/draw/Sprite.h"
#include "framework/Singleton.h"

#include <map>
#include <string>

struct DataFlag
{
    std::string countryCode, countryName;
    SpriteRef flag;
};

class FlagManager : public Singleton<FlagManager>
{
public:
    static constexpr const char* UNKNOWN = "unknown";

    // Reads the list of the language in use. A country that is known already keeps its name. The address is for a service that
    // tells where the player is; there is none.
    void LoadData(const std::string& address);
    bool GetIsReady() const { return isReady; }

    const std::string& GetMyContryCode() const { return myInfo.countryCode; }
    const std::string& GetMyContryName() const { return myInfo.countryName; }
    SpriteRef GetMyContryFlag() const { return myInfo.flag; }
    // None and "unknown" for a code that isn't in the list.
    SpriteRef GetCountryFlag(const std::string& countryCode) const;
    std::string GetCountryNane(const std::string& countryCode) const;

    static std::string GetSaveCountryCode(); // "unknown" without one
    static void SaveCountryCode(const std::string& countryCode);

    void OnCreate() override { LoadData(""); }

private:
    void LoadResourceData();

    std::map<std::string, DataFlag> cachedData;
    DataFlag myInfo;
    std::string url;
    bool isReady = false;
};
