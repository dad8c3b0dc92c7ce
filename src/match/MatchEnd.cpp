// How a match is won or lost, and its result.
#include "combat/IngameEntityManager.h"
#include "combat/Percent.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "framework/CameraController.h"
#include "framework/GUIManager.h"
#include "framework/Telegram.h"
#include "levels/MapGroup.h"
#include "levels/WinDetectingCollider.h"
#include "match/GameManager.h"
#include "online/PhotonPlayerExtension.h"
#include "online/PopupBossModeResult.h"
#include "online/PopupPvPResult.h"
#include "platform/AnalyticsManager.h"
#include "platform/FirebaseDB.h"
#include "platform/PushNotificationManager.h"
#include "player/Fighter.h"
#include "player/PanelCalls.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"
#include "progress/QuestManager.h"
#include "screens/play/PopupResult.h"
#include "screens/play/PopupResultEndless.h"

namespace {
constexpr float kTestEvery = 1.f; // seconds between two looks whether the level is won
constexpr float kSecondsBeforeTitle = 3.f, kSecondsOfTitle = 3.f;
constexpr int kLevelsBeforeReminders = 5;

PlayerProfile& Profile()
{
    return ProfileManager::Instance->GetMyProfile();
}

void Place(WinDetectingCollider* collider, Vector3 position)
{
    if (!collider)
        return;
    collider->GetObject().SetPosition(position);
    collider->GetObject().SetActive(true);
}

// What a won online match pays, the player's own bet included.
int PayoutOf(const PhotonPlayerData& match)
{
    enum Kind
    {
        ONE_AGAINST_ONE,
        ONE_AGAINST_THREE,
        FRIENDS
    };
    const std::int64_t bet = match.betting_amount;
    switch (match.pvp_mode) {
    case ONE_AGAINST_ONE:
    case FRIENDS:
        return static_cast<int>(bet + bet * 90 / 100);
    case ONE_AGAINST_THREE:
        return static_cast<int>(bet + bet * 270 / 100);
    default:
        return 0;
    }
}
constexpr int kGemBet = 100; // all other bets are gold

template <class Popup, class... Values>
bool OpenResult(UIID id, Values... values)
{
    auto* popup = GUIManager::Instance->GetScreen<Popup>(id);
    if (!popup)
        return false;
    popup->Setup(values...);
    GUIManager::Instance->ShowUIPopup(popup, true);
    return true;
}
} // namespace

// --- The end of a level is in sight.

