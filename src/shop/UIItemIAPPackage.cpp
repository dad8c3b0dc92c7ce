#include "shop/UIItemIAPPackage.h"

#include "config/GameData.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"
#include "progress/PopupRewards.h"
#include "shop/BuyButton.h"
#include "shop/ShopWords.h"

REGISTER_COMPONENT(UIItemIAPPackage);

void UIItemIAPPackage::Describe(Fields& fields)
{
    fields("Image", m_Image)("Title", m_Title)("Amount", m_Amount)("OldAmount", m_OldAmount);
    fields("VipPoint", m_VipPoint)("Percent", m_Percent)("SaleMark", m_SaleMark)("DoubleMark", m_DoubleMark);
    fields("Buy", m_Buy);
}

void UIItemIAPPackage::OnCreate()
{
    m_Buy->m_Bought.Add(this, [this] { ShowBought(); });
}

void UIItemIAPPackage::Setup(IAPPackage& product)
{
    IAPPackage* sale = product.isDouble ? nullptr : ShopWords::FindSale(product);
    IAPPackage& offered = sale ? *sale : product;
    if (offered.diamond > 0)
        m_Goods = {.item = Item::GEM, .amount = offered.GetGemEarn() * (product.isDouble ? 2 : 1)};
    else
        m_Goods = offered.GetItemPacks().at(0);

    m_Image->m_Sprite = Sprites::Find(product.spriteName);
    m_Title->m_Text = ToUpper(product.GetTitle());
    m_Amount->m_Text = (offered.diamond > 0 ? "+" : "x") + std::to_string(m_Goods.GetAmount());
    m_OldAmount->GetObject().SetActive(product.isDouble);
    m_OldAmount->m_Text = std::to_string(product.GetGemEarn());
    m_DoubleMark->SetActive(product.isDouble);
    m_VipPoint->m_Text = ShopWords::VipPoints(offered);
    m_SaleMark->SetActive(sale != nullptr);
    if (sale)
        m_Percent->m_Text = ShopWords::Discount(*sale);
    m_Buy->Offer(product, sale);
}

void UIItemIAPPackage::ShowBought() const
{
    auto* rewards = GUIManager::Instance->GetScreen<PopupRewards>(UIID::REWARDS);
    ItemPackage goods = m_Goods;
    if (goods.item == Item::GEM)
        rewards->SetupRewardGem(goods.GetAmount());
    else
        rewards->SetupRewardItem(GameBasics::Instance->GetItemSpriteByID(goods.item), goods.GetAmount());
    GUIManager::Instance->ShowUIPopup(rewards, false);
}
