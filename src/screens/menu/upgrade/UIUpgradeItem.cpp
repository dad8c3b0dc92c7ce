#include "screens/menu/upgrade/UIUpgradeItem.h"

#include "config/GameText.h"
#include "config/PlayMode.h"
#include "config/TextId.h"
#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "framework/widgets/PopupMessage.h"
#include "framework/widgets/UIProgressBar.h"
#include "match/GameManager.h"
#include "profile/PartPictures.h"
#include "profile/ProfileManager.h"
#include "screens/menu/upgrade/PopupUnlockSkill_ShipSucess.h"
#include "screens/menu/upgrade/PopupUpgradeRank.h"
#include "screens/menu/upgrade/PriceButtons.h"
#include "screens/menu/upgrade/SkillItem.h"

REGISTER_COMPONENT(UIUpgradeItem);

namespace {
constexpr int kUnlockFirstText = 301, kHowToFlyText = 1052;
constexpr int kLevelsOfStar = 10;

int SkillOf(PartType type, int id)
{
    const std::vector<SkillInfo>& skills = GameData::Instance->GetListSkillInfo();
    const auto found = std::ranges::find(skills, id,
                                         type == PartType::MAIN  ? &SkillInfo::requiredMainShipID
                                         : type == PartType::SUB ? &SkillInfo::requiredSubShipID
                                                                 : &SkillInfo::requiredCorePowerID);
    return found == skills.end() ? 0 : found->id;
}
} // namespace

void UIUpgradeItem::Describe(Fields& fields)
{
    fields("PanelContainer", m_PanelContainer)("Icon", _Icon)("Burst", m_Burst);
    fields("txtTitle", _txtTitle)("txtInfo", _txtInfo)("txtPower", _txtPower)("Rank", m_Rank);
    fields("InUse", m_InUse)("HowToFly", m_HowToFly);
    fields("LockImage", m_LockImage)("LevelLayout", m_LevelLayout)("Complete", m_Complete);
    fields("ButtonTrial", _ButtonTrial)("ButtonCraft", m_ButtonCraft)("HighestRank", m_HighestRank);
    fields("UpgradeRemindImage", _UpgradeRemindImage);
    fields("BGStars", m_BGStars)("Stars", m_Stars)("LevelTiles", m_LevelTiles);
    fields("UICraftProgressBar", m_UICraftProgressBar)("PieceSign", m_PieceSign);
    fields("Price", m_Price)("SkillItem", _SkillItem);
    fields.Operation<&UIUpgradeItem::OnTrialTest>("OnTrialTest", this);
    fields.Operation<&UIUpgradeItem::OnShowCraftPopup>("OnShowCraftPopup", this);
}

void UIUpgradeItem::OnCreate()
{
    EventManager::StartListening("UpdateShopInfo", this, &UIUpgradeItem::UpdateContent);
    EventManager::StartListening("UpdateGold", this, &UIUpgradeItem::ShowRemindEffect);
    UpdateContent(); // it was filled before its page was ever seen
}

int UIUpgradeItem::PowerOf(PartType type, int id, int level, int rank)
{
    const GameData& data = *GameData::Instance;
    return type == PartType::MAIN  ? data.GetAttackMainShipPoint(id, level, rank)
           : type == PartType::SUB ? data.GetAttackSubShipPoint(id, level, rank)
                                   : data.GetPowerCorePoint(id, level, rank);
}

void UIUpgradeItem::Setup(PartType type, int id)
{
    _ItemType = type;
    _Id = id;
    UpdateContent();
}

const MachinePart* UIUpgradeItem::Record() const
{
    return Profile().GetMachinePartById(_Id, _ItemType);
}

bool UIUpgradeItem::IsUnlock() const
{
    const MachinePart* part = Record();
    return part && part->level > 0;
}

