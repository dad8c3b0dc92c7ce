// What the game gives away, and the prices that go with it.
#include "config/GameData.h"

#include "config/CardId.h"
#include "config/Lookup.h"
#include "config/TableReader.h"
#include "config/Worlds.h"

namespace {
using enum Item;
using Look = DailyGiftType;

// From day 1 on: the look of the cell, a currency, an item.
const struct
{
    Look look;
    ItemPackage currency, item;
} kDailyGifts[] = {
    {Look::GOLD, {GEM, 50}, {BOOSTER_B, 1}},
    {Look::OTHER2, {GOLD, 2500}, {NORMAL_BOX, 1}},
    {Look::OTHER, {GOLD, 5000}, {SPIN_TICKET, 1}},
    {Look::GOLD, {GEM, 50}, {BOOSTER_HP, 1}},
    {Look::GOLD, {GOLD, 5000}, {SUPER_SHIELD, 1}},
    {Look::GOLD, {GEM, 50}, {SUPER_BOOM, 1}},
    {Look::OTHER2, {GOLD, 5000}, {EPIC_BOX, 1}},
    {Look::OTHER, {GOLD, 7500}, {SPIN_TICKET, 2}},
    {Look::OTHER2, {GOLD, 7500}, {NORMAL_BOX, 1}},
    {Look::GOLD, {GOLD, 7500}, {BOOSTER_HP, 2}},
    {Look::GOLD, {GEM, 50}, {FREE_RESELECT, 2}},
    {Look::OTHER2, {GOLD, 10000}, {NORMAL_BOX, 2}},
    {Look::GOLD, {GEM, 50}, {BOOSTER_MAGNET, 2}},
    {Look::OTHER2, {GOLD, 10000}, {EPIC_BOX, 1}},
    {Look::GOLD, {GOLD, 10000}, {BOOSTER_DOUBLEGOLD, 2}},
    {Look::GOLD, {GEM, 75}, {BOOSTER_B, 2}},
    {Look::OTHER, {GOLD, 15000}, {SPIN_TICKET, 2}},
    {Look::GOLD, {GEM, 75}, {FREE_RESELECT, 2}},
    {Look::OTHER2, {GOLD, 15000}, {NORMAL_BOX, 2}},
    {Look::GOLD, {GOLD, 20000}, {SUPER_SHIELD, 2}},
    {Look::OTHER2, {GOLD, 20000}, {EPIC_BOX, 1}},
    {Look::OTHER, {GOLD, 25000}, {SPIN_TICKET, 3}},
    {Look::GOLD, {GEM, 75}, {BOOSTER_DOUBLEGOLD, 2}},
    {Look::OTHER2, {GOLD, 25000}, {EPIC_BOX, 1}},
    {Look::GOLD, {GEM, 100}, {BOOSTER_MAGNET, 2}},
    {Look::OTHER2, {GOLD, 40000}, {NORMAL_BOX, 3}},
    {Look::OTHER, {GOLD, 50000}, {SPIN_TICKET, 4}},
    {Look::GOLD, {GEM, 100}, {EPIC_BOX, 1}},
};

// clang-format off
// Seconds online. The screen counts them from 1.
const std::vector<OnlinePackage> kOnlinePackages = {
    {0, 600.0, {GOLD, 3000}},
    {0, 1200.0, {GOLD, 5000}},
    {0, 1800.0, {NORMAL_BOX, 1}},
    {0, 3600.0, {NORMAL_BOX, 2}},
    {0, 7200.0, {EPIC_BOX, 1}},
};

// Id, reward, weight. The weights of each of these tables add up to 1000.
const std::vector<SpinPackage> kSpinSlots = {
    {1, {BOOSTER_B, 1}, 200},
    {2, {NORMAL_BOX, 1}, 20},
    {3, {GEM, 50}, 1},
    {4, {SUPER_SHIELD, 1}, 170},
    {5, {BOOSTER_HP, 1}, 120},
    {6, {EPIC_BOX, 1}, 1},
    {7, {BOOSTER_DOUBLEGOLD, 1}, 151},
    {8, {GEM, 200}, 1},
    {9, {SUPER_BOOM, 1}, 80},
    {10, {BOOSTER_MAGNET, 1}, 180},
    {11, {GOLD, 25000}, 1},
    {12, {RANDOM_PIECE, 2}, 75},
};

const std::vector<BoxRewardPackage> kNormalBox = {
    {1, {BOOSTER_B, 1}, 130},
    {2, {BOOSTER_DOUBLEGOLD, 1}, 110},
    {3, {BOOSTER_MAGNET, 1}, 120},
    {4, {BOOSTER_HP, 1}, 100},
    {5, {SUPER_SHIELD, 1}, 70},
    {6, {SUPER_BOOM, 1}, 50},
    {7, {GOLD, 1000}, 130},
    {8, {GOLD, 2000}, 68},
    {9, {GOLD, 5000}, 25},
    {10, {GOLD, 10000}, 3},
    {11, {GOLD, 25000}, 2},
    {12, {GOLD, 50000}, 1},
    {13, {GEM, 10}, 40},
    {14, {GEM, 20}, 20},
    {15, {GEM, 50}, 3},
    {16, {GEM, 100}, 2},
    {17, {GEM, 200}, 1},
    {18, {MAIN_PIECE, 1}, 20},
    {19, {SUB_PIECE, 1}, 30},
    {20, {CORE_PIECE, 1}, 35},
    {21, {RANDOM_PIECE, 1}, 40},
};

const std::vector<BoxRewardPackage> kEpicBox = {
    {1, {BOOSTER_B, 3}, 60},
    {2, {BOOSTER_DOUBLEGOLD, 3}, 40},
    {3, {BOOSTER_MAGNET, 3}, 40},
    {4, {BOOSTER_HP, 3}, 50},
    {5, {SUPER_SHIELD, 2}, 70},
    {6, {SUPER_BOOM, 2}, 45},
    {7, {GOLD, 5000}, 90},
    {8, {GOLD, 10000}, 60},
    {9, {GOLD, 25000}, 50},
    {10, {GOLD, 50000}, 20},
    {11, {GOLD, 100000}, 10},
    {12, {GEM, 50}, 25},
    {13, {GEM, 75}, 10},
    {14, {GEM, 100}, 5},
    {15, {GEM, 300}, 5},
    {16, {MAIN_PIECE, 4}, 70},
    {17, {SUB_PIECE, 4}, 80},
    {18, {CORE_PIECE, 4}, 80},
    {19, {RANDOM_PIECE, 4}, 90},
    {20, {SUPER_SHIELD, 2}, 20},
    {21, {SUPER_BOOM, 2}, 20},
    {22, {NORMAL_BOX, 1}, 40},
    {23, {NORMAL_BOX, 2}, 20},
};

// clang-format on

ItemPackage CardLine(int cardID)
{
    return {.item = CARD, .id2 = cardID};
}

// A text, and the number that follows it; 0 is none.
struct Benefit
{
    int textID, number = 0;
};

// Rank, points, what may be claimed once, what lasts.
const struct
{
    int rank, points;
    std::vector<ItemPackage> items;
    std::vector<Benefit> benefits;
} kVipRanks[] = {
    {1, 100, {{GOLD, 5000}}, {{170}}},
    {2, 200, {{FREE_RESELECT, 2}, {BOOSTER_B, 2}, CardLine(CardId::MAGNET)}, {{171}}},
    {3, 500, {{SUPER_BOOM, 3}, {SUPER_SHIELD, 3}, CardLine(CardId::MORE_GOLD)}, {{172, 2}, {173, 2}}},
    {4, 1000, {{GOLD, 10000}, {BOOSTER_HP, 2}, CardLine(CardId::SUPER_TIME)}, {{174}, {175, 15}}},
    {5, 2000, {{GOLD, 20000}, {FREE_RESELECT, 5}, CardLine(CardId::BETTER_PARTS)}, {{180, 2000}, {179, 2}}},
    {6, 5000, {{GOLD, 50000}, {BOOSTER_DOUBLEGOLD, 5}, CardLine(CardId::WING_DAMAGE)}, {{181}, {175, 20}}},
    {7, 10000, {{GOLD, 150000}, {SUPER_BOOM, 10}, CardLine(CardId::HIT_POINTS)}, {{172, 3}, {176}}},
    {8, 20000, {{GOLD, 200000}, {GEM, 5000}, CardLine(CardId::MAIN_DAMAGE)}, {{173, 3}, {177}}},
    {9, 50000, {{GOLD, 250000}}, {{178}, {179, 3}}},
    {10, 100000, {{GOLD, 500000}}, {{182}, {183}}},
};
} // namespace

