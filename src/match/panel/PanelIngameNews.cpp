// What the panel announces: quests, a boss, how a match against others stands, and the end.
#include "match/panel/PanelIngame.h"

#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonPicture.h"
#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/UIPanelNotificationIngame.h"
#include "match/panel/UIPvPWarning.h"

namespace {
constexpr float kWarningSeconds = 2.f, kWarningAboveMiddle = 3.f, kWarningDepth = 80.f;
} // namespace

void PanelIngame::ShowDestroyedEnemy(bool isShow)
{
    Show(m_PanelDestroyedEnemy, isShow);
}

void PanelIngame::ShowBossWarningEffect()
{
    if (!m_BossWarningEffect && Game().IsHasBoss())
        if ((m_BossWarning = Instantiate("BossWarning", {.parent = &GetObject()})))
            m_BossWarningEffect = m_BossWarning->GetInChildren<SkeletonPicture>();
    if (!m_BossWarningEffect)
        return;
    m_BossWarning->SetActive(true);
    const Vector2 middle = Camera::View().Center();
    m_BossWarningEffect->GetObject().SetPosition({middle.x, middle.y + kWarningAboveMiddle, kWarningDepth});
    m_BossWarningEffect->SetAnimation(0, "start", false);
    m_BossWarningEffect->AddAnimation(0, "idle", true);
    SoundManager::PlayFx({"siren"});
    CancelCalls("Warning");
    CallLater(
        kWarningSeconds, [this] { m_BossWarning->SetActive(false); }, "Warning");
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

void PanelIngame::ShowQuests()
{
    if (!m_UIPanelNotifiQuest || !Game().Rules().ShowsQuests())
        return;
    m_UIPanelNotifiQuest->Setup();
    m_UIPanelNotifiQuest->ShowOn();
}

// --- The end.

void PanelIngame::OnWin()
{
    Game().Win();
}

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
