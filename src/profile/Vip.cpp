// VIP ranks, which purchases earn, and the premium subscription.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"
#include "profile/Amounts.h"
#include "profile/ProfileManager.h"
#include "profile/SavedText.h"
#include "profile/Surroundings.h"

namespace {
constexpr int kHighestRank = 10;
constexpr int kPremiumDays = 10, kPremiumDiscount = 15, kPremiumMatches = 100;
} // namespace

void PlayerProfile::AddVipPoint(int vipPoint)
{
    m_VipPoint = Plus(m_VipPoint, vipPoint);
    m_VipRank = GameData::Instance->GetVipRank(m_VipPoint);
    ExecuteVipPermanentBenefit();
    EventManager::TriggerEvent("UpdateLife"); // more of them fit
    EventManager::TriggerEvent("UpdateQuest");
    EventManager::TriggerEvent("UpdateQuestReward");
    GameData::Instance->UpdateDailyGiftContent();
}

void PlayerProfile::UpdateVipPoint()
{
    for (int position = 0; position < std::ssize(m_BoughtPack); ++position) {
        if (std::ranges::count(m_ExecutedPack, position) > 0)
            continue;
        const IAPPackage* pack = GameData::Instance->GetIAPPackByID(m_BoughtPack[position]);
        AddVipPoint(pack ? pack->GetVipPoint() : 0);
        m_ExecutedPack.push_back(position);
    }
}

void PlayerProfile::ExecuteVipPermanentBenefit()
{
    if (m_VipRank >= 2) {
        m_FreeSpinReloadTime = 15;
        m_FreeSpinRefill.SetupRefillTime(900);
    }
    UpdateMaxCarriableSuperBooster();
    if (m_VipRank >= 4)
        SetMaxLife(m_VipRank >= 6 ? 20 : 15);
    UpdateMaxReviveTime();
    UpdateMaxDailyTask();
    if (IsGoodToGetPermanentReselect())
        m_PermanentReselect = 1;
}

void PlayerProfile::UpdateMaxDailyTask()
{
    if (m_VipRank > 5)
        m_MaxDailyQuestAmount = 5;
}

void PlayerProfile::UpdateMaxReviveTime()
{
    if (m_VipRank >= 5)
        m_MaxReviveTime = m_VipRank >= 9 ? 3 : 2;
}

void PlayerProfile::ClaimVip(int vipRank)
{
    constexpr int kGivenCardLevel = 3;
    const VipPackage* package = GameData::Instance->GetVipPackageByRank(vipRank);
    if (!package || IsClaimedVip(vipRank))
        return;
    for (ItemPackage& line : package->GetPackage()) {
        if (line.item == Item::CARD || line.item == Item::RANDOM_CARD)
            UnlockCard(line.id2, kGivenCardLevel, true);
        else
            ProfileManager::Instance->ProcessItemPack(line, PACK_SOURCE::VIP, true, 0);
    }
    m_ClaimedVip.push_back(vipRank);
    EventManager::TriggerEvent("UpdatePreBooster");
}

bool PlayerProfile::IsClaimedVip(int vipRank) const
{
    return std::ranges::count(m_ClaimedVip, vipRank) > 0;
}

bool PlayerProfile::HasAnyVipToClaim() const
{
    for (int rank = 1; rank <= std::min(m_VipRank, kHighestRank); ++rank)
        if (!IsClaimedVip(rank))
            return true;
    return false;
}

bool PlayerProfile::IsGoodToGetDailyPremiumSub1() const
{
    return Surroundings::Today() < m_PremiumSub1ExpiryDateTime;
}

void PlayerProfile::ActivePremiumSub1(bool isActive)
{
    if (m_IsActivePremiumSub1 == isActive)
        return;
    m_IsActivePremiumSub1 = isActive;
    m_UpgradeDiscountPer = isActive ? kPremiumDiscount : 0;
    EventManager::TriggerEvent("UpdateShopInfo"); // the hangar's prices
    // Its end is kept: when the date was wrong, it is back with the right one.
    if (!isActive || IsGoodToGetDailyPremiumSub1())
        return;
    m_PremiumSub1ExpiryDateTime = Surroundings::Today().AddDays(kPremiumDays);
    m_sPremiumSub1ExpiryDateTime = SavedText::FromDate(m_PremiumSub1ExpiryDateTime);
    AddPremiumSelectGame(kPremiumMatches);
}

std::string PlayerProfile::GetRemainingTimePremiumSub1() const
{
    return Utilss::GetTextCoolDown(m_PremiumSub1ExpiryDateTime - Surroundings::Today());
}
