// The screen manager's back key, buttons and ways to the shops.
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/app/Input.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"

// --- The back key.

void GUIManager::HoldBackkey(const Component* holder, bool hold)
{
    // Any earlier entry goes first, so a holder stands in the list at most once and one release
    // frees the key however often it was held.
    std::erase(m_BackkeyHolders, holder);
    if (hold)
        m_BackkeyHolders.emplace_back(holder);
}

bool GUIManager::IsBackkeyHeld()
{
    // Entries that have become null are dropped first, so a holder that went away without letting
    // go doesn't block the key for good.
    std::erase(m_BackkeyHolders, nullptr);
    return !m_BackkeyHolders.empty();
}

void GUIManager::ReadBackKey()
{
    if (!Input::WentDown(Key::Escape) || IsBackkeyHeld())
        return;
    // The popup on top gets the key to itself. One that avoids the back key is passed over, and
    // the event goes out as if no popup were open.
    if (UICanvas* top = GetCurrentPopup(); top && !top->IsAvoidBackKey) {
        top->OnBack();
        return;
    }
    EventManager::TriggerEvent("BackKey");
}

// --- Buttons and shortcuts.

void GUIManager::AddClickEvent(Button* button, std::function<void()> callback)
{
    // The callback moves into the listener, and each click hands it to the button's Press instead
    // of running it directly.
    button->m_Clicked.Add(button, [button, callback = std::move(callback)] { button->Press(callback); });
}

void GUIManager::OpenIAPPopup(ShopPage page, bool closePrevious)
{
    // The page travels as a plain int, so whoever reads it must cast it back to ShopPage.
    OpenUIPopup(UIID::InApp, closePrevious, static_cast<int>(page));
}

void GUIManager::OpenGoldShop()
{
    // Gold has a screen of its own, apart from UIID::InApp where the gems are sold.
    OpenUIPopup(UIID::SHOP, true, static_cast<int>(ShopPage::GOLD));
}

void GUIManager::OpenGemShop()
{
    OpenIAPPopup(ShopPage::GEMS);
}

void GUIManager::ShowAskOpenShop()
{
    auto* message = GetScreen<PopupMessage>(UIID::MESSAGE);
    message->Setup2ButtonState(GameText(TextId::NOT_ENOUGH), GameText(TextId::NOT_ENOUGH_GOLD),
                               GameText(TextId::CANCEL), GameText(TextId::TO_SHOP), {},
                               [this] { OpenGemShop(); });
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
    // Without a popup this is null, which counts as not covered.
    const UICanvas* top = GetCurrentPopup();
    // These have the whole screen for themselves.
    const bool covered = top && (top->m_ID == UIID::RESULT || top->m_ID == UIID::ASK_REVIVE ||
                                 top->m_ID == UIID::RESULT_ENDLESS);
    if (m_HUDInfo)
        m_HUDInfo->SetActive(!covered);
    ShowPanelMainButtons(!covered);
}
