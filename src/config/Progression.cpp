// How ships, wing ships and power cores grow: what unlocks them, what upgrades and pieces cost, ranks, combat
// power.
#include "config/GameData.h"

#include "config/CardId.h"
#include "config/Lookup.h"
#include "config/TableReader.h"
#include "engine/core/Random.h"

namespace {
const MachineRankConfig kRanks[] = {
    {.id = 1, .name = "A", .targetPiece = 0, .changedValue = 0},
    {.id = 2, .name = "S", .targetPiece = 40, .changedValue = 100},
    {.id = 3, .name = "SS", .targetPiece = 60, .changedValue = 100},
};

constexpr int kUnknownPiecePrice = 5000;

UnlockCondition ReadUnlockCondition(const TableRow& row)
{
    UnlockCondition condition{
        .id = row.Int("ID"),
        .goldValue = row.Int("GoldPrice"),
        .gemValue = row.Int("DiamondPrice"),
        .starValue = row.Int("Star"),
        .piecePrice = row.Int("PiecePrice"),
        .currencyType = static_cast<CURRENCY_UNIT>(row.Int("CurrencyType")),
    };
    for (int i = 0; i < 6; ++i)
        condition.starUpgrade[i] = row.Int("Level_" + std::to_string(i + 1));
    return condition;
}

// The better the rank, the more a part is worth: 100, 200 or 300 percent.
float RankFactor(int rank)
{
    int percent = 100;
    for (int r = 1; r <= rank; ++r)
        percent += GameData::GetRankChangedValue(r);
    return static_cast<float>(percent);
}
} // namespace

void GameData::LoadUnlockConditions()
{
    const auto read = [](const std::string& table, std::vector<UnlockCondition>& conditions) {
        ReadTable(table, [&](const TableRow& row) { row.AddTo(conditions, ReadUnlockCondition(row)); });
    };
    read("UnlockMainShipPrice", m_UnlockMainCondition);
    read("UnlockSubShipPrice", m_UnlockSubCondition);
    read("UnlockCorePowerPrice", m_UnlockCorePowerCondition);

    ReadTable("RequireDevicePower", [this](const TableRow& row) {
        const LevelCondition condition{row.Int("Level"), row.Int("Main"), row.Int("Sub")};
        row.AddTo(m_LevelConditions, condition.level, condition);
    });
}

void GameData::LoadShipPrices()
{
    const auto read = [](const std::string& table, std::unordered_map<int, ShopPrice>& prices) {
        ReadTable(table, [&](const TableRow& row) {
            const int level = row.Int("Level");
            row.AddTo(prices, level, ShopPrice{.m_Level = level, .m_Price = row.Ints("ID")});
        });
    };
    read("ShopPriceMainShip", m_ShopMainShipPrices);
    read("ShopPriceMiniShip", m_ShopSubShipPrices);
    read("ShopPriceCorePower", m_ShopCorPowerPrices);
}

MachinePart GameData::GetFreshMachinePart(int id, PartType type)
{
    return {.id = id, .level = 1, .partType = type};
}

std::vector<int> GameData::GetPartIDs(PartType type) const
{
    std::vector<int> ids;
    if (type == PartType::MAIN)
        std::ranges::transform(m_FighterInfoList, std::back_inserter(ids), &CharacterInfo::id);
    else
        std::ranges::transform(type == PartType::SUB ? m_SubPartInfoList : m_ShieldPartInfoList,
                               std::back_inserter(ids), &PartInfo::id);
    return ids;
}

std::span<const int> GameData::GetPartChances(PartType type)
{
    static const std::vector<int> kChances[] = {{30, 25, 20, 15, 10}, {30, 25, 25, 20}, {35, 35, 30}, {100}};
    return kChances[static_cast<int>(type)];
}

int GameData::GetRandomPartID(PartType type)
{
    int roll = Random::Range(0, 100), id = 1;
    for (int chance : GetPartChances(type)) {
        if (roll < chance)
            break;
        roll -= chance;
        ++id;
    }
    return id;
}

const LevelCondition* GameData::GetLevelCondition(int level) const
{
    return FindRow(m_LevelConditions, level);
}

const UnlockCondition* GameData::GetUnlockCondition(int id, PartType type) const
{
    switch (type) {
    case PartType::MAIN:
        return FindRow(m_UnlockMainCondition, id, &UnlockCondition::id);
    case PartType::SUB:
        return FindRow(m_UnlockSubCondition, id, &UnlockCondition::id);
    case PartType::COREPOWER:
        return FindRow(m_UnlockCorePowerCondition, id, &UnlockCondition::id);
    case PartType::NONE:
        break;
    }
    return nullptr;
}

int GameData::GetShopPrice(int id, int level, PartType type) const
{
    const ShopPrice* row = type == PartType::MAIN        ? FindRow(m_ShopMainShipPrices, level)
                           : type == PartType::SUB       ? FindRow(m_ShopSubShipPrices, level)
                           : type == PartType::COREPOWER ? FindRow(m_ShopCorPowerPrices, level)
                                                         : nullptr;
    return row ? row->GetPrice(id) : 0;
}

