#include "platform/ads/AdsManager.h"

#include "platform/ads/AdsController.h"
#include "profile/ProfileManager.h"
#include "screens/menu/common/PopupMessage.h"

bool AdsManager::IsReadyToShowRewardVideo()
{
    return AdsController::IsRewardVideoLoaded();
}

void AdsManager::ShowRewardVideo(std::function<void()> onSuccess, std::function<void()> /*onFailure*/)
{
    constexpr int kNotYetText = 83, kNoVideoText = 138;
    if (IsReadyToShowRewardVideo())
        AdsController::ShowRewardVideo(std::move(onSuccess));
    else
        PopupMessage::Refuse(kNotYetText, kNoVideoText);
}

bool AdsManager::IsReadyToShowInterstitial()
{
    constexpr int kQuietMatches = 3;
    const PlayerProfile& profile = ProfileManager::Instance->GetMyProfile();
    return AdsController::IsInterstitialLoaded() && !profile.HasRemoveAds() &&
           profile.GetTotalPlayedGame() > kQuietMatches;
}

void AdsManager::ShowInterstitial(const std::function<void()>& callback, bool /*isIngame*/)
{
    AdsController::ShowInterstitial();
    if (callback)
        callback();
}

void AdsManager::ShowBannerAd()
{
    if (!ProfileManager::Instance->GetMyProfile().HasRemoveAds())
        AdsController::ShowBanner();
}

void AdsManager::HideBannerAd()
{
    AdsController::HideBanner();
}
