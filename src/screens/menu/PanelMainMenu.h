// Home, between the matches: the campaign's map, the choice of what to play, and the ways to everything else. The scene
// puts it together from templates of their own: the map, the play modes, the tabs, the side buttons and the counters. They
// stand below the panel, call it through the operations of the first section, and are found by their names.
//
// Its lessons for new players stand in PanelMainMenuLessons.cpp.
#pragma once

#include "framework/UICanvas.h"

class Button;
class LevelActiveManager;
class Text;
class UILevelInfo;
class UIMainControl2Button;
class UIMainControlButton;
class UISelectPlayModeController;
struct PvPNextMatch;

class PanelMainMenu : public UICanvas
{
public:
    // --- For the map and its levels. Places are in the units of the map's content.

    void UpdateView(float newPosX); // scrolls the map: the x of its content
    void SetLevelCurrent(UILevelInfo* node);
    // Moves the selection effect to this node of the map and takes it from the one before.
    void SetSelectedEffect(Object& node, bool isLevelBoss);
    void CancleSelectedEffect();
    void SetAvatarPosition(Vector2 place);
    // On to the play modes: the highest difficulty that the chosen level allows, 1 to 3, and to show it.
    void SetGameModeMax(int modeMax);
    void ChangeViewGameModeByLevel();

    // --- What its buttons do.

    void OnPlayLevel();
    void OnOpenUpgrade();
    void OnOpenVipBoard();
    void OnOpenBox();
    void OnOpenIAP();
    void OnOpenRankingBoard();
    void OnOpenInviteFriends();

    // Straight on to an online match with the settings of the last one.
    void LaunchNextMatch(const PvPNextMatch& next);
    // The daily gift, once a day; on other visits a sale.
    void CheckDailyGiftShow();
    void OnCheckNotification(); // badges

    // --- Lessons: what to know about a button, then a light on it. A tap there does what the button does.

    void ShowTutPlay();
    void ShowTutUpgrade();
    void ShowTutShop();
    void ShowTutSpin();
    void ShowTutPvp();
    void ShowTutUpgradeSkill();

    Ref<LevelActiveManager> m_LevelActiveManager;
    Ref<UIMainControlButton> _UIMainControlButton;               // the tabs
    Ref<UIMainControl2Button> _UIMainControlButton2;             // the side buttons
    Ref<UISelectPlayModeController> _UISelectPlayModeController; // the play modes

    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override { OnCheckNotification(); }
    void Describe(Fields& fields) override;

private:
    void ShowPlayMode();
    void UpdateGameMode(); // the level's difficulty has changed

    Ref<Object> _EffectSelected, _EffectSelectedBoss, _Avatar, _ContentLevel; // of the map
    Ref<UILevelInfo> _UILevelInfoCurrent;                                     // chosen
    Ref<UILevelInfo> _tmpUILevelInfo;                                         // the one with the effect
    Ref<Button> _ButtonPlay, _ButtonUpgrade, _ButtonVip, _ButtonBox, _ButtonIAP, _Rank, _InviteFriend;
    Ref<Text> _LabelPlay;
    Ref<Object> _VipBadge, _BoxBadge;
};
