#include "screens/play/PanelIngame.h"

#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonPicture.h"
#include "engine/anim/Tween.h"
#include "engine/anim/TweenComponent.h"
#include "engine/app/Input.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/CameraController.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "framework/SoundManager.h"
#include "levels/AIController.h"
#include "online/PhotonPlayerExtension.h"
#include "online/UIPvPWarning.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "player/CorePart.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"
#include "screens/play/IngameWidgets.h"
#include "screens/play/PopupPauseBase.h"
#include "screens/play/UIPanelNotificationIngame.h"

REGISTER_COMPONENT(PanelIngame);

namespace {
constexpr int kLevelText = 86;
constexpr int kLevels = 1; // of the booster modes; the other one is super mode
constexpr float kBackKeyPause = 0.2f, kButtonsReturnAfter = 0.1f, kWarningSeconds = 2.f;
constexpr float kWarningFromTop = 6.6f, kWarningDepth = 80.f;
// The buttons around the ship, in units of the world, and how near their middle may come to the screen's edges.
constexpr Vector3 kSkillPlace{0.f, 2.f}, kBoomPlace{1.5f, 1.5f}, kShieldPlace{-1.5f, 1.5f};
constexpr float kFromSides = 2.3f, kFromTop = 4.6f;

GameManager& Game()
{
    return *GameManager::Instance;
}

bool IsPvP()
{
    return Game().GetCurrentPlayMode() == PlayMode::PM_PVP;
}

bool IsDecided()
{
    return Game().IsLoss || Game().IsWon;
}

Fighter* Ship()
{
    const Player* player = Game().GetPlayer();
    return player ? player->m_Fighter.Get() : nullptr;
}

void SoftenMusic(bool isSoft)
{
    if (SoundManager* sounds = SoundManager::Instance)
        sounds->SetMusicSoft(isSoft);
}

template <class Thing>
void Show(const Ref<Thing>& thing, bool isShow)
{
    if (!thing)
        return;
    if constexpr (std::is_same_v<Thing, Object>)
        thing->SetActive(isShow);
    else
        thing->GetObject().SetActive(isShow);
}
} // namespace

void PanelIngame::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("HUDInfo", m_HUDInfo)("NormalBarGroup", m_NormalBarGroup)("SuperBarGroup", m_SuperBarGroup);
    fields("BlackPanel", m_BlackPanel)("SuperBarImage", m_SuperBarImage)("BoosterImages", m_BoosterImages);
    fields("SkillButtonImage", m_SkillButtonImage)("SkillCooldownButtonImage", m_SkillCooldownButtonImage);
    fields("SkillButtonSprites",
           m_SkillButtonSprites)("LabelGold", m_LabelGold)("LabelLevel", m_LabelLevel)("Coin", m_Coin);
    fields("LabelShieldAmount", m_LabelShieldAmount)("LabelBoomAmount", m_LabelBoomAmount);
    fields("ButtonPause", m_ButtonPause)("ButtonConfirmQuit", m_ButtonConfirmQuit);
    fields("ButtonSkill", m_ButtonSkill)("ButtonSuperShield", m_ButtonSuperShield);
    fields("ButtonSuperBoom", m_ButtonSuperBoom)("ButtonSkillLeftPosition", m_ButtonSkillLeftPosition);
    fields("ButtonShieldLeftPosition", m_ButtonShieldLeftPosition);
    fields("ButtonBoomLeftPosition", m_ButtonBoomLeftPosition);
    fields("LeftBorder", m_LeftBorder)("RightBorder", m_RightBorder);
    fields("TouchSign", m_TouchSign)("TouchWords", m_TouchWords)("UIHpBar", m_UIHpBar);
    fields("PanelDestroyedEnemy", m_PanelDestroyedEnemy);
    fields("HPProgressbarPulse", m_HPProgressbarPulse)("ShieldTime", m_ShieldTime);
    fields("UIPanelNotifiQuest", m_UIPanelNotifiQuest)("UIPvPWarning", m_UIPvPWarning)(
        "WinEffect", m_WinEffect)("DefeatEffect", m_DefeatEffect);
    fields.Operation<&PanelIngame::OnActiveSkill>("OnActiveSkill", this);
    fields.Operation<&PanelIngame::OnActiveSuperShield>("OnActiveSuperShield", this);
    fields.Operation<&PanelIngame::OnActiveSuperBoom>("OnActiveSuperBoom", this);
    fields.Operation<&PanelIngame::OnPause>("OnPause", this);
    fields.Operation<&PanelIngame::OnConfirmQuit>("OnConfirmQuit", this);
    fields.Operation<&PanelIngame::OnWin>("OnWin", this);
}

