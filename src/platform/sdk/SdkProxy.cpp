#include "platform/sdk/SdkProxy.h"

#include "engine/core/Preferences.h"
#include "platform/local/LocalPlatform.h"

#include <mutex>
#include <random>

namespace SdkProxy {
namespace {
// Payments of products that this version doesn't know wait beside the one under way.
constexpr int kMostPayments = 10;
constexpr const char *kPayId = "payId", *kPayCode = "payCode", *kPayName = "payName", *kPayToken = "payToken",
                     *kPayGoods = "payGoods";

std::unique_ptr<ISdkProxyClient> s_Client;
bool s_IsChosen = false;

std::mutex s_Lock;
std::vector<std::function<void()>> s_Answers;

ISdkProxyClient* Client()
{
    if (!std::exchange(s_IsChosen, true))
        s_Client = std::make_unique<LocalPlatform>();
    return s_Client.get();
}

// Hands each call of this listener over to the game.
template <class... Args>
std::function<void(Args...)> Later(std::function<void(Args...)> listener)
{
    return [listener = std::move(listener)](Args... args) {
        if (!listener)
            return;
        const std::lock_guard guard(s_Lock);
        s_Answers.emplace_back([listener, ... kept = std::decay_t<Args>(args)] { listener(kept...); });
    };
}

PayListener Later(PayListener listener)
{
    return {Later(std::move(listener.onPaySuccess)), Later(std::move(listener.onPayFailure)),
            Later(std::move(listener.onPayCanceled))};
}

AdListener Later(AdListener listener)
{
    return {Later(std::move(listener.onAdOpened)), Later(std::move(listener.onAdRewarded)),
            Later(std::move(listener.onAdClosed))};
}

// "payId", "payId1", "payId2"...
std::string Key(const char* name, int place)
{
    return name + (place == 0 ? "" : std::to_string(place));
}

// Not the game's own chance: that may repeat itself.
std::string NewToken()
{
    std::random_device random;
    return std::to_string(random()) + "-" + std::to_string(random());
}
} // namespace

void Use(std::unique_ptr<ISdkProxyClient> client)
{
    s_IsChosen = true;
    s_Client = std::move(client);
    const std::lock_guard guard(s_Lock);
    s_Answers.clear();
}

bool HasClient()
{
    return Client() != nullptr;
}

void DeliverAnswers()
{
    std::vector<std::function<void()>> answers;
    {
        const std::lock_guard guard(s_Lock);
        answers.swap(s_Answers);
    }
    for (const auto& answer : answers)
        answer();
}

std::string GetConfig()
{
    return Client() ? Client()->GetConfig() : "";
}

std::string GetAppInfo(const std::string& key, const std::string& otherwise)
{
    const std::string info = Client() ? Client()->GetAppInfo(key) : "";
    return info.empty() ? otherwise : info;
}

AppIdentity GetApp()
{
    return Client() ? Client()->GetApp() : AppIdentity();
}

std::string GetChannel()
{
    return Client() ? Client()->GetChannel() : "";
}

std::vector<PayPoint> GetPayPoints()
{
    return Client() ? Client()->GetPayPoints() : std::vector<PayPoint>();
}

bool IsAppInstalled(const std::string& package)
{
    return Client() && Client()->IsAppInstalled(package);
}

// --- Payments.

std::vector<OpenPayment> GetOpenPayments()
{
    std::vector<OpenPayment> payments;
    for (int place = 0; place < kMostPayments; ++place)
        if (Preferences::Has(Key(kPayId, place)))
            payments.push_back({Preferences::GetInt(Key(kPayId, place)),
                                Preferences::GetString(Key(kPayCode, place)),
                                Preferences::GetString(Key(kPayToken, place)),
                                Preferences::GetString(Key(kPayGoods, place))});
    return payments;
}

std::optional<OpenPayment> BeginPayment(const PayPoint& product, const std::string& goods)
{
    int place = 0;
    while (Preferences::Has(Key(kPayId, place)))
        if (++place == kMostPayments)
            return std::nullopt;
    OpenPayment payment{product.id, product.code, NewToken(), goods};
    Preferences::SetInt(Key(kPayId, place), payment.payId);
    Preferences::SetString(Key(kPayCode, place), payment.payCode);
    Preferences::SetString(Key(kPayName, place), product.localizedName);
    Preferences::SetString(Key(kPayToken, place), payment.token);
    Preferences::SetString(Key(kPayGoods, place), payment.goods);
    return payment;
}

void Pay(const PayPoint& product, PayListener listener)
{
    if (Client())
        Client()->Pay(product, Later(std::move(listener)));
}

void CheckPay(const OpenPayment& payment, PayListener listener)
{
    if (Client())
        Client()->CheckPay(payment.payId, payment.payCode, Later(std::move(listener)));
}

bool FinishPayment(const OpenPayment& payment)
{
    if (Client() && !Client()->FinishPay(payment.payId, payment.payCode))
        return false;
    ForgetPayment(payment);
    return true;
}

void ForgetPayment(const OpenPayment& payment)
{
    for (int place = 0; place < kMostPayments; ++place) {
        if (!Preferences::Has(Key(kPayId, place)) ||
            Preferences::GetString(Key(kPayToken, place)) != payment.token)
            continue;
        for (const char* key : {kPayId, kPayCode, kPayName, kPayToken, kPayGoods})
            Preferences::Delete(Key(key, place));
    }
    Preferences::SaveLater(); // when that is lost, the platform is asked once more
}

// --- Dialogs, pages, reports.

void Exit(ExitListener listener)
{
    if (Client())
        Client()->Exit({Later(std::move(listener.onExitConfirm)), Later(std::move(listener.onExitCancel))});
}

void ExCode(const std::string& code, ExcodeListener listener)
{
    if (Client())
        Client()->ExCode(code, {Later(std::move(listener.onSuccess)), Later(std::move(listener.onFailure)),
                                Later(std::move(listener.onCanceled))});
}

void OpenPage(const std::string& page)
{
    if (Client())
        Client()->OpenPage(page);
}

void LogEvent(const std::string& name, const std::string& json)
{
    if (Client())
        Client()->LogEvent(name, json);
}

// --- Advertisements.

bool IsRewardVideoAdLoaded()
{
    return Client() && Client()->IsRewardVideoAdLoaded();
}

void ShowRewardVideoAd(AdListener listener)
{
    if (Client())
        Client()->ShowRewardVideoAd(Later(std::move(listener)));
}

bool IsInterstitialAdLoaded()
{
    return Client() && Client()->IsInterstitialAdLoaded();
}

void ShowInterstitialAd(AdListener listener)
{
    if (Client())
        Client()->ShowInterstitialAd(Later(std::move(listener)));
}

void ShowBannerAd(AdPosition position)
{
    if (Client())
        Client()->ShowBannerAd(position);
}

void HideBannerAd()
{
    if (Client())
        Client()->HideBannerAd();
}

void ShowFloatAd(AdPosition position)
{
    if (Client())
        Client()->ShowFloatAd(position);
}

void HideFloatAd()
{
    if (Client())
        Client()->HideFloatAd();
}

} // namespace SdkProxy
