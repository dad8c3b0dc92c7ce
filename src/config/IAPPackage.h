// A product of the store, paid with real money.
#pragma once

#include "config/ItemPackage.h"

#include <string>
#include <vector>

enum class IAP_TYPE
{
    NORMAL,
    STARTER_PACK,
    SALE_OFF,
    SUBCRIPTION
};
enum class SALE_TYPE
{
    NONE,
    SALE,
    DOUBLE
};

struct IAPPackage
{
    int packID = 0;           // several products may share one
    std::string productID;    // as the platform's store knows it
    std::string defaultPrice; // shown until the store tells its own
    std::string currencyCode = "USD";
    std::string localizedPriceString;
    double localizedPrice = 0.0;
    std::string salePrice;
    int salePercent = 0;
    int diamond = 0, gold = 0;
    int nameID = 0;
    int vipPoint = 0;
    int descriptionID = -1;
    int cooldownTime = 3;            // days until a sale may come again
    int subsTime = 0;                // days of a subscription
    int totalSubEarn = 0;            // gems that a subscription yields in all
    bool isConnectedToStore = false; // the store has told its price
    bool isDouble = false;           // grants twice the gems for now
    bool isSale = false;
    bool isEffectByK = false; // gems grow with the purchase factor
    std::string spriteName;
    IAP_TYPE iapType = IAP_TYPE::NORMAL;
    std::vector<ItemPackage> m_ItemPackages;
    SALE_TYPE saleType = SALE_TYPE::NONE;

    const std::string& GetID() const { return productID; }
    int GetCooldownTime() const { return cooldownTime; }
    int GetSalePercent() const { return salePercent; }
    int GetVipPoint() const { return vipPoint; }
    bool IsDouble() const { return isDouble; }
    bool IsSubscription() const { return iapType == IAP_TYPE::SUBCRIPTION; }
    std::string GetTitle() const;
    std::string GetDescription() const;

    const std::string& GetCurrentPrice() const
    {
        return isConnectedToStore ? localizedPriceString : defaultPrice;
    }
    const std::string& GetSalePrice() const
    {
        return isSale || isConnectedToStore ? localizedPriceString : defaultPrice;
    }

    int GetGemEarn() const;        // as the cards show it, without a doubling
    int GetCurrentGemEarn() const; // as it is granted now
    int GetTotalEarn() const;      // of a subscription
    int GetGoldEarn() const { return isDouble ? gold * 2 : gold; }

    // A copy: the caller may change it. Random amounts are drawn before, so that every copy tells the same.
    std::vector<ItemPackage> GetItemPacks();
    // All that its card promises now, gems too. What was sold stays so, whatever the catalog says when it is handed over.
    std::vector<ItemPackage> GetGoods();
    // Subscriptions only.
    ItemPackage& GetOnetimeSubGift() { return m_ItemPackages.at(0); }
    ItemPackage& GetDailySubRewards() { return m_ItemPackages.at(1); }
};
