#include "online/OnlineMessage.h"

#include "config/GameText.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"

void ShowOnlineMessage(int text, std::function<void()> closed)
{
    constexpr int kGolden = 2;
    auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
    if (!message)
        return;
    message->SetupOKState(GameManager::Instance->Rules().Title(), GameText(text), std::move(closed));
    message->SetImage(GameManager::Instance->m_ErrorIcon);
    message->SetTextState(kGolden);
    GUIManager::Instance->ShowUIPopup(message, false);
}
