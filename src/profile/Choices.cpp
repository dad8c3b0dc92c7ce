// What was chosen for the match.
#include "profile/PlayerProfile.h"

#include "engine/core/Random.h"
#include "profile/Amounts.h"

void PlayerProfile::SetSelectedGameModeByLevel(int level, int mode)
{
    if (level >= 1 && level <= std::ssize(m_SelectedGameModeList))
        m_SelectedGameModeList[level - 1] = mode;
}

GameMode PlayerProfile::GetSelectedGameModeByLevel(int level) const
{
    const bool known = level >= 1 && level <= std::ssize(m_SelectedGameModeList);
    return known ? static_cast<GameMode>(std::clamp(m_SelectedGameModeList[level - 1], 0, 2))
                 : GameMode::NORMAL;
}

void PlayerProfile::SetTrial(int id, TRIAL_TYPE type)
{
    m_TrialType = type;
    if (type == TRIAL_TYPE::MAIN_SHIP)
        SetMainPart(id);
    else if (type == TRIAL_TYPE::SUB_SHIP)
        SetSubPart(id);
    else if (type == TRIAL_TYPE::CORE_POWER)
        SetShieldPart(id);
}

void PlayerProfile::AddFreeReselectTime(int amount)
{
    m_ReselectFreeTime = Plus(m_ReselectFreeTime, amount);
}

void PlayerProfile::Reroll()
{
    for (int& id : m_CurrentUsingParts)
        id = Random::Range(1, 3);
}

void PlayerProfile::ConsumeSuggestSkipTime(int amount)
{
    if (m_SuggestSkipTime > 0)
        m_SuggestSkipTime = Minus(m_SuggestSkipTime, amount);
}

void PlayerProfile::SetDefaultParts(int mainShip, int subShip, int corePower)
{
    m_DefaultUsingParts = {mainShip, subShip, corePower};
}

void PlayerProfile::SetDefaultPart(int id, PartType type)
{
    if (type == PartType::NONE)
        return;
    if (m_DefaultUsingParts.size() < 3)
        m_DefaultUsingParts.resize(3, 1);
    m_DefaultUsingParts[static_cast<int>(type)] = id;
}

// As the loadout will have it, unless he changes his ships there.
int PlayerProfile::GetPartOfNextFlight(PartType type) const
{
    return IsGoodToUseDefaultShip() ? GetDefaultSelectedParts()[static_cast<std::size_t>(type)]
                                    : GetUsingPartID(type);
}

std::vector<int> PlayerProfile::GetDefaultSelectedParts() const
{
    if (IsGoodToUseDefaultShip() && m_DefaultUsingParts.size() >= 3)
        return m_DefaultUsingParts;
    return {1, 1, 1};
}
