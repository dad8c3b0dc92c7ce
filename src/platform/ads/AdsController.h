// The platform's advertisements, as it loads them by itself: a video that pays, one between two screens, a banner at the
// lower edge, and a small one that floats. Screens ask AdsManager for the first three.
#pragma once

#include "platform/sdk/ISdkProxyClient.h"

class AdsController
{
public:
    static bool IsRewardVideoLoaded();
    // The reward is told once for each video, before it closes. Who leaves early gets none.
    static void ShowRewardVideo(std::function<void()> onReward, std::function<void()> onClosed = {});
    static bool IsInterstitialLoaded();
    static void ShowInterstitial(std::function<void()> onClosed = {});
    static void ShowBanner();
    static void HideBanner();
    static void ShowFloatAd(AdPosition position);
    static void HideFloatAd();
    // For who asks for a video when there is none.
    static void ShowRewardVideoNotReadyToast();

    // For good: no banner and nothing between screens.
    static void RemoveAds();
    static bool IsAdRemoved();
};
