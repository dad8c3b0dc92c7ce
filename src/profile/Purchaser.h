// Sells the catalog's products for real money, through the platform. The answer comes through ProfileManager::OnBuyIAPSuccess
// or OnBuyIAPFail, and whoever waits hears "TurnOffLoading" at last.
//
// What is paid is granted once, as its card promised it: the payment's token goes into the player's file together with the
// goods, so that a payment that is found open after a crash is granted then, or was already. It stays open until that file is
// on the disk and the store has closed it. One for goods that only another version knows waits for that version.
#pragma once

#include "engine/scene/Component.h"
#include "platform/sdk/SdkProxyController.h"

#include <set>

class Purchaser : public Component
{
public:
    static inline Ref<Purchaser> Instance;

    // One payment at a time: another one is refused until the first is answered.
    static void BuyProductID(const std::string& productId);
    // Writes down what the player is about to pay for; none when the disk refuses.
    static std::optional<SdkProxy::OpenPayment> Begin(const PayPoint& product);
    // Completes the payments that were interrupted. Without one it does nothing.
    static void RestorePurchases();
    // The platform's prices, into the catalog.
    static void LoadProductDetails();

    void OnCreate() override;
    void OnStart() override { LoadProductDetails(); }
    void OnFrame() override;

private:
    static void OnPurchaseSuccess(const SdkProxy::OpenPayment& payment);
    static void OnPurchaseFailed(const std::string& productId);
    static void Refuse(const std::string& productId, const std::string& why);
    void LeaveOpen(const SdkProxy::OpenPayment& payment);
    void FinishGranted();

    // Its goods are the player's, but maybe not yet on the disk, or the store hasn't closed it.
    std::optional<SdkProxy::OpenPayment> m_Granted;
    float m_Pause = 0.f;             // seconds until the store is asked again to close it
    std::set<std::string> m_Settled; // payments with which nothing more happens in this run of the game
};
