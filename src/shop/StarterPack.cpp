#include "shop/StarterPack.h"

#include "config/GameData.h"
#include "config/ItemInfo.h"
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "platform/AnalyticsManager.h"
#include "profile/ProfileManager.h"
#include "progress/UIItemPack.h"
#include "shop/BuyButton.h"
#include "shop/ShopWords.h"

REGISTER_COMPONENT(StarterPack);

void StarterPack::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("PanelButtonPacks", m_PanelButtonPacks)("Items", m_Items)("Item", m_Item);
    fields("ImageBought", m_ImageBought)("ImagePack", m_ImagePack)("Title", m_Title);
    fields("Description", m_Description)("Percent", m_Percent)("VipPoint", m_VipPoint);
    fields("ButtonPacks", m_ButtonPacks)("ImagePackBought", m_ImagePackBought)("Buy", m_Buy);
    fields.Operation<static_cast<void (StarterPack::*)(int)>(&StarterPack::SelectPack)>("SelectPack", this);
}

void StarterPack::OnCreate()
{
    Init(false);
    m_Buy->m_Bought.Add(this, [this] { OnClose(); });
    // The store may tell late of one that he has paid before.
    EventManager::StartListening("BuyIAPSuccess", this, [this] {
        CheckPackBought();
        SelectPack(m_CurrentSelectedPack);
    });
}

void StarterPack::OnStartOpen()
{
    UICanvas::OnStartOpen();
    AnalyticsManager::LogScene("StarterPack");
}

void StarterPack::InitPack()
{
    const auto packs = GameData::Instance->GetStarterPackages();
    for (int i = 0; i < std::ssize(m_ButtonPacks); ++i)
        m_ButtonPacks[i]->GetObject().Child("Icon")->Get<Picture>()->m_Sprite =
            Sprites::Find(packs[i]->spriteName);
    CheckPackBought();
}

void StarterPack::CheckPackBought()
{
    const auto packs = GameData::Instance->GetStarterPackages();
    for (int i = 0; i < std::ssize(m_ImagePackBought); ++i)
        m_ImagePackBought[i]->SetActive(Profile().IsBoughtPack(packs[i]->packID));
}

void StarterPack::SelectPack(const IAPPackage* pack, bool standsAlone)
{
    const auto packs = GameData::Instance->GetStarterPackages();
    const auto found = std::ranges::find(packs, pack);
    m_PanelButtonPacks->SetActive(!standsAlone);
    SelectPack(found == packs.end() ? m_CurrentSelectedPack : static_cast<int>(found - packs.begin()) + 1);
}

void StarterPack::SelectPack(int place)
{
    m_CurrentSelectedPack = place;
    for (int i = 0; i < std::ssize(m_ButtonPacks); ++i)
        m_ButtonPacks[i]->GetObject().Child("Selected")->SetActive(i == place - 1);

    IAPPackage& pack = *GameData::Instance->GetStarterPackages().at(place - 1);
    m_ImagePack->m_Sprite = Sprites::Find(pack.spriteName);
    m_Title->m_Text = ToUpper(pack.GetTitle());
    m_Description->m_Text = pack.GetDescription();
    m_Percent->m_Text = ShopWords::Discount(pack);
    m_VipPoint->m_Text = ShopWords::VipPoints(pack);
    FillRows(*m_Items, *m_Item, pack.GetItemPacks(), [](Object& object, const ItemPackage& line) {
        UIItemPack& tile = *object.Get<UIItemPack>();
        ShopWords::ShowLine(tile, line);
        if (line.item == Item::REMOVE_ADS)
            return;
        tile.SetTitle(ItemInfo(line.item).GetTitle());
        tile.SetDesc(ItemInfo(line.item).GetDescription());
    });

    const bool isBought = Profile().IsBoughtPack(pack.packID);
    m_Buy->Offer(pack);
    m_Buy->GetObject().SetActive(!isBought);
    m_ImageBought->SetActive(isBought);
}
