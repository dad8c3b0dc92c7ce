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
#include "config/ItemInfo.h"
#include "framework/UICanvas.h"

class Button;
class Picture;
class ShipPreviews;
class Text;
class UIPreBooster;
class UISuperPrebooster;

class PopupMapDetails : public UICanvas
{
public:
    // --- What it shows (PopupMapDetails.cpp)

    // Begins again: boosters that were marked are not any more. Also runs on the event "Resetup".
    void Setup();
    void LoadMission();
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
    void OnSelectLockedMode(); // says why

    // --- Boosters (LoadoutBoosters.cpp). Indices are those of PreBoosterType.

    void UpdatePreBooster(); // also on the event of this name
    void UpdateSuperPrebooster();
    void UsePreBooster(int index);
    void UnUsePreBooster(int index);
    void AddPreBooster(int index); // opens the shop for it

    // --- The way into the match (PlayStart.cpp). A start that is under way is not begun again.

    void OnPlay();
    void OnStartCampaignMode();
    void OnPlayLevel(); // without asking for lives or stronger ships; also on the event "PlayLevel"
    void OnStartEndlessMode();
    void OnStartEndlessPvPMode();
    void OnStartEndlessEditorMode();
    void OpenBossEventMode();

    // --- A new player's first visit (FirstVisit.cpp)

    void ShowTutPowerBooster();

    // --- The room service (PopupMapDetails.cpp)

    void OnJoinedLobby();

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDisable() override;
    void OnApplicationPause(bool paused) override;
    void Describe(Fields& fields) override; // the names below without m_ and _

private:
    void ShowPlayMode();
    void ShowEndlessMission();
    void ShowPremiumGames();

    void SelectMode(GameMode mode);
    void ShowMode(GameMode mode);

    void UpdatePreBoosterInfo(int index);
    Routine OnFadeOutWarning();

    bool IsGoodToStart() const;
    bool IsLevelThere() const;
    void AskForLives();
    void StartMatch(const std::string& sceneName);

    Routine ShowTut(int textID);
    void Teach(int textID, std::function<Object*()> control, std::function<void()> lesson);

    Ref<Text> m_LabelTitle, m_LabelScores, m_LabelPreBoosterInfo, m_LabelRemainingPremium;
    Ref<Object> m_PremiumIcon;
    Ref<ShipPreviews> m_ShipPreviews;

    // By mission: passed, all destroyed, undamaged.
    std::vector<Ref<Object>> m_Missions, m_MissionCompletedImage;
    std::vector<Ref<Text>> m_LabelMissions;
    std::vector<Ref<Object>> _StateCompleteMisson; // its first child: done; its second: the reward
    Ref<Object> m_PanelCampaignMission, m_PanelEndlessMission, m_PanelBossModeMission;

    Ref<Object> _PanelButtonSelectMode;
    Ref<Button> _ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode;
    Ref<Button> _ButtonHardModeLock, _ButtonCrazyModeLock;
    std::vector<SpriteRef> _SpriteButtonState; // chosen, can be chosen, locked

    std::vector<Ref<Button>> m_ButtonPreBoosters, m_ButtonAddPreBoosters;
    std::vector<Ref<UIPreBooster>> m_UIPreBoosters;
    std::vector<Ref<UISuperPrebooster>> m_UISuperBoosters; // shield, bomb
    std::vector<ItemInfo> itemInfos;
    std::vector<SpriteRef> itemSprites; // of these

    Ref<Button> _ButtonStart;
    Ref<Object> _ConsumeLifeEff; // the life that a match costs, as it leaves
    Ref<Object> _Blocker, LoadingEffect;

    bool IsPlay = false; // a match is about to begin; until the next Setup
    GameMode _GameModeCurrent = GameMode::NORMAL, _modeMaxCurrent = GameMode::NORMAL;
    int _IndexLevelCurrent = 1;
    RoutineHandle m_Hint;
};