void UIUpgradeItem::UpdateContent()
{
    if (_Id == 0)
        return;
    constexpr Color kOwned{1.f, 1.f, 1.f, 1.f}, kLocked{0.75f, 0.8f, 0.9f, 1.f};
    const GameData& data = *GameData::Instance;
    const MachinePart* part = Record();
    const bool isOwned = IsUnlock();

    _txtTitle->m_Text = ToUpper(data.GetMachineTitle(_ItemType, _Id));
    _txtInfo->m_Text = ToUpper(data.GetUpgradeInfomation(_ItemType, _Id));
    if (!m_IsTransforming)
        ShowPicture();
    _Icon->m_Color = isOwned ? kOwned : kLocked;
    m_PanelContainer->m_Sprite = Sprites::Find(!isOwned         ? "ui_panel_card_off"
                                               : part->rank > 1 ? "ui_panel_card_gold"
                                                                : "ui_panel_card");
    m_LockImage->SetActive(!isOwned);
    m_HowToFly->SetActive(!isOwned);
    m_InUse->SetActive(Profile().GetPartOfNextFlight(_ItemType) == _Id);
    m_Rank->GetObject().SetActive(isOwned);
    _ButtonTrial->SetActive(!isOwned);
    m_LevelLayout->SetActive(isOwned);

    const bool isComplete = isOwned && part->HasHighestRank();
    m_ButtonCraft->SetActive(!isComplete);
    m_ButtonCraft->Child("Badge")->SetActive(isOwned && part->IsGoodToRankUp());
    m_HighestRank->SetActive(isComplete);
    m_UICraftProgressBar->GetObject().SetActive(!isComplete);
    m_UICraftProgressBar->SetTextProgress(part ? part->GetProgressRankString() : "0/40");
    m_UICraftProgressBar->SetProgress(part ? part->GetRankProgress() : 0.f);
    m_PieceSign->m_Sprite = PartPictures::SignOfPieces(_ItemType);

    if (isOwned) {
        ShowLevel(*part);
        OfferLevel(*part);
    } else {
        m_Complete->SetActive(false);
        OfferUnlock();
    }
    ShowRemindEffect();
    constexpr int kLeastLevel = 2; // a new part is shown as after its first upgrade
    ShowPower(
        PowerOf(_ItemType, _Id, std::max(isOwned ? part->level : 0, kLeastLevel), isOwned ? part->rank : 1));
    _SkillItem->Setup(SkillOf(_ItemType, _Id));
}

void UIUpgradeItem::ShowPicture()
{
    _Icon->m_Sprite = GameManager::Instance->GetOwnPartSprite(_Id, _ItemType);
}

void UIUpgradeItem::ShowLevel(const MachinePart& part)
{
    const int slots = part.maxLevel / kLevelsOfStar;
    const int earned = part.level >= part.maxLevel ? slots : (part.level - 1) / kLevelsOfStar;
    for (int i = 0; i < static_cast<int>(m_Stars.size()); ++i) {
        m_BGStars[i]->SetActive(i < slots);
        m_Stars[i]->SetActive(i < earned);
    }
    for (int i = 0; i < static_cast<int>(m_LevelTiles.size()); ++i)
        m_LevelTiles[i]->SetActive(i <= (part.level - 1) % kLevelsOfStar);
    m_Rank->m_Text = part.GetCurrentRankTitle();
}

void UIUpgradeItem::ShowPower(int power)
{
    // What has just been bought is seen to grow.
    if (m_Power > 0 && power > m_Power && GetObject().IsActiveInScene())
        Tween::Value(*this, static_cast<float>(m_Power), static_cast<float>(power), 0.5f,
                     [this](float shown) {
                         _txtPower->m_Text = std::to_string(std::min(static_cast<int>(shown), m_Power));
                     });
    else
        _txtPower->m_Text = std::to_string(power);
    m_Power = power;
}

// --- What is for sale.

void UIUpgradeItem::OfferUnlock()
{
    m_Price->GetObject().SetActive(true);
    if (const UnlockCondition* price = GameData::Instance->GetUnlockCondition(_Id, _ItemType))
        m_Price->Show({price->goldValue, price->gemValue, price->starValue},
                      GameData::GetConsumeChannelFromShopItem(_ItemType), [this] { OnUnlock(); });
}

void UIUpgradeItem::OfferLevel(const MachinePart& part)
{
    const bool isComplete = part.level >= part.maxLevel;
    m_Complete->SetActive(isComplete);
    m_Price->GetObject().SetActive(!isComplete);
    const int gold = GameManager::Instance->GetUpgradePrice(_Id, part.level, _ItemType);
    if (isComplete)
        return;
    const UnlockCondition* condition = GameData::Instance->GetUnlockCondition(_Id, _ItemType);
    // The step to a new star asks for some of the campaign's.
    const bool isLastOfStar = part.level % kLevelsOfStar == 0;
    m_Price->Show({gold, GameData::ConvertGoldToDiamond(gold),
                   isLastOfStar && condition ? condition->starUpgrade[part.level / kLevelsOfStar - 1] : 0,
                   CURRENCY_UNIT::BOTH, true},
                  GameData::GetConsumeChannelFromShopItem(_ItemType), [this] { OnUpgrade(); });
}

