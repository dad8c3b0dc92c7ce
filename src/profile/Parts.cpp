// The hangar: main ships, wing ships and power cores.
#include "profile/PlayerProfile.h"

#include "config/GameData.h"
#include "config/MissionTargetID.h"
#include "platform/AnalyticsManager.h"
#include "profile/Amounts.h"
#include "profile/ProfileManager.h"
#include "profile/Surroundings.h"

#include <utility>

namespace {
constexpr int kUpgradeReminderLevel = 40; // beyond it only ranked parts go on
}

const std::deque<MachinePart>* PlayerProfile::GetAllMachinePart(PartType type) const
{
    switch (type) {
    case PartType::MAIN:
        return &m_MainShips;
    case PartType::SUB:
        return &m_SubShips;
    case PartType::COREPOWER:
        return &m_CorePowers;
    case PartType::NONE:
        break;
    }
    return nullptr;
}

std::deque<MachinePart>* PlayerProfile::GetAllMachinePart(PartType type)
{
    return const_cast<std::deque<MachinePart>*>(std::as_const(*this).GetAllMachinePart(type));
}

const MachinePart* PlayerProfile::GetMachinePartById(int id, PartType type) const
{
    if (const auto* parts = GetAllMachinePart(type))
        for (const MachinePart& part : *parts)
            if (part.id == id)
                return &part;
    return nullptr;
}

MachinePart* PlayerProfile::GetMachinePartById(int id, PartType type)
{
    return const_cast<MachinePart*>(std::as_const(*this).GetMachinePartById(id, type));
}

int PlayerProfile::GetPartLevelByID(int id, PartType type) const
{
    const MachinePart* part = GetMachinePartById(id, type);
    return part ? part->level : 1;
}

int PlayerProfile::GetMachineRankByID(int id, PartType type) const
{
    const MachinePart* part = GetMachinePartById(id, type);
    return part ? part->rank : 1;
}

float PlayerProfile::GetPartValue1(int id, PartType type) const
{
    return GameData::Instance->GetPartValue1(id, type, GetPartLevelByID(id, type));
}

float PlayerProfile::GetPartValue2(int id, PartType type) const
{
    return GameData::Instance->GetPartValue2(id, type, GetPartLevelByID(id, type));
}

std::vector<int> PlayerProfile::GetAllMachinePartID(PartType type) const
{
    std::vector<int> ids;
    if (const auto* parts = GetAllMachinePart(type))
        for (const MachinePart& part : *parts)
            ids.push_back(part.id);
    return ids;
}

std::vector<MachinePart*> PlayerProfile::Records(PartType type, int lowestLevel)
{
    std::vector<MachinePart*> records;
    for (MachinePart& part : *GetAllMachinePart(type))
        if (part.level >= lowestLevel)
            records.push_back(&part);
    return records;
}

// --- Owned ids

const std::vector<int>& PlayerProfile::OwnedIDs(PartType type) const
{
    return type == PartType::SUB         ? m_SubShipIDs
           : type == PartType::COREPOWER ? m_CorePowerIDs
                                         : m_MainShipIDs;
}

void PlayerProfile::UpdateIDs(PartType type)
{
    auto& ids = const_cast<std::vector<int>&>(OwnedIDs(type));
    ids.clear();
    for (const MachinePart* part : Records(type, 1))
        ids.push_back(part->id);
}

bool PlayerProfile::IsUnlocked(int id, PartType type) const
{
    return std::ranges::count(OwnedIDs(type), id) > 0;
}

const UnlockCondition* PlayerProfile::GetUnlockMainCoditionById(int id) const
{
    return GameData::Instance->GetUnlockCondition(id, PartType::MAIN);
}

const UnlockCondition* PlayerProfile::GetUnlockSubCoditionById(int id) const
{
    return GameData::Instance->GetUnlockCondition(id, PartType::SUB);
}

const UnlockCondition* PlayerProfile::GetUnlockCorePowerCoditionById(int id) const
{
    return GameData::Instance->GetUnlockCondition(id, PartType::COREPOWER);
}

// --- The strongest

int PlayerProfile::LevelSum(PartType type) const
{
    int sum = 0;
    for (const MachinePart& part : *GetAllMachinePart(type))
        sum += part.level;
    return sum;
}

const MachinePart* PlayerProfile::Highest(PartType type) const
{
    const MachinePart* highest = nullptr;
    for (const MachinePart& part : *GetAllMachinePart(type))
        if (!highest || part.level >= highest->level)
            highest = &part;
    return highest;
}

int PlayerProfile::HighestID(PartType type) const
{
    const MachinePart* highest = Highest(type);
    return highest ? highest->id : 1;
}

int PlayerProfile::HighestLevel(PartType type) const
{
    const MachinePart* highest = Highest(type);
    return highest ? highest->level : 0;
}

// --- In use

void PlayerProfile::SetPart(int id, PartType type)
{
    m_CurrentUsingParts[static_cast<int>(type)] = id;
    SaveDataToLocal(true);
}

void PlayerProfile::ClearSelects()
{
    SetMainPart(1);
    SetSubPart(1);
    SetShieldPart(1);
}

int PlayerProfile::GetUsingPartID(PartType type) const
{
    return type == PartType::NONE ? 1 : m_CurrentUsingParts[static_cast<int>(type)];
}

