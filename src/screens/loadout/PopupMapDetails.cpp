// What the loadout popup shows, and the ways out of it that lead to no match.
#include "screens/loadout/PopupMapDetails.h"

#include "config/GameText.h"
#include "config/PlayMode.h"
#include "config/TextId.h"
#include "config/Worlds.h"
#include "engine/core/Text.h"
#include "engine/data/Templates.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "framework/widgets/PopupItemInfos.h"
#include "framework/widgets/UIProgressBar.h"
#include "levels/Scenery.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "platform/PhotonNetworkManager.h"
#include "platform/ads/AdsController.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupAskReselect.h"
#include "screens/loadout/PopupReSelect.h"
#include "screens/loadout/ShipPreviews.h"
#include "screens/menu/common/DifficultyButton.h"
#include "shop/UIPreBooster.h"
#include "shop/UISuperPrebooster.h"

REGISTER_COMPONENT(PopupMapDetails);

namespace {
enum OwnText
{
    TAP_TO_TAKE = 121
};

// What lies below the ships: the campaign's level ahead, for the other modes the bare first world.
struct Place
{
    SpriteRef ground;
    Color haze{0.f, 0.f, 0.f, 0.f};
    Landmark landmark; // may have no picture
};

Place PlaceAhead()
{
    const bool isCampaign = Profile().GetCurrentPlayMode() == PlayMode::PM_CAMPAIGN;
    const int level = Profile().GetSelectedLevel();
    const int world = isCampaign ? WorldOf(level) : 1;
    Place place{.ground = Sprites::Find("BG" + std::to_string(world))};
    const Object* model = isCampaign ? Templates::Find("Level_" + std::to_string(level)) : nullptr;
    if (const auto* scenery = model ? model->Get<Scenery>() : nullptr) {
        place.haze = scenery->m_Haze;
        if (!scenery->m_Landmarks.empty())
            place.landmark = scenery->m_Landmarks.front();
    }
    return place;
}
} // namespace

void PopupMapDetails::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LabelTitle", m_LabelTitle)("LabelScores", m_LabelScores);
    fields("LabelRemainingPremium", m_LabelRemainingPremium)("PremiumIcon", m_PremiumIcon);
    fields("ShipPreviews", m_ShipPreviews)("Ground", m_Ground)("Haze", m_Haze)("Landmark", m_Landmark);

    fields("LabelMissions", m_MissionRows.m_LabelMissions);
    fields("MissionCompletedImage", m_MissionRows.m_ImageCompletedMissions);
    fields("StateCompleteMisson", m_MissionRows._StateMissionReward);
    fields("PanelCampaignMission", m_PanelCampaignMission)("PanelEndlessMission", m_PanelEndlessMission);
    fields("PanelPvPMission", m_PanelPvPMission)("PanelBossModeMission", m_PanelBossModeMission);
    fields("LabelEndlessMission", m_LabelEndlessMission)("LabelEndlessReward", m_LabelEndlessReward);
    fields("EndlessMissionProgress", m_EndlessMissionProgress);

    fields("PanelButtonSelectMode", _PanelButtonSelectMode);
    fields("ButtonNormalMode", _ButtonNormalMode)("ButtonHardMode", _ButtonHardMode);
    fields("ButtonCrazyMode", _ButtonCrazyMode);

    fields("ButtonPreBoosters", m_ButtonPreBoosters)("ButtonAddPreBoosters", m_ButtonAddPreBoosters);
    fields("LabelPreBoosterInfo", m_LabelPreBoosterInfo)("UISuperBoosters", m_UISuperBoosters);

    fields("ButtonStart", _ButtonStart)("LabelLives", m_LabelLives)("ConsumeLifeEff", _ConsumeLifeEff);
    fields("Blocker", _Blocker)("LoadingEffect", LoadingEffect);

    fields.Operation<&PopupMapDetails::Setup>("Setup", this);
    fields.Operation<&PopupMapDetails::NormalModeSelect>("NormalModeSelect", this);
    fields.Operation<&PopupMapDetails::HardModeSelect>("HardModeSelect", this);
    fields.Operation<&PopupMapDetails::CrazyModeSelect>("CrazyModeSelect", this);
    fields.Operation<&PopupMapDetails::OnPlay>("OnPlay", this);
    fields.Operation<&PopupMapDetails::OnSelectPart>("OnSelectPart", this);
    fields.Operation<&PopupMapDetails::ShowItemInfo>("ShowItemInfo", this);
}

