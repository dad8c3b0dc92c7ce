#include "shop/DailySaleMananager.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/Utilss.h"
#include "profile/ProfileManager.h"
#include "shop/OfferCycle.h"
#include "shop/PopupSpecialOffer.h"
#include "shop/StarterPack.h"

REGISTER_COMPONENT(DailySaleMananager);

namespace {
constexpr int kNoSale = -1, kDoubleGems = 19;
} // namespace

void DailySaleMananager::Describe(Fields& fields)
{
    fields("Button", m_Button)("PackIcon", m_PackIcon);
    fields("TxtPackName", _TxtPackName)("TxtCoolDownStarterPack", _TxtCoolDownStarterPack);
    fields.Operation<&DailySaleMananager::OnTap>("OnTap", this);
}

void DailySaleMananager::OnCreate()
{
    for (const EventName event :
         {EventName("BuyIAPSuccess"), EventName("UpdateOfferPack"), EventName("UpdateText")})
        EventManager::StartListening(event, this, &DailySaleMananager::Refresh);
}

void DailySaleMananager::OnEnable()
{
    OfferCycle::Step();
    Refresh();
}

void DailySaleMananager::OnFrame()
{
    if (OfferCycle::Step())
        Refresh();
    if (!OfferCycle::AreStartersOpen())
        Profile().JudgeSalePackage(); // tells of a new one by "UpdateOfferPack"
    ShowTime();
}

void DailySaleMananager::Refresh()
{
    constexpr int kSaleText = 224;
    const bool isStarter = OfferCycle::AreStartersOpen();
    const int sale = Profile().GetSaleIdCurrent();
    // A sale sells what is there anyhow: it shows the same picture.
    const IAPPackage* pack = isStarter             ? OfferCycle::CurrentStarter()
                             : sale == kDoubleGems ? GameData::Instance->GetIAPPackageSaleByID(sale)
                                                   : GameData::Instance->GetIAPPackByID(sale);
    m_Button->SetActive(pack && (isStarter || sale != kNoSale));
    if (!pack)
        return;
    m_PackIcon->m_Sprite = Sprites::Find(pack->spriteName);
    _TxtPackName->m_Text = isStarter ? pack->GetTitle() : GameText(kSaleText);
    ShowTime();
}

void DailySaleMananager::ShowTime()
{
    const bool isStarter = OfferCycle::AreStartersOpen();
    _TxtCoolDownStarterPack->GetObject().SetActive(isStarter); // a sale tells its own in its popup
    if (isStarter)
        _TxtCoolDownStarterPack->m_Text = Utilss::GetTextCoolDown(OfferCycle::SecondsLeft());
}

void DailySaleMananager::OnTap()
{
    if (OfferCycle::AreStartersOpen())
        ShowStarterPack();
    else if (Profile().GetSaleIdCurrent() == kDoubleGems)
        EventManager::TriggerEvent("OpenIAPGem"); // all of them are the offer
    else
        ShowDailySaleOffer();
}

void DailySaleMananager::ShowPack()
{
    if (OfferCycle::AreStartersOpen() || Profile().GetSaleIdCurrent() != kDoubleGems)
        OnTap();
}

void DailySaleMananager::ShowStarterPack()
{
    const IAPPackage* pack = OfferCycle::CurrentStarter();
    if (!pack)
        return;
    OfferCycle::CountShowing();
    auto* popup = GUIManager::Instance->GetScreen<StarterPack>(UIID::IAPStarterPack);
    popup->InitPack();
    popup->SelectPack(pack, OfferCycle::IsFirstTime());
    GUIManager::Instance->ShowUIPopup(popup, false);
}

void DailySaleMananager::ShowDailySaleOffer()
{
    if (Profile().GetSaleIdCurrent() == kNoSale)
        return;
    auto* popup = GUIManager::Instance->GetScreen<PopupSpecialOffer>(UIID::SpecialOffer);
    popup->LoadPack();
    GUIManager::Instance->ShowUIPopup(popup, false);
}
