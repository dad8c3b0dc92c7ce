#include "shop/PopupSpecialOffer.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"
#include "shop/BuyButton.h"

REGISTER_COMPONENT(PopupSpecialOffer);

void PopupSpecialOffer::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ImagePack", m_ImagePack)("Title", m_Title)("TextAmount", m_TextAmount)("TextPercent",
                                                                                   m_TextPercent);
    fields("TextVipPoint", m_TextVipPoint)("txtCooldown", txtCooldown)("Buy", m_Buy);
}

void PopupSpecialOffer::OnCreate()
{
    Init(false);
    EventManager::StartListening("UpdateOfferPack", this, &PopupSpecialOffer::LoadPack);
}

void PopupSpecialOffer::LoadPack()
{
    const int id = Profile().GetSaleIdCurrent();
    const IAPPackage* product = GameData::Instance->GetIAPPackByID(id);
    IAPPackage* sale = GameData::Instance->GetIAPPackageSaleByID(id);
    // The offer has ended, or all gem packs are the offer now.
    if (!product || !sale || sale->productID == "pack_double") {
        if (GetObject().IsActiveInScene())
            OnClose();
        return;
    }
    m_ImagePack->m_Sprite = Sprites::Find(product->spriteName);
    m_Title->m_Text = ToUpper(sale->GetTitle());
    const ItemPackage goods = sale->GetGoods().at(0);
    m_TextAmount->m_Text =
        "+ " + std::to_string(goods.amount) + (goods.item == Item::GEM ? " " + GameText(TextId::GEMS) : "");
    m_TextPercent->m_Text = std::to_string(sale->GetSalePercent()) + "%";
    m_TextVipPoint->m_Text = "+ " + std::to_string(sale->GetVipPoint()) + " " + GameText(TextId::VIP_POINTS);
    m_Buy->Offer(*product, sale);
}

void PopupSpecialOffer::OnFrame()
{
    txtCooldown->m_Text = Profile().GetSaleCooldownTime();
}
