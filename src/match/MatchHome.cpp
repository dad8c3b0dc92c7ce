// The way home from a match.
#include "combat/IngameEntityManager.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/ProfileManager.h"

void GameManager::OnHome()
{
    if (IsChanging) // a second tap: an online match is given up once
        return;
    MatchRules& rules = Rules();
    rules.OnLeave();
    Profile().ClearSelects();
    GoHome([&rules] { rules.OnArrive(); });
}

void GameManager::OnHomeNextMatch()
{
    GoHome([&rules = Rules()] { rules.OnArriveForNext(); });
}

void GameManager::GoHome(std::function<void()> arrived)
{
    StopRoutine(m_Ending);
    IsCheckingWin = false;
    IngameEntityManager::Instance().ClearCharacterMap();
    // Boosters were chosen for this match alone.
    Profile().ClearUsingPreBooster();
    Profile().ClearActiveSuperBooster();
    Profile().SaveSoon(); // what he picked up before he left
    ProfileManager::Instance->InitialPhotonData();
    ChangeScene("MainMenu", std::move(arrived));
    if (PhotonNetworkManager::IsInRoom())
        PhotonNetworkManager::Disconnect();
}