void GameManager::StartWin()
{
    const PlayMode mode = GetCurrentPlayMode();
    if (mode == PlayMode::PM_ENDLESS || mode == PlayMode::PM_ENDLESS_EDITOR || mode == PlayMode::PM_PVP)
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

void GameManager::ActiveWinDetectingCollider(Vector3 position)
{
    Place(m_WinDetectCollider, position);
}

void GameManager::ActiveWinDetectingCollider2(Vector3 position)
{
    Place(m_WinDetectCollider2, position);
}

void GameManager::SetActiveWinDetectingCollider(bool active)
{
    if (m_WinDetectCollider)
        m_WinDetectCollider->GetObject().SetActive(active);
}

void GameManager::SetActiveWinDetectingCollider2(bool active)
{
    if (m_WinDetectCollider2)
        m_WinDetectCollider2->GetObject().SetActive(active);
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
    int reward = 0;
    switch (GetCurrentPlayMode()) {
    case PlayMode::PM_BOSS_EVENT:
        reward = EarnBossEventGold();
        break;
    case PlayMode::PM_TRIAL:
        break;
    case PlayMode::PM_PVP:
        reward = WinOnlineMatch();
        break;
    default:
        WinCampaignLevel();
    }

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
    m_Ending = StartRoutine(OnWaitingWin(reward));
}

void GameManager::WinCampaignLevel()
{
    ProfileManager& player = *ProfileManager::Instance;
    PlayerProfile& profile = player.GetMyProfile();
    const int level = profile.GetSelectedLevel();
    const GameMode mode = GetCurrentGameMode();
    profile.AddLife(1);
    if (m_CurrentScores > profile.GetScoresByLevel(level, mode))
        profile.SetScoresByLevel(level, mode, m_CurrentScores);
    profile.PassedLevel(level);
    player.NotifIngameQuest(MissionTargetID::PASSED_LEVEL, "true");
    player.NotifOutsideQuest(MissionTargetID::PASSED_LEVEL, std::to_string(level));
    player.NotifOutsideQuest(MissionTargetID::PASSED_ONE_LEVEL, std::to_string(level));
    AnalyticsManager::LogEventWinLevel(level, mode);
    AnalyticsManager::SetLevelToUserProperty(level);
    UpdateQuestProgress(true);
    AnalyticsManager::LogGoldChannel(CURRENCY_CHANNEL::LEVEL, profile.GetInStageGoldEarn());
    FirebaseDB::UpdateGameRanking();
}

// Answers what he gained.
int GameManager::WinOnlineMatch()
{
    ProfileManager& player = *ProfileManager::Instance;
    const PhotonPlayerData& match = player.playerData;
    player.GetMyProfile().SavePvPInformation(match.estimated_point_win, 1);
    player.GetMyProfile().IncreaseWonPvPGame();
    player.NotifiAchievement(MissionTargetID::WON_PVP, "");
    AnalyticsManager::LogWinPvP();
    const int payout = PayoutOf(match);
    if (match.betting_amount == kGemBet)
        player.AddGem(payout, CURRENCY_CHANNEL::PVP, true);
    else
        player.AddGold(payout, CURRENCY_CHANNEL::PVP, true);
    FirebaseDB::UpdateRanking(false);
    return payout - match.betting_amount;
}

int GameManager::EarnBossEventGold()
{
    const int gold = Truncated(m_bossEventPointPerTurn);
    ProfileManager::Instance->AddGold(gold, CURRENCY_CHANNEL::ONLINE, true);
    FirebaseDB::UpdateBossRank();
    return gold;
}

void GameManager::UpdateQuestProgress(bool win)
{
    if (GetCurrentPlayMode() == PlayMode::PM_CAMPAIGN)
        ProfileManager::Instance->questManager->UpdateQuestProgress(win);
}

Routine GameManager::OnWaitingWin(int reward)
{
    if (GetCurrentPlayMode() != PlayMode::PM_PVP)
        co_await Seconds(kSecondsBeforeTitle);
    TellPanel(&PanelIngame::ShowWin);
    co_await Seconds(kSecondsOfTitle);
    Profile().ClearSelects();
    ShowResult(true, reward);
}

// --- Lost.

void GameManager::Lose(float waitSeconds)
{
    if (IsWon || IsLoss)
        return;
    IsLoss = true;
    IsCheckingWin = false;
    ProfileManager& player = *ProfileManager::Instance;
    PlayerProfile& profile = player.GetMyProfile();
    profile.AddLoseStreak();
    profile.ClearSelects();
    switch (GetCurrentPlayMode()) {
    case PlayMode::PM_CAMPAIGN:
        AnalyticsManager::LogGoldChannel(CURRENCY_CHANNEL::LEVEL, profile.GetInStageGoldEarn());
        FirebaseDB::UpdateGameRanking();
        break;
    case PlayMode::PM_ENDLESS:
        AnalyticsManager::LogPlayEndlessTotalWave(m_TotalPassedWave);
        AnalyticsManager::LogGoldChannel(CURRENCY_CHANNEL::ENDLESS, profile.GetInStageGoldEarn());
        FirebaseDB::UpdateGameRanking();
        break;
    case PlayMode::PM_PVP:
        profile.SavePvPInformation(-player.playerData.estimated_point_lose, 0);
        player.playerData.isDead = true;
        PhotonPlayerExtension::UpdatePlayerData(player.playerData);
        AnalyticsManager::LogLosePvP();
        FirebaseDB::UpdateRanking(false);
        break;
    case PlayMode::PM_BOSS_EVENT:
        EarnBossEventGold();
        break;
    default:
        break;
    }
    profile.SaveSoon();
    m_Ending = StartRoutine(OnWaitingLose(waitSeconds));
}

Routine GameManager::OnWaitingLose(float waitSeconds)
{
    const PlayMode mode = GetCurrentPlayMode();
    UpdateQuestProgress(false);
    TellPanel(&PanelIngame::TurnOffPvPWarning);
    TellPanel(&PanelIngame::ShowPvPQuitButton, false);
    if (mode != PlayMode::PM_PVP)
        co_await Seconds(waitSeconds);
    TellPanel(&PanelIngame::ShowLose);
    if (m_CameraController)
        m_CameraController->Stop();
    co_await Seconds(kSecondsOfTitle);
    if (mode == PlayMode::PM_CAMPAIGN)
        AnalyticsManager::LogEventLoseLevel(m_CurrentLevel, GetCurrentGameMode());
    if (mode == PlayMode::PM_ENDLESS)
        AnalyticsManager::LogEventLoseEndless(m_InStageTime);
    ShowResult(false, mode == PlayMode::PM_PVP ? ProfileManager::Instance->playerData.betting_amount
                                               : Truncated(m_bossEventPointPerTurn));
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

// A trial has no result, and where there is no screen for it, the way leads home too.
void GameManager::ShowResult(bool isWin, int reward)
{
    if (!GUIManager::Instance)
        return;
    bool isShown = false;
    switch (GetCurrentPlayMode()) {
    case PlayMode::PM_CAMPAIGN:
        isShown = OpenResult<PopupResult>(UIID::RESULT, isWin);
        break;
    case PlayMode::PM_ENDLESS:
        isShown = OpenResult<PopupResultEndless>(UIID::RESULT_ENDLESS);
        break;
    case PlayMode::PM_PVP:
        isShown = OpenResult<PopupPvPResult>(UIID::PVP_RESULT, isWin, reward);
        break;
    case PlayMode::PM_BOSS_EVENT:
        isShown = OpenResult<PopupBossModeResult>(UIID::BOSS_MODE_RESULT, isWin, reward);
        break;
    default:
        break;
    }
    if (isShown)
        TellPanel(&PanelIngame::HideTitles);
    else
        OnHome();
}