void PanelIngame::OnCreate()
{
    Init(false);
    EventManager::StartListening("UpdateSkillButton", this, &PanelIngame::UpdateSkillButton);
    EventManager::StartListening("BossWarning", this, &PanelIngame::ShowBossWarningEffect);
    EventManager::StartListening("ActiveDangerousTime", this, &PanelIngame::ActiveDangerousTime);
    EventManager::StartListening("DeactiveDangerousTime", this, &PanelIngame::DeactiveDangerousTime);
    // These act at once; the press effect goes with it.
    for (const Object* place : {m_ButtonSkill.Get(), m_ButtonSuperShield.Get(), m_ButtonSuperBoom.Get()})
        if (auto* button = place ? place->Get<Button>() : nullptr)
            button->m_Clicked.Add(this, [button] { button->Press({}); });
}

void PanelIngame::OnStart()
{
    ShowBlackPanel(false);
    Show(m_HUDInfo, false);
    const bool isGod = Game().IsInGodMode();
    if (isGod) {
        ShowUIHPBossBar(false);
        Show(m_ButtonPause, false);
        Show(m_NormalBarGroup, false);
        ShowSkillButton(false);
    }
    if (IsPvP()) {
        Show(m_ButtonPause, false);
        ShowUIHPBossBar(true);
    }
    if (m_LabelLevel && Game().GetCurrentPlayMode() == PlayMode::PM_CAMPAIGN) {
        m_LabelLevel->m_Text = ToUpper(Game().GetGameTextByID(kLevelText)) + " " +
                               std::to_string(ProfileManager::Instance->GetMyProfile().GetSelectedLevel());
        Show(m_LabelLevel, true);
    }
    UpdateSuperBoosterButton();
    ShowDestroyedEnemy(IsPvP() || Game().GetCurrentPlayMode() == PlayMode::PM_ENDLESS);
    ShowQuests();
    AdsController::HideFloatAd();
    AdsManager::ShowBannerAd();
}

void PanelIngame::OnDestroy()
{
    AdsManager::HideBannerAd();
}

void PanelIngame::ShowQuests()
{
    const PlayMode mode = Game().GetCurrentPlayMode();
    if (!m_UIPanelNotifiQuest || mode == PlayMode::PM_PVP || mode == PlayMode::PM_TRIAL ||
        mode == PlayMode::PM_BOSS_EVENT)
        return;
    m_UIPanelNotifiQuest->Setup();
    m_UIPanelNotifiQuest->ShowOn();
}

void PanelIngame::OnFrame()
{
    // A popup has the key for itself.
    if (Input::WentDown(Key::Escape) && IsReadyPause && !IsPvP() && !GUIManager::Instance->GetCurrentPopup())
        OnPause();
    ShowGold();
    if (m_BoosterMode != kLevels && m_SuperBarImage)
        if (const Player* player = Game().GetPlayer())
            m_SuperBarImage->m_FillAmount =
                player->GetCurrentSuperTime() / std::max(player->GetMaxSuperTime(), 1.f);
    if (IsSlowMode && m_ButtonSkill)
        m_ButtonSkill->SetPosition(PlaceOfButtons() + kSkillPlace);
    if (IsSlowMode)
        PlaceTouchSign();
    FadeButtonsOverShip();
}

// Around the ship. Its words are below, or above the buttons where the screen ends, and never leave it at the sides.
void PanelIngame::PlaceTouchSign()
{
    constexpr float kBelow = 2.1f, kAbove = 3.f, kUnderButtons = 0.4f, kEdge = 0.3f;
    const Fighter* ship = Ship();
    if (!ship || !m_TouchSign || !m_TouchWords)
        return;
    const Vector3 place = ship->Position(), buttons = PlaceOfButtons();
    m_TouchSign->SetPosition(place);
    const float below = std::min(place.y - kBelow, buttons.y + kUnderButtons);
    const bool hasRoom = below > Camera::View().y + kEdge;
    m_TouchWords->SetPosition({buttons.x, hasRoom ? below : buttons.y + kAbove});
}

