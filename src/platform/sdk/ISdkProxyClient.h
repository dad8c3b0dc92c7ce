// What the game asks of the platform that sells and runs it: payments, codes, videos, pages, reports. One class behind this
// interface is all that a platform's version needs; LocalPlatform stands in for it here.
//
// Answers may come at any time and from any thread: SdkProxy hands them to the game.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

// A product as the platform sells it.
struct PayPoint
{
    int id = 0;
    std::string code; // the store product's id in the game's catalog
    std::string name;
    int price = 0; // in hundredths
    std::string desc;
    std::string isoCurrencyCode;
    float localizedPrice = 0.f;       // in whole units
    std::string localizedPriceString; // as the player reads it
    std::string localizedName, localizedDesc;
};

// The game as the platform lists it.
struct AppIdentity
{
    std::string name, package, versionName;
    int versionCode = 0;
};

struct FailedEventArgs
{
    // The answer to CheckPay when the platform knows that nothing was paid. With any other code it couldn't tell.
    static constexpr int kNotPaid = 404;
    int Code = 0;
    std::string Message;
};

struct PayListener
{
    std::function<void()> onPaySuccess;
    std::function<void(const FailedEventArgs&)> onPayFailure;
    std::function<void()> onPayCanceled;
};

struct ExitListener
{
    std::function<void()> onExitConfirm, onExitCancel;
};

struct ExcodeListener
{
    // { "award": { "GOLD": 500, "GEM": 20 } }. A platform that can't remember used codes by itself names a preference with it,
    // "mark": that is 1 from the moment that the award is the player's.
    std::function<void(const std::string& json)> onSuccess;
    std::function<void(const std::string& reason)> onFailure;
    std::function<void()> onCanceled;
};

struct AdListener
{
    std::function<void()> onAdOpened;
    std::function<void()> onAdRewarded; // before it closes, and only for a video that was seen to its end
    std::function<void()> onAdClosed;
};

enum class AdPosition
{
    NONE = -1,
    Top,
    Bottom,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
    Center,
    LeftCenter,
    RightCenter,
    TopCenter,
    BottomCenter
};

class ISdkProxyClient
{
public:
    virtual ~ISdkProxyClient() = default;

    // --- What it knows.

    virtual std::string GetConfig() = 0;                        // JSON: see GameConfig
    virtual std::string GetAppInfo(const std::string& key) = 0; // empty for a key that it doesn't have
    virtual AppIdentity GetApp() = 0;
    virtual std::string GetChannel() = 0; // through which the game came to the player
    virtual std::vector<PayPoint> GetPayPoints() = 0;
    // Another game on the same phone, by its package: "ion.heron".
    virtual bool IsAppInstalled(const std::string& package) = 0;

    // --- Payments. One that was paid stays open until FinishPay, so that it can be asked for after a crash.

    virtual void Pay(const PayPoint& product, PayListener listener) = 0;
    virtual void CheckPay(int payId, const std::string& payCode, PayListener listener) = 0;
    // False when it isn't closed yet, or couldn't be: the game asks again after some seconds, until it is.
    virtual bool FinishPay(int payId, const std::string& payCode) = 0;

    // --- Its dialogs and pages.

    virtual void Exit(ExitListener listener) = 0;
    virtual void ExCode(const std::string& code,
                        ExcodeListener listener) = 0;   // empty: it asks the player for it
    virtual void OpenPage(const std::string& page) = 0; // "privacy", "help", "protocol", "more"

    virtual void LogEvent(const std::string& name, const std::string& json) = 0;

    // --- Advertisements. It loads them by itself.

    virtual bool IsRewardVideoAdLoaded() = 0;
    virtual void ShowRewardVideoAd(AdListener listener) = 0;
    virtual bool IsInterstitialAdLoaded() = 0;
    virtual void ShowInterstitialAd(AdListener listener) = 0;
    virtual void ShowBannerAd(AdPosition position) = 0;
    virtual void HideBannerAd() = 0;
    virtual void ShowFloatAd(AdPosition position) = 0;
    virtual void HideFloatAd() = 0;
};
