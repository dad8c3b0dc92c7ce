#include "match/panel/PopupAskRevive.h"

#include "engine/app/Input.h"
#include "engine/core/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "match/panel/PanelCalls.h"
#include "platform/AnalyticsManager.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PopupAskRevive);

namespace {
constexpr int kGoldPrice = 2000, kGemPrice = 70, kLastGemPrice = 200;
constexpr Color kWhite{}, kGrey{0.5f, 0.5f, 0.5f}, kRed{1.f, 0.f, 0.f}; // the prices stand on a dark field

ProfileManager& Owner()
{
    return *ProfileManager::Instance;
}

void ShowPrice(Text& label, Picture& icon, Button& button, int price, CURRENCY_UNIT unit)
{
    const bool isEnough = Owner().CanPay(price, unit);
    label.m_Text = std::to_string(price);
    label.m_Color = isEnough ? kWhite : kRed;
    icon.m_Color = isEnough ? kWhite : kGrey;
    button.m_Interactable = isEnough;
}
} // namespace

void PopupAskRevive::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("PanelFirstRevive", m_PanelFirstRevive)("PanelSecondRevive", m_PanelSecondRevive);
    fields("ButtonBuyRevive", m_ButtonBuyRevive)("ButtonGemRevive", m_ButtonGemRevive);
    fields("GoldIcon", m_GoldIcon)("GemIcon", m_GemIcon);
    fields("LabelPrice", m_LabelPrice)("LabelGemPrice", m_LabelGemPrice)("Ship", m_Ship);
    fields.Operation<&PopupAskRevive::OnBuy>("OnBuy", this);
    fields.Operation<&PopupAskRevive::OnGemRevive>("OnGemRevive", this);
    fields.Operation<&PopupAskRevive::OnWatch>("OnWatch", this);
    fields.Operation<&PopupAskRevive::OnCancel>("OnCancel", this);
}

void PopupAskRevive::OnCreate()
{
    Init(false);
    for (const EventName event : {EventName("UpdateGold"), EventName("UpdateDiamond")})
        EventManager::StartListening(event, this, &PopupAskRevive::ShowPrices);
}

void PopupAskRevive::Setup(int numberRevive)
{
    m_PanelFirstRevive->SetActive(numberRevive == 0);
    m_PanelSecondRevive->SetActive(numberRevive == 1 || numberRevive == 2);
    m_RevivePrice = kGoldPrice;
    m_CurrentGemPrice = numberRevive == 1 ? kGemPrice : kLastGemPrice;
    ShowPrices();
    m_Ship->m_Sprite = GameManager::Instance->GetOwnPartSprite(Owner().GetUsingPartByPartType(PartType::MAIN),
                                                               PartType::MAIN);
}

void PopupAskRevive::ShowPrices()
{
    ShowPrice(*m_LabelPrice, *m_GoldIcon, *m_ButtonBuyRevive, m_RevivePrice, CURRENCY_UNIT::GOLD);
    ShowPrice(*m_LabelGemPrice, *m_GemIcon, *m_ButtonGemRevive, m_CurrentGemPrice, CURRENCY_UNIT::GEM);
}

void PopupAskRevive::OnStartOpen()
{
    UICanvas::OnStartOpen();
    StartRoutine(ListenLater());
}

// It comes up under a thumb that looks for its ship, and must be seen before it takes an answer.
Routine PopupAskRevive::ListenLater()
{
    constexpr float kDeafSeconds = 0.4f;
    SetInteractable(false);
    GUIManager::Instance->HoldBackkey(this, true); // he may have pressed the key to pause
    co_await Seconds(kDeafSeconds);
    GUIManager::Instance->HoldBackkey(this, false);
    SetInteractable(IsShown());
}

void PopupAskRevive::OnEnable()
{
    SdkProxyController::LogEvent("RevivePage",
                                 {{"Level", std::to_string(GameManager::Instance->GetCurrentLevel())}});
}

// --- Answers. The first one counts, while the popup disappears there is no other.

void PopupAskRevive::Revive()
{
    if (IsClosing)
        return;
    OnClose();
    Log::Info("Revive 2");
    GameManager::Instance->Revive();
}

// Nobody holds the ship now: time waits for the finger, as it does after a pause.
void PopupAskRevive::OnClosed()
{
    UICanvas::OnClosed();
    if (!GameManager::Instance->IsGoodToPause())
        return;
    TellPanel(&PanelIngame::ActiveSlowMode, !Input::PointerIsDown());
    TellPanel(&PanelIngame::LetTouchesThrough);
}

void PopupAskRevive::Pay(int price, CURRENCY_UNIT unit)
{
    if (IsClosing || !Owner().CanPayOrSeesShop(price, unit))
        return;
    AnalyticsManager::LogEventRevive(GameManager::Instance->GetCurrentLevel(), 1);
    Owner().Pay(price, unit, CONSUME_CHANNEL::ASK_REVIVE);
    Revive();
}

void PopupAskRevive::OnWatch()
{
    if (IsClosing)
        return;
    AnalyticsManager::LogWatchVideo(VideoRewardType::REVIVE);
    if (AdsManager::IsReadyToShowRewardVideo()) {
        SdkProxyController::LogEvent("RevivePage_watch_rewardshow");
        AdsManager::ShowRewardVideo([popup = Ref<PopupAskRevive>(this)] {
            Log::Info("Revive 1");
            if (popup)
                popup->Revive();
            Log::Info("Revive 3");
        });
    } else {
        AdsManager::ReplaceVideo("RevivePage_fail_intershow", AdPosition::NONE, [this] { Revive(); });
    }
}

void PopupAskRevive::OnCancel()
{
    if (IsClosing)
        return;
    OnClose();
    GameManager::Instance->Lose(0.f);
}
