// A booster that is bought for gold before a level.
#pragma once

#include <string>

class PreBoosterPackageInfo
{
public:
    PreBoosterPackageInfo(int id, int amount, int price, float value, int titleID, int descriptionID)
        : id(id), amount(amount), price(price), value(value), titleID(titleID), descriptionID(descriptionID)
    {
    }
    virtual ~PreBoosterPackageInfo() = default;

    int id;
    int amount;  // boosters a purchase
    int price;   // gold
    float value; // strength of the effect
    int titleID, descriptionID;

    virtual int GetPrice() const { return price; }
    std::string GetTitle() const;
    std::string GetDescription() const;
};

// Doubled gold is worth more the further a player is: its price follows the campaign levels passed.
class DoubleGoldBoosterPackageInfo : public PreBoosterPackageInfo
{
public:
    using PreBoosterPackageInfo::PreBoosterPackageInfo;
    int GetPrice() const override;
};
