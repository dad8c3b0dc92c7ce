// Home, between the matches: the campaign's map, the choice of what to play, and the ways to everything else. The scene
// puts it together from templates of their own: the map, the play modes, the tabs, the side buttons and the counters. They
// stand below the panel, call it through the operations of the first section, and are found by their names.
#pragma once

#include "framework/UICanvas.h"

class Button;
class LevelActiveManager;
class ScreenButton;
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
    // So that the loadout opens without a halt: reads its large pictures aside, and lets go those of the last choice.
    void ReadLoadoutAhead();

    // --- What its buttons do. Nothing, as long as the screen that they lead to doesn't exist.

    void OnPlayLevel();
    void OnOpenUpgrade();
    void OnOpenVipBoard();
    void OnOpenBox();
    void OnOpenIAP();
    void OnOpenRankingBoard();
    void OnOpenInviteFriends();
    void OnOpenAskLife() {}      // the lives' own sign leads there
    void OnOpenSubscription() {} // none is on sale
    void OnShowLeaderboard();
    void LoginFacebook();
    void OnBack() override; // to the title

    // Straight on to an online match with the settings of the last one.
    void LaunchNextMatch(const PvPNextMatch& next);
    // Gold and super boosters for a new player, once.
    void ClaimGift();
    void CheckDailyGiftShow();
    void OnCheckNotification(); // badges

    // --- For whoever needs the menu to wait or the network to be there.

    void EnableTouch();
    void DisableTouch(); // nothing can be tapped, and there is no Play button
    void ShowContent(bool IsShow);
    // Asks a page of the web, and tells the action whether it has answered.
    Routine checkInternetConnection(std::function<void(bool)> action);

    // --- Lessons: what to know about a button, then a light on it. A tap there does what the button does.

    void ShowTutPlay();
    void ShowTutUpgrade();
    void ShowTutShop();
    void ShowTutSpin();
    void ShowTutPvp();
    void ShowTutUpgradeSkill();
    // A player who comes with a profile from elsewhere needs no first lessons.
    void SynchronizeDone();

    Ref<LevelActiveManager> m_LevelActiveManager;
    Ref<UIMainControlButton> _UIMainControlButton;               // the tabs
    Ref<UIMainControl2Button> _UIMainControlButton2;             // the side buttons
    Ref<UISelectPlayModeController> _UISelectPlayModeController; // the play modes

    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override { OnCheckNotification(); }
    void Describe(Fields& fields) override; // the names without m_ and _

private:
    // --- A visit (PanelMainMenuWelcome.cpp)

    Routine Welcome();
    bool OfferGift(); // whether there is one
    Routine ShowNews();
    bool TeachNext(); // whether there was something to teach
    // Says the text, lights up the button and waits for a tap on it. The key is the lesson's preference, or empty.
    Routine Teach(int text, Ref<Component> button, std::string key, std::function<void()> action);
    Routine AwaitArrivals(); // of gold and ship; nothing can be tapped then
    Routine Learn(std::string key, std::function<void()> action);

    // --- What it shows.

    void ShowPlayMode();
    void UpdateGameMode(); // the chosen level's difficulty has changed

    // Of the map.
    Ref<Object> _EffectSelected, _EffectSelectedBoss, _Avatar, _ContentLevel;
    Ref<UILevelInfo> _UILevelInfoCurrent, _tmpUILevelInfo; // the chosen one, and the one with the effect

    Ref<Button> _ButtonPlay, _ButtonUpgrade;
    Ref<ScreenButton> _ButtonVip, _ButtonBox, _ButtonIAP, _Rank, _InviteFriend;
    Ref<Text> _LabelPlay;
    std::vector<std::string> m_ReadAhead; // names as Sprites::Pages takes them
    Ref<Object> _DisableTouchPanel;
    std::string m_TestAddress; // of the page that tells whether there is a network
};