void PopupMapDetails::OnCreate()
{
    Init(false);
    EventManager::StartListening("Resetup", this, &PopupMapDetails::Setup);
    EventManager::StartListening("UpdatePreBooster", this, &PopupMapDetails::UpdatePreBooster);
    EventManager::StartListening("PlayLevel", this, &PopupMapDetails::OnPlayLevel);
    for (int i = 0; i < std::ssize(m_ButtonPreBoosters); ++i) {
        m_UIPreBoosters.emplace_back(m_ButtonPreBoosters[i]->GetObject().Get<UIPreBooster>());
        GUIManager::AddClickEvent(m_ButtonPreBoosters[i], [this, i] {
            Profile().IsUsingPreBooster(i) ? UnUsePreBooster(i) : UsePreBooster(i);
        });
        GUIManager::AddClickEvent(m_ButtonAddPreBoosters[i], [this, i] { AddPreBooster(i); });
    }
}

void PopupMapDetails::OnStart()
{
    StartFirstVisit();
}

void PopupMapDetails::OnStartOpen()
{
    UICanvas::OnStartOpen();
    LoadShips(); // he may come back from the hangar, or have premium since
}

void PopupMapDetails::OnEnable()
{
    AdsController::HideFloatAd();
}

void PopupMapDetails::OnDisable()
{
    UICanvas::OnDisable();
    for (Object* cover : {_Blocker.Get(), _ConsumeLifeEff.Get(), LoadingEffect.Get()})
        if (cover) // the whole popup may be going
            cover->SetActive(false);
}

// --- What it shows.

void PopupMapDetails::Setup()
{
    EventManager::TriggerEvent("HideCrossAds");
    if (!Game().IsInScene("MainMenu"))
        GUIManager::Instance->ShowPanelMainButtons(true);
    PlayerProfile& profile = Profile();
    _IndexLevelCurrent = profile.GetSelectedLevel();
    profile.ClearActiveSuperBooster();
    profile.ClearUsingPreBooster();
    IsPlay = false;
    _Blocker->SetActive(false);

    LoadShips();
    LoadMission();
    UpdatePreBooster();
    UpdateSuperPrebooster();
    StopRoutine(m_Hint);
    ShowHint(GameText(TAP_TO_TAKE));
    ShowPlayMode();

    const int premiumGames = profile.GetTotalPremiumSelectGame();
    m_PremiumIcon->SetActive(premiumGames > 0);
    m_LabelRemainingPremium->GetObject().SetActive(premiumGames > 0);
    m_LabelRemainingPremium->m_Text = std::to_string(premiumGames);
}

void PopupMapDetails::LoadShips()
{
    if (Profile().IsGoodToUseDefaultShip()) {
        const std::vector<int> parts = Profile().GetDefaultSelectedParts(); // by PartType
        ProfileManager::Instance->SelectMainPart(parts[0]);
        ProfileManager::Instance->SelectSubPart(parts[1]);
        ProfileManager::Instance->SelectShieldPart(parts[2]);
    }
    m_ShipPreviews->Load();
}

void PopupMapDetails::ShowPlayMode()
{
    const PlayMode mode = Game().GetCurrentPlayMode();
    if (mode == PlayMode::PM_TRIAL)
        return;
    const bool isCampaign = mode == PlayMode::PM_CAMPAIGN;
    const bool isEndless = mode == PlayMode::PM_ENDLESS || mode == PlayMode::PM_ENDLESS_EDITOR;
    m_PanelCampaignMission->SetActive(isCampaign);
    m_PanelEndlessMission->SetActive(isEndless);
    m_PanelPvPMission->SetActive(mode == PlayMode::PM_PVP);
    m_PanelBossModeMission->SetActive(mode == PlayMode::PM_BOSS_EVENT);
    _PanelButtonSelectMode->SetActive(isCampaign);
    m_LabelLives->m_Text = std::to_string(Game().Rules().Lives());

    ShowPlace();
    if (isCampaign) {
        LoadGameModeMax();
        LoadGameModeCurrent();
    }
    m_LabelTitle->m_Text = ToUpper(Game().Rules().Title());
    if (isEndless)
        ShowEndlessMission();
}

void PopupMapDetails::ShowPlace()
{
    const Place place = PlaceAhead();
    m_Ground->m_Sprite = place.ground;
    m_Haze->m_Color = place.haze;
    m_Haze->GetObject().SetActive(place.haze.a > 0.f);
    m_Landmark->m_Sprite = place.landmark.picture;
    m_Landmark->m_Color = place.landmark.color;
    m_Landmark->TakeNativeSize();
    m_Landmark->GetObject().SetActive(place.landmark.picture);
}

