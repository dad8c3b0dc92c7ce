// Start-up, scene changes and what the application tells.
#include "match/GameManager.h"

#include "combat/IngameEntityManager.h"
#include "config/PVPModeConfig.h"
#include "config/Worlds.h"
#include "engine/app/Device.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Scenes.h"
#include "framework/EventManager.h"
#include "framework/FbUserInfo.h"
#include "framework/GUIManager.h"
#include "framework/SimplePool.h"
#include "framework/SoundManager.h"
#include "framework/SpineTextureManager.h"
#include "match/CameraController.h"
#include "match/MatchBattle.h"
#include "match/MatchRules.h"
#include "match/PopupLoading.h"
#include "platform/CrossAdsManager.h"
#include "platform/PushNotificationManager.h"
#include "platform/sdk/AndroidBackButtonHandler.h"
#include "platform/sdk/SdkProxyController.h"
#include "player/Player.h"
#include "profile/FirebaseDB.h"
#include "profile/ProfileManager.h"

#include <charconv>

REGISTER_COMPONENT(GameManager);

namespace {
constexpr int kCombatHpDivisor = 2000, kCombatDamageDivisor = 10000;
constexpr float kSlowMode = 0.1f;

bool Has(const std::string& sceneName, std::string_view kind)
{
    return sceneName.find(kind) != std::string::npos;
}

void CountDown(float& seconds)
{
    if (seconds > 0.f)
        seconds -= GameTime::Delta();
}
} // namespace

GameManager::GameManager() = default;
GameManager::~GameManager() = default;

void GameManager::OnCreate()
{
    Instance = this;
    GameBasics::Instance = this;
    Player::MakeBattle = [](Player& player) {
        GameManager::Instance->RegisterPlayer(&player);
        return std::make_unique<MatchBattle>();
    };
    m_GameData.OnTextsLoaded = [this](LANGUAGE_ID language) {
        SetCurrentLanguage(language);
        EventManager::TriggerEvent("UpdateText");
    };
    m_GameData.Load(GetCurrentLanguage());
    Device::KeepAwake(true);
    GetObject().KeepAcrossScenes();
    m_DeviceID = Device::UniqueId();
    m_IsTestingDevice = m_GameData.IsTestDevice(m_DeviceID);
    Preferences::SetInt("Rate_Game", -1);
    Preferences::Save();
}

void GameManager::OnStart()
{
    Scenes::ActiveChanged().Add(this, [this](const std::string&) { OnSceneActivated(); });
    EventManager::StartListening("UpdateText", this, [this] { m_GameData.LoadVipPackage(); });
    EventManager::StartListening("UpdatePvPConfigs", this, &GameManager::OnUpdatePvPConfigs);
    EventManager::StartListening("FirstSceneReady", this, &GameManager::ChangeToStartMenu);
    EventManager::StartListening("BackKey", this, &GameManager::OnBackKey);
    CrossAdsManager::Preload("", "");
    PushNotificationManager::ScheduleDailyPush();
    CallLater(1.f, [] { FirebaseDB::UpdateRanking(true); });
    m_bossEventPoint = Preferences::GetFloat("BossEventPoint");
    const std::string points = Preferences::GetString("m_bossEventPointPerEvent");
    std::from_chars(points.data(), points.data() + points.size(), m_bossEventPointPerEvent);
    CalculateCombatK(kCombatHpDivisor, kCombatDamageDivisor);
}

void GameManager::OnFrame()
{
    dCurrent = dCurrent.AddSeconds(GameTime::RealDelta());
    if (!m_HasNetworkDate)
        dCurrent = std::max(dCurrent, Clock::Now()); // a phone that was in 1970 may come right
    ReadDeveloperKeys();
    CountDown(m_DropCorePowerCooldown);
    CountDown(m_DropMainWeaponCooldown);
    CountDown(m_DropSubShipCooldown);
    CountDown(m_CooldownDropItemBossMode);
    if (!IsPauseGame() && !IsWon && !IsLoss)
        m_InStageTime += GameTime::Delta();
    OnCheckingWin();
}

void GameManager::OnBackKey()
{
    if (IsChanging)
        return;
    if (IsInScene("MainMenu"))
        SdkProxyController::Exit(&Device::Quit, {});
    else if (IsInScene("StartMenu"))
        AndroidBackButtonHandler::OnBackKey();
}

void GameManager::OnApplicationPause(bool paused)
{
    Device::KeepAwake(!paused);
    if (!paused)
        return LoadTimeCurrent(); // he may have been away for days
    // A phone may end the game without another word.
    ProfileManager::Instance->SaveUserData(false);
    ProfileManager::Instance->SaveUserDataToCloud();
}

