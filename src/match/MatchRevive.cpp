// The ship has died: the player may try again, wait for the winner, or has lost.
#include "framework/GUIManager.h"
#include "match/CameraController.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "match/panel/PanelCalls.h"
#include "match/panel/PopupAskRevive.h"
#include "platform/PhotonNetworkManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

namespace {
constexpr float kSecondsToSeeIt = 3.f; // before anything else happens
constexpr float kShieldAfterRevive = 3.f;
} // namespace

void GameManager::Judge()
{
    ShowMatchButtons(false);
    m_Player->Explode();
    if (m_CameraController)
        m_CameraController->Stop();
    if (!IsGoodToRevive()) {
        Lose(kSecondsToSeeIt);
        return;
    }
    IsPreLose = true;
    m_Ending = StartRoutine(OnWaitingRevive());
}

Routine GameManager::OnWaitingRevive()
{
    co_await Seconds(kSecondsToSeeIt);
    if (!IsWon && !IsLoss && GUIManager::Instance) // ships are also tried out without any screen
        AskingRevive();
}

bool GameManager::IsGoodToRevive() const
{
    return Rules().HasRevive() && m_TotalReviveThisGame < Profile().m_MaxReviveTime;
}

void GameManager::AskingRevive()
{
    auto* popup = GUIManager::Instance->GetScreen<PopupAskRevive>(UIID::ASK_REVIVE);
    if (!popup) {
        Lose(0.f);
        return;
    }
    SetPauseGame(true); // the fight waits for his answer
    popup->Setup(m_TotalReviveThisGame);
    GUIManager::Instance->ShowUIPopup(popup, true);
}

void GameManager::Revive()
{
    ++m_TotalReviveThisGame;
    SetPauseGame(false);
    if (m_CameraController)
        m_CameraController->Go();
    IsPreLose = IsLoss = false;
    ShowMatchButtons(true);
    m_Player->Revive(); // first: the shield's ring goes with a ship that isn't there
    m_Player->m_Fighter->ActiveBlueShield(kShieldAfterRevive);
}

void GameManager::WaitForWinner()
{
    TellPanel(&PanelIngame::ShowBlackPanel, false);
    m_Player->Explode();
    if (m_CameraController)
        m_CameraController->Stop();
    if (!Rules().IsAgainstOthers()) {
        Lose(kSecondsToSeeIt);
        return;
    }
    Rules().EndPvpMatch();
    if (IsHighestMatchPoint()) {
        IsPreLose = true;
        Rules().WaitForResult();
        m_Ending = StartRoutine(OnWaitingOpponentComplete());
    } // else he has lost, and the referee ends it
}

Routine GameManager::OnWaitingOpponentComplete()
{
    co_await Seconds(kSecondsToSeeIt);
    SpectatorOpponentComplete();
    PhotonNetworkManager::RaiseEvent(PhotonNetworkManager::OPPONENT_DONE, "", Receivers::OTHERS);
}

bool GameManager::IsHighestMatchPoint() const
{
    return Rules().IsHighestMatchPoint();
}

void GameManager::SpectatorOpponentComplete()
{
    TellPanel(&PanelIngame::TurnOnPvPWarning, true);
}

void GameManager::DefeatBoss()
{
    m_Player->m_Fighter->IsHoldingFire = true;
}
