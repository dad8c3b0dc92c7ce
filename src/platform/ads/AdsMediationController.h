// Where advertisements come from. AdsManager asks one of these for each kind, and never a network itself: to attach one, derive
// from this class and put it into AdsManager's list. As it stands here it never has an advertisement.
#pragma once

#include <functional>

class AdsMediationController
{
public:
    // For a network to call, whenever it likes.
    struct Notices
    {
        std::function<void()> onClosed, onLoadFailed;
    };

    virtual ~AdsMediationController() = default;

    virtual void Init() {} // once, before all else
    virtual void InitInterstitialAd(Notices notices) { m_Interstitial = std::move(notices); }
    virtual void InitRewardVideoAd(Notices notices) { m_RewardVideo = std::move(notices); }

    virtual void ShowBannerAd() {} // at the lower edge
    virtual void HideBannerAd() {}

    virtual void RequestInterstitialAd() {}
    virtual bool IsInterstitialLoaded() { return false; }
    virtual void ShowInterstitialAd() {}

    virtual void RequestRewardVideoAd() {}
    virtual bool IsRewardVideoLoaded() { return false; }
    // `onSuccess` runs once when the reward is earned, before the video closes.
    virtual void ShowRewardVideoAd(std::function<void()> /*onSuccess*/) {}

protected:
    Notices m_Interstitial, m_RewardVideo;
};

// Two networks that the game could be sold with. Neither is attached.
class AdmobMediationController : public AdsMediationController
{
};
class IronSourceMediationController : public AdsMediationController
{
public:
    void InitInterstitialAd(Notices notices) override;
    void RequestInterstitialAd() override;
    void ShowInterstitialAd() override;
    void InitRewardVideoAd(Notices notices) override;
    void RequestRewardVideoAd() override;
};
