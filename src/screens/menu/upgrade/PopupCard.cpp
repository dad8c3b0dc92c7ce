#include "screens/menu/upgrade/PopupCard.h"

#include "config/GameData.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollRect.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "platform/ads/AdsController.h"
#include "progress/RowsAppear.h"
#include "screens/menu/upgrade/CardElement.h"

#include <algorithm>

REGISTER_COMPONENT(PopupCard);

void PopupCard::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("List", m_List)("PrefabElement", _PrefabElement);
    fields.Operation<&PopupCard::UpdateCardInfo>("Setup", this);
}

void PopupCard::OnCreate()
{
    Init(false);
    std::vector<const CardInfo*> kinds;
    for (const CardInfo& kind : GameData::Instance->GetCardInfoList())
        kinds.push_back(&kind);
    std::ranges::stable_sort(kinds, std::greater{}, &CardInfo::requireVip);
    FillRows(*m_List->m_Content, *_PrefabElement, kinds,
             [](Object& row, const CardInfo* kind) { row.Get<CardElement>()->Setup(*kind); });
    EventManager::StartListening("UpdateCardInfo", this, &PopupCard::UpdateCardInfo);
}

void PopupCard::UpdateCardInfo()
{
    for (Object* row : m_List->m_Content->Children())
        row->Get<CardElement>()->UpdateContent();
}

void PopupCard::OnStartOpen()
{
    UICanvas::OnStartOpen();
    if (HasJustLeft())
        return;
    AdsController::HideFloatAd();
    EventManager::TriggerEvent("HideCrossAds");
    m_List->ToStart();
    LetRowsAppear(*m_List->m_Content);
    GUIManager::Instance->OnMainPopupOpened();
}

void PopupCard::OnClose()
{
    UICanvas::OnClose();
    GUIManager::Instance->OnMainPopupClosed();
}
