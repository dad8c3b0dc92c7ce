// Boosters for the next match.
#include "profile/PlayerProfile.h"

#include "config/MissionTargetID.h"
#include "engine/core/Log.h"
#include "platform/AnalyticsManager.h"
#include "profile/Amounts.h"
#include "profile/ProfileManager.h"

namespace {
template <class List>
bool Has(const List& list, int index)
{
    return index >= 0 && index < std::ssize(list);
}
} // namespace

void PlayerProfile::AddPreBooster(int index, int amount)
{
    AnalyticsManager::LogBuyBooster(index + 1);
    if (Has(m_PreBoosters, index))
        m_PreBoosters[index] = Plus(m_PreBoosters[index], amount);
    else
        Log::Error("booster " + std::to_string(index) + " is lost: count it in PlayerProfile::FillUpLists");
}

void PlayerProfile::ConsumePreBooster(int index)
{
    ProfileManager::Instance->NotifOutsideQuest(MissionTargetID::USE_BOOSTER, std::to_string(index));
    if (Has(m_PreBoosters, index))
        m_PreBoosters[index] = Minus(m_PreBoosters[index], 1);
}

int PlayerProfile::GetTotalPreBooster(int index) const
{
    return Has(m_PreBoosters, index) ? m_PreBoosters[index] : 0;
}

void PlayerProfile::UsePreBooster(int index, bool use)
{
    if (Has(m_UsingPreBoost, index))
        m_UsingPreBoost[index] = use;
}

bool PlayerProfile::IsUsingPreBooster(int index) const
{
    return Has(m_UsingPreBoost, index) && m_UsingPreBoost[index];
}

void PlayerProfile::AddSuperPrebooster(SuperPreBoosterType type, int amount)
{
    const int index = static_cast<int>(type);
    for (std::vector<int>* counts : {&m_SuperPreBooster, &m_TempSuperPreBooster})
        if (Has(*counts, index))
            (*counts)[index] = Plus((*counts)[index], amount);
}

void PlayerProfile::ActiveSuperBooster(SuperPreBoosterType type, int amount)
{
    const int index = static_cast<int>(type);
    if (!Has(m_UsingSuperPreBooster, index) || GetTempSuperPreBooster(type) < amount)
        return;
    m_UsingSuperPreBooster[index] += amount;
    m_TempSuperPreBooster[index] -= amount;
}

void PlayerProfile::ClearActiveSuperBooster()
{
    m_UsingSuperPreBooster = {};
    m_TempSuperPreBooster = m_SuperPreBooster;
}

void PlayerProfile::ClearActiveSuperBooster(SuperPreBoosterType type)
{
    const int index = static_cast<int>(type);
    if (!Has(m_UsingSuperPreBooster, index))
        return;
    m_UsingSuperPreBooster[index] = 0;
    m_TempSuperPreBooster[index] = m_SuperPreBooster[index];
}

void PlayerProfile::ConsumeSuperBooster(SuperPreBoosterType type, int amount)
{
    const int index = static_cast<int>(type);
    amount = std::min(amount, GetMaxCarriableSuperBooster(type));
    if (!Has(m_SuperPreBooster, index) || m_SuperPreBooster[index] < amount || amount <= 0)
        return;
    ProfileManager::Instance->NotifOutsideQuest(MissionTargetID::USE_SUPERBOOSTER, std::to_string(index));
    m_SuperPreBooster[index] -= amount;
}

void PlayerProfile::UseSuperBooster(SuperPreBoosterType type, int amount)
{
    const int index = static_cast<int>(type);
    if (Has(m_UsingSuperPreBooster, index))
        m_UsingSuperPreBooster[index] = Minus(m_UsingSuperPreBooster[index], amount);
}

int PlayerProfile::GetTempSuperPreBooster(SuperPreBoosterType type) const
{
    const int index = static_cast<int>(type);
    return Has(m_TempSuperPreBooster, index) ? m_TempSuperPreBooster[index] : 0;
}

int PlayerProfile::GetMaxCarriableSuperBooster(SuperPreBoosterType type) const
{
    return type == SuperPreBoosterType::SUPER_SHIELD ? m_MaxCarriableSuperShield
           : type == SuperPreBoosterType::SUPER_BOOM ? m_MaxCarriableSuperBoom
                                                     : 1;
}

void PlayerProfile::UpdateMaxCarriableSuperBooster()
{
    if (m_VipRank >= 3)
        m_MaxCarriableSuperShield = m_MaxCarriableSuperBoom = 2;
    if (m_VipRank >= 7)
        m_MaxCarriableSuperShield = 3;
    if (m_VipRank >= 8)
        m_MaxCarriableSuperBoom = 3;
}
