#include "progress/PopupDailyGift.h"

#include "config/GameData.h"
#include "engine/data/Fields.h"
#include "engine/scene/World.h"
#include "engine/ui/ScrollRect.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"
#include "framework/SoundManager.h"
#include "platform/ads/AdsController.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/ClaimEffect.h"
#include "progress/UIDailyGiftItem.h"

REGISTER_COMPONENT(PopupDailyGift);

namespace {
constexpr const char* kAutoClose = "AutoClose";
} // namespace

void PopupDailyGift::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ScrollContent", m_ScrollContent)("ImageCurrentDailyGift", m_ImageCurrentDailyGift);
    fields("btClaim", _btClaim)("btClose", _btClose)("spriteGiftLayout", _spriteGiftLayout);
    fields.Operation<&PopupDailyGift::OnClaim>("OnClaim", this);
}

void PopupDailyGift::Setup(bool enableClaim)
{
    constexpr float kAbove = 155.f; // over the middle of today's cell, as over the first row's
    m_HasPremiumGems = false;
    CancelCalls(kAutoClose);
    LoadDailyGift();
    DayCount = Profile().GetDailyGiftIndex();
    for (int day = 0; day < m_ScrollContent->ChildCount(); ++day)
        Cell(day).ShowClaimed(day < DayCount);

    Object& today = Cell(DayCount).GetObject();
    m_Pulse.Kill();
    for (Object* cell : m_ScrollContent->Children())
        cell->SetLocalScale(1.f);
    m_Pulse = Tween::Scale(today, 1.1f, 0.7f).With(Ease::InOutSine).Yoyo();
    m_ImageCurrentDailyGift->SetParent(&today, false);
    m_ImageCurrentDailyGift->SetSiblingIndex(0);
    Layout& content = m_ScrollContent->MakeLayout();
    const float hidden = std::max(0.f, content.Height() - m_ScrollContent->Parent()->GetLayout()->Height());
    content.SetAnchoredPosition({content.AnchoredPosition().x,
                                 std::clamp(-kAbove - today.GetLayout()->LocalPosition().y, 0.f, hidden)});
    ShowClaim(enableClaim);
}

void PopupDailyGift::LoadDailyGift()
{
    const std::vector<DailyGiftPack>& packs = GameData::Instance->GetDailyGift();
    for (int day = 0; day < std::ssize(packs); ++day)
        Cell(day).SetUp(day + 1, packs[day],
                        _spriteGiftLayout[static_cast<std::size_t>(packs[day]._DailyGiftType)]);
}

UIDailyGiftItem& PopupDailyGift::Cell(int day) const
{
    return *m_ScrollContent->Child(day)->Get<UIDailyGiftItem>();
}

void PopupDailyGift::ShowClaim(bool isClaimable)
{
    m_IsClaimable = isClaimable;
    _btClaim->SetActive(isClaimable);
    _btClose->SetActive(!isClaimable);
}

void PopupDailyGift::OnStartOpen()
{
    RewardPopup::OnStartOpen();
    AdsController::HideFloatAd();
    if (!GameBasics::Instance->IsInScene("MainMenu"))
        GUIManager::Instance->ShowPanelMainButtons(true);
}

// Midnight may pass meanwhile, or the network's date come late.
void PopupDailyGift::OnFrame()
{
    if (!m_IsClaimable && !IsClosing && Profile().IsLoginInNewDay(GameBasics::Instance->dCurrent))
        Setup(true);
}

void PopupDailyGift::OnClaim()
{
    constexpr float kStays = 2.f; // seconds
    if (!m_IsClaimable || IsClosing)
        return;
    SdkProxyController::LogEvent("Dailygift_claim", {{"days", std::to_string(DayCount + 1)}});
    GameBasics& game = *GameBasics::Instance;
    const DateTime today = game.dCurrent;
    game.LoadTimeCurrent();

    ProfileManager& player = *ProfileManager::Instance;
    DailyGiftPack pack = GameData::Instance->GetDailyGift()[DayCount];
    ItemPackage &currency = pack.items[0], &item = pack.items[1];
    int gold = Profile().IsGoodToEarnVipDailyGold() ? Profile().GetTotalVipDailyGold() : 0;
    int gems = Profile().IsGoodToEarnVipDailyGem() ? Profile().GetTotalVipDailyGem() : 0;
    (currency.item == Item::GOLD ? gold : gems) += currency.GetAmount();

    const int premiumGems = player.CheckingSubscriptionNewDay();
    m_HasPremiumGems = premiumGems > 0;

    ClaimEffect goldShow(Item::GOLD, gold), gemShow(Item::GEM, gems + premiumGems);
    Profile().OnClaimDailyGift(today);
    player.AddGold(gold, CURRENCY_CHANNEL::NONE, true);
    player.AddGem(gems, CURRENCY_CHANNEL::ONLINE, true);
    player.ProcessItemPack(item, PACK_SOURCE::ONLINE, true, 0);
    player.SaveUserData(false);

    UIDailyGiftItem& cell = Cell(DayCount);
    cell.StampClaimed();
    goldShow.Fly(cell.GetObject().Position());
    gemShow.Fly(cell.GetObject().Position(), "daily_gift");
    SoundManager::PlayFx({"reward"});
    ShowClaim(false);
    CallLater(
        kStays, [this] { OnClose(); }, kAutoClose);
}

void PopupDailyGift::OnClose()
{
    CancelCalls(kAutoClose);
    UICanvas::OnClose();
}

void PopupDailyGift::OnClosed()
{
    UICanvas::OnClosed();
    if (std::exchange(m_HasPremiumGems, false))
        GUIManager::Instance->ShowUIPopup(UIID::DAILY_BENEFIT, true);
}
