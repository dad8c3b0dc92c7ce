// Where the player gets ready: the missions and the difficulty of what he is about to play, his ships, boosters for the
// flight, and Play. Whoever opens it does two things:
//
//     auto* popup = GUIManager::Instance->GetScreen<PopupMapDetails>(UIID::MAP_DETAILS);
//     popup->Setup(); // for the profile's play mode and selected level
//     GUIManager::Instance->ShowUIPopup(popup, true);
//
// In the main menu closing it leads back there; after a match, to which there is no way back, it leads home.
//
// Its operations stand in one source file for each section below.
#pragma once

#include "config/GameTypes.h"
#include "framework/UICanvas.h"
#include "platform/rooms/RoomClient.h"
#include "progress/MissionRows.h"

class Button;
class DifficultyButton;
class PartPicture;
class Picture;
class ShipPreviews;
class Text;
class UIPreBooster;
class UIProgressBar;
class UISuperPrebooster;

class PopupMapDetails : public UICanvas, public RoomNotices
{
public:
    // --- What it shows (PopupMapDetails.cpp)

    // Begins again, also on the event "Resetup": boosters that were marked are not any more.
    void Setup();
    void LoadMission();
    // What it would show now and takes long to read, by the names that Sprites::Pages takes.
    static std::vector<std::string> LargePictures();
    void OnSelectPart(); // other ships, at a price for those who may not choose freely
    void OnReselect();
    void ShowItemInfo();
    void ClearBullet(); // the ships hold their fire
    void OnClose() override;

    // --- Difficulty of a campaign level (Difficulty.cpp). A star on one difficulty opens the next.

    void LoadGameModeMax();
    void LoadGameModeCurrent();
    void NormalModeSelect() { SelectMode(GameMode::NORMAL); }
    void HardModeSelect() { SelectMode(GameMode::HARD); }
    void CrazyModeSelect() { SelectMode(GameMode::CRAZY); }
    void OnSelectLockedMode(); // tells how to open it

    // --- Boosters (LoadoutBoosters.cpp). Indices are those of PreBoosterType.

    void UpdatePreBooster(); // also on the event of this name
    void UpdateSuperPrebooster();
    void UsePreBooster(int index);
    void UnUsePreBooster(int index);
    void AddPreBooster(int index); // opens the shop for it

    // --- The way into the match (PlayStart.cpp). A start that is under way is not begun again.

    bool IsGoodToStart() const;
    void OnPlay();
    void OnStartCampaignMode();
    void OnPlayLevel(); // without asking for lives or stronger ships; also on the event "PlayLevel"
    void OnStartEndlessMode();
    void OnStartEndlessPvPMode();
    void OnStartEndlessEditorMode();
    void OpenBossEventMode();

    // --- The room service (PopupMapDetails.cpp)

    void OnJoinedLobby() override;
    void OnDisconnected() override;

    void OnCreate() override;
    void OnStart() override;
    void OnStartOpen() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnApplicationPause(bool paused) override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void ShowPlace();
    void LoadShips(); // and takes a premium player's own into use
    void ShowPlayMode();
    void ShowEndlessMission();

    void SelectMode(GameMode mode);

    void UpdatePreBoosterInfo(int index);
    void ShowHint(const std::string& text);
    Routine OnFadeOutWarning();

    void AskForLives();
    void StartMatch();

    // A new player's first visit (FirstVisit.cpp)
    void StartFirstVisit();
    Routine FirstVisit();
    Routine Teach(int textID, Ref<Object> control);

    Ref<Text> m_LabelTitle, m_LabelScores, m_LabelRemainingPremium;
    Ref<Object> m_PremiumIcon;
    Ref<ShipPreviews> m_ShipPreviews;
    Ref<PartPicture> m_Ground;       // of the world ahead, rolling by below the ships
    Ref<Picture> m_Haze, m_Landmark; // of the level ahead

    MissionRows m_MissionRows; // "LabelMissions", "MissionCompletedImage", "StateCompleteMisson"
    Ref<Object> m_PanelCampaignMission, m_PanelEndlessMission, m_PanelPvPMission, m_PanelBossModeMission;
    Ref<Text> m_LabelEndlessMission, m_LabelEndlessReward;
    Ref<UIProgressBar> m_EndlessMissionProgress;

    Ref<DifficultyButton> _ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode;
    Ref<Object> _PanelButtonSelectMode;

    std::vector<Ref<Button>> m_ButtonPreBoosters, m_ButtonAddPreBoosters;
    std::vector<Ref<UIPreBooster>> m_UIPreBoosters;
    std::vector<Ref<UISuperPrebooster>> m_UISuperBoosters; // shield, bomb
    Ref<Text> m_LabelPreBoosterInfo;
    RoutineHandle m_Hint;

    Ref<Button> _ButtonStart;
    Ref<Text> m_LabelLives;      // that a match costs
    Ref<Object> _ConsumeLifeEff; // one of them, as it leaves
    Ref<Object> _Blocker, LoadingEffect;

    bool IsPlay = false; // a match is about to begin; until the next Setup
    bool m_IsTaught = false;
    GameMode _GameModeCurrent = GameMode::NORMAL, _modeMaxCurrent = GameMode::NORMAL;
    int _IndexLevelCurrent = 1;
};