void UIUpgradeItem::ShowRemindEffect()
{
    const MachinePart* part = Record();
    _UpgradeRemindImage->SetActive(
        IsUnlock() && part->level < part->maxLevel &&
        Profile().IsEnoughGold(GameManager::Instance->GetUpgradePrice(_Id, part->level, _ItemType)));
}

void UIUpgradeItem::OnUnlock()
{
    switch (_ItemType) {
    case PartType::MAIN:
        Profile().UnlockMainShip(_Id);
        break;
    case PartType::SUB:
        Profile().UnlockSubShip(_Id);
        break;
    default:
        Profile().UnlockCorePower(_Id);
        break;
    }
    EventManager::TriggerEvent("UpdateShopInfo");
    PopupUnlockSkill_ShipSucess::Celebrate(GameText(TextId::UNLOCKED) + " " + _txtTitle->m_Text,
                                           _Icon->m_Sprite, "", GameText(kHowToFlyText));
}

void UIUpgradeItem::OnUpgrade()
{
    ProfileManager::Instance->UpgradePart(_Id, _ItemType);
    const int level = Record()->level;
    const bool isNewStar = level % kLevelsOfStar == 1;
    if (isNewStar) // a new hull, too
        TransformLater();
    EventManager::TriggerEvent("UpdateShopInfo");

    if (isNewStar) {
        Object& star = *m_Stars[level / kLevelsOfStar - 1];
        star.SetLocalScale(3.f);
        Tween::Scale(star, 1.f, 0.5f).With(Ease::OutBounce);
    }
    SoundManager::PlayFx({isNewStar ? "ship_level_up" : "power_up"});
    Tween::PunchScale(_Icon->GetObject(), Vector3{1.f, 1.f, 0.f} * (isNewStar ? 0.35f : 0.15f), 0.45f, 6);
    m_Burst->SetActive(false); // it plays whenever it is shown
    m_Burst->SetActive(true);
    GameManager::Instance->PutEffect(isNewStar ? "FxPrize" : "FxReward", _Icon->GetObject().Position());
}

void UIUpgradeItem::TransformLater()
{
    constexpr float kSeconds = 1.f;
    m_IsTransforming = true;
    CallLater(kSeconds, [this] {
        m_IsTransforming = false;
        const SpriteRef before = _Icon->m_Sprite;
        ShowPicture();
        if (_Icon->m_Sprite != before)
            Tween::PunchScale(_Icon->GetObject(), {0.35f, 0.35f, 0.f}, 0.45f, 6);
    });
}

// --- Other ways.

void UIUpgradeItem::OnTrialTest()
{
    GameManager& game = *GameManager::Instance;
    if (game.IsChangingScene() || IsUnlock())
        return;
    PlayerProfile& player = Profile();
    player.SetTrial(_Id, static_cast<TRIAL_TYPE>(static_cast<int>(_ItemType) + 1));
    ProfileManager::Instance->SetCurrentPlayMode(PlayMode::PM_TRIAL);
    player.SetCurrentGameMode(GameMode::NORMAL);
    player.BorrowLevel(1);
    game.PayLives();
    game.ChangeScene("Level_Scene", [] { GUIManager::Instance->ShowUIPanel(UIID::INGAME); });
}

void UIUpgradeItem::OnShowCraftPopup()
{
    const MachinePart* part = Record();
    if (part && part->HasHighestRank())
        return PopupMessage::Refuse(TextId::HIGHEST_RANK, TextId::HAS_HIGHEST_RANK);
    if (!IsUnlock())
        return PopupMessage::Refuse(TextId::NOTICE, kUnlockFirstText);
    auto* popup = GUIManager::Instance->GetScreen<PopupUpgradeRank>(UIID::UPGRADE_RANK);
    popup->Setup(_Id, _ItemType);
    GUIManager::Instance->ShowUIPopup(popup, false);
}
