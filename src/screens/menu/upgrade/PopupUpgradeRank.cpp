#include "screens/menu/upgrade/PopupUpgradeRank.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/IAPPackage.h"
#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/SoundManager.h"
#include "framework/widgets/UIProgressBar.h"
#include "match/GameManager.h"
#include "profile/PartPictures.h"
#include "profile/ProfileManager.h"
#include "profile/Purchaser.h"
#include "screens/menu/upgrade/UIUpgradeItem.h"

#include <cmath>
#include <numbers>

REGISTER_COMPONENT(PopupUpgradeRank);

namespace {
constexpr int kHighestRank = 2;
constexpr int kRisesText = 294, kFirepowerText = 297, kArmourText = 298, kLimitText = 1320;

MachinePart* PartOf(int id, PartType type)
{
    return Profile().GetMachinePartById(id, type);
}
} // namespace

void PopupUpgradeRank::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Title", m_Title)("TextOldRankTitle", m_TextOldRankTitle)("TextNewRankTitle", m_TextNewRankTitle);
    fields("TextPowerChange", m_TextPowerChange)("TextOldValue1", m_TextOldValue1);
    fields("TextNewValue1", m_TextNewValue1)("TextPrice", m_TextPrice);
    fields("ImageOldItem", m_ImageOldItem)("ImageNewItem", m_ImageNewItem);
    fields("UIRankProgressBar", m_UIRankProgressBar);
    fields("ButtonUpgrade", m_ButtonUpgrade)("ButtonBuy", m_ButtonBuy);
    fields("UIUpgradeSuccess", m_UIUpgradeSuccess)("Flash", m_Flash)("ImageIcon", m_ImageIcon);
    fields("Words", m_Words)("Gains", m_Gains)("Pieces", m_Pieces)("TextNewRank", m_TextNewRank);
    fields("TextNewPower", m_TextNewPower)("TextGain", m_TextGain)("TextLimit", m_TextLimit);
    fields.Operation<&PopupUpgradeRank::OnUpgrade>("OnUpgrade", this);
    fields.Operation<&PopupUpgradeRank::OnBuyUpgrade>("OnBuyUpgrade", this);
}

void PopupUpgradeRank::OnCreate()
{
    Init(false);
    EventManager::StartListening("UpgradeRankSuccess", this, &PopupUpgradeRank::Celebrate);
    // Pieces that come late pay for a rank, too. One that has just risen is celebrated.
    EventManager::StartListening("UpdateShopInfo", this, [this] {
        if (const MachinePart* part = PartOf(m_DeviceID, m_PartType); part && part->rank == m_OldRank)
            Setup(m_DeviceID, m_PartType);
    });
}

void PopupUpgradeRank::Setup(int id, PartType partType)
{
    m_DeviceID = id;
    m_PartType = partType;
    m_UIUpgradeSuccess->SetActive(false);
    const MachinePart* part = PartOf(id, partType);
    if (!part)
        return;
    m_OldRank = part->rank;
    const bool hasNext = part->rank < kHighestRank;
    m_Title->m_Text = part->GetName();
    m_TextOldRankTitle->m_Text = part->GetCurrentRankTitle();
    m_TextNewRankTitle->m_Text = part->GetNextRankTitle();
    m_UIRankProgressBar->SetTextProgress(part->GetProgressRankString());
    m_UIRankProgressBar->SetProgress(part->GetRankProgress());

    const int percent = GameData::GetRankChangedValue(part->rank + 1);
    m_OldPower = UIUpgradeItem::PowerOf(partType, id, part->level, part->rank);
    m_NewPower = static_cast<int>(static_cast<float>(percent + 100) * static_cast<float>(m_OldPower) / 100.f);
    m_TextOldValue1->m_Text = std::to_string(m_OldPower);
    m_TextNewValue1->m_Text = std::to_string(m_NewPower);
    m_TextPowerChange->m_Text = FillIn(
        GameText(kRisesText),
        {GameText(partType == PartType::COREPOWER ? kArmourText : kFirepowerText), std::to_string(percent)});

    GameManager& game = *GameManager::Instance;
    const int stage = part->GetMilestoneLevel();
    m_ImageOldItem->m_Sprite = game.GetUIDeviceSprite(id, part->rank, stage, partType);
    m_ImageNewItem->m_Sprite =
        game.GetUIDeviceSprite(id, std::min(part->rank + 1, kHighestRank), stage, partType);

    m_ButtonUpgrade->m_Interactable = hasNext && part->IsGoodToRankUp();
    const IAPPackage* product = game.GetGameData().GetIAPPackageByProductID(GetIAPProductId());
    m_ButtonBuy->m_Interactable = hasNext && product;
    m_TextPrice->GetObject().SetActive(hasNext && product);
    if (product)
        m_TextPrice->m_Text = product->GetSalePrice();
}

