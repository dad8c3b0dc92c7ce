// Buys products of the store. The answer comes through ProfileManager::OnBuyIAPSuccess or OnBuyIAPFail.
#pragma once

#include "engine/core/Log.h"
#include "framework/EventManager.h"

#include <string>

class Purchaser
{
public:
    // There is no store yet, so every purchase fails.
    static void BuyProductID(const std::string& /*productId*/)
    {
        Log::Info("BuyProductID FAIL. Not initialized.");
        EventManager::TriggerEvent("BuyIAPFail");
        EventManager::TriggerEvent("TurnOffLoading");
    }
    // Completes a purchase that was interrupted.
    static void RestorePurchases() {}
};
