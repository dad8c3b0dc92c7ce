#include "match/CampaignRules.h"

#include "config/GameText.h"
#include "config/MissionTargetID.h"
#include "config/PlayMode.h"
#include "config/TextId.h"
#include "levels/CampaignLevels.h"
#include "levels/MapGroup.h"
#include "match/GameManager.h"
#include "platform/AnalyticsManager.h"
#include "platform/FirebaseDB.h"
#include "profile/ProfileManager.h"
#include "screens/menu/UIMainControlButton.h"
#include "screens/play/PopupResult.h"

bool CampaignRules::HasMatch() const
{
    return Profile().GetSelectedLevel() <= CampaignLevels::Last();
}

std::string CampaignRules::Title() const
{
    return GameText(TextId::LEVEL) + " " + std::to_string(Profile().GetSelectedLevel());
}

void CampaignRules::Prepare()
{
    Game().PlaceLevel(Profile().GetSelectedLevel());
}

void CampaignRules::Begin()
{
    Game().SetupCampaignMode();
    if (Profile().IsGoodToUseDefaultShip())
        Profile().ConsumeDefaultSelectGame(1);
}

bool CampaignRules::IsHasBoss() const
{
    return Game().m_MapGroup && Game().m_MapGroup->IsHasBoss;
}

void CampaignRules::PayWin()
{
    PlayerProfile& profile = Profile();
    const int level = profile.GetSelectedLevel();
    const GameMode mode = Game().GetCurrentGameMode();
    const double scores = Game().GetCurrentScores();
    profile.AddLife(1);
    if (scores > profile.GetScoresByLevel(level, mode))
        profile.SetScoresByLevel(level, mode, scores);
    profile.PassedLevel(level);
    Player().NotifIngameQuest(MissionTargetID::PASSED_LEVEL, "true");
    Player().NotifOutsideQuest(MissionTargetID::PASSED_LEVEL, std::to_string(level));
    Player().NotifOutsideQuest(MissionTargetID::PASSED_ONE_LEVEL, std::to_string(level));
    AnalyticsManager::LogEventWinLevel(level, mode);
    AnalyticsManager::SetLevelToUserProperty(level);
    Game().UpdateQuestProgress(true);
    AnalyticsManager::LogGoldChannel(CURRENCY_CHANNEL::LEVEL, profile.GetInStageGoldEarn());
    FirebaseDB::UpdateGameRanking();
}

void CampaignRules::PayLoss()
{
    AnalyticsManager::LogGoldChannel(CURRENCY_CHANNEL::LEVEL, Profile().GetInStageGoldEarn());
    FirebaseDB::UpdateGameRanking();
}

void CampaignRules::OnLossShown()
{
    AnalyticsManager::LogEventLoseLevel(Game().GetCurrentLevel(), Game().GetCurrentGameMode());
}

bool CampaignRules::ShowResult(bool isWin)
{
    return OpenResult<PopupResult>(UIID::RESULT, isWin);
}

// --- On trial.

std::string TrialRules::Title() const
{
    constexpr int kTrialText = 299;
    return GameText(kTrialText);
}

// What he marked was for a flight of his own.
void TrialRules::Prepare()
{
    Profile().ClearActiveSuperBooster();
    Profile().ClearUsingPreBooster();
    CampaignRules::Prepare();
}

void TrialRules::Begin()
{
    Game().SetupCampaignMode();
}

void TrialRules::OnLeave()
{
    Profile().BorrowLevel(0); // the map has his own again
}

void TrialRules::OnArrive()
{
    Player().SetCurrentPlayMode(PlayMode::PM_CAMPAIGN); // which the menu shows
    CampaignRules::OnArrive();
    const TRIAL_TYPE tried = Profile().GetTrialType();
    const bool isMain = tried != TRIAL_TYPE::SUB_SHIP && tried != TRIAL_TYPE::CORE_POWER;
    if (auto* bar = UIMainControlButton::Find())
        bar->OnSelectUpgrade(isMain ? 1 : static_cast<int>(tried));
}