// It counts up quickly instead of jumping, and the coin answers to what comes in.
void PanelIngame::ShowGold()
{
    constexpr int kPart = 8; // of what is missing, a frame
    const int gold = ProfileManager::Instance->GetMyProfile().GetGold();
    if (m_ShownGold == gold || !m_LabelGold)
        return;
    if (m_ShownGold < 0 || gold < m_ShownGold) {
        m_ShownGold = gold;
    } else {
        m_ShownGold += std::max((gold - m_ShownGold) / kPart, 1);
        if (m_Coin && m_Coin->LocalScale().x == 1.f)
            Tween::PunchScale(*m_Coin, {0.35f, 0.35f}, 0.16f, 6, 0.f);
    }
    m_LabelGold->m_Text = std::to_string(m_ShownGold);
}

void PanelIngame::UpdateBorder()
{
    const CameraController* rig = Game().GetCameraController();
    for (const auto& [marker, border] :
         {std::pair(m_LeftBorder, rig->m_LeftBorder), std::pair(m_RightBorder, rig->m_RightBorder)}) {
        if (!marker || !border)
            continue;
        const Vector3 place = border->Position();
        border->SetPosition({marker->Position().x, place.y, place.z});
    }
}

// --- Hit points, power and shield.

void PanelIngame::SetCurrentHpBar(float percent)
{
    if (m_UIHpBar)
        m_UIHpBar->SetCurrentHpBar(percent);
    if (!IsPvP())
        return;
    PhotonPlayerData& shown = ProfileManager::Instance->playerData;
    shown.shipHP = static_cast<int>(percent);
    PhotonPlayerExtension::UpdatePlayerData(shown);
}

void PanelIngame::ShowUIHPBossBar(bool isShow)
{
    Show(m_UIHpBar, isShow);
}

void PanelIngame::UpdateBoosterBar(int powerLevel)
{
    Animator* newest = nullptr;
    for (int i = 0; i < std::ssize(m_BoosterImages); ++i) {
        Show(m_BoosterImages[i], i < powerLevel);
        auto* arc = i < powerLevel ? m_BoosterImages[i]->GetObject().Get<Animator>() : nullptr;
        if (!arc)
            continue;
        arc->SetTrigger("FadeOut");
        newest = arc;
    }
    const Fighter* ship = Ship();
    if (!newest || !ship || ship->GetPreviousBooster() >= powerLevel)
        return;
    newest->ResetTrigger("FadeOut");
    newest->SetTrigger("Blink");
}

void PanelIngame::ChangeBoosterMode(int mode)
{
    m_BoosterMode = mode;
    if (mode == kLevels || !Game().IsInGodMode())
        Show(m_SuperBarGroup, mode != kLevels);
}

void PanelIngame::ActiveShieldTime(bool isActive)
{
    if (!m_ShieldTime)
        return;
    if (const AIController* locator = AIController::Instance(); locator && isActive)
        m_ShieldTime->SetOwner(locator->FindingPlayer());
    m_ShieldTime->SetActiveShieldTime(isActive);
}

void PanelIngame::SetShieldTimePer(int percent)
{
    if (m_ShieldTime)
        m_ShieldTime->SetShieldTimePer(percent);
}

void PanelIngame::ActiveDangerousTime()
{
    if (m_HPProgressbarPulse)
        m_HPProgressbarPulse->Play();
}

void PanelIngame::DeactiveDangerousTime()
{
    if (!m_HPProgressbarPulse)
        return;
    m_HPProgressbarPulse->Restart(); // back to its own size
    m_HPProgressbarPulse->Pause();
}

// --- Skill, shield and bomb.

void PanelIngame::UpdateSkillButton()
{
    const int core = ProfileManager::Instance->GetUsingPartByPartType(PartType::COREPOWER);
    if (m_SkillButtonImage && core >= 1 && core <= std::ssize(m_SkillButtonSprites))
        m_SkillButtonImage->m_Sprite = m_SkillButtonSprites[core - 1];
}

void PanelIngame::SetSkillCooldownTime(float share)
{
    if (!m_SkillCooldownButtonImage)
        return;
    m_SkillCooldownButtonImage->m_FillAmount = share;
    Show(m_SkillCooldownButtonImage, share > 0.f);
}

void PanelIngame::ShowSkillButton(bool isShow)
{
    Show(m_ButtonSkill, isShow && !IsDecided() && !Game().IsInGodMode());
}

void PanelIngame::ShowSuperPreBooster(bool isShow)
{
    if (isShow) {
        UpdateSuperBoosterButton();
        return;
    }
    Show(m_ButtonSuperShield, false);
    Show(m_ButtonSuperBoom, false);
}

