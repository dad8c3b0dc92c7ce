// A special ability with five levels, bought and raised for gold or gems.
//
// Columns of SkillInfo.json ("ID" is required): ID, "Level 1" to "Level 5" (the values; mind the blank),
// Required_1 to Required_5 (stars), Name, CurrencyType (2), TitleID (2), DescriptionID (2), MainRequiredID,
// SubRequiredID, CorePowerRequiredID (each -1).
#pragma once

#include "config/GameTypes.h"
#include "config/Progression.h"

#include <string>
#include <vector>

struct SkillInfo
{
    int id = 0;
    std::string name; // for designers
    std::vector<float> skillValues;
    std::vector<int> requiredStars; // [0] to unlock, [L] to go from level L to L + 1
    int titleID = 0, descriptionID = 0;
    int requiredSubShipID = -1, requiredMainShipID = -1, requiredCorePowerID = -1; // -1 is none
    CURRENCY_UNIT currencyUnit = CURRENCY_UNIT::BOTH;
    const ShopPrice* m_ShopPrice = nullptr;

    // Levels run from 1; beyond the last one nothing changes.
    float GetValueByLevel(int level) const;
    // Of reaching this level; level 1 is the unlock.
    int GetPrice(int level) const;
    int GetDiamondPrice(int level) const;
    CURRENCY_UNIT GetCurrencyUnity() const { return currencyUnit; }
    std::string GetTitle() const;
    std::string GetDescription() const;

    // The part that the player must own first. Of several the first one decides: main ship, wing ship, power
    // core.
    PartType GetRequiredType() const;
    bool IsGoodToUnlockSkill() const;
    // "Requires ..." with the names of all of them.
    std::string GetSubRequire() const;
};
