// What rewards and purchases give.
#include "profile/ProfileManager.h"

#include "config/GameData.h"
#include "engine/core/Log.h"
#include "framework/EventManager.h"
#include "platform/AnalyticsManager.h"
#include "platform/AppsFlyerManager.h"
#include "profile/Amounts.h"
#include "profile/Purchaser.h"
#include "profile/Surroundings.h"

namespace {
constexpr std::string_view kRankUp = "upgraderank.";
constexpr int kHighestSoldRank = 2;

// "upgraderank.subship3" and "piece.subship.pack3" are for wing ship 3.
PartType PartTypeOf(const std::string& productID)
{
    return productID.find("mainship") != std::string::npos  ? PartType::MAIN
           : productID.find("subship") != std::string::npos ? PartType::SUB
                                                            : PartType::COREPOWER;
}
int PartIDOf(const std::string& productID)
{
    return productID.back() - '0';
}

void ReportPurchase(const IAPPackage& product, PlayerProfile& player)
{
    if (Surroundings::IsTestDevice())
        return;
    if (player.IsFirstBuy())
        AnalyticsManager::LogFirstInappPurchase(product.packID, player.GetLevelPass(),
                                                player.GetTotalPlayedGame(),
                                                player.GetPartLevelByID(1, PartType::MAIN));
    AnalyticsManager::LogBuyIAPSuccess(std::to_string(product.packID), product.iapType);
    AppsFlyerManager::TrackEvent(product.defaultPrice, product.currencyCode);
}
} // namespace

// An item that is missing here doesn't compile.
#pragma GCC diagnostic error "-Wswitch"
void ProfileManager::ProcessItemPack(ItemPackage& line, PACK_SOURCE source, bool isUpdate, int bonusPercent)
{
    const int plain = line.GetAmount();
    const int amount = Plus(plain, static_cast<int>(std::int64_t{bonusPercent} * plain / 100));
    const CURRENCY_CHANNEL channel = GameData::GetCurrencyChannelFromPackageSource(source);
    switch (line.item) {
    case Item::GOLD:
        AddGold(amount, channel, true);
        break;
    case Item::GEM:
        AddGem(amount, channel, isUpdate);
        break;
    case Item::BOOSTER_B:
        AddPreBooster(PreBoosterType::B_BOOSTER, amount);
        break;
    case Item::BOOSTER_DOUBLEGOLD:
        AddPreBooster(PreBoosterType::DOUBLE_COIN, amount);
        break;
    case Item::BOOSTER_MAGNET:
        AddPreBooster(PreBoosterType::MAGNET, amount);
        break;
    case Item::BOOSTER_HP:
        AddPreBooster(PreBoosterType::MAX_HP, amount);
        break;
    case Item::ALL_BOOSTER:
        for (PreBoosterType type : {PreBoosterType::B_BOOSTER, PreBoosterType::DOUBLE_COIN,
                                    PreBoosterType::MAX_HP, PreBoosterType::MAGNET})
            AddPreBooster(type, amount);
        break;
    case Item::SUPER_BOOM:
        AddSuperPreBooster(SuperPreBoosterType::SUPER_BOOM, amount);
        break;
    case Item::SUPER_SHIELD:
        AddSuperPreBooster(SuperPreBoosterType::SUPER_SHIELD, amount);
        break;
    case Item::FREE_RESELECT:
        m_LocalProfile->AddFreeReselectTime(amount);
        break;
    case Item::REMOVE_ADS:
        m_LocalProfile->m_HasRemoveAds = 1;
        break;
    case Item::PERMANENT_RESELECT:
        m_LocalProfile->m_PermanentReselect = 1;
        break;
    case Item::PERMANENT_DOUBLE_GOLD:
        m_LocalProfile->SetDoubleGoldEver(1);
        break;
    case Item::NORMAL_BOX:
        m_LocalProfile->AddStorageNormalBox(amount);
        break;
    case Item::EPIC_BOX:
        m_LocalProfile->AddStorageEpicBox(amount);
        break;
    case Item::SPIN_TICKET:
        m_LocalProfile->AddRemainingSpinTime(amount);
        break;
    case Item::MAIN_PART:
        m_LocalProfile->UnlockMainShip(line.id2);
        break;
    case Item::SUB_PART:
        m_LocalProfile->UnlockSubShip(line.id2);
        break;
    case Item::CORE_PART:
        m_LocalProfile->UnlockCorePower(line.id2);
        break;
    case Item::STAR:
        m_LocalProfile->AddOffsetStar(plain);
        break;
    case Item::CARD:
    case Item::RANDOM_CARD:
    case Item::MAIN_PIECE:
    case Item::SUB_PIECE:
    case Item::CORE_PIECE:
    case Item::RANDOM_PIECE:
    case Item::ITEMS:
        break;
    }
}

