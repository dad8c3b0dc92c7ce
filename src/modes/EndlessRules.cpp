#include "modes/EndlessRules.h"

#include "config/GameText.h"
#include "config/MissionTargetID.h"
#include "config/TextId.h"
#include "match/GameManager.h"
#include "platform/AnalyticsManager.h"
#include "profile/FirebaseDB.h"
#include "profile/ProfileManager.h"
#include "screens/results/PopupResultEndless.h"

std::string EndlessRules::Title() const
{
    return GameText(TextId::ENDLESS);
}

void EndlessRules::Begin()
{
    Game().SetupEndlessMode();
    Player().NotifOutsideQuest(MissionTargetID::PLAY_ENDLESS, "1");
    if (Profile().IsGoodToUseDefaultShip())
        Profile().ConsumeDefaultSelectGame(1);
}

void EndlessRules::PayLoss()
{
    AnalyticsManager::LogPlayEndlessTotalWave(Game().GetTotalPassedWave());
    AnalyticsManager::LogGoldChannel(CURRENCY_CHANNEL::ENDLESS, Profile().GetInStageGoldEarn());
    FirebaseDB::UpdateGameRanking();
}

void EndlessRules::OnLossShown()
{
    AnalyticsManager::LogEventLoseEndless(Game().GetInStageTime());
}

bool EndlessRules::ShowResult(bool)
{
    return OpenResult<PopupResultEndless>(UIID::RESULT_ENDLESS);
}

std::string EndlessEditorRules::Title() const
{
    return GameText(TextId::ENDLESS);
}

void EndlessEditorRules::Begin()
{
    Game().SetupEndlessMode();
    Player().NotifOutsideQuest(MissionTargetID::PLAY_ENDLESS, "1");
}
