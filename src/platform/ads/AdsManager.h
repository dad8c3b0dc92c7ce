// The game's one door to advertisements that come between the player and his game. Nobody waits for one: what comes after an
// advertisement happens at once, and a video's reward when it is earned.
#pragma once

#include <functional>

class AdsManager
{
public:
    static bool IsReadyToShowRewardVideo();
    // `onSuccess` runs once the player has earned the reward. Without a video he is told so, and nothing runs; nor does it
    // when he leaves the video early.
    static void ShowRewardVideo(std::function<void()> onSuccess, std::function<void()> onFailure = {});

    // Never in a new player's first matches, nor when advertisements were removed.
    static bool IsReadyToShowInterstitial();
    // The callback runs at once, whether anything shows or not.
    static void ShowInterstitial(const std::function<void()>& callback, bool isIngame);

    static void ShowBannerAd();
    static void HideBannerAd();
};
