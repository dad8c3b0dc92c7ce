#include "progress/PopupSpin.h"

#include "combat/Effect.h"
#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"
#include "framework/SoundManager.h"
#include "platform/AnalyticsManager.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/RewardRates.h"
#include "progress/UIItemPack.h"

REGISTER_COMPONENT(PopupSpin);

namespace {
constexpr const char* kTickets = "spinticket1"; // the product
} // namespace

void PopupSpin::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("SpinnerImage", m_SpinnerImage)("HightlightImage", m_HightlightImage)("Slots", m_Slots);
    fields("PrizeObject", m_PrizeObject)("Prize", m_Prize)("PanelOutOfTicket", m_PanelOutOfTicket);
    fields("LabelSpinCost", m_LabelSpinCost)("LabelSpinCost2", m_LabelSpinCost2);
    fields("LabelFree", m_LabelFree)("LabelWatch", m_LabelWatch)("LabelRemainSpin", m_LabelRemainSpin);
    fields("LabelIAPAmount", m_LabelIAPAmount)("LabelIAPPrice", m_LabelIAPPrice);
    fields("Buttons", m_Buttons)("ButtonFree", m_ButtonFree)("ButtonWatch", m_ButtonWatch);
    fields.Operation<&PopupSpin::Setup>("Setup", this);
    fields.Operation<&PopupSpin::OnSpin>("OnSpin", this);
    fields.Operation<&PopupSpin::OnSpinFree>("OnSpinFree", this);
    fields.Operation<&PopupSpin::OnSpinByGold>("OnSpinByGold", this);
    fields.Operation<&PopupSpin::OnSpinByWatch>("OnSpinByWatch", this);
    fields.Operation<&PopupSpin::OnBuyIAPTickets>("OnBuyIAPTickets", this);
    fields.Operation<&PopupSpin::OnClosePanelOutOfTicket>("OnClosePanelOutOfTicket", this);
    fields.Operation<&PopupSpin::ShowRewardRates>("ShowRewardRates", this);
}

void PopupSpin::OnCreate()
{
    Init(false);
    EventManager::StartListening("OnWatchSuccess", this, &PopupSpin::OnWatchSuccess);
    EventManager::StartListening("UpdateTickets", this, &PopupSpin::UpdateTickets);
}

void PopupSpin::Setup()
{
    SetSpinning(false);
    m_Packages = GameData::Instance->GetSpinePackages();
    m_RewardChanceTable.ClearTable();
    for (int slot = 0; slot < SpinWheel::kSlots; ++slot) {
        ItemPackage& line = m_Packages[slot].item;
        m_RewardChanceTable.AddItem(slot, static_cast<int>(m_Packages[slot].chance));
        Slot(slot).Setup(GameBasics::Instance->GetItemSpriteByID(line.item),
                         std::to_string(line.GetAmount()));
    }
    UpdateTickets();
    if (IAPPackage* tickets = GameData::Instance->GetIAPPackageByProductID(kTickets)) {
        m_LabelIAPAmount->m_Text = "+" + std::to_string(tickets->GetItemPacks()[0].GetAmount());
        m_LabelIAPPrice->m_Text = tickets->GetCurrentPrice();
    }
    OnClosePanelOutOfTicket();
    ShowWheel();
    ShowButtons();
}

void PopupSpin::OnStartOpen()
{
    RewardPopup::OnStartOpen();
    SetSpinning(false); // also when it was hidden in the midst of a turn
    AdsController::HideFloatAd();
    SdkProxyController::LogEvent("Luckydraw");
}

void PopupSpin::OnFrame()
{
    if (!IsSpinning)
        ShowButtons();
}

void PopupSpin::OnClose()
{
    if (m_PanelOutOfTicket->IsActive())
        OnClosePanelOutOfTicket();
    else
        UICanvas::OnClose();
}

void PopupSpin::OnDisable()
{
    IsSpinning = false; // the base lets go of buttons and back key
    RewardPopup::OnDisable();
}

// --- The ways to a turn.

void PopupSpin::OnSpin()
{
    if (IsSpinning)
        return;
    if (Profile().GetRemainingSpinTime() < 1) {
        m_PanelOutOfTicket->SetActive(true);
        return;
    }
    SdkProxyController::LogEvent("Luckydraw_spin");
    Profile().ConsumeRemainingSpin(1);
    UpdateTickets();
    Spin();
}

void PopupSpin::OnSpinFree()
{
    if (IsSpinning || !Profile().IsGoodToFreeSpin())
        return;
    SdkProxyController::LogEvent("Luckydraw_free");
    Profile().ConsumeFreeSpin();
    Spin();
}

void PopupSpin::OnSpinByGold()
{
    ProfileManager& player = *ProfileManager::Instance;
    const int cost = Profile().GetSpinCost();
    if (IsSpinning)
        return;
    OnClosePanelOutOfTicket();
    if (!player.CanPay(cost, CURRENCY_UNIT::GOLD)) {
        GUIManager::Instance->ShowAskOpenShop();
        return;
    }
    SdkProxyController::LogEvent("Luckydraw_coin");
    player.ConsumeGold(cost, CONSUME_CHANNEL::SPIN_BOX, true);
    Spin();
}

