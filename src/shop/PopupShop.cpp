#include "shop/PopupShop.h"

#include "config/GameData.h"
#include "engine/ui/Rows.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "platform/ads/AdsController.h"
#include "shop/ItemExchange.h"
#include "shop/PageTabs.h"

REGISTER_COMPONENT(PopupShop);

void PopupShop::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Pages", m_Pages)("Items", m_Items)("ItemCard", m_ItemCard);
    fields.Operation<&PopupShop::Setup>("Setup", this);
    fields.Operation<&PopupShop::OpenTabItem>("OpenTabItem", this);
    fields.Operation<&PopupShop::OpenTabGold>("OpenTabGold", this);
}

void PopupShop::OnCreate()
{
    Init(false);
}

void PopupShop::Setup(int page)
{
    EventManager::TriggerEvent("HideCrossAds");
    FillRows(*m_Items, *m_ItemCard, GameData::Instance->GetTradingItemList(),
             [](Object& card, const TradingItemPack& trade) { card.Get<ItemExchange>()->SetView(trade); });
    if (page == static_cast<int>(ShopPage::GOLD))
        OpenTabGold();
}

void PopupShop::OpenTabItem()
{
    m_Pages->Open(0);
}
void PopupShop::OpenTabGold()
{
    m_Pages->Open(1);
}

void PopupShop::OnStartOpen()
{
    UICanvas::OnStartOpen();
    AdsController::HideFloatAd();
    GUIManager::Instance->OnMainPopupOpened();
}

void PopupShop::OnClose()
{
    UICanvas::OnClose();
    GUIManager::Instance->OnMainPopupClosed();
}
