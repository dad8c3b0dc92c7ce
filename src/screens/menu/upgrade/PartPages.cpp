#include "screens/menu/upgrade/PartPages.h"

#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollRect.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "platform/ads/AdsController.h"
#include "progress/RowsAppear.h"

void PartPages::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Tabs", m_Tabs)("Pages", m_Pages)("ItemPrefab", m_ItemPrefab);
    fields.Operation<&PartPages::OnShowPanelShip>("OnShowPanelShip", this);
    fields.Operation<&PartPages::OnShowPanelMiniShip>("OnShowPanelMiniShip", this);
    fields.Operation<&PartPages::OnShowPanelCorePower>("OnShowPanelCorePower", this);
}

void PartPages::ShowTab(int tab)
{
    m_Tab = tab;
    for (int i = 0; i < std::ssize(m_Tabs); ++i) {
        const bool isShown = i == tab - 1;
        m_Pages[i]->GetObject().SetActive(isShown);
        m_Tabs[i]->m_Interactable = !isShown;
        m_Tabs[i]->GetObject().Get<Picture>()->m_Sprite = Sprites::Find(isShown ? "ui_tab_on" : "ui_tab_off");
        if (isShown) {
            m_Pages[i]->ToStart();
            LetRowsAppear(*m_Pages[i]->m_Content, m_RowPause);
        }
    }
}

void PartPages::OnStartOpen()
{
    UICanvas::OnStartOpen();
    if (HasJustLeft())
        return;
    AdsController::HideFloatAd();
    EventManager::TriggerEvent("HideCrossAds");
    GUIManager::Instance->OnMainPopupOpened();
}

void PartPages::OnClose()
{
    EventManager::TriggerEvent("OnUpdateAchievementHelper");
    UICanvas::OnClose();
    GUIManager::Instance->OnMainPopupClosed();
}
