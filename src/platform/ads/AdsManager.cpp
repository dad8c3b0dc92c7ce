#include "platform/ads/AdsManager.h"

#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "screens/menu/common/PopupMessage.h"

void AdsManager::ShowRewardVideo(std::function<void()> /*onSuccess*/, std::function<void()> /*onFailure*/)
{
    constexpr int kNotYetText = 83, kNoVideoText = 138;
    auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
    if (!message)
        return;
    const GameManager& game = *GameManager::Instance;
    message->SetupOKState(game.GetGameTextByID(kNotYetText), game.GetGameTextByID(kNoVideoText), {});
    message->SetImage(game.m_ErrorIcon);
    GUIManager::Instance->ShowUIPopup(message, false);
}
