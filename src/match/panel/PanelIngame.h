// The panel over a running match: hit points, power, gold, and the buttons for skill, shield, bomb and pause. The rest of
// the match tells it what to show.
//
// It also slows time. As long as the finger is off the ship, the screen is dark, the game runs at a tenth of its speed, and
// the buttons stand around the ship, where a thumb finds them. The waits here are game time, and stretch with it.
//
// Its operations stand in one source file for each section below.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"
#include "framework/UICanvas.h"

class Button;
class Fighter;
class Picture;
class SkeletonPicture;
class Text;
class TweenComponent;
class UIHpBar;
class UIPanelNotificationIngame;
class UIPvPWarning;
class UIShieldTime;

class PanelIngame : public UICanvas
{
public:
    // --- Hit points, power, the shield's time and gold (PanelIngame.cpp)

    void SetCurrentHpBar(float percent);
    void ShowUIHPBossBar(bool isShow);
    void ActiveDangerousTime();
    void DeactiveDangerousTime();
    void UpdateBoosterBar(int powerLevel); // an arc for each; a new one blinks
    void ChangeBoosterMode(int mode);      // 1 levels, 2 the running super time
    void ActiveShieldTime(bool isActive);
    void SetShieldTimePer(int percent);
    // Moves the camera's left and right borders to the screen's edges.
    void UpdateBorder();

    // --- Skill, shield and bomb, and slow time (PanelIngameButtons.cpp)

    void ActiveSlowMode(bool isActive);
    // For a second: after a pause the thumb looks for its ship, and must not find a bomb in its place.
    void LetTouchesThrough();
    void ShowBlackPanel(bool isShow);
    void UpdateSkillButton();               // the face of the power core in use
    void SetSkillCooldownTime(float share); // 1 is all of it, 0 ready
    void ShowSkillButton(bool isShow);
    void ShowSuperPreBooster(bool isShow);
    void UpdateSuperBoosterButton();
    void OnActiveSkill();
    void OnActiveSuperShield();
    void OnActiveSuperBoom();

    // --- Pausing and quitting (PanelIngamePause.cpp)

    void ShowPauseButton(bool isShow);
    void SetReadyPause(bool isReady); // for the back key; true takes effect a moment later
    void OnPause();
    void ShowPvPQuitButton(bool isShow);
    void OnConfirmQuit(); // a player-versus-player match
    void OnApplicationPause(bool paused) override;

    // --- News of the match, and its end (PanelIngameNews.cpp)

    void ShowDestroyedEnemy(bool isShow);
    void ShowBossWarningEffect();
    void TurnOnPvPWarning(bool isWin);
    void TurnOffPvPWarning();
    void OnWin(); // for developers' layouts
    void ShowWin();
    void ShowLose();
    void HideTitles(); // of the win and the defeat

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<Object> m_HUDInfo; // what other screens show above a match, such as the money
    Ref<Object> m_NormalBarGroup, m_SuperBarGroup;
    Ref<Picture> m_BlackPanel, m_SuperBarImage, m_SkillButtonImage, m_SkillCooldownButtonImage;
    std::vector<Ref<Picture>> m_BoosterImages;   // the arcs
    std::vector<SpriteRef> m_SkillButtonSprites; // by power core
    Ref<Text> m_LabelGold, m_LabelShieldAmount, m_LabelBoomAmount;
    Ref<Button> m_ButtonPause, m_ButtonConfirmQuit;
    Ref<Object> m_ButtonSkill, m_ButtonSuperShield, m_ButtonSuperBoom;
    // Where these three rest.
    Ref<Object> m_ButtonSkillLeftPosition, m_ButtonShieldLeftPosition, m_ButtonBoomLeftPosition;
    Ref<Object> m_LeftBorder, m_RightBorder;
    Ref<Text> m_LabelLevel; // as the match begins
    Ref<Object> m_Coin;
    Ref<Object> m_TouchSign, m_TouchWords; // around the ship, while it waits for the finger
    Ref<Object> m_PanelDestroyedEnemy;
    Ref<UIHpBar> m_UIHpBar;
    Ref<TweenComponent> m_HPProgressbarPulse;
    Ref<UIShieldTime> m_ShieldTime;
    Ref<UIPvPWarning> m_UIPvPWarning;
    Ref<UIPanelNotificationIngame> m_UIPanelNotifiQuest;
    Ref<SkeletonPicture> m_WinEffect, m_DefeatEffect, m_BossWarningEffect;
    Ref<Object> m_BossWarning; // with the light around it

private:
    static bool IsAgainstOthers();
    static bool IsDecided();
    static Fighter* Ship(); // none while nobody flies
    // An object, or the one that a component stands on, if the layout has it.
    template <class Thing>
    static void Show(const Ref<Thing>& thing, bool isShow);

    void ShowGold();

    bool UseSuperBooster(SuperPreBoosterType type);
    void FadeButtonsOverShip();
    void FollowShip(); // in slow time, frame by frame
    void ChangeStateSkillButton(bool isAtShip);
    Vector3 PlaceOfButtons() const;
    void PlaceTouchSign();
    void InviteFinger(); // who has not touched the ship yet may not know how it is flown

    void ShowQuests();
    void ShowTitle(SkeletonPicture* title);

    int m_ShownGold = -1; // nothing yet
    bool IsSlowMode = false, IsReadyPause = true;
    int m_BoosterMode = 1;
    double m_NextBoom = 0., m_NextTouch = 0.; // seconds of real time
};

// Of the running match; none without one.
PanelIngame* GetPanelIngame();

template <class Thing>
void PanelIngame::Show(const Ref<Thing>& thing, bool isShow)
{
    if (!thing)
        return;
    if constexpr (std::is_same_v<Thing, Object>)
        thing->SetActive(isShow);
    else
        thing->GetObject().SetActive(isShow);
}