int PlayerProfile::GetIndexOfPart(int id, PartType type) const
{
    const std::vector<int> ids = GetAllMachinePartID(type);
    const auto found = std::ranges::find(ids, id);
    return found == ids.end() ? 0 : static_cast<int>(found - ids.begin());
}

int PlayerProfile::GetCurrentPartLevel(PartType type) const
{
    const auto* parts = GetAllMachinePart(type);
    return parts && !parts->empty() ? (*parts)[GetIndexOfPart(GetUsingPartID(type), type)].level : 1;
}

int PlayerProfile::GetPartLevel(PartType type) const
{
    return type == PartType::COREPOWER ? m_OnceShieldLevel
           : type == PartType::SUB     ? m_OnceSubShipLevel
                                       : m_OnceMainWeaponLevel;
}

// --- Unlocks, pieces, upgrades

void PlayerProfile::UnlockPart(int id, PartType type)
{
    if (IsUnlocked(id, type))
        return;
    MachinePart* part = GetMachinePartById(id, type);
    if (!part)
        part = &GetAllMachinePart(type)->emplace_back(GameData::GetFreshMachinePart(id, type));
    part->level = 1;
    part->Init();
    UpdateIDs(type);
}

void PlayerProfile::AddMachinePart(const MachinePart& part, PartType type)
{
    if (type != PartType::NONE && !GetMachinePartById(part.id, type))
        GetAllMachinePart(type)->push_back(part);
}

void PlayerProfile::AddPiece(int id, int amount, PartType type)
{
    if (type == PartType::NONE)
        return;
    MachinePart* part = GetMachinePartById(id, type);
    if (!part) {
        part = &GetAllMachinePart(type)->emplace_back(GameData::GetFreshMachinePart(id, type));
        part->level = 0;
    }
    part->Init();
    part->piece = Plus(part->piece, amount);
}

void PlayerProfile::UpgradePart(int id, PartType type)
{
    if (type == PartType::NONE)
        return;
    int level = 1;
    if (MachinePart* part = GetMachinePartById(id, type); part && part->level < part->maxLevel) {
        part->LevelUp(1);
        level = part->level;
    }
    constexpr struct
    {
        MissionTargetID notice;
        void (*report)(int id, int level);
    } kKinds[] = {{MissionTargetID::UPGRADE_MAINSHIP, AnalyticsManager::UpgradeMainShip},
                  {MissionTargetID::UPGRADE_SUBSHIP, AnalyticsManager::UpgradeSubShip},
                  {MissionTargetID::UPGRADE_COREPOWER, AnalyticsManager::UpgradeCorePower}};
    const auto& kind = kKinds[static_cast<int>(type)];
    ProfileManager::Instance->NotifiAchievement(kind.notice, "");
    ProfileManager::Instance->NotifOutsideQuest(kind.notice, "");
    kind.report(id, level);
}

bool PlayerProfile::IsGoodToUpgrade(PartType type) const
{
    const int level = HighestLevel(type);
    return level < kUpgradeReminderLevel &&
           IsEnoughGold(Surroundings::UpgradePrice(HighestID(type), level, type));
}

bool PlayerProfile::IsGoodToUpgrade() const
{
    return IsGoodToUpgradeMainShip() || IsGoodToUpgradeSubShip() || IsGoodToUpgradePowerCore();
}

void PlayerProfile::AddEngagementPoint(int points, int id, PartType type)
{
    if (type == PartType::NONE)
        return;
    auto& engagements = m_MachineEngagements[static_cast<int>(type)];
    const auto found = std::ranges::find(engagements, id, &MachineEngagement::id);
    if (found == engagements.end())
        engagements.push_back({id, type, points});
    else
        found->AddEngagementPoint(points);
}

// --- Combat power

int PlayerProfile::GetCombatPowerMainShip(int id, int level, int rank) const
{
    return GameData::Instance->GetAttackMainShipPoint(id, level, rank);
}

int PlayerProfile::GetCombatPowerTinyShip(int id, int level, int rank) const
{
    return GameData::Instance->GetAttackSubShipPoint(id, level, rank);
}

int PlayerProfile::GetCombatPowerCorePower(int id, int level, int rank) const
{
    return GameData::Instance->GetPowerCorePoint(id, level, rank);
}

int PlayerProfile::PartPower(const MachinePart& part, PartType type) const
{
    return type == PartType::MAIN  ? GetCombatPowerMainShip(part.id, part.level, part.rank)
           : type == PartType::SUB ? GetCombatPowerTinyShip(part.id, part.level, part.rank)
                                   : GetCombatPowerCorePower(part.id, part.level, part.rank);
}

int PlayerProfile::GetPartPower(int id, PartType type) const
{
    const MachinePart* part = GetMachinePartById(id, type);
    return part ? PartPower(*part, type) : 0;
}

// The best part counts in full, those passed over on the way to it for a quarter. The first counts once more: it
// is what a player always has.
int PlayerProfile::CombatPower(PartType type) const
{
    int first = 0, best = 0, others = 0;
    for (const MachinePart& part : *GetAllMachinePart(type)) {
        const int power = PartPower(part, type);
        if (&part == &GetAllMachinePart(type)->front())
            first = power;
        if (power > best)
            best = power;
        else
            others += power / 4;
    }
    return first + others + best;
}

int PlayerProfile::GetCombatPower() const
{
    return GetMainShipCombatPower() + GetTinyShipCombatPower() + GetCorePowerCombatPower();
}
