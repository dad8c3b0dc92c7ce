// Everything that is sold for real money. The prices are shown until the store tells its own.
#include "config/GameData.h"

#include <algorithm>
#include <span>

namespace {
using enum Item;

struct Product
{
    int packID;
    const char* productID;
    int nameID;
    const char* price;
    const char* icon; // "" is none
    int vipPoint = 0;
    int gems = 0;
    std::vector<ItemPackage> lines = {};
    int salePercent = 0;
    int descriptionID = -1;
};

const Product kGemPacks[] = {
    {8, "pack6", 114, "49.99$", "ico-chest-14", 5000, 12000},
    {7, "pack5", 113, "19.99$", "ico-chest-15", 2000, 4100},
    {6, "pack4", 112, "9.99$", "ico-chest-16", 1000, 2000},
    {5, "pack3", 111, "4.99$", "ico-chest-18", 500, 950},
    {4, "pack2", 110, "1.99$", "ico-chest-17", 200, 350},
    {3, "pack1", 109, "0.99$", "ico-chest-19", 100, 150},
};

const Product kBoxesAndTickets[] = {
    {12, "normalbox1", 214, "2.99$", "ico-chest-12", 300, 0, {{NORMAL_BOX, 10}}},
    {16, "normalbox2", 219, "12.99$", "ico-chest-13", 1300, 0, {{NORMAL_BOX, 50}}},
    {13, "epicbox1", 215, "5.99$", "ico-chest-04", 600, 0, {{EPIC_BOX, 5}}},
    {15, "epicbox2", 220, "29.99$", "ico-chest-09", 3000, 0, {{EPIC_BOX, 25}}},
    {14, "spinticket1", 217, "1.99$", "ico-chest-10", 200, 0, {{SPIN_TICKET, 10}}},
    {17, "spinticket2", 221, "8.99$", "ico-chest-11", 900, 0, {{SPIN_TICKET, 50}}},
};

const Product kDoubleGold[] = {{2, "doublegold", 66, "9.99$", "ico-chest-06"}};

// First what a subscriber gets once, then what each day brings.
const Product kSubscription[] = {{18, "premium1", 66, "9.99$", "", 0, 0, {{GEM, 1000}, {GEM, 300}}}};

// clang-format off
const Product kStarterPacks[] = {
    {9, "starterpack1", 146, "0.99$", "ico-chest-07", 100, 0,
        {{GEM, 500}, {GOLD, 25000}, {SPIN_TICKET, 2}, {NORMAL_BOX, 2}}, 80, 147},
    {1, "starterpack", 115, "2.99$", "ico-chest-08", 300, 0,
        {{GEM, 1100}, {GOLD, 35000}, {SPIN_TICKET, 5}, {NORMAL_BOX, 4}}, 70, 119},
    {10, "starterpack2", 157, "4.99$", "ico-chest-03", 500, 0,
        {{GOLD, 150000}, {NORMAL_BOX, 5}, {EPIC_BOX, 1}}, 60, 158},
    {11, "starterpack3", 143, "9.99$", "ico-chest-01", 1000, 0,
        {{GEM, 2200}, {GOLD, 150000}, {EPIC_BOX, 4}, {ALL_BOOSTER, 3}}, 50, 144},
};

// One ship, one wing ship and one core, each ready to fly.
const Product kGunPacks[] = {
    {19, "gunpack1", 263, "14.99$", "ico-chest-02", 200, 0,
        {ItemPackage::initPartPackage(MAIN_PART, 5), ItemPackage::initPartPackage(SUB_PART, 4),
         ItemPackage::initPartPackage(CORE_PART, 3), {FREE_RESELECT, 10}}},
};
// clang-format on

// Forty pieces, with gems and gold on top.
const struct
{
    int packID;
    const char* productID;
    int nameID;
    const char* price;
    int gems, gold;
} kPiecePacks[] = {
    {20, "piece.mainship.pack1", 5, "9.99$", 1200, 100000},
    {21, "piece.mainship.pack2", 6, "9.99$", 1200, 100000},
    {22, "piece.mainship.pack3", 7, "9.99$", 1200, 100000},
    {23, "piece.mainship.pack4", 151, "12.99$", 1500, 150000},
    {24, "piece.mainship.pack5", 204, "14.99$", 2000, 250000},
    {25, "piece.subship.pack1", 8, "4.99$", 1000, 75000},
    {26, "piece.subship.pack2", 9, "4.99$", 1000, 75000},
    {27, "piece.subship.pack3", 10, "8.99$", 1500, 100000},
    {28, "piece.subship.pack4", 153, "12.99$", 1500, 150000},
};

// The next rank for one part: "upgraderank.mainship1" and so on.
const struct
{
    const char* part;
    std::vector<const char*> prices; // from part 1 on
} kRankUps[] = {
    {"mainship", {"10.99$", "20.99$", "30.99$", "40.99$", "50.99$"}},
    {"subship", {"18.99$", "18.99$", "18.99$", "18.99$"}},
    {"corepower", {"8.99$", "8.99$", "8.99$"}},
};

// While this one is on sale, every gem pack grants twice its gems.
const Product kDoubleGemsSale[] = {{19, "pack_double", 114, "34.99$", "ico-chest-14", 5000, 0, {}, 30}};

// The same goods as the product of the same pack id, for less.
const Product kSales[] = {
    {8, "pack6sale", 114, "34.99$", "ico-chest-14", 5000, 12000, {}, 30},
    {7, "pack5sale", 113, "14.99$", "ico-chest-15", 2000, 4100, {}, 30},
    {6, "pack4sale", 112, "6.99$", "ico-chest-14", 1000, 2000, {}, 30},
    {16, "normalbox2sale", 219, "8.99$", "ico-chest-13", 1300, 0, {{NORMAL_BOX, 50}}, 30},
    {15, "epicbox2sale", 220, "19.99$", "ico-chest-09", 3000, 0, {{EPIC_BOX, 25}}, 30},
    {13, "epicbox1sale", 215, "2.99$", "ico-chest-04", 600, 0, {{EPIC_BOX, 5}}, 50},
};

enum class Amounts
{
    Fixed,
    GrowWithK
};

// Builds the products and appends them to a list.
std::vector<IAPPackage*> Add(std::deque<IAPPackage>& products, std::vector<IAPPackage*>& list,
                             std::span<const Product> rows, Amounts amounts, IAP_TYPE type = IAP_TYPE::NORMAL)
{
    std::vector<IAPPackage*> added;
    for (const Product& row : rows) {
        IAPPackage& product = products.emplace_back(IAPPackage{
            .packID = row.packID,
            .productID = row.productID,
            .defaultPrice = row.price,
            .localizedPriceString = row.price,
            .salePercent = row.salePercent,
            .diamond = row.gems,
            .nameID = row.nameID,
            .vipPoint = row.vipPoint,
            .descriptionID = row.descriptionID,
            .isEffectByK = amounts == Amounts::GrowWithK,
            .spriteName = row.icon,
            .iapType = type,
            .m_ItemPackages = row.lines,
            .saleType = type == IAP_TYPE::SALE_OFF ? SALE_TYPE::SALE : SALE_TYPE::NONE,
        });
        for (ItemPackage& line : product.m_ItemPackages)
            line.isEffectByK = product.isEffectByK;
        added.push_back(&product);
        list.push_back(&product);
    }
    return added;
}

template <class Value, class Member>
IAPPackage* Find(const std::vector<IAPPackage*>& list, const Value& value, Member member)
{
    const auto found = std::ranges::find(list, value, member);
    return found == list.end() ? nullptr : *found;
}
} // namespace

