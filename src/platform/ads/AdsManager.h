// The game's one door to advertisements that come between the player and his game. Nobody waits for one: what comes after an
// advertisement happens at once, and a video's reward when it is earned.
#pragma once

#include "engine/scene/Component.h"
#include "platform/ads/AdsMediationController.h"
#include "platform/sdk/ISdkProxyClient.h"

#include <array>
#include <memory>
#include <queue>
#include <string>
#include <string_view>

class HttpRequest;

enum class AdsMediationType // by their place in AdsManager's list
{
    ADMOB,
    IRONSOURCE,
    ZANTHE
};

enum class AdsType
{
    NOTHING,
    INTERSTITIAL,
    OFFER,
    REWARD_VIDEO
};

// Of one kind of advertisement.
struct AdsConfig
{
    double maxAdsTime = 120., minAdsTime = 30.; // seconds, as a server says; nobody waits for them
    int ironsourcePercent = 50;
    AdsMediationType adsMediationType = AdsMediationType::ZANTHE;

    void DiceMediationType(); // one of the two networks
};

class AdsManager : public Component
{
public:
    static bool IsReadyToShowRewardVideo();
    // `onSuccess` runs once the player has earned the reward. Without a video he is told so, and nothing runs; nor does it
    // when he leaves the video early.
    static void ShowRewardVideo(std::function<void()> onSuccess, std::function<void()> onFailure = {});

    // In a missing video's place: never in a new player's first matches, nor when advertisements were removed.
    static bool IsReadyToShowInterstitial();
    // Whenever there is one, unless advertisements were removed. The callback runs at once, whether anything shows or not.
    static void ShowInterstitial(const std::function<void()>& callback, bool isIngame);

    // The player asked for a video and there is none: one channel pays him for an interstitial, wherever he is.
    static bool CanReplaceVideo();
    // `onShown` runs at once when one shows; else he reads that there is no video. `event` is reported on that channel.
    static void ReplaceVideo(const std::string& event, AdPosition floatAd,
                             const std::function<void()>& onShown);

    static void ShowBannerAd();
    static void HideBannerAd();

    // --- What could come next, for whoever wants to choose between an advertisement and an offer. No screen asks.

    // One letter for each turn, over and over: i interstitial, v video, o offer, n nothing. Empty: the usual ones.
    void UpdateAdsQueue(std::string_view pattern);
    AdsType GetNextAdsInQueue();
    // The next turn, or nothing in a new player's first matches.
    AdsType JudgeWhatWillbeShown();
    // Lets six chances pass before the first offer.
    bool IsGoodToShowOffer();
    void ConsumeNumberShowOffer(int amount) { m_NumberShowOffer -= amount; }
    static bool IsGoodToShowRewardVideoOffer();

    // Takes over what a server says of interstitials: { "adsTime": 120, "minAdsTime": 30, "ironVideoShowPercentNew": 50 }.
    // Without a good answer they come from the second network.
    Routine OnWaitingForServerResponse(std::shared_ptr<const HttpRequest> request);

    void OnCreate() override;
    void OnFrame() override;

private:
    AdsMediationController& Selected(const AdsConfig& kind) const;
    AdsMediationController& Banners() const { return Selected(m_BannerAdsConfig); }
    AdsMediationController& Interstitials() const { return Selected(m_InterstitialAdsConfig); }
    AdsMediationController& Videos() const { return Selected(m_RewardVideoAdsConfig); }
    void UpdateAdsMediation();
    void OnInterstitialClosed();
    void OnVideoClosed();
    void ReloadLater();
    void RequestMissing();

    static inline Ref<AdsManager> s_Instance;
    std::array<std::unique_ptr<AdsMediationController>, 3> m_Mediations;
    AdsConfig m_BannerAdsConfig, m_InterstitialAdsConfig, m_RewardVideoAdsConfig;
    double m_AdsLoadingCooldown = 0.; // seconds
    int m_NumberShowOffer = 6;
    std::string m_AdsConfigString;
    std::queue<AdsType> m_AdsQueues;
};
