#include "shop/UIIAPPackage.h"

#include "config/IAPPackage.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "progress/UIItemPack.h"
#include "shop/ShopWords.h"

REGISTER_COMPONENT(UIIAPPackage);

void UIIAPPackage::Describe(Fields& fields)
{
    fields("ImagePack", m_ImagePack)("Title", m_Title)("Description", m_Description)("Price", m_Price);
    fields("Percent", m_Percent)("VipPoint", m_VipPoint)("CoolDown", m_CoolDown)("SaleMark", m_SaleMark);
    fields("Contents", m_Contents)("ContentItem", m_ContentItem)("ButtonBuy", m_ButtonBuy);
    fields.Operation<&UIIAPPackage::OnIAP>("OnIAP", this);
}

void UIIAPPackage::SetView(IAPPackage& product, std::function<void()> onOpen)
{
    m_OnOpenCallback = std::move(onOpen);
    m_ImagePack->m_Sprite = Sprites::Find(product.spriteName);
    m_Title->m_Text = ToUpper(product.GetTitle());
    m_Description->m_Text = ToUpper(product.GetDescription());
    m_Price->m_Text = ToUpper(product.GetCurrentPrice());
    m_VipPoint->m_Text = ShopWords::VipPoints(product);
    m_SaleMark->SetActive(product.GetSalePercent() > 0);
    m_Percent->m_Text = ShopWords::Discount(product);
    m_CoolDown->GetObject().SetActive(false);
    FillRows(
        *m_Contents, *m_ContentItem, ShopWords::Contents(product),
        [](Object& item, const ItemPackage& line) { ShopWords::ShowLine(*item.Get<UIItemPack>(), line); });
}

void UIIAPPackage::UpdateTextCoolDown(const std::string& text, bool isOpen)
{
    constexpr Color kOpen, kClosed{1.f, 0.42f, 0.42f};
    m_CoolDown->GetObject().SetActive(true);
    m_CoolDown->m_Text = ToUpper(text);
    m_CoolDown->m_Color = isOpen ? kOpen : kClosed;
    m_ButtonBuy->SetActive(isOpen);
    GetObject().Get<Button>()->m_Interactable = isOpen; // a tap beside the price opens it too
}

void UIIAPPackage::OnIAP()
{
    if (m_OnOpenCallback)
        m_OnOpenCallback();
}
