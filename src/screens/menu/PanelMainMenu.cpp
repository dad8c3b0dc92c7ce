// What the main menu shows, and where its buttons lead.
#include "screens/menu/PanelMainMenu.h"

#include "config/GameText.h"
#include "config/PlayMode.h"
#include "engine/app/Device.h"
#include "engine/app/Http.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/quests/AchievementManager.h"
#include "profile/quests/DailyQuestManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/menu/ScreenButton.h"
#include "screens/menu/UIMainControl2Button.h"
#include "screens/menu/UIMainControlButton.h"
#include "screens/menu/UISelectPlayModeController.h"
#include "screens/menu/map/LevelActiveManager.h"
#include "screens/menu/map/UILevelInfo.h"
#include "screens/online/PhotonGUIManager.h"
#include "screens/online/PvPNextMatch.h"

REGISTER_COMPONENT(PanelMainMenu);

void PanelMainMenu::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LevelActiveManager", m_LevelActiveManager)("UIMainControlButton", _UIMainControlButton);
    fields("UIMainControlButton2", _UIMainControlButton2);
    fields("UISelectPlayModeController", _UISelectPlayModeController);
    fields("EffectSelected", _EffectSelected)("EffectSelectedBoss", _EffectSelectedBoss);
    fields("Avatar", _Avatar)("ContentLevel", _ContentLevel);
    fields("ButtonPlay", _ButtonPlay)("LabelPlay", _LabelPlay)("ButtonUpgrade", _ButtonUpgrade);
    fields("ButtonVip", _ButtonVip)("ButtonBox", _ButtonBox)("ButtonIAP", _ButtonIAP);
    fields("Rank", _Rank)("InviteFriend", _InviteFriend);
    fields("DisableTouchPanel", _DisableTouchPanel)("TestAddress", m_TestAddress);
    fields.Operation<&PanelMainMenu::OnOpenRankingBoard>("OnOpenRankingBoard", this);
    fields.Operation<&PanelMainMenu::OnOpenInviteFriends>("OnOpenInviteFriends", this);
    fields.Operation<&PanelMainMenu::OnShowLeaderboard>("OnShowLeaderboard", this);
    fields.Operation<&PanelMainMenu::LoginFacebook>("LoginFacebook", this);
    fields.Operation<&PanelMainMenu::EnableTouch>("EnableTouch", this);
    fields.Operation<&PanelMainMenu::DisableTouch>("DisableTouch", this);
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
    ProfileManager::Instance->ClearSelection();
    _ButtonUpgrade->GetObject().SetActive(ProfileManager::Instance->GetLevelPass() > 1);
    GUIManager::AddClickEvent(_ButtonPlay, [this] { OnPlayLevel(); });
    GUIManager::AddClickEvent(_ButtonUpgrade, [this] { OnOpenUpgrade(); });
    GUIManager::AddClickEvent(_ButtonVip, [this] { OnOpenVipBoard(); });
    GUIManager::AddClickEvent(_ButtonBox, [this] { OnOpenBox(); });
    GUIManager::AddClickEvent(_ButtonIAP, [this] { OnOpenIAP(); });
    GUIManager::AddClickEvent(_Rank, [this] { OnOpenRankingBoard(); });
    GUIManager::AddClickEvent(_InviteFriend, [this] { OnOpenInviteFriends(); });
    ShowPlayMode();
    EventManager::StartListening("Synchronize done", this, &PanelMainMenu::SynchronizeDone);
    EventManager::StartListening("UpdateGameMode", this, &PanelMainMenu::UpdateGameMode);
    EventManager::StartListening("OnUpdateAchievementHelper", this, &PanelMainMenu::OnCheckNotification);
    StartRoutine(Welcome());
}

// --- The map.

