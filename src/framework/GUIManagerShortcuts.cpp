// The screen manager's back key, buttons and ways to the shops.
#include "config/GameText.h"
#include "engine/app/Device.h"
#include "engine/app/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"
#include "match/GameManager.h"
#include "platform/sdk/AndroidBackButtonHandler.h"
#include "platform/sdk/SdkProxyController.h"
#include "screens/play/PanelIngame.h"
#include "shop/PopupInAppManager.h"

#include "config/TextId.h"
// --- The back key.

void GUIManager::HoldBackkey(const Component* holder, bool hold)
{
    std::erase(m_BackkeyHolders, holder);
    if (hold)
        m_BackkeyHolders.emplace_back(holder);
}

bool GUIManager::IsBackkeyHeld()
{
    std::erase(m_BackkeyHolders, nullptr);
    return !m_BackkeyHolders.empty();
}

void GUIManager::ReadBackKey()
{
    if (!Input::WentDown(Key::Escape) || IsBackkeyHeld())
        return;
    if (UICanvas* top = GetCurrentPopup(); top && !top->IsAvoidBackKey) {
        top->OnBack();
        return;
    }
    const GameManager& game = *GameManager::Instance;
    if (game.IsChangingScene())
        return;
    if (game.IsInScene("MainMenu"))
        SdkProxyController::Exit(&Device::Quit, {});
    else if (game.IsInScene("StartMenu"))
        AndroidBackButtonHandler::OnBackKey();
}

// --- Buttons and shortcuts.

void GUIManager::AddClickEvent(Button* button, std::function<void()> callback)
{
    button->m_Clicked.Add(button, [button, callback = std::move(callback)] { button->Press(callback); });
}

void GUIManager::OpenIAPPopup(void (PopupInAppManager::*page)(), bool closePrevious)
{
    PopupInAppManager* shop = GetIAPPopup();
    if (!shop)
        return;
    shop->Setup();
    ShowUIPopup(shop, closePrevious);
    (shop->*page)();
}

void GUIManager::ShowAskOpenShop()
{
    auto* message = GetScreen<PopupMessage>(UIID::MESSAGE);
    message->Setup2ButtonState(GameText(TextId::NOT_ENOUGH), GameText(TextId::NOT_ENOUGH_GOLD),
                               GameText(TextId::CANCEL), GameText(TextId::TO_SHOP), {},
                               [this] { OpenIAPPopup(&PopupInAppManager::OpenTabGem); });
    message->SetTextState(1);
    ShowUIPopup(message, false);
}

void GUIManager::ShowAskOpenGemShop()
{
    auto* message = GetScreen<PopupMessage>(UIID::MESSAGE);
    message->SetupStateErrorGem();
    ShowUIPopup(message, false);
}

void GUIManager::ShowAskOpenGoldShop()
{
    auto* message = GetScreen<PopupMessage>(UIID::MESSAGE);
    message->SetupStateErrorMoney();
    ShowUIPopup(message, false);
}

void GUIManager::UpdateUIMainFunctionIngame()
{
    const UICanvas* top = GetCurrentPopup();
    // These have the whole screen for themselves.
    const bool covered = top && (top->m_ID == UIID::RESULT || top->m_ID == UIID::ASK_REVIVE ||
                                 top->m_ID == UIID::RESULT_ENDLESS);
    if (PanelIngame* panel = GetPanelIngame(); panel && panel->m_HUDInfo)
        panel->m_HUDInfo->SetActive(!covered);
    ShowPanelMainButtons(!covered);
}
