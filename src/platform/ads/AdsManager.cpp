#include "platform/ads/AdsManager.h"

#include "screens/menu/common/PopupMessage.h"

void AdsManager::ShowRewardVideo(std::function<void()> /*onSuccess*/, std::function<void()> /*onFailure*/)
{
    constexpr int kNotYetText = 83, kNoVideoText = 138;
    PopupMessage::Refuse(kNotYetText, kNoVideoText);
}
