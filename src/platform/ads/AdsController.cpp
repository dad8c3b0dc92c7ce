#include "platform/ads/AdsController.h"

#include "config/GameText.h"
#include "platform/sdk/Toast.h"

void AdsController::ShowRewardVideoNotReadyToast()
{
    constexpr int kNoVideoText = 138;
    Toast::ShowMessage(GameText(kNoVideoText));
}
