#include "screens/menu/upgrade/UIPieceDeviceSell.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"
#include "framework/widgets/PopupMessage.h"
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/common/PriceColor.h"

REGISTER_COMPONENT(UIPieceElement);
REGISTER_COMPONENT(UIPieceDeviceSell);

namespace {
DevicePiecePackage& OfferOf(int index)
{
    return ProfileManager::Instance->GetSellingDevicePiecePack().at(index);
}
} // namespace

// --- An offer.

void UIPieceElement::Describe(Fields& fields)
{
    fields("ImgIcon", m_ImgIcon)("ImgCurrency", m_ImgCurrency)("TxtAmount", m_TxtAmount);
    fields("TxtPrice", m_TxtPrice)("BtBuy", m_BtBuy);
    fields.Operation<&UIPieceElement::OnBuy>("OnBuy", this);
}

void UIPieceElement::Setup(int offer)
{
    constexpr int kBoughtText = 305;
    m_Offer = offer;
    const DevicePiecePackage& pack = OfferOf(offer);
    const GameManager& game = *GameManager::Instance;
    const bool isGems = pack.currency == CURRENCY_UNIT::GEM;
    m_ImgIcon->m_Sprite = game.GetPieceSprite(pack.id, pack.partType);
    m_ImgCurrency->m_Sprite = isGems ? game.m_GemIcon : game.m_GoldIcon;
    m_TxtAmount->m_Text = pack.isBought ? GameText(kBoughtText) : "+" + std::to_string(pack.amount);
    m_TxtPrice->m_Text = std::to_string(pack.price);
    m_TxtPrice->m_Color =
        PriceColor(pack.isBought || ProfileManager::Instance->CanPay(pack.price, pack.currency));
    m_BtBuy->m_Interactable = !pack.isBought;
    m_BtBuy->GetObject().Get<Picture>()->m_Sprite = Sprites::Find(pack.isBought ? "ui_button_grey"
                                                                  : isGems      ? "ui_button_blue"
                                                                                : "ui_button_green");
}

void UIPieceElement::OnBuy()
{
    DevicePiecePackage& pack = OfferOf(m_Offer);
    const MachinePart* part = Profile().GetMachinePartById(pack.id, pack.partType);
    if (part && part->HasHighestRank())
        return PopupMessage::Refuse(TextId::HIGHEST_RANK, TextId::HAS_HIGHEST_RANK);
    ProfileManager::Instance->BuyDevicePiecePack(pack);
}

// --- All of today's.

void UIPieceDeviceSell::Describe(Fields& fields)
{
    fields("ListElement", m_ListElement)("TxtCooldown", m_TxtCooldown);
}

void UIPieceDeviceSell::OnCreate()
{
    for (const EventName event :
         std::initializer_list<EventName>{"UpdateShopInfo", "UpdateGold", "UpdateDiamond"})
        EventManager::StartListening(event, this, &UIPieceDeviceSell::Load);
}

void UIPieceDeviceSell::OnEnable()
{
    m_TimeSellBegin = Profile().GetDateTimeSellPieceDevice();
    Load();
}

void UIPieceDeviceSell::Load()
{
    for (int i = 0; i < static_cast<int>(m_ListElement.size()); ++i)
        m_ListElement[i]->Setup(i);
}

void UIPieceDeviceSell::OnFrame()
{
    constexpr double kDay = 86400.;
    const DateTime now = Clock::Now();
    const double passed = now - m_TimeSellBegin;
    // A clock that was ahead and is set back must not hold the offers for longer than a day.
    if (passed < 0. || passed >= kDay) {
        m_TimeSellBegin = now;
        Profile().SetDateTimeSellPieceDevice(now);
        if (passed >= kDay) {
            ProfileManager::Instance->GenerateDevicePieceToSell();
            Load();
        }
    }
    m_TxtCooldown->m_Text = Utilss::GetTextCoolDown(kDay - std::max(now - m_TimeSellBegin, 0.));
}
