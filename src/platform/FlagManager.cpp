/*
 * Loads the countries that have a name and a flag, then puts together the player's own entry from
 * the saved code. The table must come first, because the lookups for myInfo read it. A code that
 * is saved later shows in myInfo only after another LoadData.
 */
#include "platform/FlagManager.h"

#include "config/LanguageId.h"
#include "engine/core/Files.h"
#include "engine/core/Preferences.h"
#include "engine/data/DataNode.h"
#include "framework/GameBasics.h"

REGISTER_COMPONENT(FlagManager);

void FlagManager::LoadData(const std::string& address)
{
    if (!address.empty())
        url = address;
    LoadResourceData();
    const std::string code = GetSaveCountryCode();
    // With nothing saved the code is "unknown"; if the list has no such row, the name is "unknown"
    // too and the flag is empty.
    myInfo = {code, GetCountryNane(code), GetCountryFlag(code)};
    isReady = true;
}

void FlagManager::LoadResourceData()
{
    // Without a GameBasics instance the general list serves.
    const bool isChinese =
        GameBasics::Instance && GameBasics::Instance->GetCurrentLanguage() == LANGUAGE_ID::CNS;
    const DataNode countries = DataNode::FromFile(
        Files::Asset(isChinese ? "Flag/Data/dataFlag_CNS.json" : "Flag/Data/dataFlag.json"));
    for (const DataNode& row : countries.Items()) {
        const DataNode *code = row.Find("code"), *name = row.Find("name");
        if (!code || !name)
            continue;
        // A country without a sprite is left out altogether, so its name isn't found either.
        if (const SpriteRef flag = Sprites::Find("flag_" + code->AsText()))
            cachedData.try_emplace(code->AsText(), DataFlag{code->AsText(), name->AsText(), flag});
    }
}

SpriteRef FlagManager::GetCountryFlag(const std::string& countryCode) const
{
    const auto found = cachedData.find(countryCode);
    return found == cachedData.end() ? SpriteRef() : found->second.flag;
}

std::string FlagManager::GetCountryNane(const std::string& countryCode) const
{
    const auto found = cachedData.find(countryCode);
    return found == cachedData.end() ? UNKNOWN : found->second.countryName;
}

std::string FlagManager::GetSaveCountryCode()
{
    return Preferences::GetString("countryCode", UNKNOWN);
}

void FlagManager::SaveCountryCode(const std::string& countryCode)
{
    Preferences::SetString("countryCode", countryCode);
}
