#include "platform/ads/AdsMediationController.h"

#include "engine/core/Log.h"
#include "platform/ads/ZantheMediationController.h"

// --- A network that isn't attached.

void IronSourceMediationController::InitInterstitialAd(Notices notices)
{
    AdsMediationController::InitInterstitialAd(std::move(notices));
    Log::Info("Init ironsource Interstitial");
}

void IronSourceMediationController::RequestInterstitialAd()
{
    Log::Info("Request ironsource Interstitial");
}

void IronSourceMediationController::ShowInterstitialAd()
{
    Log::Info("Show Iron source interstitial");
}

void IronSourceMediationController::InitRewardVideoAd(Notices notices)
{
    AdsMediationController::InitRewardVideoAd(std::move(notices));
    Log::Info("Init ironsource video");
}

void IronSourceMediationController::RequestRewardVideoAd()
{
    Log::Info("Request ironsource Video");
}

// --- The platform's own.

void ZantheMediationController::ShowBannerAd()
{
    Log::Info("Show Banner");
    AdsController::ShowBanner();
}

void ZantheMediationController::HideBannerAd()
{
    Log::Info("Hide Banner");
    AdsController::HideBanner();
}

void ZantheMediationController::InitInterstitialAd(Notices notices)
{
    AdsMediationController::InitInterstitialAd(std::move(notices));
    Log::Info("Init Interstitial");
}

void ZantheMediationController::RequestInterstitialAd()
{
    Log::Info("Request Interstitial");
}

void ZantheMediationController::ShowInterstitialAd()
{
    Log::Info("Show interstitial");
    AdsController::ShowInterstitial(m_Interstitial.onClosed);
}

void ZantheMediationController::InitRewardVideoAd(Notices notices)
{
    AdsMediationController::InitRewardVideoAd(std::move(notices));
    Log::Info("Init video");
}

void ZantheMediationController::RequestRewardVideoAd()
{
    Log::Info("Request Video");
}
