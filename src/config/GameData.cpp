#include "config/GameData.h"

#include "config/GameText.h"
#include "config/LanguageId.h"
#include "config/TableReader.h"
#include "engine/core/Random.h"

#include <algorithm>

namespace {
// In the order of LANGUAGE_ID.
const std::vector<LanguageInfo> kLanguages = {
    {LANGUAGE_ID::EN, "English", "EN"},
    {LANGUAGE_ID::CNS, "简体中文", "CN(S)", false},
};

// Shown while a scene loads.
constexpr int kTips[] = {279, 280, 281, 282, 283, 284, 285, 286};

// Phones whose owners may cheat, by device identifier (32 lowercase hexadecimal digits). None is given out.
const std::vector<std::string> kTestDevices;
} // namespace

std::string GameText(int id)
{
    return GameData::Instance ? GameData::Instance->GetGameTextByID(id) : std::string();
}

void GameData::Load(LANGUAGE_ID language)
{
    LoadGameText(language);
    LoadProducts();
    LoadSaleProducts();
    LoadParts();
    LoadCharacters();
    LoadUnlockConditions();
    LoadShipPrices();
    LoadSkills();
    LoadCards();
    LoadRewards();
    LoadVipPackage();
}

bool GameData::IsTestDevice(std::string_view id) const
{
    return std::ranges::find(kTestDevices, id) != kTestDevices.end();
}

void GameData::LoadGameText(LANGUAGE_ID language)
{
    const LanguageInfo* info = GetLanguageInfo(language);
    if (!info)
        return;
    m_HasSpaces = info->hasSpaces;
    m_GameTexts.clear();
    ReadTable(info->fileName,
              [this](const TableRow& row) { row.AddTo(m_GameTexts, row.Int("ID"), row.Text("Text")); });
    if (OnTextsLoaded)
        OnTextsLoaded(language);
}

std::string GameData::GetGameTextByID(int id) const
{
    const auto found = m_GameTexts.find(id);
    return found == m_GameTexts.end() ? std::string() : found->second;
}

const std::vector<LanguageInfo>& GameData::GetLanguageInfos() const
{
    return kLanguages;
}

const LanguageInfo* GameData::GetLanguageInfo(LANGUAGE_ID language) const
{
    const auto found = std::ranges::find(kLanguages, language, &LanguageInfo::languageID);
    return found == kLanguages.end() ? nullptr : &*found;
}

std::string GameData::GetRandomTips() const
{
    return GetGameTextByID(kTips[Random::Range(0, std::ssize(kTips))]);
}
