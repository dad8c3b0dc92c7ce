// The one door to advertisements. No service delivers any yet, so there is never a video to watch, and nothing else shows.
#pragma once

#include <functional>

class AdsManager
{
public:
    static bool IsReadyToShowRewardVideo() { return false; }
    // `onSuccess` runs once the player has earned the reward. Without a video he is told so, and nothing runs.
    static void ShowRewardVideo(std::function<void()> onSuccess, std::function<void()> onFailure = {});

    static bool IsReadyToShowInterstitial() { return false; }
    // The callback runs at once, whether anything shows or not.
    static void ShowInterstitial(const std::function<void()>& callback, bool /*isIngame*/)
    {
        if (callback)
            callback();
    }

    static void ShowBannerAd() {}
    static void HideBannerAd() {}
};
