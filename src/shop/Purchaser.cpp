#include "shop/Purchaser.h"

#include "config/GameData.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/scene/Object.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"
#include "profile/Surroundings.h"

#include <cmath>

REGISTER_COMPONENT(Purchaser);

namespace {
bool IsInCatalog(const std::string& productId)
{
    const GameData& data = *GameData::Instance;
    return data.GetIAPPackageByProductID(productId) || data.GetSaleIAPPackageByProductID(productId);
}
} // namespace

void Purchaser::OnCreate()
{
    Instance = this;
    GetObject().KeepAcrossScenes();
}

void Purchaser::LoadProductDetails()
{
    const std::vector<PayPoint> sold = SdkProxyController::GetPayPoints();
    for (const auto* products :
         {&GameData::Instance->GetIAPList(), &GameData::Instance->GetSaleIAPPackage()}) {
        for (IAPPackage* product : *products) {
            const auto found = std::ranges::find(sold, product->productID, &PayPoint::code);
            if (found == sold.end() || found->localizedPriceString.empty())
                continue;
            product->localizedPriceString = found->localizedPriceString;
            product->localizedPrice = found->localizedPrice;
            product->currencyCode = found->isoCurrencyCode;
            product->isConnectedToStore = true;
        }
    }
}

void Purchaser::BuyProductID(const std::string& productId)
{
    if (!SdkProxyController::IsInitialized())
        return Refuse(productId, "BuyProductID FAIL. Not initialized.");
    // The answer to the first one ends the waiting of both.
    if (SdkProxyController::IsPaying())
        return Log::Info("BuyProductID: another payment is under way");
    if (Instance->m_Granted) {
        Files::FinishWrites();
        Instance->FinishGranted();
    }
    // Its fate comes first: it may be paid, and only one can be remembered.
    if (SdkProxy::GetOpenPayment()) {
        RestorePurchases();
        return Refuse(productId, "BuyProductID: an earlier payment is open; it is asked for first");
    }
    auto product = SdkProxyController::GetPayPoint(productId);
    if (!product || !IsInCatalog(productId))
        return Refuse(productId, "BuyProductID: FAIL. Not purchasing product, either is not found or is not "
                                 "available for purchase");
    product->price = static_cast<int>(std::lround(product->localizedPrice * 100.f));

    // A platform that never answers shall not keep the player waiting. He may still be paying: see CheckPay.
    constexpr float kPatience = 30.f;
    Instance->CancelCalls();
    Instance->CallLater(kPatience, [] {
        if (SdkProxyController::IsPaying())
            RestorePurchases();
    });
    SdkProxyController::Pay(
        *product, &Purchaser::OnPurchaseSuccess,
        [productId](const FailedEventArgs& why) {
            if (why.Code == FailedEventArgs::kNotBegun)
                Surroundings::TellUnsavedProgress();
            OnPurchaseFailed(productId);
        },
        [productId] { OnPurchaseFailed(productId); });
}

void Purchaser::RestorePurchases()
{
    const auto payment = SdkProxy::GetOpenPayment();
    if (!payment || !SdkProxyController::IsInitialized())
        return EventManager::TriggerEvent("TurnOffLoading");
    SdkProxyController::CheckPay(*payment, &Purchaser::OnPurchaseSuccess, [](const FailedEventArgs&) {
        EventManager::TriggerEvent("TurnOffLoading");
    });
}

void Purchaser::OnPurchaseSuccess(const SdkProxy::OpenPayment& payment)
{
    ProfileManager& player = *ProfileManager::Instance;
    if (player.GetMyProfile().TakePayment(payment.token))
        player.OnBuyIAPSuccess(payment.payCode);
    Instance->m_Granted = payment;
    EventManager::TriggerEvent("TurnOffLoading");
}

void Purchaser::FinishGranted()
{
    if (!m_Granted)
        return;
    if (Profile().IsSaved())
        SdkProxy::FinishPayment(*std::exchange(m_Granted, std::nullopt));
    else
        ProfileManager::Instance->SaveUserData(true); // again and again, until the disk takes it
}

void Purchaser::OnPurchaseFailed(const std::string& productId)
{
    ProfileManager::Instance->OnBuyIAPFail(productId);
}

void Purchaser::Refuse(const std::string& productId, const std::string& why)
{
    Log::Info(why);
    OnPurchaseFailed(productId);
}
