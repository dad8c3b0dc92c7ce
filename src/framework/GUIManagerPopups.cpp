// The screen manager's popups.
#include "engine/scene/Object.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"

namespace {
constexpr int kOnTop = 1 << 20; // as a place among siblings
}

// --- Showing.

void GUIManager::ShowUIPopup(UICanvas* popup, bool closePrevious)
{
    // Of the overloads, this one alone triggers "PopupOpen", after the popup is up and in the
    // stack.
    if (!popup)
        return;
    ShowUIPopup(popup, Vector3{}, closePrevious);
    EventManager::TriggerEvent("PopupOpen");
}

void GUIManager::ShowUIPopup(UIID id, bool closePrevious)
{
    ShowUIPopup(GetUICanvasByID(id), Vector3{}, closePrevious);
}

bool GUIManager::OpenUIPopup(UIID id, bool closePrevious, int setup)
{
    UICanvas* popup = GetUICanvasByID(id);
    if (!popup)
        return false;
    // Before showing, so that the popup never appears with what it held last time.
    popup->CallByName("Setup", setup);
    ShowUIPopup(popup, closePrevious);
    return true;
}

void GUIManager::ShowUIPopup(UICanvas* popup, Vector3 position, bool closePrevious)
{
    if (!popup)
        return;
    // The popup beneath is hidden but keeps its place in the stack, ready to come back, unless its
    // IsAutoRemove is set.
    if (UICanvas* top = GetCurrentPopup(); top && closePrevious)
        HideUIPopup(top, top->IsAutoRemove, false);
    popup->ShowPopup();
    popup->SetLocalPosition(position);
    popup->GetObject().SetSiblingIndex(kOnTop);
    // A popup that is in the stack already keeps its old place there.
    AddOpenedCanvas(popup);
}

void GUIManager::ShowPreviousPopup()
{
    // With an empty stack this is null, and nothing is shown.
    ShowUIPopup(GetCurrentPopup(), true);
}

// --- Hiding.

void GUIManager::HideUIPopup(UICanvas* popup, bool isClosed, bool openPrevious)
{
    if (!popup)
        return;
    popup->HidePopup();
    // Must come before the previous one is shown, which is whatever is last in the stack: with A
    // and B open, B has to go for A to be found. With both flags false the popup is hidden but
    // stays in the stack.
    if (isClosed || openPrevious)
        RemoveOpenedCanvas(popup);
    if (openPrevious)
        ShowPreviousPopup();
    EventManager::TriggerEvent("PopupClose");
}

// Unlike HideUIPopup, this brings no earlier popup back and triggers no "PopupClose".
void GUIManager::HideUIPopupImmediate(UICanvas* popup)
{
    if (!popup)
        return;
    popup->Hide();
    RemoveOpenedCanvas(popup);
}

void GUIManager::HideUIPopupAndOpenOther(UICanvas* hidden, UICanvas* shown)
{
    if (hidden) {
        hidden->HidePopup();
        RemoveOpenedCanvas(hidden);
    }
    // It may be in the stack from before. Taken out first, it can't be found as the top one and
    // hidden by its own opening, and it goes back in at the end.
    RemoveOpenedCanvas(shown);
    ShowUIPopup(shown, true);
}

void GUIManager::HideAllUIPopup()
{
    // The list is emptied before the first Hide, so nothing that happens during hiding can change
    // what the loop runs over.
    for (const Ref<UICanvas>& popup : std::exchange(m_CurrentOpenedPopup, {}))
        if (popup)
            popup->Hide();
}

void GUIManager::SwitchPopup(UICanvas* incoming, UICanvas* outgoing, bool rightToCenter)
{
    if (!incoming || !outgoing)
        return;
    // Only the two screens move here; the stack stays as it was.
    incoming->ShowPopupToSwitch();
    incoming->GetObject().SetSiblingIndex(kOnTop);
    if (rightToCenter) {
        incoming->MoveRightToCenter();
        outgoing->MoveCenterToLeft();
    } else {
        incoming->MoveLeftToCenter();
        outgoing->MoveCenterToRight();
    }
}

// --- The stack.

UICanvas* GUIManager::GetCurrentPopup()
{
    CleanOpenPopup();
    return m_CurrentOpenedPopup.empty() ? nullptr : m_CurrentOpenedPopup.back().Get();
}

void GUIManager::AddOpenedCanvas(UICanvas* popup)
{
    CleanOpenPopup();
    if (std::find(m_CurrentOpenedPopup.begin(), m_CurrentOpenedPopup.end(), popup) ==
        m_CurrentOpenedPopup.end())
        m_CurrentOpenedPopup.emplace_back(popup);
}

void GUIManager::RemoveOpenedCanvas(const UICanvas* popup)
{
    // Popups that no longer exist go too, whichever one was asked for.
    std::erase_if(m_CurrentOpenedPopup,
                  [popup](const Ref<UICanvas>& open) { return !open || open == popup; });
}

void GUIManager::CleanOpenPopup()
{
    // Null matches no living popup, so just the dead entries are dropped.
    RemoveOpenedCanvas(nullptr);
}

void GUIManager::RemoveMainPopups()
{
    // One of them may just have come back, from the shop to which it led.
    std::erase_if(m_CurrentOpenedPopup, [](const Ref<UICanvas>& open) {
        return !open || (!open->IsShown() && (open->m_ID == UIID::CARD || open->m_ID == UIID::DAILY_QUEST ||
                                              open->m_ID == UIID::UPGRADE));
    });
}

void GUIManager::OnMainPopupOpened()
{
    if (!GameBasics::Instance->IsInScene("MainMenu"))
        ShowPanelMainButtons(true);
}

void GUIManager::OnMainPopupClosed()
{
    RemoveMainPopups();
    if (!GameBasics::Instance->IsInScene("MainMenu"))
        UpdateUIMainFunctionIngame();
}