int GameData::GetPiecePrice(int id, PartType type) const
{
    const UnlockCondition* condition = GetUnlockCondition(id, type);
    return condition ? condition->piecePrice : kUnknownPiecePrice;
}

DevicePiecePackage GameData::CreatePieceOffer(PartType type) const
{
    const int id = GetRandomPartID(type);
    const int amount = Random::Range(id <= 2 ? 4 : 3, 6);
    const int gold = GetPiecePrice(id, type);
    const bool forGold = Random::Range(0, 2) == 0;
    return {.id = id,
            .partType = type,
            .currency = forGold ? CURRENCY_UNIT::GOLD : CURRENCY_UNIT::GEM,
            .amount = amount,
            .price = amount * (forGold ? gold : ConvertGoldPriceToGemPrice(gold))};
}

int GameData::ConvertGoldPriceToGemPrice(int gold)
{
    return gold / 750 * 5;
}

CONSUME_CHANNEL GameData::GetConsumeChannelFromShopItem(PartType type)
{
    switch (type) {
    case PartType::MAIN:
        return CONSUME_CHANNEL::UPGRADE_MAINSHIP;
    case PartType::SUB:
        return CONSUME_CHANNEL::UPGRADE_SUBSHIP;
    case PartType::COREPOWER:
        return CONSUME_CHANNEL::UPGRADE_COREPOWER;
    case PartType::NONE:
        break;
    }
    return CONSUME_CHANNEL::NONE;
}

const MachineRankConfig* GameData::GetMachineRankConfig(int rank)
{
    return FindRow(kRanks, rank, &MachineRankConfig::id);
}

int GameData::GetRankChangedValue(int rank)
{
    const MachineRankConfig* config = GetMachineRankConfig(rank);
    return config ? config->changedValue : 0;
}

int GameData::GetTargetPieceToRank(int nextRank)
{
    const MachineRankConfig* config = GetMachineRankConfig(nextRank);
    return config ? config->targetPiece : 0;
}

std::string GameData::GetRankTiltle(int rank)
{
    const MachineRankConfig* config = GetMachineRankConfig(rank);
    return config ? config->name : std::string();
}

std::string GameData::GetSpineNameByRank(int rank)
{
    return rank == 2 ? "b" : "a";
}

int GameData::GetAttackMainShipPoint(int id, int level, int rank) const
{
    const PowerInfo* power = GetPowerInfo(level);
    return power ? GetShipPoint(GetFighterInfo(id), level, power->MainDamage(), CardId::MAIN_DAMAGE, rank)
                 : 0;
}

int GameData::GetAttackSubShipPoint(int id, int level, int rank) const
{
    const PowerInfo* power = GetPowerInfo(level);
    return power ? GetShipPoint(GetSubFighter(id), level, 4 * power->SubDamage(), CardId::WING_DAMAGE, rank)
                 : 0;
}

int GameData::GetShipPoint(const CharacterInfo* ship, int level, int damage, int card, int rank) const
{
    const PartInfo* gun =
        ship && !ship->weapons.empty() ? GetPartInfo(ship->weapons[0], PartType::MAIN) : nullptr;
    if (!gun || level == 0)
        return 0;
    const float perBullet = gun->increaseDamage * static_cast<float>(level) + static_cast<float>(gun->damage);
    const float reload = gun->GetAttackSpeedByLevel(level, IngameType::MAIN_FIGHTER, 0.f);
    const float perSecond = perBullet * (1.f / reload) / 100.f;
    const float cardPercent = m_Player ? m_Player->GetTotalValueByCardID(card) : 0.f;
    const int boosted = damage + static_cast<int>(cardPercent * static_cast<float>(damage) / 100.f);
    const int power = static_cast<int>(perSecond * static_cast<float>(boosted));
    return static_cast<int>(ship->powerRate * static_cast<float>(power) * RankFactor(rank) / 100.f);
}

int GameData::GetPowerCorePoint(int id, int level, int rank) const
{
    const PartInfo* core = GetPartInfo(id, PartType::COREPOWER);
    const PowerInfo* power = GetPowerInfo(level);
    if (!core || !power || level == 0)
        return 0;
    return static_cast<int>(core->powerRate * static_cast<float>(power->HP()) * RankFactor(rank) / 100.f);
}

std::string GameData::GetMachineTitle(PartType type, int id) const
{
    if (type == PartType::NONE)
        return "Main Ship";
    if (type == PartType::COREPOWER) {
        const PartInfo* core = GetPartInfo(id, type);
        return core ? core->GetName() : std::string();
    }
    const CharacterInfo* ship = type == PartType::MAIN ? GetFighterInfo(id) : GetSubFighter(id);
    return ship ? ship->GetName() : std::string();
}

std::string GameData::GetUpgradeInfomation(PartType type, int id) const
{
    if (type == PartType::NONE)
        return "Upgrade Infomation";
    if (type == PartType::COREPOWER) {
        const PartInfo* core = GetPartInfo(id, type);
        return core ? core->GetDescription() : std::string();
    }
    const CharacterInfo* ship = type == PartType::MAIN ? GetFighterInfo(id) : GetSubFighter(id);
    return ship ? ship->GetDescription() : std::string();
}
