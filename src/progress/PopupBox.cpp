#include "progress/PopupBox.h"

#include "combat/Effect.h"
#include "config/GameData.h"
#include "config/GameText.h"
#include "config/LanguageId.h"
#include "config/TextId.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/SoundManager.h"
#include "framework/Utilss.h"
#include "platform/AnalyticsManager.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "progress/RewardRates.h"
#include "progress/RewardTicker.h"
#include "progress/UIItemPack.h"

REGISTER_COMPONENT(PopupBox);

namespace {
enum OwnText
{
    OPEN = 213,
    NORMAL_WORDS = 230,
    EPIC_WORDS = 231
};

const char* ProductOf(bool isEpic)
{
    return isEpic ? "epicbox1" : "normalbox1";
}

void Report(bool isEpic, std::vector<Prize>& prizes)
{
    std::vector<Item> items;
    std::vector<int> amounts;
    for (Prize& prize : prizes) {
        items.push_back(prize.line.item);
        amounts.push_back(prize.line.GetAmount());
    }
    isEpic ? AnalyticsManager::LogOpenEpicBox(items, amounts)
           : AnalyticsManager::LogOpenNormalBox(items, amounts);
}

std::vector<ItemPackage> Draw(const std::vector<BoxRewardPackage>& packages, int count)
{
    ChanceTable<int> rows;
    for (int row = 0; row < std::ssize(packages); ++row)
        rows.AddItem(row, packages[row].chance);
    std::vector<ItemPackage> drawn;
    while (count-- > 0)
        drawn.push_back(packages[rows.GetRandomItem()].item);
    return drawn;
}

std::vector<ItemPackage> DrawNormalBox()
{
    return Draw(GameData::Instance->GetNormalBoxRewardPackages(), 3);
}

// Pieces of ships are in each of them.
std::vector<ItemPackage> DrawEpicBox()
{
    constexpr int kFirstPieces = 16, kLastPieces = 19, kOthers = 4;
    std::vector<ItemPackage> rewards = Draw(GameData::Instance->GetEpicBoxRewardPackages(), kOthers);
    const int sure = Random::Range(kFirstPieces, kLastPieces + 1);
    rewards.push_back(GameData::Instance->GetEpicRewardByID(sure)->item);
    Utilss::Shuffle(rewards);
    return rewards;
}
} // namespace

void PopupBox::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("NormalBox", m_NormalBox)("EpicBox", m_EpicBox)("NormalTicker", m_NormalTicker);
    fields("EpicTicker", m_EpicTicker)("LabelNormalBoxButton", m_LabelNormalBoxButton);
    fields("LabelNormalBoxCooldown", m_LabelNormalBoxCooldown);
    fields("LabelRemainningNormalBox", m_LabelRemainningNormalBox);
    fields("LabelRemainningEpicBox", m_LabelRemainningEpicBox);
    fields("PanelNormalBoxCooldown", m_PanelNormalBoxCooldown)("PanelRewards", m_PanelRewards);
    fields("BuyWindow", m_BuyWindow)("PanelBuyBox", m_PanelBuyBox)("Rewards", m_Rewards)("LabelBuyingTitle",
                                                                                         m_LabelBuyingTitle);
    fields("LabelBoxDes", m_LabelBoxDes)("LabelOpenPrice", m_LabelOpenPrice);
    fields("LabelWatchCooldown", m_LabelWatchCooldown)("LabelIAPBuyAmount", m_LabelIAPBuyAmount);
    fields("LabelIAPPrice", m_LabelIAPPrice)("ImageBuyBox", m_ImageBuyBox)("ImageIAPBox", m_ImageIAPBox);
    fields("ImageCurrency", m_ImageCurrency)("ButtonWatch", m_ButtonWatch);
    fields.Operation<&PopupBox::Setup>("Setup", this);
    fields.Operation<&PopupBox::OnOpenNormalBox>("OnOpenNormalBox", this);
    fields.Operation<&PopupBox::OnOpenEpicBox>("OnOpenEpicBox", this);
    fields.Operation<&PopupBox::OnClaim>("OnClaim", this);
    fields.Operation<&PopupBox::OnBuyBox>("OnBuyBox", this);
    fields.Operation<&PopupBox::OnWatch>("OnWatch", this);
    fields.Operation<&PopupBox::OnBuyIAPBoxesPack>("OnBuyIAPBoxesPack", this);
    fields.Operation<&PopupBox::OnCloseBuyBox>("OnCloseBuyBox", this);
    fields.Operation<&PopupBox::ShowRewardRates>("ShowRewardRates", this);
    fields.Operation<&PopupBox::ShowEpicRewardRates>("ShowEpicRewardRates", this);
}

void PopupBox::OnCreate()
{
    Init(false);
    EventManager::StartListening("UpdateBox", this, &PopupBox::UpdateButton);
}

void PopupBox::OnStart()
{
    m_NormalTicker->Fill(GameData::Instance->GetNormalBoxRewardPackages());
    m_EpicTicker->Fill(GameData::Instance->GetEpicBoxRewardPackages());
}

