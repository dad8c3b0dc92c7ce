#include "player/Loadout.h"

#include "config/GameData.h"

#include <algorithm>

namespace {
template <class List>
auto* FindID(List& list, int id)
{
    const auto found = std::ranges::find(list, id, [](const auto& item) { return item.id; });
    return found == list.end() ? nullptr : &*found;
}
} // namespace

// --- The parts in use.

int Loadout::GetUsingPartID(PartType type) const
{
    return type == PartType::NONE ? 1 : m_UsingPartIDs[static_cast<int>(type)];
}

int Loadout::GetCurrentPartLevel(PartType type) const
{
    return type == PartType::NONE ? 1 : m_CurrentPartLevels[static_cast<int>(type)];
}

int Loadout::GetCurrentPartMilestone(PartType type) const
{
    return GetPartLevelByID(GetUsingPartID(type), type) / 10 + 1;
}

// --- All of his parts.

const std::vector<MachinePart>& Loadout::PartsOf(PartType type) const
{
    switch (type) {
    case PartType::SUB:
        return m_SubMachineParts;
    case PartType::COREPOWER:
        return m_CorePowerMachineParts;
    default:
        return m_MainMachineParts;
    }
}

const MachinePart* Loadout::GetMachinePartByID(int id, PartType type) const
{
    return type == PartType::NONE ? nullptr : FindID(PartsOf(type), id);
}

int Loadout::GetPartLevelByID(int id, PartType type) const
{
    const MachinePart* part = FindID(PartsOf(type), id);
    return part ? part->level : 1;
}

int Loadout::GetIndexOfPart(int id, PartType type) const
{
    const MachinePart* part = GetMachinePartByID(id, type);
    return part ? static_cast<int>(part - PartsOf(type).data()) : 0;
}

float Loadout::GetPartValue1(int id, PartType type) const
{
    return GameData::Instance->GetPartValue1(id, type, GetPartLevelByID(id, type));
}

float Loadout::GetPartValue2(int id, PartType type) const
{
    return GameData::Instance->GetPartValue2(id, type, GetPartLevelByID(id, type));
}

// --- Cards and skills.

std::vector<Card> Loadout::GetCardByID(int cardID) const
{
    std::vector<Card> found;
    std::ranges::copy_if(m_Cards, std::back_inserter(found),
                         [cardID](const Card& card) { return card.id == cardID; });
    return found;
}

float Loadout::GetTotalValueByCardID(int cardID) const
{
    float sum = 0.f;
    for (const Card& card : m_Cards)
        if (card.id == cardID)
            sum += card.GetValue();
    return sum;
}

const Skill* Loadout::GetSkillByID(int skillID) const
{
    return FindID(m_Skills, skillID);
}

const Skill* Loadout::GetSpecialSkillByMainShipID(int mainShipID) const
{
    return GetSkillByID(Skill::OfMainShip(mainShipID));
}