std::vector<std::string> PopupMapDetails::LargePictures()
{
    const Place place = PlaceAhead();
    std::vector<std::string> names;
    for (const SpriteRef& picture : {place.ground, place.landmark.picture})
        if (picture)
            names.push_back(picture->texture->name);
    return names;
}

void PopupMapDetails::LoadMission()
{
    const PlayerProfile& profile = Profile();
    const int level = profile.GetSelectedLevel();
    _GameModeCurrent = profile.GetSelectedGameModeByLevel(level);
    m_MissionRows.Show(level, _GameModeCurrent);

    const PlayMode mode = profile.GetCurrentPlayMode();
    double score = 0.;
    if (mode == PlayMode::PM_CAMPAIGN)
        score = profile.GetScoresByLevel(level, _GameModeCurrent);
    else if (mode == PlayMode::PM_ENDLESS || mode == PlayMode::PM_PVP)
        score = profile.m_EndlessHighestScores;
    m_LabelScores->m_Text = std::to_string(static_cast<std::int64_t>(score));
}

void PopupMapDetails::ShowEndlessMission()
{
    const PlayerProfile& profile = Profile();
    const int kills = profile.GetCurrentEndlessProgress(), target = profile.GetCurrentEndlessTarget();
    m_LabelEndlessMission->m_Text =
        GameText(TextId::DESTROY) + " " + std::to_string(target) + " " + GameText(TextId::ENEMIES);
    m_EndlessMissionProgress->SetProgress(static_cast<float>(kills) / static_cast<float>(target));
    m_EndlessMissionProgress->SetTextProgress(std::to_string(kills) + "/" + std::to_string(target));
    m_LabelEndlessReward->m_Text =
        std::to_string(GameData::GetEndlessMissionReward(profile.GetEndlessLevel()));
}

// --- To other popups, and back.

void PopupMapDetails::OnSelectPart()
{
    SoundManager::Instance->PlayButtonClick(GetObject().Position());
    ClearBullet();
    const PlayerProfile& profile = Profile();
    if (profile.HasPermanentReselect() || profile.IsGoodToUseDefaultShip() || profile.IsSelecting()) {
        OnReselect();
        return;
    }
    auto* ask = GUIManager::Instance->GetScreen<PopupAskReselect>(UIID::ASK_RESELECT);
    ask->Show();
    GUIManager::Instance->ShowUIPopup(ask, false);
}

void PopupMapDetails::OnReselect()
{
    auto* chooser = GUIManager::Instance->GetScreen<PopupReSelect>(UIID::RESELECT);
    chooser->Setup();
    GUIManager::Instance->ShowUIPopup(chooser, true);
}

void PopupMapDetails::ShowItemInfo()
{
    SdkProxyController::LogEvent("Game_info");
    std::vector<SpriteRef> sprites;
    std::vector<ItemInfo> infos;
    for (const Item item : {Item::BOOSTER_B, Item::BOOSTER_DOUBLEGOLD, Item::BOOSTER_MAGNET, Item::BOOSTER_HP,
                            Item::SUPER_SHIELD, Item::SUPER_BOOM}) {
        sprites.push_back(Game().GetItemSpriteByID(item));
        infos.emplace_back(item);
    }
    auto* popup = GUIManager::Instance->GetScreen<PopupItemInfos>(UIID::ITEM_INFOS);
    popup->Setup(PopupItemInfos::TYPE::INFO, sprites, nullptr, infos);
    GUIManager::Instance->ShowUIPopup(popup, false);
}

void PopupMapDetails::ClearBullet()
{
    m_ShipPreviews->ClearBullet();
}

void PopupMapDetails::OnClose()
{
    if (IsPlay)
        return;
    _Blocker->SetActive(true);
    if (!Game().IsInScene("MainMenu")) {
        GetObject().Destroy(); // the match that lies below is over
        Game().OnHome();
        return;
    }
    if (Game().GetCurrentPlayMode() == PlayMode::PM_CAMPAIGN)
        EventManager::TriggerEvent("UpdateGameMode");
    UICanvas::OnClose();
    SoundManager::Instance->PlayButtonClick(GetObject().Position());
    ClearBullet();
}

// --- The room service.

void PopupMapDetails::OnApplicationPause(bool paused)
{
    if (paused || !PhotonNetworkManager::IsInLobby())
        return;
    LoadingEffect->SetActive(true);
    PhotonNetworkManager::ReconnectToPhotonServer();
}

void PopupMapDetails::OnJoinedLobby()
{
    LoadingEffect->SetActive(false);
}

void PopupMapDetails::OnDisconnected()
{
    LoadingEffect->SetActive(false);
}