void PopupBox::Setup()
{
    OnCloseBuyBox();
    UpdateButton();
}

void PopupBox::OnStartOpen()
{
    UICanvas::OnStartOpen();
    ShowClosed();
}

void PopupBox::OnFrame()
{
    const PlayerProfile& player = Profile();
    m_PanelNormalBoxCooldown->SetActive(player.GetFreeNormalBox() < 1);
    m_LabelNormalBoxCooldown->m_Text = player.GetTimeToNextFreeNormalBox();
    m_LabelNormalBoxButton->m_Text =
        ToUpper(player.GetFreeNormalBox() > 0 ? GameText(TextId::FREE) : GameText(OPEN));
    const bool hasVideo = player.GetAdsNormalBox() > 0;
    m_ButtonWatch->m_Interactable = hasVideo;
    m_LabelWatchCooldown->m_Text =
        hasVideo ? ToUpper(GameText(TextId::WATCH)) : player.GetTimeToNextAdsNormalBox();
    if (!m_IsOpening)
        UpdateButton(); // a free box may have come
}

void PopupBox::UpdateButton()
{
    const auto show = [](Text& label, int boxes) {
        label.GetObject().Parent()->SetActive(boxes > 0);
        label.m_Text = "x" + std::to_string(boxes);
    };
    show(*m_LabelRemainningNormalBox, Profile().GetTotalStorageNormalBox() + Profile().GetFreeNormalBox());
    show(*m_LabelRemainningEpicBox, Profile().GetTotalStorageEpicBox());
    // Who has some needs no offer.
    if ((m_IsBuyingEpic ? Profile().GetTotalStorageEpicBox() : Profile().GetTotalStorageNormalBox()) > 0)
        OnCloseBuyBox();
}

void PopupBox::OnClose()
{
    if (m_PanelBuyBox->IsActive())
        return OnCloseBuyBox();
    UICanvas::OnClose();
    EventManager::TriggerEvent("UpdateGold");
    EventManager::TriggerEvent("UpdateDiamond");
}

// --- Opening.

void PopupBox::OnOpenNormalBox()
{
    if (m_IsOpening)
        return;
    if (Profile().GetFreeNormalBox() + Profile().GetTotalStorageNormalBox() < 1)
        return OnOpenBuyBox(false);
    SdkProxyController::LogEvent("Luckybox_free");
    Open(false);
}

void PopupBox::OnOpenEpicBox()
{
    if (m_IsOpening)
        return;
    if (Profile().GetTotalStorageEpicBox() < 1)
        return OnOpenBuyBox(true);
    Open(true);
}

void PopupBox::Open(bool isEpic)
{
    m_IsOpening = true;
    SetInteractable(false);
    GUIManager::Instance->HoldBackkey(this, true);
    SoundManager::PlayFx({"box_open"});
    SkeletonAnimation& box = isEpic ? *m_EpicBox : *m_NormalBox;
    box.SetAnimation(0, isEpic ? "box2-open" : "box1-open", false,
                     [popup = Ref<PopupBox>(this), isEpic](const AnimationEnd& end) {
                         if (popup && end.hasRunOut)
                             popup->OnOpenCompleted(isEpic);
                     });
}

void PopupBox::OnOpenCompleted(bool isEpic)
{
    if (GUIManager::Instance->GetCurrentPopup() != this)
        return ShowClosed(); // it is sliding away: he wouldn't see what he gets
    if (isEpic)
        Profile().ConsumeStorageEpicBox(1);
    else if (Profile().GetFreeNormalBox() > 0)
        Profile().ConsumeFreeNormalBox();
    else
        Profile().ConsumeStorageNormalBox(1);
    std::vector<Prize> prizes;
    for (const ItemPackage& reward : isEpic ? DrawEpicBox() : DrawNormalBox())
        prizes.push_back(Prize::Give(reward, PACK_SOURCE::BOX));
    ProfileManager::Instance->SaveUserData(false);
    Report(isEpic, prizes);
    UpdateButton();
    StartRoutine(ShowPrizes(isEpic, std::move(prizes)));
}

Routine PopupBox::ShowPrizes(bool isEpic, std::vector<Prize> prizes)
{
    constexpr float kPause = 0.5f;
    for (std::size_t i = 0; i < m_Rewards.size(); ++i) {
        Object& tile = m_Rewards[i]->GetObject();
        tile.SetActive(i < prizes.size());
        if (!tile.IsActive())
            continue;
        prizes[i].ShowIn(*m_Rewards[i]);
        const Vector3 full = tile.LocalScale();
        tile.SetLocalScale(0.f);
        Tween::Scale(tile, full, 0.3f).With(Ease::OutBack);
        Effect::Put("FxReward", tile.Position());
    }
    m_PanelRewards->SetActive(true);
    SetInteractable(true);
    SoundManager::PlayFx({"reward"}, 0.6f);
    co_await Seconds(kPause);
    for (std::size_t i = 0; i < prizes.size(); ++i)
        if (prizes[i].IsMoney())
            prizes[i].effect.Fly(m_Rewards[i]->GetObject().Position());
    EventManager::TriggerEvent("UpdateGold");
    EventManager::TriggerEvent("UpdateDiamond");
    SdkProxyController::LogEvent("RewardGet", {{"type", isEpic ? "epic_box" : "normal_box"}});
    AdsController::ShowFloatAd(AdPosition::LeftCenter);
    AdsManager::ShowInterstitial({}, false);
}

