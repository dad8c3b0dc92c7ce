// Play: what may keep the player on the ground, what a start costs, and the way into the match. Nothing is spent before
// it is sure that the match begins, and nothing twice.
#include "config/PlayMode.h"
#include "engine/anim/Tween.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "platform/AnalyticsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"

namespace {
void ShowPanelIngame()
{
    GUIManager::Instance->ShowUIPanel(UIID::INGAME);
}
} // namespace

bool PopupMapDetails::IsGoodToStart() const
{
    return !IsPlay && !_Blocker->IsActive() && !GameManager::Instance->IsChangingScene();
}

void PopupMapDetails::OnPlay()
{
    const ProfileManager& player = *ProfileManager::Instance;
    const PlayMode mode = player.GetCurrentPlayMode();
    if (!IsGoodToStart() || !GameManager::Instance->Rules().HasMatch())
        return;
    if (mode != PlayMode::PM_PVP && !player.IsEnoughLifeToPlay()) {
        AskForLives();
        return;
    }
    switch (mode) {
    case PlayMode::PM_CAMPAIGN:
        return OnStartCampaignMode();
    case PlayMode::PM_ENDLESS:
        return OnStartEndlessMode();
    case PlayMode::PM_PVP:
        return OnStartEndlessPvPMode();
    case PlayMode::PM_ENDLESS_EDITOR:
        return OnStartEndlessEditorMode();
    case PlayMode::PM_BOSS_EVENT:
        return OpenBossEventMode();
    case PlayMode::PM_TRIAL:
        return;
    default:
        return StartMatch(); // nothing of its own to ask before
    }
}

void PopupMapDetails::AskForLives()
{
    GUIManager::Instance->OpenUIPopup(UIID::ASK_LIFE, false);
}

// --- The campaign.

void PopupMapDetails::OnStartCampaignMode()
{
    const PlayerProfile& profile = Profile();
    const int level = profile.GetSelectedLevel();
    const LevelCondition* condition = GameManager::Instance->GetGameData().GetLevelCondition(level);
    const bool isTooWeak = condition && !condition->IsGoodToPlay(profile.GetCurrentPartLevel(PartType::MAIN),
                                                                 profile.GetCurrentPartLevel(PartType::SUB));
    // The reminder leads to the upgrades, or on with "PlayLevel".
    if (isTooWeak && profile.IsGoodToShowUpgradeRemind() &&
        GUIManager::Instance->OpenUIPopup(UIID::UPGRADE_REMIND, false, level))
        return;
    OnPlayLevel();
}

void PopupMapDetails::OnPlayLevel()
{
    PlayerProfile& profile = Profile();
    if (!IsGoodToStart() || !GameManager::Instance->Rules().HasMatch())
        return;
    SdkProxyController::LogEvent("Game_start", {{"mode", NameOf(_GameModeCurrent)}});
    if (!profile.HasReselectNextGame()) {
        const std::vector<int> parts = profile.GetDefaultSelectedParts();
        for (const PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER})
            profile.AddEngagementPoint(1, parts[static_cast<std::size_t>(type)], type);
    }
    profile.SetCurrentGameMode(_GameModeCurrent);
    StartMatch();
}

// --- The other modes.

void PopupMapDetails::OnStartEndlessMode()
{
    if (IsGoodToStart())
        StartMatch();
}

void PopupMapDetails::OnStartEndlessPvPMode()
{
    if (!IsGoodToStart())
        return;
    AnalyticsManager::LogEventPvP();
    StartMatch();
}

void PopupMapDetails::OnStartEndlessEditorMode()
{
    if (IsGoodToStart())
        StartMatch();
}

void PopupMapDetails::OpenBossEventMode()
{
    if (!IsGoodToStart())
        return;
    if (!ProfileManager::Instance->IsEnoughLifeToPlayBossMode()) {
        AskForLives();
        return;
    }
    Profile().SetPlayMode(PlayMode::PM_BOSS_EVENT);
    const MatchRules& rules = GameManager::Instance->Rules();
    GameManager::Instance->PayLives();
    AnalyticsManager::LogPlayBossMode();
    GameManager::Instance->isPlayingBossEvent = true;
    SoundManager::Instance->PlayButtonClick(GetObject().Position());
    IsPlay = true;
    GameManager::Instance->ChangeScene(rules.SceneName(), &ShowPanelIngame);
}

// --- A life leaves the button, then the scene changes.

void PopupMapDetails::StartMatch()
{
    constexpr Vector2 kFrom{-67.f, 23.f};
    constexpr float kToY = 105.f, kSeconds = 0.5f;
    const MatchRules& rules = GameManager::Instance->Rules();
    GameManager::Instance->PayLives();
    SoundManager::Instance->PlayButtonClick(GetObject().Position());
    IsPlay = true;
    _Blocker->SetActive(true);
    _ConsumeLifeEff->SetActive(true);
    _ConsumeLifeEff->GetLayout()->SetAnchoredPosition(kFrom);
    Tween::Fade(*_ConsumeLifeEff, 0.f, kSeconds).With(Ease::InCubic);
    Tween::MoveAnchoredY(*_ConsumeLifeEff, kToY, kSeconds).With(Ease::Linear).Then(*this, [this, &rules] {
        _ConsumeLifeEff->SetActive(false);
        GameManager::Instance->ChangeScene(rules.SceneName(), &ShowPanelIngame);
    });
}
