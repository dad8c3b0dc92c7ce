#include "profile/Purchaser.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"
#include "platform/sdk/Toast.h"
#include "profile/ProfileManager.h"
#include "profile/Surroundings.h"

#include <cmath>
#include <sstream>

REGISTER_COMPONENT(Purchaser);

namespace {
constexpr float kPatience = 30.f, kPause = 5.f; // seconds

IAPPackage* Find(const std::string& productId)
{
    return GameData::Instance->FindProduct(productId);
}

// "1 24000 0 15 4 0 ": item, amount and id of each line.
std::string ToText(const std::vector<ItemPackage>& goods)
{
    std::ostringstream text;
    for (const ItemPackage& line : goods)
        text << static_cast<int>(line.item) << ' ' << line.amount << ' ' << line.id2 << ' ';
    return text.str();
}

std::vector<ItemPackage> ToGoods(const std::string& text)
{
    std::vector<ItemPackage> goods;
    std::istringstream in(text);
    for (int item = 0, amount = 0, id = 0; in >> item >> amount >> id;)
        goods.push_back({.item = static_cast<Item>(item), .amount = amount, .id2 = id});
    return goods;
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

std::optional<SdkProxy::OpenPayment> Purchaser::Begin(const PayPoint& product)
{
    IAPPackage* sold = Find(product.code);
    const auto payment = SdkProxy::BeginPayment(product, sold ? ToText(sold->GetGoods()) : "");
    if (!payment)
        return std::nullopt;
    // Two files hold it. It begins only with both on the disk.
    ProfileManager::Instance->SaveUserData(false);
    if (Preferences::Save() && Profile().IsSaved())
        return payment;
    SdkProxy::ForgetPayment(*payment);
    return std::nullopt;
}

void Purchaser::BuyProductID(const std::string& productId)
{
    constexpr int kNotFinished = 927;
    if (!SdkProxyController::IsInitialized())
        return Refuse(productId, "BuyProductID FAIL. Not initialized.");
    // The answer to the first one ends the waiting of both.
    if (SdkProxyController::IsPaying())
        return Log::Info("BuyProductID: another payment is under way");
    if (Instance->m_Granted) {
        Files::FinishWrites();
        Instance->FinishGranted();
    }
    // Its fate comes first: it may be paid. One whose product only another version knows stands in nobody's way.
    for (const SdkProxy::OpenPayment& payment : SdkProxy::GetOpenPayments()) {
        if (!Find(payment.payCode))
            continue;
        RestorePurchases();
        if (GUIManager::Instance)
            Toast::ShowMessage(GameText(kNotFinished));
        return Refuse(productId, "BuyProductID: an earlier payment is open; it is asked for first");
    }
    auto product = SdkProxyController::GetPayPoint(productId);
    if (!product || !Find(productId))
        return Refuse(productId, "BuyProductID: FAIL. Not purchasing product, either is not found or is not "
                                 "available for purchase");
    if (ProfileManager::Instance->HasNoUseFor(*Find(productId)))
        return Refuse(productId, "BuyProductID: he has it already");
    product->price = static_cast<int>(std::lround(product->localizedPrice * 100.f));
    const auto payment = Begin(*product);
    if (!payment) {
        Surroundings::TellUnsavedProgress();
        return Refuse(productId, "BuyProductID: the payment can't be written down");
    }

    // A platform that never answers shall not keep the player waiting. He may still be paying: see CheckPay.
    Instance->CancelCalls();
    Instance->CallLater(kPatience, [] {
        if (SdkProxyController::IsPaying())
            RestorePurchases();
    });
    const auto fail = [productId] { OnPurchaseFailed(productId); };
    SdkProxyController::Pay(
        *product, *payment, &Purchaser::OnPurchaseSuccess, [fail](const FailedEventArgs&) { fail(); }, fail);
}

void Purchaser::RestorePurchases()
{
    const std::vector<SdkProxy::OpenPayment> payments = SdkProxy::GetOpenPayments();
    const bool isReady = SdkProxyController::IsInitialized();
    if (!isReady)
        Log::Info("RestorePurchases FAIL. Not initialized.");
    if (!isReady || payments.empty())
        return EventManager::TriggerEvent("TurnOffLoading");
    for (const SdkProxy::OpenPayment& payment : payments)
        SdkProxyController::CheckPay(payment, &Purchaser::OnPurchaseSuccess, [](const FailedEventArgs&) {
            EventManager::TriggerEvent("TurnOffLoading");
        });
}

void Purchaser::OnPurchaseSuccess(const SdkProxy::OpenPayment& payment)
{
    std::optional<SdkProxy::OpenPayment>& granted = Instance->m_Granted;
    if (Instance->m_Settled.contains(payment.token)) {
        Log::Info("the store tells of a payment again");
    } else if (!Find(payment.payCode)) {
        Instance->LeaveOpen(payment);
    } else if (!granted || granted->token == payment.token) { // else it is asked for again after that one
        if (Profile().TakePayment(payment.token))
            ProfileManager::Instance->OnBuyIAPSuccess(payment.payCode, ToGoods(payment.goods));
        granted = payment;
    }
    EventManager::TriggerEvent("TurnOffLoading");
}

// For a version that knows what was sold.
void Purchaser::LeaveOpen(const SdkProxy::OpenPayment& payment)
{
    constexpr int kKeptForYou = 929;
    m_Settled.insert(payment.token);
    Log::Warning("\"" + payment.payCode +
                 "\" is paid, but this version doesn't know it; the payment stays open");
    if (GUIManager::Instance)
        PopupMessage::Refuse(TextId::NOTICE, kKeptForYou);
}

void Purchaser::OnFrame()
{
    m_Pause -= GameTime::RealDelta();
    if (m_Pause <= 0.f)
        FinishGranted();
}

void Purchaser::FinishGranted()
{
    if (!m_Granted)
        return;
    if (!Profile().IsSaved())
        return ProfileManager::Instance->SaveUserData(true); // again and again, until the disk takes it
    if (!SdkProxy::FinishPayment(*m_Granted)) {
        m_Pause = kPause;
        return;
    }
    m_Settled.insert(m_Granted->token);
    m_Granted.reset();
    if (!SdkProxy::GetOpenPayments().empty())
        RestorePurchases();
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
