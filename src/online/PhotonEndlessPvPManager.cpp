#include "online/PhotonEndlessPvPManager.h"

#include "config/TextId.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "framework/Utilss.h"
#include "match/GameManager.h"
#include "match/panel/PanelCalls.h"
#include "online/DuelVerdict.h"
#include "online/OnlineMessage.h"
#include "platform/PhotonNetworkManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PhotonEndlessPvPManager);

namespace {
constexpr const char* kWaitsUntil = "waits_until"; // of a fallen leader: server time, in milliseconds
constexpr double kMostSilence = 8., kSecondsToWait = 34., kAway = 2.; // seconds
constexpr float kSecondsForVerdict = 5.f;
constexpr float kSecondsBeforeLoss = 3.f;

PhotonPlayerData& Own()
{
    return ProfileManager::Instance->playerData;
}

// Until a fallen leader has won. Of several, the first one's time counts.
double SecondsLeft()
{
    double left = kSecondsToWait;
    for (const auto& player : Rooms().Players())
        if (PhotonPlayerExtension::DataOf(*player).isWaittingForWin)
            left = std::min(left, static_cast<double>(Get<std::int64_t>(player->table, kWaitsUntil)) / 1000. -
                                      Rooms().ServerTime());
    return left;
}
} // namespace

// --- From the match.

void PhotonEndlessPvPManager::UpdatePvpMatchPoint(int point)
{
    if (isGameOver) // a ship that still flies goes on shooting
        return;
    // Enemies are tougher for a stronger player, and worth as much.
    Own().match_point += point / std::max(static_cast<int>(GameManager::Instance->CombatKHP), 1);
    PhotonPlayerExtension::UpdatePlayerData(Own());
}

void PhotonEndlessPvPManager::EndPvpMatch()
{
    Own().pvp_life = 0;
    PhotonPlayerExtension::UpdatePlayerData(Own());
}

bool PhotonEndlessPvPManager::IsHighestMatchPoint()
{
    return !isConnectionLoss && std::ranges::all_of(Rooms().Players(), [](const auto& player) {
        return player == Rooms().Local() ||
               PhotonPlayerExtension::DataOf(*player).match_point < Own().match_point;
    });
}

void PhotonEndlessPvPManager::WaitForResult()
{
    Own().isWaittingForWin = true;
    PhotonPlayerExtension::UpdatePlayerData(Own());
    Rooms().SetPlayer(
        {{kWaitsUntil, static_cast<std::int64_t>((Rooms().ServerTime() + kSecondsToWait) * 1000.)}});
}

std::string PhotonEndlessPvPManager::GetCooldownTime()
{
    return Utilss::GetMinutesText(std::max(static_cast<int>(SecondsLeft()), 0));
}

// --- Its own life.

void PhotonEndlessPvPManager::OnCreate()
{
    Instance = this;
}

void PhotonEndlessPvPManager::OnStart()
{
    m_LastFrame = Rooms().ServerTime(); // he hasn't been away
    Own().pvp_life = 1;
    PhotonPlayerExtension::UpdatePlayerData(Own());
    Log::Info("CBHP " + ToText(GameManager::Instance->CombatKHP));
    Log::Info("CBDMG " + ToText(GameManager::Instance->CombatKDMG));
}

void PhotonEndlessPvPManager::OnApplicationPause(bool paused)
{
    Log::Info(paused ? "PvP Game has paused" : "PvP Game has resumed");
}

void PhotonEndlessPvPManager::OnFrame()
{
    const double now = Rooms().ServerTime();
    if (now - std::exchange(m_LastFrame, now) > kAway)
        m_Returned = now;
    if (!isGameStarted || isGameOver || FollowVerdict())
        return;
    WatchConnection();
    if (!isGameOver)
        Judge();
}

bool PhotonEndlessPvPManager::FollowVerdict()
{
    const int winner = Get<std::int32_t>(Rooms().RoomTable(), kWinner);
    if (winner == 0 || m_IsVerdictFalse)
        return false;
    const bool isOwn = winner == Rooms().Local()->number;
    // While he flies, another can only have won after somebody has fallen in the lead.
    m_IsVerdictFalse = !isOwn && Own().pvp_life > 0 && !m_HasLeaderLeft &&
                       std::ranges::none_of(Rooms().Players(), [](const auto& player) {
                           return PhotonPlayerExtension::DataOf(*player).isWaittingForWin;
                       });
    if (!m_IsVerdictFalse)
        Decide(isOwn);
    return !m_IsVerdictFalse;
}

void PhotonEndlessPvPManager::OnPlayerLeft(const RoomPlayer& player)
{
    m_HasLeaderLeft |= PhotonPlayerExtension::DataOf(player).isWaittingForWin;
}

void PhotonEndlessPvPManager::Judge()
{
    if (m_HasNamedWinner && m_SinceNamed < kSecondsForVerdict) { // the server's answer is on its way
        m_SinceNamed += GameTime::RealDelta();
        return;
    }
    std::vector<DuelPlayer> players;
    for (const auto& player : Rooms().Players()) {
        const PhotonPlayerData data = PhotonPlayerExtension::DataOf(*player);
        players.push_back({player->number, data.match_point, data.pvp_life > 0, data.isWaittingForWin});
    }
    const DuelVerdict verdict = DuelVerdict::Judge(players, SecondsLeft() < 0.);
    if (verdict.winner != 0 && !std::exchange(m_HasNamedWinner, true))
        Rooms().SettleWinner(verdict.winner);
    else if (verdict.isOver || (Own().pvp_life == 0 && !Own().isWaittingForWin))
        // Nobody wins, he fell behind and the others fly on, or no verdict has come that can be true.
        Decide(verdict.winner == Rooms().Local()->number);
}

void PhotonEndlessPvPManager::Decide(bool isWon)
{
    isGameOver = true;
    TellPanel(&PanelIngame::TurnOffPvPWarning);
    isWon ? GameManager::Instance->Win() : GameManager::Instance->Lose(kSecondsBeforeLoss);
}

// --- The line to the others.

void PhotonEndlessPvPManager::WatchConnection()
{
    if (!Rooms().IsInRoom() || Rooms().SilentSeconds() > kMostSilence)
        LoseConnection(Rooms().ServerTime() - m_Returned < kAway ? TextId::AWAY_TOO_LONG
                                                                 : TextId::CONNECTION_LOST);
}

// He may have won or lost before the line broke, while he was away.
void PhotonEndlessPvPManager::OnLosingRoom()
{
    if (!isGameOver)
        FollowVerdict();
}

// Nobody can tell who won. The ship falls, and the match is lost once the player has read why.
void PhotonEndlessPvPManager::LoseConnection(int text)
{
    isConnectionLoss = isGameOver = true;
    TellPanel(&PanelIngame::TurnOffPvPWarning);
    if (const Player* player = GameManager::Instance->GetPlayer(); player && player->m_Fighter)
        player->m_Fighter->OnStartDead();
    Rooms().Disconnect();
    ShowOnlineMessage(text, [] { GameManager::Instance->Lose(kSecondsBeforeLoss); });
}
