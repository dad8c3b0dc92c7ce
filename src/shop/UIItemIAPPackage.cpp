#include "shop/UIItemIAPPackage.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "progress/PopupRewards.h"
#include "shop/BuyButton.h"
#include "shop/ShopWords.h"

REGISTER_COMPONENT(UIItemIAPPackage);

namespace {
int NameOfGoods(Item item)
{
    constexpr int kSpinTickets = 217;
    return item == Item::NORMAL_BOX    ? TextId::NORMAL_BOXES
           : item == Item::EPIC_BOX    ? TextId::EPIC_BOXES
           : item == Item::SPIN_TICKET ? kSpinTickets
                                       : TextId::GEMS_AMOUNT;
}
} // namespace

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
    const ItemPackage goods = offered.GetGoods().at(0);
    if (!m_Buy->IsBuying()) // else he gets what it promised before
        m_Gems = goods.item == Item::GEM ? goods.amount : 0;

    m_Image->m_Sprite = Sprites::Find(product.spriteName);
    m_Title->m_Text = ToUpper(product.GetTitle());
    m_Amount->m_Text = (goods.item == Item::GEM ? "+" : "") + std::to_string(goods.amount) + " " +
                       GameText(NameOfGoods(goods.item));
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
    if (m_Gems == 0)
        return;
    auto* rewards = GUIManager::Instance->GetScreen<PopupRewards>(UIID::REWARDS);
    rewards->SetupRewardGem(m_Gems);
    GUIManager::Instance->ShowUIPopup(rewards, false);
}
