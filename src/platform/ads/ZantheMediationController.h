// Advertisements of the platform that runs the game. It loads them by itself.
#pragma once

#include "platform/ads/AdsController.h"
#include "platform/ads/AdsMediationController.h"

class ZantheMediationController : public AdsMediationController
{
public:
    void ShowBannerAd() override;
    void HideBannerAd() override;
    void InitInterstitialAd(Notices notices) override;
    void RequestInterstitialAd() override;
    bool IsInterstitialLoaded() override { return AdsController::IsInterstitialLoaded(); }
    void ShowInterstitialAd() override;
    void InitRewardVideoAd(Notices notices) override;
    void RequestRewardVideoAd() override;
    bool IsRewardVideoLoaded() override { return AdsController::IsRewardVideoLoaded(); }
    void ShowRewardVideoAd(std::function<void()> onSuccess) override
    {
        AdsController::ShowRewardVideo(std::move(onSuccess), m_RewardVideo.onClosed);
    }
};
