// How a match is won or lost, and its result.
#include "combat/IngameEntityManager.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "framework/GUIManager.h"
#include "framework/Telegram.h"
#include "levels/MapGroup.h"
#include "match/CameraController.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/PanelCalls.h"
#include "platform/PushNotificationManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "player/items/IngameItem.h"
#include "player/items/ItemManager.h"
#include "profile/ProfileManager.h"
#include "profile/quests/QuestManager.h"

namespace {
constexpr float kTestEvery = 1.f; // seconds between two looks whether the level is won
constexpr float kSecondsBeforeTitle = 3.f, kSecondsOfTitle = 3.f;
constexpr int kLevelsBeforeReminders = 5;

// What nobody has caught goes with the match. Gold still flies to the winner.
void ClearSky(bool isWon)
{
    for (IngameItem* item : ItemManager::Instance().GetActiveItems())
        if (item && !(isWon && item->GetItemType() == ItemType::MISC))
            item->Vanish();
}
} // namespace

// --- The end of a level is in sight.

void GameManager::StartWin()
{
    if (!Rules().IsWonWithLastEnemy())
        return;
    m_CheckingTime = kTestEvery;
    IsCheckingWin = true;
}

void GameManager::OnCheckingWin()
{
    // The shots of a ship that is gone don't win the match, and nobody wins behind the pause menu.
    if (!IsCheckingWin || IsPreLose || IsPauseGame())
        return;
    m_CheckingTime -= GameTime::Delta();
    if (m_CheckingTime > 0.f)
        return;
    m_CheckingTime = kTestEvery;
    if (!IsGoodToWin())
        return;
    IsCheckingWin = false;
    if (!IsLoss)
        SetupWin2();
}

bool GameManager::IsGoodToWin() const
{
    return !(m_MapGroup && m_MapGroup->IsHasAnySpawner()) &&
           !IngameEntityManager::Instance().HasAnyEnemyLive();
}

void GameManager::SetupWin2()
{
    if (!m_WinDetectCollider2) {
        Win();
        return;
    }
    const Camera* camera = GetMainCamera();
    ActiveWinDetectingCollider2((camera ? camera->GetObject().Position() : Vector3{}) - Vector3{0.f, 1.f});
}

// --- Won.

void GameManager::Win()
{
    if (IsLoss || IsWon)
        return;
    IsWon = true;
    NormalUp();
    Profile().ClearLoseStreak();
    const int levelsBefore = Profile().GetLevelPass();
    Rules().PayWin();

    IngameEntityManager::Instance().SendMessageToAllEnemy({.Msg = MessageTypes::Msg_MoveOut});
    if (m_Player && m_Player->m_Fighter)
        m_Player->m_Fighter->Win();
    ShowMatchButtons(false);
    TellPanel(&PanelIngame::TurnOffPvPWarning);
    if (m_CameraController)
        m_CameraController->Stop();
    if (const int levels = Profile().GetLevelPass(); levels > levelsBefore) {
        ProfileManager::Instance->SaveUserDataToCloud();
        if (levels == kLevelsBeforeReminders) {
            PushNotificationManager::AskNotificationPermission();
            PushNotificationManager::ScheduleDailyPush();
        }
    }
    Profile().SaveSoon(); // the limit on saves may have dropped the stars and the next level
    m_Ending = StartRoutine(OnWaitingWin());
}

void GameManager::UpdateQuestProgress(bool win)
{
    if (Rules().HasMissions())
        ProfileManager::Instance->questManager->UpdateQuestProgress(win);
}

Routine GameManager::OnWaitingWin()
{
    if (!Rules().IsAgainstOthers())
        co_await Seconds(kSecondsBeforeTitle);
    ClearSky(true);
    TellPanel(&PanelIngame::ShowWin);
    co_await Seconds(kSecondsOfTitle);
    Profile().ClearSelects();
    ShowResult(true);
}

// --- Lost.

void GameManager::Lose(float waitSeconds)
{
    if (IsWon || IsLoss)
        return;
    IsLoss = true;
    SetPauseGame(false); // no more tries
    IsCheckingWin = false;
    Profile().AddLoseStreak();
    Profile().ClearSelects();
    Rules().PayLoss();
    Profile().SaveSoon();
    m_Ending = StartRoutine(OnWaitingLose(waitSeconds));
}

Routine GameManager::OnWaitingLose(float waitSeconds)
{
    UpdateQuestProgress(false);
    TellPanel(&PanelIngame::TurnOffPvPWarning);
    TellPanel(&PanelIngame::ShowPvPQuitButton, false);
    if (!Rules().IsAgainstOthers())
        co_await Seconds(waitSeconds);
    ClearSky(false);
    TellPanel(&PanelIngame::ShowLose);
    if (m_CameraController)
        m_CameraController->Stop();
    co_await Seconds(kSecondsOfTitle);
    Rules().OnLossShown();
    ShowResult(false);
}

// --- After either.

void GameManager::ShowMatchButtons(bool show)
{
    TellPanel(&PanelIngame::ShowSkillButton, show);
    TellPanel(&PanelIngame::ShowPauseButton, show);
    TellPanel(&PanelIngame::ShowSuperPreBooster, show);
    if (show)
        return;
    TellPanel(&PanelIngame::ShowPvPQuitButton, false);
    TellPanel(&PanelIngame::ShowBlackPanel, false);
}

// Where there is no screen for it, the way leads home too.
void GameManager::ShowResult(bool isWin)
{
    if (!GUIManager::Instance)
        return;
    if (Rules().ShowResult(isWin))
        TellPanel(&PanelIngame::HideTitles);
    else
        OnHome();
}
