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
#include "match/GameManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/common/UIProgressBar.h"
#include "screens/menu/upgrade/UIUpgradeItem.h"
#include "shop/Purchaser.h"

REGISTER_COMPONENT(PopupUpgradeRank);

namespace {
constexpr int kHighestRank = 2;
constexpr int kRisesText = 294, kFirepowerText = 297, kArmourText = 298;

MachinePart* PartOf(int id, PartType type)
{
    return ProfileManager::Instance->GetMyProfile().GetMachinePartById(id, type);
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
    fields("TextNewRank", m_TextNewRank)("TextNewPower", m_TextNewPower);
    fields.Operation<&PopupUpgradeRank::OnUpgrade>("OnUpgrade", this);
    fields.Operation<&PopupUpgradeRank::OnBuyUpgrade>("OnBuyUpgrade", this);
}

void PopupUpgradeRank::OnCreate()
{
    Init(false);
    EventManager::StartListening("UpgradeRankSuccess", this, &PopupUpgradeRank::Celebrate);
}

void PopupUpgradeRank::Setup(int id, PartType partType)
{
    m_DeviceID = id;
    m_PartType = partType;
    m_UIUpgradeSuccess->SetActive(false);
    const MachinePart* part = PartOf(id, partType);
    if (!part)
        return;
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
    const int stage = MachinePart::StageOf(part->level);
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
    if (!GetObject().IsActiveInScene())
        return;
    m_ButtonUpgrade->m_Interactable = m_ButtonBuy->m_Interactable = false;
    m_ImageIcon->m_First = m_ImageOldItem->m_Sprite;
    m_ImageIcon->m_Second = m_ImageNewItem->m_Sprite;
    m_ImageIcon->m_MixRatio = 0.f;
    m_TextNewRank->m_Text = m_TextNewRankTitle->m_Text;
    m_UIUpgradeSuccess->SetActive(true);
    StartRoutine(Transform());
}

// It gathers itself, bursts into light and is another; then the new power counts up.
Routine PopupUpgradeRank::Transform()
{
    Object& ship = m_ImageIcon->GetObject();
    Object& letter = m_TextNewRank->GetObject();
    m_Flash->SetActive(false);
    letter.SetLocalScale(0.f);
    m_TextNewPower->m_Text = m_TextOldValue1->m_Text;
    ship.SetLocalScale(0.6f);
    SoundManager::PlayFx({"ranking_up"});
    Tween::Scale(ship, 0.9f, 0.9f).With(Ease::InQuad);
    co_await Seconds(0.5f);
    Tween::Value(*this, 0.f, 1.f, 0.5f, [this](float ratio) {
        m_ImageIcon->m_MixRatio = ratio;
    }).With(Ease::InQuad);
    co_await Seconds(0.4f);
    m_Flash->SetActive(true);
    Tween::Scale(ship, 1.25f, 0.35f).With(Ease::OutBack);
    Tween::Scale(letter, 1.f, 0.35f).With(Ease::OutBack).Delay(0.15f);
    SoundManager::PlayFx({"ship_level_up"});
    Tween::Value(*this, static_cast<float>(m_OldPower), static_cast<float>(m_NewPower), 0.8f,
                 [this](float shown) {
                     m_TextNewPower->m_Text = std::to_string(static_cast<int>(std::lround(shown)));
                 })
        .Delay(0.3f);
}