void PopupSpin::OnSpinByWatch()
{
    if (IsSpinning || Profile().GetAdsSpin() < 1)
        return;
    AnalyticsManager::LogWatchVideo(VideoRewardType::SPIN);
    if (AdsManager::IsReadyToShowRewardVideo()) {
        SdkProxyController::LogEvent("Luckydraw_rewardshow");
        m_IsWaitingAds = true; // the answer may come at once
        AdsManager::ShowRewardVideo(
            [popup = Ref<PopupSpin>(this)] {
                if (popup)
                    popup->OnWatchSuccess();
            },
            [popup = Ref<PopupSpin>(this)] {
                if (popup)
                    popup->m_IsWaitingAds = false;
            });
    } else {
        AdsManager::ReplaceVideo("Luckydraw_intershow", AdPosition::LeftCenter, [this] {
            m_IsWaitingAds = true;
            OnWatchSuccess();
        });
    }
}

void PopupSpin::OnWatchSuccess()
{
    if (!std::exchange(m_IsWaitingAds, false) || IsSpinning)
        return;
    Profile().ConsumeAdsSpin();
    Spin();
}

void PopupSpin::OnBuyIAPTickets()
{
    ProfileManager::Instance->BuyIAPItem(kTickets);
}

// --- A turn.

void PopupSpin::Spin()
{
    StartRoutine(coSpin());
}

Routine PopupSpin::coSpin()
{
    constexpr float kShown = 2.f; // seconds
    SetSpinning(true);
    m_Wheel.Start(m_RewardChanceTable.GetRandomItem());
    SpinWheel ahead = m_Wheel;
    while (ahead.Step())
        ;
    Prize prize = ProcessRewardByID(ahead.Slot());
    AnalyticsManager::LogSpin(prize.line.item, prize.line.GetAmount());
    ProfileManager::Instance->SaveUserData(false);
    while (m_Wheel.Step()) {
        ShowWheel();
        co_await NextFrame();
    }

    prize.ShowIn(*m_Prize);
    m_PrizeObject->SetActive(true);
    m_PrizeObject->SetLocalScale(0.2f);
    Tween::Scale(*m_PrizeObject, 1.f, 0.35f).With(Ease::OutBack);
    SoundManager::PlayFx({"reward"});
    Effect::Put("FxPrize", m_Prize->GetObject().Position());
    co_await Seconds(kShown);
    if (prize.IsMoney())
        prize.effect.Fly(m_Prize->GetObject().Position());
    SetSpinning(false);
    SdkProxyController::LogEvent("RewardGet", {{"type", "spin"}});
    AdsController::ShowFloatAd(AdPosition::LeftCenter);
    AdsManager::ShowInterstitial({}, false);
}

Prize PopupSpin::ProcessRewardByID(int slot) const
{
    return Prize::Give(m_Packages[slot].item, PACK_SOURCE::SPIN);
}

void PopupSpin::SetSpinning(bool isSpinning)
{
    IsSpinning = isSpinning;
    m_PrizeObject->SetActive(false);
    m_Buttons->m_Alpha = isSpinning ? 0.35f : 1.f;
    SetInteractable(!isSpinning);
    GUIManager::Instance->HoldBackkey(this, isSpinning);
}

// --- What it shows.

UIItemPack& PopupSpin::Slot(int slot) const
{
    return *m_Slots->Child(slot)->Get<UIItemPack>();
}

void PopupSpin::ShowWheel()
{
    m_SpinnerImage->SetLocalAngle(-m_Wheel.Turned());
    const int slot = m_Wheel.Slot();
    if (slot == m_CurretSlotImage)
        return;
    m_CurretSlotImage = slot;
    m_HightlightImage->SetLocalAngle(Slot(slot).GetObject().LocalAngle());
    if (IsSpinning)
        SoundManager::PlayFx({"wheel_tick"}, 0.6f);
}

void PopupSpin::ShowButtons()
{
    const PlayerProfile& player = Profile();
    m_ButtonFree->m_Interactable = player.IsGoodToFreeSpin();
    m_LabelFree->m_Text =
        player.IsGoodToFreeSpin() ? ToUpper(GameText(TextId::FREE)) : player.GetTimeToNextFreeSpin();
    const bool hasVideo = player.GetAdsSpin() > 0;
    m_ButtonWatch->m_Interactable =
        hasVideo && (AdsManager::IsReadyToShowRewardVideo() || AdsManager::CanReplaceVideo());
    m_LabelWatch->m_Text = hasVideo ? ToUpper(GameText(TextId::WATCH)) : player.GetTimeToNextAdsSpin();
}

void PopupSpin::UpdateTickets()
{
    const int tickets = Profile().GetRemainingSpinTime();
    m_LabelRemainSpin->m_Text = "x" + std::to_string(tickets);
    m_LabelSpinCost->m_Text = m_LabelSpinCost2->m_Text = std::to_string(Profile().GetSpinCost());
    if (tickets > 0)
        OnClosePanelOutOfTicket();
}

void PopupSpin::ShowRewardRates()
{
    SdkProxyController::LogEvent("Luckydraw_info");
    ::ShowRewardRates(m_Packages);
}
