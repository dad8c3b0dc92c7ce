#include "screens/menu/PanelMainMenu.h"

#include "engine/data/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "framework/SimplePool.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/menu/map/LevelActiveManager.h"
#include "screens/menu/map/UILevelInfo.h"
#include "shop/PopupInAppManager.h"
#include "shop/Purchaser.h"

REGISTER_COMPONENT(PanelMainMenu);

namespace {
PlayerProfile& Profile()
{
    return ProfileManager::Instance->GetMyProfile();
}
} // namespace

void PanelMainMenu::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LevelActiveManager", m_LevelActiveManager);
    fields("EffectSelected", _EffectSelected)("EffectSelectedBoss", _EffectSelectedBoss);
    fields("Avatar", _Avatar)("ContentLevel", _ContentLevel);
    fields("ButtonPlay", _ButtonPlay)("LabelPlay", _LabelPlay)("ButtonUpgrade", _ButtonUpgrade);
    fields("ButtonVip", _ButtonVip)("VipBadge", _VipBadge)("ButtonBox", _ButtonBox)("BoxBadge", _BoxBadge);
}

void PanelMainMenu::OnCreate()
{
    Init(false);
    EventManager::StartListening("PlayModeChanged", this, &PanelMainMenu::ShowPlayMode);
    EventManager::StartListening("UpdateText", this, &PanelMainMenu::ShowPlayMode);
}

void PanelMainMenu::OnEnable()
{
    AdsManager::HideBannerAd();
}

void PanelMainMenu::OnStart()
{
    _ButtonUpgrade->GetObject().SetActive(ProfileManager::Instance->GetLevelPass() > 1);
    ProfileManager::Instance->ClearSelection();
    GUIManager::AddClickEvent(_ButtonPlay, [this] { OnPlayLevel(); });
    GUIManager::AddClickEvent(_ButtonUpgrade, [this] { OnOpenUpgrade(); });
    GUIManager::AddClickEvent(_ButtonVip, [this] { OnOpenVipBoard(); });
    GUIManager::AddClickEvent(_ButtonBox, [this] { OnOpenBox(); });
    ShowPlayMode();
    EventManager::StartListening("UpdateGameMode", this, &PanelMainMenu::UpdateGameMode);
}

void PanelMainMenu::ShowPlayMode()
{
    static const std::map<PlayMode, int> kTexts{{PlayMode::PM_CAMPAIGN, 710},
                                                {PlayMode::PM_ENDLESS, 711},
                                                {PlayMode::PM_PVP, 712},
                                                {PlayMode::PM_BOSS_EVENT, 713}};
    if (const auto text = kTexts.find(Profile().GetCurrentPlayMode()); text != kTexts.end())
        _LabelPlay->m_Text = GameManager::Instance->GetGameTextByID(text->second);
}

// --- The map.

void PanelMainMenu::UpdateView(float newPosX)
{
    if (!_ContentLevel)
        return;
    Layout& map = _ContentLevel->MakeLayout();
    map.SetAnchoredPosition({newPosX, map.AnchoredPosition().y});
}

void PanelMainMenu::SetLevelCurrent(UILevelInfo* node)
{
    _UILevelInfoCurrent = node;
}

void PanelMainMenu::SetSelectedEffect(Object& node, bool isLevelBoss)
{
    constexpr Vector2 kFoot{0.f, -50.f}; // of the node
    if (_tmpUILevelInfo)
        _tmpUILevelInfo->OnCancleSelect();
    _tmpUILevelInfo = node.Get<UILevelInfo>();

    _EffectSelected->SetActive(!isLevelBoss);
    _EffectSelectedBoss->SetActive(isLevelBoss);
    Object& effect = isLevelBoss ? *_EffectSelectedBoss : *_EffectSelected;
    effect.SetParent(&node, false);
    effect.SetSiblingIndex(0);
    effect.MakeLayout().SetAnchoredPosition(kFoot);
    effect.SetLocalScale(1.f);
}

void PanelMainMenu::CancleSelectedEffect()
{
    _EffectSelected->SetActive(false);
    _EffectSelectedBoss->SetActive(false);
}

void PanelMainMenu::SetAvatarPosition(Vector2 place)
{
    _Avatar->SetActive(true);
    _Avatar->MakeLayout().SetAnchoredPosition(place);
}

void PanelMainMenu::SetGameModeMax(int /*modeMax*/) {}

void PanelMainMenu::ChangeViewGameModeByLevel() {}

void PanelMainMenu::UpdateGameMode()
{
    if (_UILevelInfoCurrent) {
        _UILevelInfoCurrent->UpdateStarByGameMode();
        _UILevelInfoCurrent->ChangeViewMainMenyByGameMode();
    }
    ChangeViewGameModeByLevel();
}

// --- Where the buttons lead.

void PanelMainMenu::OnPlayLevel()
{
    auto* loadout = GUIManager::Instance->GetScreen<PopupMapDetails>(UIID::MAP_DETAILS);
    if (!loadout)
        return;
    loadout->Setup();
    GUIManager::Instance->ShowUIPopup(loadout, true);
}

void PanelMainMenu::OnOpenUpgrade() {}
void PanelMainMenu::OnOpenVipBoard() {}
void PanelMainMenu::OnOpenBox() {}
void PanelMainMenu::OnOpenIAP() {}
void PanelMainMenu::OnOpenRankingBoard() {}
void PanelMainMenu::OnOpenInviteFriends() {}
void PanelMainMenu::LaunchNextMatch(const PvPNextMatch& /*next*/) {}
void PanelMainMenu::CheckDailyGiftShow() {}
void PanelMainMenu::OnCheckNotification() {}
