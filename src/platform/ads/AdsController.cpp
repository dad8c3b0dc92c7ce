#include "platform/ads/AdsController.h"

#include "framework/GameManager.h"
#include "platform/sdk/Toast.h"

void AdsController::ShowRewardVideoNotReadyToast()
{
    constexpr int kNoVideoText = 138;
    Toast::ShowMessage(GameManager::Instance->GetGameTextByID(kNoVideoText));
}
