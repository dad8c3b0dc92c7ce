// The way home from a match.
#include "combat/IngameEntityManager.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "online/PhotonEndlessPvPManager.h"
#include "online/PhotonNetworkManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/UIMainControlButton.h"

namespace {
PlayerProfile& Profile()
{
    return ProfileManager::Instance->GetMyProfile();
}
} // namespace

void GameManager::OnHome()
{
    if (IsChanging) // a second tap: an online match is given up once
        return;
    const PlayMode mode = GetCurrentPlayMode();
    if (mode == PlayMode::PM_PVP && !PhotonEndlessPvPManager::isGameOver)
        Profile().SavePvPInformation(-ProfileManager::Instance->playerData.estimated_point_lose, 0);
    isPlayingBossEvent = false;
    Profile().ClearSelects();
    GoHome([mode] {
        GUIManager& screens = *GUIManager::Instance;
        screens.ShowUIPanel(UIID::MAIN_MENU);
        screens.ShowUIPanel(UIID::MAIN_QUEST);
        EventManager::TriggerEvent("UpdateMainQuestContent");
        if (mode != PlayMode::PM_TRIAL)
            return;
        // Where he found the part that he tried.
        const TRIAL_TYPE tried = Profile().GetTrialType();
        const bool isMain = tried != TRIAL_TYPE::SUB_SHIP && tried != TRIAL_TYPE::CORE_POWER;
        if (auto* bar =
                screens.m_PanelMainButton ? screens.m_PanelMainButton->Get<UIMainControlButton>() : nullptr)
            bar->OnSelectUpgrade(isMain ? 1 : static_cast<int>(tried));
        ProfileManager::Instance->SetCurrentPlayMode(PlayMode::PM_CAMPAIGN);
    });
}

void GameManager::OnHomeNextMatch()
{
    GoHome([this] {
        GUIManager& screens = *GUIManager::Instance;
        if (pvpNextMatch)
            screens.ShowUIInPanel(UIID::MAIN_MENU, *pvpNextMatch);
        else
            screens.ShowUIPanel(UIID::MAIN_MENU);
        screens.ShowUIPanel(UIID::MAIN_QUEST);
        EventManager::TriggerEvent("UpdateMainQuestContent");
    });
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
