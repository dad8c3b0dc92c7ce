// What the player's ship is made of: the parts that he owns and those in use, his skills and cards, as they were when the
// match began. Only swaps in flight change it.
#pragma once

#include "config/MachinePart.h"
#include "profile/Card.h"
#include "profile/Skill.h"

#include <array>
#include <vector>

enum class ControlMode
{
    TOUCH, // the ship heads for a point above the finger
    DRAG   // it keeps its distance from the finger
};

struct Loadout
{
    // --- The parts in use. For NONE the answer is 1.

    int GetUsingPartID(PartType type) const;
    int GetCurrentUsingID(PartType type) const { return GetUsingPartID(type); }
    int GetCurrentPartLevel(PartType type) const;
    int GetCurrentPartMilestone(PartType type) const; // ten levels are one; 1 is the first

    // --- All of his parts.

    const MachinePart* GetMachinePartByID(int id, PartType type) const; // none when he has none
    int GetPartLevelByID(int id, PartType type) const;                  // 1 when he has none
    int GetIndexOfPart(int id, PartType type) const;                    // 0 when he has none
    float GetPartValue1(int id, PartType type) const;                   // at his level
    float GetPartValue2(int id, PartType type) const;

    // --- Cards and skills.

    std::vector<Card> GetCardByID(int cardID) const; // its unlocked levels
    float GetTotalValueByCardID(int cardID) const;
    const Skill* GetSkillByID(int skillID) const; // none when not unlocked
    // The one that charges the main gun; none for a ship that has none.
    const Skill* GetSpecialSkillByMainShipID(int mainShipID) const;

    // --- By PartType.

    std::array<int, 3> m_UsingPartIDs{1, 1, 1}, m_CurrentPartLevels{1, 1, 1};
    std::vector<MachinePart> m_MainMachineParts, m_SubMachineParts, m_CorePowerMachineParts;
    std::vector<Card> m_Cards;
    std::vector<Skill> m_Skills;
    ControlMode m_ControlMode = ControlMode::DRAG;
    int m_CurrentMainShipID = 1;
    int m_CurrentMainRank = 1, m_CurrentSubRank = 1, m_CurrentCoreRank = 1;

private:
    const std::vector<MachinePart>& PartsOf(PartType type) const;
};