void GameData::LoadRewards()
{
    ReadTable("Achievement", [this](const TableRow& row) {
        row.AddTo(m_AchievementInfos, {.id = row.Int("ID"), .desFormatTextID = row.Int("TextID")});
    });
    ReadTable("MissionReward", [this](const TableRow& row) {
        MissionReward reward{.id = row.Int("ID")};
        for (int mode = 0; mode < 3; ++mode) {
            const std::string ending = "_" + std::to_string(mode + 1);
            reward.passedLevelReward[mode] = row.Int("PassLevel" + ending);
            reward.clearEnemyReward[mode] = row.Int("ClearEnemy" + ending);
            reward.undamagedReward[mode] = row.Int("Undamaged" + ending);
        }
        row.AddTo(m_MissionRewards, reward);
    });
    ReadTable(
        "GoldBoosterPrice",
        [this](const TableRow& row) { row.AddTo(m_BetGoldPrices, row.Int("ID"), row.Int("Price", 0)); },
        NumberedFaultLine);
    for (const auto& [look, currency, item] : kDailyGifts)
        m_DailyGiftPacks.push_back({._DailyGiftType = look, .items = {currency, item}});
}

const DailyGiftPack* GameData::GetDailyGiftPackByDay(int day) const
{
    return day >= 1 && day <= std::ssize(m_DailyGiftPacks) ? &m_DailyGiftPacks[day - 1] : nullptr;
}