void PanelMainMenu::UpdateView(float newPosX)
{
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
    auto* level = node.Get<UILevelInfo>();
    if (_tmpUILevelInfo && _tmpUILevelInfo != level)
        _tmpUILevelInfo->OnCancleSelect();
    _tmpUILevelInfo = level;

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

void PanelMainMenu::SetGameModeMax(int modeMax)
{
    _UISelectPlayModeController->SetGameModeMax(modeMax);
}

void PanelMainMenu::ChangeViewGameModeByLevel()
{
    _UISelectPlayModeController->UpdateViewByGameMode();
}

void PanelMainMenu::ReadLoadoutAhead()
{
    const std::vector<std::string> pictures = PopupMapDetails::LargePictures();
    for (const std::string& last : std::exchange(m_ReadAhead, pictures))
        if (std::ranges::find(pictures, last) == pictures.end())
            for (const Ref<Texture>& page : Sprites::Pages(last))
                page->Release();
    Device::ReadPicturesAhead(pictures);
}

void PanelMainMenu::UpdateGameMode()
{
    if (_UILevelInfoCurrent) {
        _UILevelInfoCurrent->UpdateStarByGameMode();
        _UILevelInfoCurrent->ChangeViewMainMenyByGameMode();
    }
    ChangeViewGameModeByLevel();
}

// --- What is new.

void PanelMainMenu::ShowPlayMode()
{
    ReadLoadoutAhead();
    const auto show = [this](int text) { _LabelPlay->m_Text = ToUpper(GameText(text)); };
    switch (Profile().GetCurrentPlayMode()) {
    case PlayMode::PM_CAMPAIGN:
        return show(710);
    case PlayMode::PM_ENDLESS:
    case PlayMode::PM_ENDLESS_EDITOR:
        return show(711);
    case PlayMode::PM_PVP:
        return show(712);
    case PlayMode::PM_BOSS_EVENT:
        return show(713);
    default:
        return;
    }
}

void PanelMainMenu::OnCheckNotification()
{
    PlayerProfile& profile = Profile();
    _ButtonBox->ShowBadge(profile.GetTotalStorageNormalBox() > 0 || profile.GetFreeNormalBox() > 0 ||
                          profile.GetTotalStorageEpicBox() > 0);
    _ButtonVip->ShowBadge(profile.HasAnyVipToClaim());
    // Not before he has learnt how.
    _UIMainControlButton->OnNotificationUpgrade(Preferences::GetInt("IsShowTutorialUpgradeShip") > 0 &&
                                                profile.IsGoodToUpgrade());
    _UIMainControlButton2->OnCheckNotification();
    ProfileManager& player = *ProfileManager::Instance;
    // Yesterday's quests call nobody: they go as soon as he looks at them.
    const bool isQuestDone =
        !profile.IsGoodToResetDailyQuest() && player.DailyQuestManager().HasAnyQuestToClaim();
    _UIMainControlButton->OnNotificationDailyQuest(isQuestDone || player.AchievementManager().AnyToClaim());
}

// --- Where the buttons lead.

void PanelMainMenu::OnPlayLevel()
{
    GUIManager::Instance->OpenUIPopup(UIID::MAP_DETAILS, true);
}

void PanelMainMenu::OnOpenUpgrade()
{
    SdkProxyController::LogEvent("Upgrade");
    if (ProfileManager::Instance->GetLevelPass() > 1)
        Preferences::SetInt("IsShowTutButtonUpgrade", 1);
    _UIMainControlButton->OnSelectUpgrade(1);
}

void PanelMainMenu::OnOpenVipBoard()
{
    GUIManager::Instance->OpenUIPopup(UIID::VIP_RANK, true);
}

void PanelMainMenu::OnOpenBox()
{
    SdkProxyController::LogEvent("Luckybox");
    GUIManager::Instance->OpenUIPopup(UIID::BOX, false);
}

void PanelMainMenu::OnOpenIAP()
{
    Log::Info("OnOpenIAP");
    if (UICanvas* shop = GUIManager::Instance->GetIAPPopup())
        shop->CloseCallback = {};
    GUIManager::Instance->OpenIAPPopup(ShopPage::PACKS, false);
}

void PanelMainMenu::OnOpenRankingBoard()
{
    SdkProxyController::LogEvent("Rank");
    GUIManager::Instance->OpenUIPopup(UIID::GAME_RANKING_BOARD, true);
}

void PanelMainMenu::OnOpenInviteFriends()
{
    GUIManager::Instance->OpenUIPopup(UIID::INVITE_FRIEND, true);
}

void PanelMainMenu::OnShowLeaderboard()
{
    GameManager::Instance->ShowLeaderboard();
}

void PanelMainMenu::LoginFacebook()
{
    ProfileManager::Instance->LoginFacebook({});
}

void PanelMainMenu::OnBack()
{
    GameManager::Instance->ChangeToStartMenu();
}

void PanelMainMenu::LaunchNextMatch(const PvPNextMatch& next)
{
    _UISelectPlayModeController->OnChangeToPvPMode();
    if (auto* lobby = FindComponent<PhotonGUIManager>())
        next.Launch(*lobby);
}

// --- For whoever needs the menu to wait or the network to be there.

void PanelMainMenu::EnableTouch()
{
    _DisableTouchPanel->SetActive(false);
    _ButtonPlay->GetObject().SetActive(true);
}

void PanelMainMenu::DisableTouch()
{
    _DisableTouchPanel->SetActive(true);
    _ButtonPlay->GetObject().SetActive(false);
}

void PanelMainMenu::ShowContent(bool IsShow)
{
    m_Content->SetActive(IsShow);
}

Routine PanelMainMenu::checkInternetConnection(std::function<void(bool)> action)
{
    constexpr float kTimeLimit = 10.f;
    const auto answer = Http::Get(m_TestAddress, kTimeLimit);
    co_await answer->ToEnd();
    action(answer->Error().empty());
}