void GameManager::OnApplicationQuit()
{
    EventManager::TriggerEvent("OnQuit");
}

void GameManager::NormalUp()
{
    GameTime::SetScale(1.f);
}

void GameManager::SlowDown()
{
    GameTime::SetScale(kSlowMode);
}

Object* GameManager::GetTopBorder() const
{
    return m_CameraController ? m_CameraController->m_TopBorder : nullptr;
}

Camera* GameManager::GetMainCamera() const
{
    return Camera::Main();
}

// --- Scene changes.

void GameManager::ChangeToStartMenu()
{
    SpineTextureManager::Instance->LoadFirstSceneMaterials([this] {
        ChangeScene("StartMenu", [] {
            GUIManager::Instance->ShowUIPanel(UIID::START_MENU);
            GUIManager::Instance->ShowLoading(false);
        });
    });
}

void GameManager::ChangeScene(const std::string& name, std::function<void()> callback)
{
    if (IsChanging)
        return;
    if (std::find(Scenes::Names().begin(), Scenes::Names().end(), name) == Scenes::Names().end()) {
        Log::Error("can't change to the scene \"" + name +
                   "\": assets/scenes/index.json has none of this name");
        return;
    }
    CalculateCombatK(kCombatHpDivisor, kCombatDamageDivisor);
    _SceneNext = name;
    IsChanging = true;
    NormalUp();
    m_ChangeSceneCallback = std::move(callback);
    if (m_CurrentSceneName != "StartMenu" && SoundManager::Instance)
        SoundManager::Instance->StopAllBackgroundSound();
    IngameEntityManager::Instance().ClearCharacterMap();
    GUIManager::Instance->ClearAllOpenedPanelList();
    GUIManager::Instance->ClearAllOpenedPopupList();
    CrossAdsManager::HideFloatAds();
    StartRoutine(OnChangingScene());
}

Routine GameManager::OnChangingScene()
{
    EventManager::TriggerEvent("StopFire");
    if (!Has(_SceneNext, "StartMenu") && GUIManager::Instance->GetUICanvasByID(UIID::LOADING)) {
        ShowLoadingScreen();
        co_await Seconds(1.f);
    }
    const std::shared_ptr<SceneLoad> load = Scenes::LoadHeld(_SceneNext);
    co_await EndOfFrame();
    co_await ReadyBackground();
    if (IsInScene("Level"))
        co_await Seconds(1.f);
    while (load->progress < 0.9f)
        co_await EndOfFrame();
    SimplePool::Release();
    load->mayActivate = true;
    IsChanging = false;
}

void GameManager::ShowLoadingScreen()
{
    auto* loading = GUIManager::Instance->GetScreen<PopupLoading>(UIID::LOADING);
    loading->SetTip(m_GameData.GetRandomTips());
    GUIManager::Instance->ShowUIPopup(loading, true);
}

// The ground that the next match flies over; on the way home it goes.
Routine GameManager::ReadyBackground()
{
    SpineTextureManager& textures = *SpineTextureManager::Instance;
    if (Has(_SceneNext, "MainMenu"))
        textures.UnloadBackgroundMaterialByName(WorldOf(Profile().GetSelectedLevel()));
    const bool isCampaign = Has(_SceneNext, "Level");
    if (!isCampaign && !Has(_SceneNext, "Endless") && !Has(_SceneNext, "BossEvent"))
        co_return;
    const int world = isCampaign ? WorldOf(Profile().GetSelectedLevel()) : 1;
    const Material* ground = textures.GetBackgroundMaterial(world);
    if (ground && ground->sprite)
        co_return;
    textures.LoadBackgroundMaterialByName(world);
    co_await EndOfFrame();
}

// Whoever loaded the scene. It stands, but none of its objects has started yet.
void GameManager::OnSceneActivated()
{
    if (_SceneNext.empty())
        return;
    GUIManager& screens = *GUIManager::Instance;
    if (!Has(_SceneNext, "StartMenu"))
        if (UICanvas* loading = screens.GetUICanvasByID(UIID::LOADING))
            loading->Hide();
    screens.ClearAllOpenedPopupList();
    if (Has(_SceneNext, "MainMenu")) {
        SetPauseGame(false);
        if (SoundManager* sounds = SoundManager::Instance)
            sounds->PlayMenuBG();
    }
    if (Has(_SceneNext, "Level")) {
        if (IsInScene("Level"))
            SetPauseGame(false);
        if (SoundManager* sounds = SoundManager::Instance)
            sounds->PlayIngameBG();
    }
    m_CurrentSceneName = _SceneNext;
    screens.FindMainCanvas();
    if (const auto callback = std::exchange(m_ChangeSceneCallback, {}))
        callback();
}
