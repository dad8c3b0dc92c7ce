#include "screens/play/PopupAskRevive.h"

#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PopupAskRevive);

namespace {
struct Offer
{
    int price;
    bool isForGems;
};
constexpr Offer kOffers[] = {{2000, false}, {70, true}, {200, true}}; // by the revives before
constexpr Color kWhite{}, kRed{1.f, 0.f, 0.f};
} // namespace

void PopupAskRevive::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ButtonBuyRevive", m_ButtonBuyRevive)("LabelPrice", m_LabelPrice)("PriceIcon", m_PriceIcon);
    fields.Operation<&PopupAskRevive::OnBuy>("OnBuy", this);
    fields.Operation<&PopupAskRevive::OnCancel>("OnCancel", this);
}

void PopupAskRevive::Setup(int numberRevive)
{
    const GameManager& game = *GameManager::Instance;
    SdkProxyController::LogEvent("RevivePage", {{"Level", std::to_string(game.GetCurrentLevel())}});
    const bool isOffered = numberRevive >= 0 && numberRevive < std::ssize(kOffers);
    m_ButtonBuyRevive->GetObject().SetActive(isOffered);
    if (!isOffered)
        return;
    m_RevivePrice = kOffers[numberRevive].price;
    IsForGems = kOffers[numberRevive].isForGems;
    const ProfileManager& player = *ProfileManager::Instance;
    const bool isEnough =
        IsForGems ? player.IsEnoughDiamond(m_RevivePrice) : player.IsEnoughGold(m_RevivePrice);
    m_ButtonBuyRevive->m_Interactable = isEnough;
    m_PriceIcon->m_Sprite = IsForGems ? game.m_GemIcon : game.m_GoldIcon;
    m_LabelPrice->m_Text = std::to_string(m_RevivePrice);
    m_LabelPrice->m_Color = isEnough ? kWhite : kRed;
}

void PopupAskRevive::OnBuy()
{
    ProfileManager& player = *ProfileManager::Instance;
    if (IsForGems ? !player.IsEnoughDiamond(m_RevivePrice) : !player.IsEnoughGold(m_RevivePrice)) {
        if (IsForGems)
            GUIManager::Instance->ShowAskOpenGemShop();
        else
            GUIManager::Instance->ShowAskOpenGoldShop();
        return;
    }
    if (IsClosing) // a second tap
        return;
    if (IsForGems)
        player.ConsumeGem(m_RevivePrice, CONSUME_CHANNEL::ASK_REVIVE, true);
    else
        player.ConsumeGold(m_RevivePrice, CONSUME_CHANNEL::ASK_REVIVE, true);
    OnClose();
    GameManager::Instance->Revive();
}

void PopupAskRevive::OnCancel()
{
    if (IsClosing)
        return;
    OnClose();
    GameManager::Instance->Lose(0.f);
}