void GameData::UpdateDailyGiftContent()
{
    const int factor = m_Player && m_Player->IsGoodToDoubleDailyGift() ? 2 : 1;
    for (DailyGiftPack& gift : m_DailyGiftPacks)
        for (ItemPackage& line : gift.items)
            line.kAmount = factor;
}

void GameData::LoadVipPackage()
{
    // The ranks stay in place, since a screen may be showing one.
    m_VipPackages.resize(std::size(kVipRanks));
    auto package = m_VipPackages.begin();
    for (const auto& [rank, points, items, benefits] : kVipRanks) {
        package->id = rank;
        package->requiredVipPoint = points;
        package->items = items;
        package->permanentBenefitDescriptions.clear();
        for (const auto& [textID, number] : benefits)
            package->permanentBenefitDescriptions.push_back(
                GetGameTextByID(textID) + (number > 0 ? " " + std::to_string(number) : std::string()));
        ++package;
    }
}

int GameData::GetVipRank(int vipPoint) const
{
    int rank = 0;
    for (const VipPackage& package : m_VipPackages)
        if (package.requiredVipPoint <= vipPoint)
            rank = package.id;
    return rank;
}

const VipPackage* GameData::GetVipPackageByRank(int vipRank) const
{
    return FindRow(m_VipPackages, vipRank, &VipPackage::id);
}

std::vector<OnlinePackage> GameData::GetOnlinePackages() const
{
    return kOnlinePackages;
}

std::vector<SpinPackage> GameData::GetSpinePackages() const
{
    return kSpinSlots;
}

std::vector<BoxRewardPackage> GameData::GetNormalBoxRewardPackages() const
{
    return kNormalBox;
}

std::vector<BoxRewardPackage> GameData::GetEpicBoxRewardPackages() const
{
    return kEpicBox;
}

const BoxRewardPackage* GameData::GetNormalRewardByID(int id) const
{
    return FindRow(kNormalBox, id, &BoxRewardPackage::id);
}

const BoxRewardPackage* GameData::GetEpicRewardByID(int id) const
{
    return FindRow(kEpicBox, id, &BoxRewardPackage::id);
}

int GameData::GetMissionReward(int level, GameMode mode, MissionTargetID mission) const
{
    const MissionReward* reward = FindRow(m_MissionRewards, level, &MissionReward::id);
    return reward ? reward->GetReward(mission, mode) : 0;
}

int GameData::GetNextTargetEndlessMission2(int level)
{
    if (level == 0)
        return 0;
    int target = 20;
    for (int i = 0; i < level; ++i)
        target += i * 10 * (i / 10 + 1); // the steps grow every ten levels
    return target;
}

int GameData::GetEndlessMissionReward(int level)
{
    return 10 * GetNextTargetEndlessMission2(level);
}

int GameData::GetReplacePlanePrice() const
{
    return (m_Player ? m_Player->GetLevelPass() : 0) / kLevelsOfWorld * 500 + 1000;
}

int GameData::GetSkipQuestPrice(int level)
{
    return std::clamp(level, 10, 50);
}

CURRENCY_CHANNEL GameData::GetCurrencyChannelFromPackageSource(PACK_SOURCE source)
{
    switch (source) {
    case PACK_SOURCE::VIP:
        return CURRENCY_CHANNEL::VIP;
    case PACK_SOURCE::SPIN:
        return CURRENCY_CHANNEL::SPIN;
    case PACK_SOURCE::BOX:
        return CURRENCY_CHANNEL::BOX;
    case PACK_SOURCE::DAILY_MISSION:
        return CURRENCY_CHANNEL::DAILY_MISSION;
    case PACK_SOURCE::IAP_PACKAGE:
        return CURRENCY_CHANNEL::IAP;
    case PACK_SOURCE::ONLINE:
    case PACK_SOURCE::MAIN_QUEST:
        break;
    }
    return CURRENCY_CHANNEL::NONE;
}
