// Still to come: how a match begins, is judged and ends, and what falls in it. Until then these do nothing.
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/GameManager.h"
#include "profile/ProfileManager.h"

PlayMode GameManager::GetCurrentPlayMode() const
{
    return ProfileManager::Instance->GetCurrentPlayMode();
}

void GameManager::CalculateCombatK(int /*hpDivisor*/, int /*damageDivisor*/) {}
void GameManager::OnCheckingWin() {}
void GameManager::Win() {}
void GameManager::CheatWithShip(Key /*key*/) {}

// Nobody can finish a match yet, but he can leave it.
void GameManager::OnHome()
{
    ChangeScene("MainMenu", [] {
        GUIManager::Instance->ShowUIPanel(UIID::MAIN_MENU);
        GUIManager::Instance->ShowUIPanel(UIID::MAIN_QUEST);
        EventManager::TriggerEvent("UpdateMainQuestContent");
    });
}
