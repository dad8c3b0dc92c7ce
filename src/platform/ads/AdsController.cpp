#include "platform/ads/AdsController.h"

#include "config/GameText.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "platform/sdk/SdkProxy.h"
#include "platform/sdk/Toast.h"

static constexpr const char* kRemoved = "No_Ads";

bool AdsController::IsRewardVideoLoaded()
{
    return SdkProxy::IsRewardVideoAdLoaded();
}

void AdsController::ShowRewardVideo(std::function<void()> onReward, std::function<void()> onClosed)
{
    if (!IsRewardVideoLoaded())
        return ShowRewardVideoNotReadyToast();
    const auto rewardOnce = [onReward = std::move(onReward), isRewarded = std::make_shared<bool>(false)] {
        if (!std::exchange(*isRewarded, true) && onReward)
            onReward();
    };
    SdkProxy::ShowRewardVideoAd({.onAdRewarded = rewardOnce, .onAdClosed = std::move(onClosed)});
}

bool AdsController::IsInterstitialLoaded()
{
    return !IsAdRemoved() && SdkProxy::IsInterstitialAdLoaded();
}

void AdsController::ShowInterstitial(std::function<void()> onClosed)
{
    if (IsInterstitialLoaded())
        SdkProxy::ShowInterstitialAd({.onAdClosed = std::move(onClosed)});
}

void AdsController::ShowBanner()
{
    if (!IsAdRemoved())
        SdkProxy::ShowBannerAd(AdPosition::Bottom);
}

void AdsController::HideBanner()
{
    SdkProxy::HideBannerAd();
}

void AdsController::ShowFloatAd(AdPosition position)
{
    SdkProxy::ShowFloatAd(position);
}

void AdsController::HideFloatAd()
{
    SdkProxy::HideFloatAd();
}

void AdsController::ShowRewardVideoNotReadyToast()
{
    constexpr int kNotReady = 1309;
    Toast::ShowMessage(GameText(kNotReady));
    Log::Info("Reward video ad is not ready yet");
}

void AdsController::RemoveAds()
{
    Preferences::SetInt(kRemoved, 1);
    HideBanner();
}

bool AdsController::IsAdRemoved()
{
    return Preferences::GetInt(kRemoved) == 1;
}