void PanelIngame::UpdateSuperBoosterButton()
{
    const auto& taken = ProfileManager::Instance->GetUsingSuperPreBooster();
    const auto update = [&taken](const Ref<Object>& button, Text* label, SuperPreBoosterType type) {
        const int left = taken[static_cast<std::size_t>(type)];
        Show(button, left != 0);
        if (label)
            label->m_Text = std::to_string(left);
    };
    update(m_ButtonSuperShield, m_LabelShieldAmount, SuperPreBoosterType::SUPER_SHIELD);
    update(m_ButtonSuperBoom, m_LabelBoomAmount, SuperPreBoosterType::SUPER_BOOM);
}

void PanelIngame::OnActiveSkill()
{
    Game().ActiveSkill();
    Game().NormalUp();
    if (Fighter* ship = Ship())
        ship->SetActiveControll(true);
}

// Under another shield it would be lost.
void PanelIngame::OnActiveSuperShield()
{
    const Fighter* ship = Ship();
    const CorePart* core = ship ? ship->Core() : nullptr;
    if (core && !core->IsBlocking() && UseSuperBooster(SuperPreBoosterType::SUPER_SHIELD))
        Game().ActiveSuperShield();
}

// A double tap drops one.
void PanelIngame::OnActiveSuperBoom()
{
    constexpr double kPause = 0.5;
    if (GameTime::RealNow() < m_NextBoom || !UseSuperBooster(SuperPreBoosterType::SUPER_BOOM))
        return;
    m_NextBoom = GameTime::RealNow() + kPause;
    Game().ActiveSuperBoom();
}

// False when none is left.
bool PanelIngame::UseSuperBooster(SuperPreBoosterType type)
{
    if (ProfileManager::Instance->GetUsingSuperPreBooster()[static_cast<std::size_t>(type)] <= 0)
        return false;
    ProfileManager::Instance->GetMyProfile().UseSuperBooster(type, 1);
    UpdateSuperBoosterButton();
    return true;
}

// At rest they lie at the screen's edge, where the ship may have to go: then they let it be seen.
void PanelIngame::FadeButtonsOverShip()
{
    constexpr float kNear = 2.f, kFaded = 0.3f, kFadesPerSecond = 5.f;
    const Fighter* ship = Ship();
    if (!ship)
        return;
    for (const Object* button : {m_ButtonSkill.Get(), m_ButtonSuperShield.Get(), m_ButtonSuperBoom.Get()}) {
        auto* group = button ? button->Get<CanvasGroup>() : nullptr;
        if (!group)
            continue;
        const bool isInTheWay =
            !IsSlowMode && (button->Position().XY() - ship->Position().XY()).Length() < kNear;
        const float step = kFadesPerSecond * GameTime::RealDelta();
        group->m_Alpha = std::clamp(isInTheWay ? kFaded : 1.f, group->m_Alpha - step, group->m_Alpha + step);
    }
}

// --- Slow time.

void PanelIngame::ActiveSlowMode(bool isActive)
{
    if (IsPvP()) {
        ShowPvPQuitButton(isActive);
        return;
    }
    IsSlowMode = isActive;
    ShowBlackPanel(isActive && !Game().IsInGodMode());
    Show(m_TouchSign, isActive && !Game().IsInGodMode());
    SoftenMusic(isActive);
    if (isActive) {
        ChangeStateSkillButton(true);
        Game().SlowDown();
        return;
    }
    Game().NormalUp();
    CallLater(
        kButtonsReturnAfter,
        [this] {
            if (!IsSlowMode)
                ChangeStateSkillButton(false);
        },
        "Return");
}

// The middle of the buttons is the ship, unless some would leave the screen.
Vector3 PanelIngame::PlaceOfButtons() const
{
    const Fighter* ship = Ship();
    if (!ship)
        return {};
    const Rect view = Camera::View();
    Vector3 place = ship->Position();
    place.x = std::clamp(place.x, view.x + kFromSides, view.Right() - kFromSides);
    place.y = std::min(place.y, view.Top() - kFromTop);
    return place;
}

void PanelIngame::ChangeStateSkillButton(bool isAtShip)
{
    const Vector3 middle = PlaceOfButtons();
    const auto put = [&](const Ref<Object>& button, Vector3 atShip, const Ref<Object>& rest) {
        if (button && isAtShip && !Game().IsLoss)
            button->SetPosition(middle + atShip);
        else if (button && rest)
            button->SetPosition(rest->Position());
    };
    put(m_ButtonSkill, kSkillPlace, m_ButtonSkillLeftPosition);
    put(m_ButtonSuperShield, kShieldPlace, m_ButtonShieldLeftPosition);
    put(m_ButtonSuperBoom, kBoomPlace, m_ButtonBoomLeftPosition);
}