void GameData::LoadProducts()
{
    const auto add = [this](std::span<const Product> rows, Amounts amounts,
                            IAP_TYPE type = IAP_TYPE::NORMAL) {
        return Add(m_Products, m_IAPPackages, rows, amounts, type);
    };
    m_IAPGemPackages = add(kGemPacks, Amounts::GrowWithK);
    add(kBoxesAndTickets, Amounts::GrowWithK);
    add(kDoubleGold, Amounts::Fixed);

    IAPPackage& subscription = *add(kSubscription, Amounts::GrowWithK, IAP_TYPE::SUBCRIPTION)[0];
    subscription.subsTime = 10;
    subscription.totalSubEarn = 4000;

    m_StarterPackages = add(kStarterPacks, Amounts::GrowWithK, IAP_TYPE::STARTER_PACK);

    for (const auto& pack : kPiecePacks) {
        const Product product{pack.packID, pack.productID, pack.nameID, pack.price, "ico-chest-09"};
        add({&product, 1}, Amounts::Fixed)[0]->m_ItemPackages = {
            {MAIN_PIECE, 40},
            {.item = GEM, .amount = pack.gems, .isEffectByK = true},
            {.item = GOLD, .amount = pack.gold, .isEffectByK = true},
        };
    }

    const auto addRankUp = [&add](const std::string& productID, const char* price) {
        const Product product{2, productID.c_str(), 66, price, "ico-chest-06"};
        add({&product, 1}, Amounts::Fixed);
    };
    addRankUp("upgraderank", "9.99$");
    for (const auto& [part, prices] : kRankUps)
        for (std::size_t i = 0; i < prices.size(); ++i)
            addRankUp(std::string("upgraderank.") + part + std::to_string(i + 1), prices[i]);

    m_IAPGunPackages = add(kGunPacks, Amounts::Fixed);
    m_IAPGunPackages[0]->localizedPriceString = "14.99";
}

void GameData::LoadSaleProducts()
{
    Add(m_Products, m_IAPPackagesSale, kDoubleGemsSale, Amounts::Fixed, IAP_TYPE::SALE_OFF);
    Add(m_Products, m_IAPPackagesSale, kSales, Amounts::GrowWithK, IAP_TYPE::SALE_OFF);
}

IAPPackage* GameData::GetIAPPackByID(int packID) const
{
    return Find(m_IAPPackages, packID, &IAPPackage::packID);
}

IAPPackage* GameData::GetIAPPackageByProductID(std::string_view productID) const
{
    return Find(m_IAPPackages, productID, &IAPPackage::productID);
}

IAPPackage* GameData::GetIAPPackageSaleByID(int packID) const
{
    return Find(m_IAPPackagesSale, packID, &IAPPackage::packID);
}

IAPPackage* GameData::GetSaleIAPPackageByProductID(std::string_view productID) const
{
    return Find(m_IAPPackagesSale, productID, &IAPPackage::productID);
}

IAPPackage* GameData::FindProduct(std::string_view productID) const
{
    IAPPackage* product = GetIAPPackageByProductID(productID);
    return product ? product : GetSaleIAPPackageByProductID(productID);
}

void GameData::UpdateIAPPackageState()
{
    for (IAPPackage* product : m_IAPPackages)
        if (m_Player && m_Player->IsBoughtPack(product->packID))
            product->isDouble = false;
}

void GameData::SetDoubleForAllGemPack(bool isDouble)
{
    for (IAPPackage* product : m_IAPGemPackages)
        product->isDouble = isDouble;
}