void PopupBox::OnClaim()
{
    ShowClosed();
}

void PopupBox::ShowClosed()
{
    m_IsOpening = false;
    m_PanelRewards->SetActive(false);
    SetInteractable(true);
    GUIManager::Instance->HoldBackkey(this, false);
    m_NormalBox->SetAnimation(0, "box1-idle", true);
    m_EpicBox->SetAnimation(0, "box2-idle", true);
}

// --- Buying.

void PopupBox::OnOpenBuyBox(bool isEpic)
{
    constexpr int kLineLength = 18; // characters, without spaces
    constexpr float kHigh = 940.f, kLow = 770.f;
    const GameBasics& game = *GameBasics::Instance;
    m_IsBuyingEpic = isEpic;
    m_PanelBuyBox->SetActive(true);
    m_ButtonWatch->GetObject().SetActive(!isEpic); // a video brings no epic box, and the window is lower
    m_BuyWindow->MakeLayout().sizeDelta.y = isEpic ? kLow : kHigh;
    m_LabelBuyingTitle->m_Text = GameText(isEpic ? TextId::EPIC_BOXES : TextId::NORMAL_BOXES);
    m_LabelBoxDes->m_Text =
        Utilss::WrapWithoutSpaces(GameText(isEpic ? EPIC_WORDS : NORMAL_WORDS), kLineLength);
    m_LabelOpenPrice->m_Text =
        std::to_string(isEpic ? GameData::GetEpicBoxPrice() : GameData::GetNormalBoxPrice());
    m_ImageCurrency->m_Sprite = isEpic ? game.m_GemIcon : game.m_GoldIcon;
    m_ImageBuyBox->m_Sprite = m_ImageIAPBox->m_Sprite =
        game.GetItemSpriteByID(isEpic ? Item::EPIC_BOX : Item::NORMAL_BOX);
    if (IAPPackage* product = GameData::Instance->GetIAPPackageByProductID(ProductOf(isEpic))) {
        m_LabelIAPBuyAmount->m_Text = "+" + std::to_string(product->GetItemPacks()[0].GetAmount());
        m_LabelIAPPrice->m_Text = product->GetCurrentPrice();
    }
}

// It goes into store and is opened from there: whatever comes between, it is his.
void PopupBox::OnBuyBox()
{
    ProfileManager& player = *ProfileManager::Instance;
    if (!m_PanelBuyBox->IsActive())
        return;
    const CURRENCY_UNIT unit = m_IsBuyingEpic ? CURRENCY_UNIT::GEM : CURRENCY_UNIT::GOLD;
    const int price = m_IsBuyingEpic ? GameData::GetEpicBoxPrice() : GameData::GetNormalBoxPrice();
    if (!player.CanPayOrSeesShop(price, unit))
        return;
    OnCloseBuyBox();
    player.Pay(price, unit, CONSUME_CHANNEL::SPIN_BOX);
    if (m_IsBuyingEpic)
        Profile().AddStorageEpicBox(1);
    else
        Profile().AddStorageNormalBox(1);
    player.SaveUserData(false);
    if (m_IsBuyingEpic)
        OnOpenEpicBox();
    else
        OnOpenNormalBox();
}

void PopupBox::OnWatch()
{
    if (Profile().GetAdsNormalBox() < 1)
        return;
    AnalyticsManager::LogWatchVideo(VideoRewardType::BOX);
    AdsManager::ShowRewardVideo([popup = Ref<PopupBox>(this)] {
        if (Profile().GetAdsNormalBox() < 1)
            return;
        Profile().ConsumeAdsNormalBox();
        Profile().AddStorageNormalBox(1); // he has earned it, even if he is off to somewhere else by now
        ProfileManager::Instance->SaveUserData(false);
        if (!popup || !popup->IsShown() || popup->m_IsOpening)
            return;
        popup->OnCloseBuyBox();
        popup->Open(false);
    });
}

void PopupBox::OnBuyIAPBoxesPack()
{
    ProfileManager::Instance->BuyIAPItem(ProductOf(m_IsBuyingEpic));
}

void PopupBox::ShowRewardRates()
{
    ::ShowRewardRates(GameData::Instance->GetNormalBoxRewardPackages());
}

void PopupBox::ShowEpicRewardRates()
{
    ::ShowRewardRates(GameData::Instance->GetEpicBoxRewardPackages());
}