void PanelIngame::ShowBlackPanel(bool isShow)
{
    Show(m_BlackPanel, isShow);
    if (!isShow) {
        Show(m_TouchSign, false);
        SoftenMusic(false);
    }
}

// --- Pausing and quitting.

void PanelIngame::ShowPauseButton(bool isShow)
{
    if (!m_ButtonPause)
        return;
    const bool isThere = isShow && !IsPvP();
    Show(m_ButtonPause, isThere);
    SetReadyPause(isThere);
}

void PanelIngame::SetReadyPause(bool isReady)
{
    CancelCalls("ReadyPause");
    if (isReady)
        CallLater(
            kBackKeyPause, [this] { IsReadyPause = true; }, "ReadyPause");
    else
        IsReadyPause = false;
}

void PanelIngame::OnPause()
{
    if (Game().IsPauseGame() || IsPvP())
        return;
    SetReadyPause(false);
    if (SoundManager* sounds = SoundManager::Instance)
        sounds->PlayButtonClick(GetObject().Position());
    Game().NormalUp();
    Game().SetPauseGame(true);
    const PlayMode mode = Game().GetCurrentPlayMode();
    const bool hasMissions = mode == PlayMode::PM_CAMPAIGN || mode == PlayMode::PM_BOSS_EVENT;
    auto* popup =
        GUIManager::Instance->GetScreen<PopupPauseBase>(hasMissions ? UIID::PAUSE : UIID::PAUSE_ENDLESS);
    popup->Setup();
    GUIManager::Instance->ShowUIPopup(popup, true);
}

void PanelIngame::OnApplicationPause(bool paused)
{
    if (!paused || IsPvP() || !Game().IsGoodToPause() || Game().IsPauseGame())
        return;
    ActiveSlowMode(true);
    OnPause();
}

void PanelIngame::ShowPvPQuitButton(bool isShow)
{
    Show(m_ButtonConfirmQuit, isShow && !IsDecided());
}

void PanelIngame::OnConfirmQuit()
{
    GUIManager::Instance->ShowUIPopup(UIID::PVP_CONFIRM_QUIT, true);
}

void PanelIngame::OnWin()
{
    Game().Win();
}

// --- News of the match.

void PanelIngame::ShowDestroyedEnemy(bool isShow)
{
    Show(m_PanelDestroyedEnemy, isShow);
}

void PanelIngame::ShowBossWarningEffect()
{
    if (!m_BossWarningEffect && Game().IsHasBoss())
        if (Object* warning = Instantiate("BossWarning", {.parent = &GetObject()}))
            m_BossWarningEffect = warning->Get<SkeletonPicture>();
    if (!m_BossWarningEffect)
        return;
    Show(m_BossWarningEffect, true);
    const Rect view = Camera::View();
    m_BossWarningEffect->GetObject().SetPosition(
        {view.Center().x, view.Top() - kWarningFromTop, kWarningDepth});
    m_BossWarningEffect->SetAnimation(0, "start", false);
    m_BossWarningEffect->AddAnimation(0, "idle", true);
    SoundManager::PlayFx({"siren"});
    CancelCalls("Warning");
    CallLater(
        kWarningSeconds, [this] { Show(m_BossWarningEffect, false); }, "Warning");
}

void PanelIngame::TurnOnPvPWarning(bool isWin)
{
    if (!m_UIPvPWarning)
        return;
    Show(m_UIPvPWarning, !IsDecided());
    m_UIPvPWarning->Setup(isWin);
}

void PanelIngame::TurnOffPvPWarning()
{
    Show(m_UIPvPWarning, false);
}

// --- The end.

void PanelIngame::ShowWin()
{
    ShowTitle(m_WinEffect);
    SoundManager::PlayFx({"win"});
}

void PanelIngame::ShowLose()
{
    ShowSuperPreBooster(false);
    ShowTitle(m_DefeatEffect);
    SoundManager::PlayFx({"defeat"});
}

void PanelIngame::ShowTitle(SkeletonPicture* title)
{
    TurnOffPvPWarning();
    ShowBlackPanel(true);
    SoftenMusic(true); // behind the fanfare, and the count of what was won
    ShowSkillButton(false);
    if (!title)
        return;
    title->GetObject().SetActive(true);
    if (auto* entry = title->GetObject().Get<Animator>())
        entry->SetTrigger("Appear");
}

void PanelIngame::HideTitles()
{
    Show(m_WinEffect, false);
    Show(m_DefeatEffect, false);
}
