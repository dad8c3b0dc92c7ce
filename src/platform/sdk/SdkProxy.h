// The platform as the game sees it. Without one it answers neutrally, and nothing ever follows a request. Answers reach
// the game at one point of the frame, whatever thread they come from.
//
// It writes down each payment before the player can pay, and forgets it only when the goods are in his file and the platform
// has closed it: what was paid and not granted is found at the next start.
#pragma once

#include "platform/sdk/ISdkProxyClient.h"

#include <memory>
#include <optional>

namespace SdkProxy {

// None: no platform. Until the first call it is the one of this build.
void Use(std::unique_ptr<ISdkProxyClient> client);
bool HasClient();
// Runs what the platform has answered since the last call.
void DeliverAnswers();

std::string GetConfig();
std::string GetAppInfo(const std::string& key, const std::string& otherwise);
AppIdentity GetApp();
std::string GetChannel();
std::vector<PayPoint> GetPayPoints();
bool IsAppInstalled(const std::string& package);

// A payment that has begun and isn't finished. Its token is like no other's.
struct OpenPayment
{
    int payId = 0;
    std::string payCode, token;
    std::string goods; // what its card promised, in the words of whoever sells
};
// They are preferences whose keys begin like this; the player's file holds them too.
constexpr std::string_view kPaymentKeys = "pay";
std::vector<OpenPayment> GetOpenPayments();
// Who begins one saves before the player can pay. None when too many are open.
std::optional<OpenPayment> BeginPayment(const PayPoint& product, const std::string& goods);
void Pay(const PayPoint& product, PayListener listener);
void CheckPay(const OpenPayment& payment, PayListener listener);
bool FinishPayment(const OpenPayment& payment); // granted and saved; false: ask again later
void ForgetPayment(const OpenPayment& payment); // never paid

void Exit(ExitListener listener);
void ExCode(const std::string& code, ExcodeListener listener);
void OpenPage(const std::string& page);
void LogEvent(const std::string& name, const std::string& json);

bool IsRewardVideoAdLoaded();
void ShowRewardVideoAd(AdListener listener);
bool IsInterstitialAdLoaded();
void ShowInterstitialAd(AdListener listener);
void ShowBannerAd(AdPosition position);
void HideBannerAd();
void ShowFloatAd(AdPosition position);
void HideFloatAd();

} // namespace SdkProxy
