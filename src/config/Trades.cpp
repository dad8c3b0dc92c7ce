// What is traded in gems and gold: gold itself, boosters, and the boosters that are bought before a level.
#include "config/GameData.h"

#include "config/Lookup.h"

namespace {
// Id, gems paid, gold received, name, icon.
const std::vector<TradingGoldPack> kGoldTrades = {
    {6, 5000, 750000, 114, "ico-chest-20"}, {5, 2500, 300000, 113, "ico-chest-21"},
    {4, 1000, 100000, 112, "ico-chest-22"}, {3, 500, 45000, 118, "ico-chest-25"},
    {2, 250, 20000, 117, "ico-chest-24"},   {1, 100, 7500, 116, "ico-chest-23"},
};

// Id, price in gems, price in gold, boosters received, name, description, icon.
const std::vector<TradingItemPack> kItemTrades = {
    {6, 200, 10000, 5, 167, 168, "img-booster-buy-SCAN-DAN"}, // super bomb
    {5, 200, 7000, 5, 165, 166, "img-booster-buy-armor-"},    // super shield
    {4, 200, 6500, 5, 67, 44, "img-booster-4"},               // more hit points
    {3, 200, 4500, 5, 65, 43, "img-booster-3"},               // magnet
    {2, 200, 10000, 3, 66, 42, "img-booster-2"},              // double gold
    {1, 200, 2000, 3, 68, 41, "img-booster-1"},               // B booster
};

// Id, boosters a purchase, gold, strength, name, description.
const PreBoosterPackageInfo kBBooster{0, 3, 2000, 3.f, 68, 41};
const DoubleGoldBoosterPackageInfo kDoubleCoin{1, 1, 5000, 2.f, 66, 42};
const PreBoosterPackageInfo kMagnet{2, 3, 3000, 1.f, 65, 43};
const PreBoosterPackageInfo kMaxHp{3, 3, 4500, 100.f, 67, 44};
const PreBoosterPackageInfo kSuperShield{0, 3, 5000, 5.f, 165, 166};
const PreBoosterPackageInfo kSuperBoom{1, 3, 7000, 1.f, 167, 168};
} // namespace

const std::vector<TradingGoldPack>& GameData::GetTradingGoldList() const
{
    return kGoldTrades;
}

const std::vector<TradingItemPack>& GameData::GetTradingItemList() const
{
    return kItemTrades;
}

const TradingGoldPack* GameData::GetTradingGoldPackage(int id) const
{
    return FindRow(kGoldTrades, id, &TradingGoldPack::id);
}

const PreBoosterPackageInfo* GameData::GetPreBoosterPackagedInfo(PreBoosterType type) const
{
    switch (type) {
    case PreBoosterType::B_BOOSTER:
        return &kBBooster;
    case PreBoosterType::DOUBLE_COIN:
        return &kDoubleCoin;
    case PreBoosterType::MAGNET:
        return &kMagnet;
    case PreBoosterType::MAX_HP:
        return &kMaxHp;
    default:
        return nullptr;
    }
}

const PreBoosterPackageInfo* GameData::GetSuperPreBoosterPackageInfo(SuperPreBoosterType type) const
{
    switch (type) {
    case SuperPreBoosterType::SUPER_SHIELD:
        return &kSuperShield;
    case SuperPreBoosterType::SUPER_BOOM:
        return &kSuperBoom;
    default:
        return nullptr;
    }
}

int GameData::GetBetPrice(int levelsPassed) const
{
    const int* price = FindRow(m_BetGoldPrices, levelsPassed);
    return price ? *price : 0;
}
