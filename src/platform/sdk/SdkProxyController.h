// The game's one door to the platform that sells and runs it: payments, leaving, exchange codes, its pages, and named
// events of what players do. What is answered well or badly reaches the asker at the end of a frame, "canceled" at once.
#pragma once

#include "engine/scene/Component.h"
#include "platform/sdk/SdkProxy.h"

#include <map>

class DataNode;

class SdkProxyController : public Component
{
public:
    static bool IsInitialized(); // there is a platform, and the game hears its answers

    // --- Payments, one at a time. Success may come late, or twice: who grants compares the payment's token.

    using OnPaid = std::function<void(const SdkProxy::OpenPayment&)>;
    using OnFailed = std::function<void(const FailedEventArgs&)>;
    static std::vector<PayPoint> GetPayPoints() { return SdkProxy::GetPayPoints(); }
    static std::optional<PayPoint> GetPayPoint(const std::string& productId); // none: it isn't sold
    static std::optional<PayPoint> GetPayPoint(int payId);
    static std::string FormatPrice(int payId);           // "6元"
    static bool IsPaying() { return !s_Paying.empty(); } // and no answer has come
    // For a payment that has begun and is written down.
    static void Pay(const PayPoint& product, const SdkProxy::OpenPayment& payment, OnPaid onPaySuccess,
                    OnFailed onPayFailure, std::function<void()> onPayCanceled);
    // Asks about one that was begun earlier.
    static void CheckPay(const SdkProxy::OpenPayment& payment, OnPaid onPaySuccess, OnFailed onPayFailure);

    // --- Dialogs and pages.

    // Asks the player whether to leave. Without an action of its own a yes ends the game.
    static void Exit(std::function<void()> onConfirm, std::function<void()> onCancel);
    // With an empty code the platform asks the player for it. Success brings the award: { "GOLD": 500, "GEM": 20 };
    // failure a sentence for the player.
    static void Excode(const std::string& code, std::function<void(const DataNode&)> onSuccess,
                       std::function<void(const std::string&)> onFailure, std::function<void()> onCanceled);
    static void OpenPrivacy() { SdkProxy::OpenPage("privacy"); }
    static void OpenHelp() { SdkProxy::OpenPage("help"); }
    static void OpenTerms() { SdkProxy::OpenPage("protocol"); }
    static void OnMoreGames() { SdkProxy::OpenPage("more"); }

    // --- What it knows and offers.

    static std::string GetAppName() { return SdkProxy::GetApp().name; }
    static std::string GetPackageName() { return SdkProxy::GetApp().package; }
    static std::string GetVersionName() { return SdkProxy::GetApp().versionName; }
    static int GetVersionCode() { return SdkProxy::GetApp().versionCode; }
    static bool IsIAP() { return SdkProxy::GetAppInfo("iap", "true") == "true"; }
    static bool IsExcode() { return SdkProxy::GetAppInfo("excode", "") == "true"; }
    static bool IsHelp() { return SdkProxy::GetAppInfo("help", "") == "true"; }
    static bool IsPrivacy() { return SdkProxy::GetAppInfo("privacy", "") == "true"; }
    static bool IsProtocol() { return SdkProxy::GetAppInfo("protocol", "") == "true"; }
    static bool IsMore() { return SdkProxy::GetAppInfo("more", "") == "true"; }
    // The distribution channel on which another advertisement may take a missing video's place.
    static bool IsBrellin() { return SdkProxy::GetChannel() == "qv"; }

    static void LogEvent(const std::string& name, const std::map<std::string, std::string>& values = {});

    void OnCreate() override;
    void OnFrame() override { SdkProxy::DeliverAnswers(); }

private:
    static void AtEndOfFrame(std::function<void()> call);
    Routine Finish(std::function<void()> call);
    static inline Ref<SdkProxyController> s_Instance;
    // Whether it was the one that the player was paying; he isn't any more.
    static bool EndPaying(const SdkProxy::OpenPayment& payment);
    static inline std::string s_Paying; // its token
};
