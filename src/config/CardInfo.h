// A passive bonus with three levels, each bought on its own.
//
// Columns of CardInfo.json ("ID" is required): ID, "Level 1" to "Level 3" (the values; mind the blank),
// Required_1 to Required_3 (stars), Name, CurrencyType (2), TitleID (2), DescriptionID (2), AttributeString,
// VIP (whole).
#pragma once

#include "config/GameTypes.h"
#include "config/Progression.h"

#include <string>
#include <vector>

struct CardInfo
{
    int id = 0;
    std::string name; // for designers
    std::vector<float> cardValues;
    std::vector<int> requiredStars;
    int requireVip = 0;
    int titleID = 0, descriptionID = 0;
    std::string attributeString; // the unit behind the value
    CURRENCY_UNIT currencyUnit = CURRENCY_UNIT::BOTH;
    const ShopPrice* m_ShopPrice = nullptr;

    // Levels run from 1 to 3.
    float GetValueByLevel(int level) const;
    int GetRequireStar(int level) const;
    int GetPrice(int level) const;
    int GetDiamondPrice(int level) const;

    int GetID() const { return id; }
    const std::string& GetName() const { return name; }
    const std::string& GetAttributeString() const { return attributeString; }
    int GetVip() const { return requireVip; }
    CURRENCY_UNIT GetCurrencyUnity() const { return currencyUnit; }
    std::string GetTitle() const;
    std::string GetDescription() const;
};