void ProfileManager::ProcessDeviceItemPack(int id, int amount, Item item)
{
    if (item == Item::MAIN_PIECE)
        m_LocalProfile->AddMainShipPiece(id, amount);
    else if (item == Item::SUB_PIECE)
        m_LocalProfile->AddSubShipPiece(id, amount);
    else if (item == Item::CORE_PIECE)
        m_LocalProfile->AddCorePowerPiece(id, amount);
    EventManager::TriggerEvent("UpdateShopInfo");
}

bool ProfileManager::HasNoUseFor(const IAPPackage& product) const
{
    const std::string& id = product.productID;
    const PlayerProfile& player = *m_LocalProfile;
    if (id.starts_with(kRankUp)) {
        const MachinePart* part = player.GetMachinePartById(PartIDOf(id), PartTypeOf(id));
        return !part || part->level <= 0 || part->rank >= kHighestSoldRank;
    }
    if (id == "doublegold")
        return player.IsHasDoubleGoldEver();
    if (id == "premium1")
        return player.IsGoodToGetDailyPremiumSub1();
    for (const auto& soldOnce :
         {GameData::Instance->GetStarterPackages(), GameData::Instance->GetIAPGunPackages()})
        if (std::ranges::count(soldOnce, &product) > 0)
            return player.IsBoughtPack(product.packID);
    return false;
}

void ProfileManager::BuyIAPItem(const std::string& productID)
{
    Log::Info("Buy Iap " + productID);
    Purchaser::BuyProductID(productID);
}

void ProfileManager::OnBuyIAPSuccess(const std::string& productID, std::vector<ItemPackage> goods)
{
    IAPPackage* product = GameData::Instance->FindProduct(productID);
    if (!product) {
        Log::Error("the store sold \"" + productID +
                   "\", which the catalog doesn't know; nothing is granted");
    } else {
        m_LocalProfile->HoldSaves(true);
        GrantProduct(*product, goods.empty() ? product->GetGoods() : std::move(goods));
        ReportPurchase(*product, *m_LocalProfile);
        m_LocalProfile->AddIAPBought(product->packID);
        m_LocalProfile->AddVipPoint(product->GetVipPoint());
        m_LocalProfile->HoldSaves(false);
        SaveUserData(false);
    }
    for (const EventName event :
         std::initializer_list<EventName>{"TurnOffLoading", "BuyIAPSuccessPack", "BuyIAPSuccess", "UpdateBox",
                                          "UpdateTickets", "UpdateShopInfo", "UpdatePreBooster"})
        EventManager::TriggerEvent(event);
    Log::Info("Buy Success");
}

void ProfileManager::GrantProduct(const IAPPackage& product, std::vector<ItemPackage> goods)
{
    const std::string& id = product.productID;
    PlayerProfile& player = *m_LocalProfile;

    if (id.starts_with(kRankUp)) {
        if (!HasNoUseFor(product)) {
            player.GetMachinePartById(PartIDOf(id), PartTypeOf(id))->RankUp();
            EventManager::TriggerEvent("UpgradeRankSuccess");
        }
        return;
    }
    // Starter packs are granted once.
    if (id.starts_with("starterpack") && player.IsBoughtPack(product.packID)) {
        if (id == "starterpack3")
            player.m_HasRemoveAds = 1;
        return;
    }
    if (id == "doublegold")
        player.SetDoubleGoldEver(1);
    if (id == "premium1")
        player.SetDefaultParts(1, 1, 1);
    for (ItemPackage& line : goods) {
        if (line.item == Item::MAIN_PIECE)
            player.AddPiece(PartIDOf(id), line.GetAmount(), PartTypeOf(id));
        else
            ProcessItemPack(line, PACK_SOURCE::IAP_PACKAGE, true, 0);
    }
    if (id == "premium1")
        player.ActivePremiumSub1(true);
}

void ProfileManager::OnBuyIAPFail(const std::string& productID)
{
    if (const IAPPackage* product = GameData::Instance->FindProduct(productID))
        AnalyticsManager::LogBuyIAPFail(std::to_string(product->packID), product->iapType);
    EventManager::TriggerEvent("BuyIAPFail");
    EventManager::TriggerEvent("TurnOffLoading");
}

int ProfileManager::CheckingSubscriptionNewDay()
{
    IAPPackage* premium = GameData::Instance->GetIAPPackageByProductID("premium1");
    if (!premium || !m_LocalProfile->IsGoodToGetDailyPremiumSub1()) {
        Log::Info("Not good to receive");
        return 0;
    }
    const int gems = premium->GetDailySubRewards().GetAmount();
    m_LocalProfile->AddDiamond(gems);
    return gems;
}
