// What the panel shows as long as the match runs: hit points, power, the shield's time and gold.
#include "match/panel/PanelIngame.h"

#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonPicture.h"
#include "engine/anim/Tween.h"
#include "engine/anim/TweenComponent.h"
#include "engine/app/Device.h"
#include "engine/app/Input.h"
#include "engine/core/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "levels/AIController.h"
#include "match/CameraController.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/IngameWidgets.h"
#include "match/panel/UIPanelNotificationIngame.h"
#include "match/panel/UIPvPWarning.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PanelIngame);

namespace {
constexpr int kLevels = 1;           // of the booster modes; the other one is super mode
constexpr float kInvitesAfter = 2.f; // seconds: the title has gone
} // namespace

PanelIngame* GetPanelIngame()
{
    return GUIManager::Instance ? GUIManager::Instance->GetScreen<PanelIngame>(UIID::INGAME) : nullptr;
}

bool PanelIngame::IsAgainstOthers()
{
    return Game().Rules().IsAgainstOthers();
}

bool PanelIngame::IsDecided()
{
    return Game().IsLoss || Game().IsWon;
}

Fighter* PanelIngame::Ship()
{
    const Player* player = Game().GetPlayer();
    return player ? player->m_Fighter.Get() : nullptr;
}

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
    if (GUIManager* screens = GUIManager::Instance)
        screens->m_HUDInfo = m_HUDInfo;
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
    if (IsAgainstOthers()) {
        Show(m_ButtonPause, false);
        ShowUIHPBossBar(true);
    }
    if (m_LabelLevel && Game().Rules().HasMissions()) {
        m_LabelLevel->m_Text = ToUpper(Game().Rules().Title());
        Show(m_LabelLevel, true);
    }
    UpdateSuperBoosterButton();
    ShowDestroyedEnemy(Game().Rules().CountsKills());
    ShowQuests();
    if (!isGod && !IsAgainstOthers())
        CallLater(kInvitesAfter, [this] { InviteFinger(); });
    AdsController::HideFloatAd();
    AdsManager::ShowBannerAd();
}

void PanelIngame::OnDestroy()
{
    AdsManager::HideBannerAd();
}

void PanelIngame::OnFrame()
{
    // A popup has the key for itself. Who has left while the match began, or a pause ended, finds it paused too.
    if ((Input::WentDown(Key::Escape) || !Device::IsInFront()) && IsReadyPause && !IsAgainstOthers() &&
        !GUIManager::Instance->GetCurrentPopup())
        CallLater(0.f, [this] { // when all have had their turn: else some would be a step ahead of the others
            if (IsReadyPause)   // this frame may have decided the match
                OnPause();
        });
    ShowGold();
    if (m_BoosterMode != kLevels && m_SuperBarImage)
        if (const Player* player = Game().GetPlayer())
            m_SuperBarImage->m_FillAmount =
                player->GetCurrentSuperTime() / std::max(player->GetMaxSuperTime(), 1.f);
    if (IsSlowMode)
        FollowShip();
    else if (m_TouchSign && m_TouchSign->IsActive())
        PlaceTouchSign();
    FadeButtonsOverShip();
}

// It counts up quickly instead of jumping, and the coin answers to what comes in.
void PanelIngame::ShowGold()
{
    constexpr int kPart = 8; // of what is missing, a frame
    const int gold = Profile().GetGold();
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
    if (!IsAgainstOthers())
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
