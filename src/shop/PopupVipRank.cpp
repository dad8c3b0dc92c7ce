#include "shop/PopupVipRank.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "framework/widgets/UIProgressBar.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/ClaimEffect.h"
#include "progress/UIItemPack.h"

REGISTER_COMPONENT(PopupVipRank);

namespace {
enum OwnText
{
    CARD = 184,
    CLAIMED = 186
};
constexpr int kRanks = 10;
} // namespace

void PopupVipRank::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("ScrollSnapRect", m_ScrollSnapRect)("LabelRankName", m_LabelRankName)("LabelInfo", m_LabelInfo);
    fields("PanelBenefits", m_PanelBenefits)("Benefit", m_Benefit)("PanelRewards", m_PanelRewards);
    fields("Reward", m_Reward)("Progress", m_Progress)("ButtonClaim", m_ButtonClaim);
    fields("LabelClaimText", m_LabelClaimText)("ImageButton", m_ImageButton)("ButtonSprites",
                                                                             m_ButtonSprites);
    fields("ButtonBackVip", m_ButtonBackVip)("ButtonNextVip", m_ButtonNextVip);
    fields("PreviousNotification", m_PreviousNotification)("NextNotification", m_NextNotification);
    fields.Operation<&PopupVipRank::Setup>("Setup", this);
    fields.Operation<&PopupVipRank::OnNextVip>("OnNextVip", this);
    fields.Operation<&PopupVipRank::OnBackVip>("OnBackVip", this);
    fields.Operation<&PopupVipRank::OnClaim>("OnClaim", this);
}

void PopupVipRank::OnCreate()
{
    Init(false);
    m_ScrollSnapRect->m_PageChanged.Add(this, [this](int page) {
        m_CurrentVip = page + 1;
        DrawPage();
    });
}

void PopupVipRank::Setup()
{
    m_ScrollSnapRect->SetPage(m_CurrentVip - 1, true);
    DrawPage();
}

void PopupVipRank::Turn(int pages)
{
    const int rank = std::clamp(m_CurrentVip + pages, 1, kRanks);
    if (rank != m_CurrentVip)
        m_ScrollSnapRect->SetPage(rank - 1);
}

// --- The page.

void PopupVipRank::DrawPage()
{
    const VipPackage& rank = *GameData::Instance->GetVipPackageByRank(m_CurrentVip);
    m_LabelRankName->m_Text = "VIP " + std::to_string(m_CurrentVip);
    FillRows(*m_PanelBenefits, *m_Benefit, rank.permanentBenefitDescriptions,
             [](Object& row, const std::string& benefit) { row.GetInChildren<Text>()->m_Text = benefit; });
    FillRows(*m_PanelRewards, *m_Reward, rank.GetPackage(), [](Object& item, const ItemPackage& line) {
        if (line.item == Item::CARD)
            item.Get<UIItemPack>()->Setup(Sprites::Find("card_" + std::to_string(line.id2)), GameText(CARD));
        else
            item.Get<UIItemPack>()->Setup(line);
    });
    DrawProgress(rank);
    DrawClaim();

    m_ButtonBackVip->SetActive(m_CurrentVip > 1);
    m_ButtonNextVip->SetActive(m_CurrentVip < kRanks);
    bool isBefore = false, isAfter = false;
    for (int other = 1; other <= kRanks; ++other)
        (other < m_CurrentVip ? isBefore : isAfter) |= other != m_CurrentVip && IsToClaim(other);
    m_PreviousNotification->SetActive(isBefore);
    m_NextNotification->SetActive(isAfter);
}

void PopupVipRank::DrawProgress(const VipPackage& rank)
{
    constexpr Color kReached{1.f, 0.82f, 0.29f}, kFar{1.f, 0.42f, 0.42f};
    const int reached = Profile().GetVipRank(), points = Profile().m_VipPoint;
    const bool isNext = m_CurrentVip == reached + 1, isReached = m_CurrentVip <= reached;
    m_Progress->GetObject().SetActive(isNext || isReached);
    m_Progress->SetProgress(
        isReached ? 1.f : static_cast<float>(points) / static_cast<float>(rank.requiredVipPoint));
    m_Progress->SetTextProgress(isNext ? std::to_string(points) + "/" + std::to_string(rank.requiredVipPoint)
                                       : "");
    m_LabelInfo->GetObject().SetActive(!isNext);
    m_LabelInfo->m_Color = isReached ? kReached : kFar;
    m_LabelInfo->m_Text = isReached ? GameText(TextId::COMPLETED) + "!"
                                    : GameText(TextId::REQUIRES) + " Vip " + std::to_string(m_CurrentVip - 1);
}

void PopupVipRank::DrawClaim()
{
    const bool isClaimed = Profile().IsClaimedVip(m_CurrentVip);
    const int look = isClaimed ? 2 : IsToClaim(m_CurrentVip) ? 0 : 1;
    m_ImageButton->m_Sprite = m_ButtonSprites[look];
    m_ButtonClaim->m_Interactable = look == 0;
    m_LabelClaimText->m_Text = isClaimed ? GameText(CLAIMED) : GameText(TextId::CLAIM);
}

bool PopupVipRank::IsToClaim(int rank) const
{
    return rank <= Profile().GetVipRank() && !Profile().IsClaimedVip(rank);
}

void PopupVipRank::OnClaim()
{
    if (!IsToClaim(m_CurrentVip))
        return;
    std::vector<std::pair<int, ClaimEffect>> money; // and the place of its tile
    int place = 0;
    for (ItemPackage& line : GameData::Instance->GetVipPackageByRank(m_CurrentVip)->GetPackage()) {
        if (line.item == Item::GOLD || line.item == Item::GEM)
            money.emplace_back(place, ClaimEffect(line.item, line.GetAmount()));
        ++place;
    }
    Profile().ClaimVip(m_CurrentVip);
    ProfileManager::Instance->SaveUserData(false);
    DrawPage();
    SoundManager::PlayFx({"reward"});
    for (auto& [tile, effect] : money)
        effect.Fly(m_PanelRewards->Child(tile)->Position());
    SdkProxyController::LogEvent("RewardGet", {{"type", "vip_rank"}});
    AdsController::ShowFloatAd(AdPosition::LeftCenter);
    AdsManager::ShowInterstitial({}, false);
}

// --- The screen.

void PopupVipRank::OnStartOpen()
{
    UICanvas::OnStartOpen();
    AdsController::HideFloatAd();
}

void PopupVipRank::OnClose()
{
    AdsController::HideFloatAd();
    UICanvas::OnClose();
}
