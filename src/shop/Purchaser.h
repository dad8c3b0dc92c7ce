// Sells the catalog's products for real money, through the platform. The answer comes through ProfileManager::OnBuyIAPSuccess
// or OnBuyIAPFail, and whoever waits hears "TurnOffLoading" at last.
//
// What is paid is granted once: the payment's token goes into the player's file together with the goods, so that a payment
// that is found open after a crash is granted then, or was already. It stays open until that file is on the disk.
#pragma once

#include "engine/scene/Component.h"
#include "platform/sdk/SdkProxyController.h"

class Purchaser : public Component
{
public:
    static inline Ref<Purchaser> Instance;

    // One payment at a time: another one is refused until the first is answered.
    static void BuyProductID(const std::string& productId);
    // Completes a payment that was interrupted. Without one it does nothing.
    static void RestorePurchases();
    // The platform's prices, into the catalog.
    static void LoadProductDetails();

    void OnCreate() override;
    void OnStart() override { LoadProductDetails(); }
    void OnFrame() override { FinishGranted(); }

private:
    static void OnPurchaseSuccess(const SdkProxy::OpenPayment& payment);
    static void OnPurchaseFailed(const std::string& productId);
    static void Refuse(const std::string& productId, const std::string& why);
    void FinishGranted();

    std::optional<SdkProxy::OpenPayment>
        m_Granted; // its goods are the player's, but maybe not yet on the disk
};
