// Gold, gems, lives, spins and boxes.
#include "profile/PlayerProfile.h"

#include "config/GameText.h"
#include "profile/Amounts.h"

namespace {
constexpr int kLivesAreFullText = 676;
}

int PlayerProfile::AddGold(int amount)
{
    return m_Gold = Plus(m_Gold, std::max(amount, 0));
}

int PlayerProfile::ConsumeGold(int amount)
{
    return m_Gold = Minus(m_Gold, amount);
}

int PlayerProfile::AddDiamond(int amount)
{
    return m_Diamond = Plus(m_Diamond, std::max(amount, 0));
}

int PlayerProfile::ConsumeDiamond(int amount)
{
    if (IsEnoughDiamond(amount))
        m_Diamond = Minus(m_Diamond, amount);
    return m_Diamond;
}

void PlayerProfile::AddGoldEarn(int amount)
{
    m_InStageGoldEarn = Plus(m_InStageGoldEarn, amount);
}

std::string PlayerProfile::GetTimeToNextAdd() const
{
    return m_LifeRefill.GetTimeToNextAdd(2, GameText(kLivesAreFullText));
}

bool PlayerProfile::IsEnoughLifeToPlay() const
{
    return IsGoodToUnlimitedLife() || GetCurrentLife() > 0;
}

void PlayerProfile::AddRemainingSpinTime(int amount)
{
    m_RemainingSpinTime = Plus(m_RemainingSpinTime, amount);
}

void PlayerProfile::ConsumeRemainingSpin(int amount)
{
    if (m_RemainingSpinTime >= amount)
        m_RemainingSpinTime = Minus(m_RemainingSpinTime, amount);
}

void PlayerProfile::AddStorageNormalBox(int amount)
{
    m_TotalStorageNormalBox = Plus(m_TotalStorageNormalBox, amount);
}

void PlayerProfile::ConsumeStorageNormalBox(int amount)
{
    m_TotalStorageNormalBox = Minus(m_TotalStorageNormalBox, amount);
}

void PlayerProfile::AddStorageEpicBox(int amount)
{
    m_TotalStorageEpicBox = Plus(m_TotalStorageEpicBox, amount);
}

void PlayerProfile::ConsumeStorageEpicBox(int amount)
{
    m_TotalStorageEpicBox = Minus(m_TotalStorageEpicBox, amount);
}
