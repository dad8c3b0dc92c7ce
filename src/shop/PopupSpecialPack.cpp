#include "shop/PopupSpecialPack.h"

#include "config/IAPPackage.h"
#include "engine/core/Text.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "progress/UIItemPack.h"
#include "shop/BuyButton.h"
#include "shop/ShopWords.h"

REGISTER_COMPONENT(PopupSpecialPack);

void PopupSpecialPack::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ImagePack", m_ImagePack)("Title", m_Title)("VipPoint", m_VipPoint)("Items", m_Items);
    fields("Item", m_Item)("Buy", m_Buy);
}

void PopupSpecialPack::OnCreate()
{
    Init(false);
    // Not only by this button: the store may tell late of what he has paid before.
    EventManager::StartListening("BuyIAPSuccess", this, [this] {
        if (IsShown())
            OnClose();
    });
}

void PopupSpecialPack::Setup(IAPPackage& pack)
{
    m_ImagePack->m_Sprite = Sprites::Find(pack.spriteName);
    m_Title->m_Text = ToUpper(pack.GetTitle());
    m_VipPoint->m_Text = ShopWords::VipPoints(pack);
    FillRows(*m_Items, *m_Item, pack.GetItemPacks(), [](Object& item, const ItemPackage& line) {
        ShopWords::ShowLine(*item.Get<UIItemPack>(), line);
    });
    m_Buy->Offer(pack);
}
