#include "match/MatchRules.h"

#include "config/PlayMode.h"
#include "engine/core/Log.h"
#include "framework/EventManager.h"
#include "match/GameManager.h"
#include "modes/BossEventRules.h"
#include "modes/CampaignRules.h"
#include "modes/DuelRules.h"
#include "modes/EndlessRules.h"
#include "profile/ProfileManager.h"

std::unique_ptr<MatchRules> MatchRules::Make(PlayMode mode)
{
    switch (mode) {
    case PlayMode::PM_CAMPAIGN:
        return std::make_unique<CampaignRules>();
    case PlayMode::PM_ENDLESS:
        return std::make_unique<EndlessRules>();
    case PlayMode::PM_PVP:
        return std::make_unique<DuelRules>();
    case PlayMode::PM_ENDLESS_EDITOR:
        return std::make_unique<EndlessEditorRules>();
    case PlayMode::PM_TRIAL:
        return std::make_unique<TrialRules>();
    case PlayMode::PM_BOSS_EVENT:
        return std::make_unique<BossEventRules>();
    }
    Log::Error("play mode " + std::to_string(static_cast<int>(mode)) +
               " has no rules of its own and flies the campaign: add them to MatchRules::Make");
    return std::make_unique<CampaignRules>();
}

void MatchRules::OnShipDead()
{
    Game().Judge();
}

void MatchRules::OnArrive()
{
    GUIManager::Instance->ShowUIPanel(UIID::MAIN_MENU);
    GUIManager::Instance->ShowUIPanel(UIID::MAIN_QUEST);
    EventManager::TriggerEvent("UpdateMainQuestContent");
}

ProfileManager& MatchRules::Player()
{
    return *ProfileManager::Instance;
}
