// Skills and cards: what they do, need and cost.
#include "config/GameData.h"

#include "config/GameText.h"
#include "config/Lookup.h"
#include "config/TableReader.h"
#include "config/TextId.h"

#include <algorithm>

namespace {
constexpr int kNoTitle = 2; // for rows that name no text

void ReadPrices(const std::string& table, int levels, std::unordered_map<int, ShopPrice>& prices)
{
    ReadTable(table, [&](const TableRow& row) {
        const int id = row.Int("ID");
        row.AddTo(prices, id,
                  ShopPrice{.m_ID = id,
                            .m_Level = id,
                            .m_Price = row.Ints("Level_", levels),
                            .m_DiamondPrice = row.Ints("DiamondPrice_", levels)});
    });
}

// Levels count from 1.
template <class T>
T AtLevel(const std::vector<T>& values, int level)
{
    return values.empty() ? T() : values[std::clamp<int>(level, 1, std::ssize(values)) - 1];
}
} // namespace

void GameData::LoadSkills()
{
    ReadPrices("SkillPrice", 5, m_SkillPrices);
    ReadTable("SkillInfo", [this](const TableRow& row) {
        const int id = row.Int("ID");
        const SkillInfo skill{
            .id = id,
            .name = row.Text("Name"),
            .skillValues = row.Floats("Level ", 5),
            .requiredStars = row.Ints("Required_", 5),
            .titleID = row.Int("TitleID", kNoTitle),
            .descriptionID = row.Int("DescriptionID", kNoTitle),
            .requiredSubShipID = row.Int("SubRequiredID", -1),
            .requiredMainShipID = row.Int("MainRequiredID", -1),
            .requiredCorePowerID = row.Int("CorePowerRequiredID", -1),
            .currencyUnit = static_cast<CURRENCY_UNIT>(row.Int("CurrencyType", 2)),
            .m_ShopPrice = GetSkillPrice(id),
        };
        row.AddTo(m_SkillInfos, skill);
    });
}

void GameData::LoadCards()
{
    ReadPrices("CardPrice", 3, m_CardPrices);
    ReadTable("CardInfo", [this](const TableRow& row) {
        const int id = row.Int("ID");
        const CardInfo card{
            .id = id,
            .name = row.Text("Name"),
            .cardValues = row.Floats("Level ", 3),
            .requiredStars = row.Ints("Required_", 3),
            .requireVip = row.Int("VIP", 0),
            .titleID = row.Int("TitleID", kNoTitle),
            .descriptionID = row.Int("DescriptionID", kNoTitle),
            .attributeString = row.Text("AttributeString"),
            .currencyUnit = static_cast<CURRENCY_UNIT>(row.Int("CurrencyType", 2)),
            .m_ShopPrice = GetCardPrice(id),
        };
        row.AddTo(m_CardInfos, card);
    });
}

const SkillInfo* GameData::GetSkillInfo(int id) const
{
    return FindRow(m_SkillInfos, id, &SkillInfo::id);
}

const ShopPrice* GameData::GetSkillPrice(int id) const
{
    return FindRow(m_SkillPrices, id);
}

const CardInfo* GameData::GetCardInfo(int id) const
{
    return FindRow(m_CardInfos, id, &CardInfo::id);
}

const ShopPrice* GameData::GetCardPrice(int id) const
{
    return FindRow(m_CardPrices, id);
}

int GameData::ConvertGoldToDiamond(int gold)
{
    return gold < 75 ? 1 : gold / 75;
}

float SkillInfo::GetValueByLevel(int level) const
{
    return AtLevel(skillValues, level);
}

int SkillInfo::GetPrice(int level) const
{
    return m_ShopPrice ? m_ShopPrice->GetPrice(level) : 0;
}

int SkillInfo::GetDiamondPrice(int level) const
{
    return GameData::ConvertGoldToDiamond(GetPrice(level));
}

std::string SkillInfo::GetTitle() const
{
    return GameText(titleID);
}

std::string SkillInfo::GetDescription() const
{
    return GameText(descriptionID);
}

PartType SkillInfo::GetRequiredType() const
{
    return requiredMainShipID != -1    ? PartType::MAIN
           : requiredSubShipID != -1   ? PartType::SUB
           : requiredCorePowerID != -1 ? PartType::COREPOWER
                                       : PartType::NONE;
}

bool SkillInfo::IsGoodToUnlockSkill() const
{
    const PartType needed = GetRequiredType();
    if (needed == PartType::NONE)
        return true;
    const PlayerStanding* player = GameData::Instance->GetPlayer();
    if (!player)
        return false;
    return needed == PartType::MAIN  ? player->IsUnlockMainShip(requiredMainShipID)
           : needed == PartType::SUB ? player->IsUnlockSubShip(requiredSubShipID)
                                     : player->IsUnlockCorePower(requiredCorePowerID);
}

std::string SkillInfo::GetSubRequire() const
{
    std::string text = GameText(TextId::REQUIRES);
    const std::pair<PartType, int> needs[] = {{PartType::MAIN, requiredMainShipID},
                                              {PartType::SUB, requiredSubShipID},
                                              {PartType::COREPOWER, requiredCorePowerID}};
    for (const auto& [type, id] : needs)
        if (id != -1)
            text += " " + GameData::Instance->GetMachineTitle(type, id);
    return text;
}

float CardInfo::GetValueByLevel(int level) const
{
    return AtLevel(cardValues, level);
}

int CardInfo::GetRequireStar(int level) const
{
    return AtLevel(requiredStars, level);
}

int CardInfo::GetPrice(int level) const
{
    return m_ShopPrice ? m_ShopPrice->GetPrice(level) : 0;
}

int CardInfo::GetDiamondPrice(int level) const
{
    return GameData::ConvertGoldToDiamond(GetPrice(level));
}

std::string CardInfo::GetTitle() const
{
    return GameText(titleID);
}

std::string CardInfo::GetDescription() const
{
    return GameText(descriptionID);
}