std::string PopupUpgradeRank::GetIAPProductId() const
{
    const char* kind = m_PartType == PartType::MAIN  ? "mainship"
                       : m_PartType == PartType::SUB ? "subship"
                                                     : "corepower";
    return std::string("upgraderank.") + kind + std::to_string(m_DeviceID);
}

void PopupUpgradeRank::OnUpgrade()
{
    MachinePart* part = PartOf(m_DeviceID, m_PartType);
    if (!part || part->rank >= kHighestRank || !part->IsGoodToRankUp())
        return;
    part->RankUp();
    ProfileManager::Instance->SaveUserData(false);
    Celebrate();
}

void PopupUpgradeRank::OnBuyUpgrade()
{
    Purchaser::BuyProductID(GetIAPProductId());
}

// --- The moment.

void PopupUpgradeRank::Celebrate()
{
    EventManager::TriggerEvent("UpdateShopInfo");
    const MachinePart* part = PartOf(m_DeviceID, m_PartType);
    // The store may tell late of another one that he has paid for.
    if (!GetObject().IsActiveInScene() || !part || part->rank == m_OldRank)
        return;
    m_ButtonUpgrade->m_Interactable = m_ButtonBuy->m_Interactable = false;
    m_ImageIcon->m_First = m_ImageOldItem->m_Sprite;
    m_ImageIcon->m_Second = m_ImageNewItem->m_Sprite;
    m_ImageIcon->m_MixRatio = 0.f;
    m_TextNewRank->m_Text = m_TextNewRankTitle->m_Text;
    m_TextNewPower->m_Text = m_TextOldValue1->m_Text;
    m_TextGain->m_Text = "+" + std::to_string(m_NewPower - m_OldPower);
    m_TextLimit->m_Text = FillIn(GameText(kLimitText), {std::to_string(part->maxLevel)});
    m_UIUpgradeSuccess->SetActive(true);
    StartRoutine(Transform());
}

// Its pieces fly together, it bursts into light and is another; then all that it has gained is counted up.
Routine PopupUpgradeRank::Transform()
{
    Object& ship = m_ImageIcon->GetObject();
    Object& letter = m_TextNewRank->GetObject();
    m_Flash->SetActive(false);
    for (Object* later : {&letter, &*m_Words, &*m_Gains})
        later->SetLocalScale(0.f);
    ship.SetLocalScale(0.75f);
    SoundManager::PlayFx({"ranking_up"});
    GatherPieces();
    Tween::Scale(ship, 0.95f, 1.1f).With(Ease::InQuad);
    co_await Seconds(0.7f);
    Tween::Value(*this, 0.f, 1.f, 0.4f, [this](float ratio) {
        m_ImageIcon->m_MixRatio = ratio;
    }).With(Ease::InQuad);
    co_await Seconds(0.4f);

    m_Flash->SetActive(true);
    GameManager::Instance->PutEffect("FxPrize", ship.Position());
    SoundManager::PlayFx({"ship_level_up"});
    Tween::Scale(ship, 1.3f, 0.4f).With(Ease::OutBack);
    co_await Seconds(0.2f);
    letter.SetLocalScale(3.f);
    Tween::Scale(letter, 1.f, 0.25f).With(Ease::InQuad);
    Tween::Scale(*m_Words, 1.f, 0.35f).With(Ease::OutBack).Delay(0.1f);
    co_await Seconds(0.25f);

    GameManager::Instance->PutEffect("FxReward", letter.Position());
    Tween::Scale(*m_Gains, 1.f, 0.3f).With(Ease::OutBack);
    Tween::Value(*this, static_cast<float>(m_OldPower), static_cast<float>(m_NewPower), 0.9f,
                 [this](float shown) {
                     m_TextNewPower->m_Text = std::to_string(static_cast<int>(std::lround(shown)));
                 })
        .Delay(0.3f);
}

void PopupUpgradeRank::GatherPieces()
{
    constexpr float kFrom = 620.f, kFlight = 0.55f, kApart = 0.035f;
    for (int i = 0; i < std::ssize(m_Pieces); ++i) {
        Object& piece = m_Pieces[i]->GetObject();
        const float turn = 2.f * std::numbers::pi_v<float> *
                           static_cast<float>(i * 5 % std::ssize(m_Pieces)) /
                           static_cast<float>(m_Pieces.size());
        const float delay = kApart * static_cast<float>(i);
        m_Pieces[i]->m_Sprite = PartPictures::SignOfPieces(m_PartType);
        piece.GetLayout()->SetAnchoredPosition(Vector2{std::cos(turn), std::sin(turn)} * kFrom);
        piece.SetLocalScale(0.f);
        Tween::Scale(piece, 1.f, 0.15f).Delay(delay);
        Tween::MoveAnchored(piece, {}, kFlight).With(Ease::InQuad).Delay(delay).Then(*this, [&piece] {
            piece.SetLocalScale(0.f);
        });
    }
}
