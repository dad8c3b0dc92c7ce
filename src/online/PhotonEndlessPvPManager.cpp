#include "online/PhotonEndlessPvPManager.h"

#include "engine/core/Log.h"
#include "engine/scene/GameTime.h"
#include "framework/Utilss.h"
#include "match/GameManager.h"
#include "online/OnlineMessage.h"
#include "online/PhotonNetworkManager.h"
#include "online/PhotonPlayerExtension.h"
#include "player/Fighter.h"
#include "player/PanelCalls.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PhotonEndlessPvPManager);

namespace {
enum TextId
{
    AWAY_TOO_LONG = 390,
    CONNECTION_LOST = 695
};
constexpr double kMostSilence = 8.; // seconds
constexpr float kSecondsBeforeLoss = 3.f;

PhotonPlayerData& Own()
{
    return ProfileManager::Instance->playerData;
}

std::vector<PhotonPlayerData> Others()
{
    std::vector<PhotonPlayerData> others;
    for (const auto& player : Rooms().Players())
        if (player != Rooms().Local())
            others.push_back(PhotonPlayerExtension::DataOf(*player));
    return others;
}

bool IsAnyAhead(const std::vector<PhotonPlayerData>& players, int points)
{
    return std::ranges::any_of(players, [points](const auto& one) { return one.match_point > points; });
}
} // namespace

// --- From the match.

void PhotonEndlessPvPManager::UpdatePvpMatchPoint(int point)
{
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
    return !isConnectionLoss && !IsAnyAhead(Others(), Own().match_point - 1);
}

std::string PhotonEndlessPvPManager::GetCooldownTime()
{
    return Utilss::GetMinutesText(Instance ? std::max(static_cast<int>(Instance->timeLeft), 0) : 0);
}

// --- Its own life.

void PhotonEndlessPvPManager::OnCreate()
{
    Instance = this;
}

void PhotonEndlessPvPManager::OnStart()
{
    Own().pvp_life = 1;
    PhotonPlayerExtension::UpdatePlayerData(Own());
}

void PhotonEndlessPvPManager::OnFrame()
{
    if (isGamePaused || !isGameStarted || isGameOver)
        return;
    WatchConnection();
    if (isGameOver)
        return;
    const std::vector<PhotonPlayerData> others = Others();
    const auto waits = [](const PhotonPlayerData& player) { return player.isWaittingForWin; };
    if (Own().isWaittingForWin || std::ranges::any_of(others, waits)) {
        timeLeft -= GameTime::Delta();
        if (timeLeft < 0.f)
            return Decide(IsHighestMatchPoint());
    }
    Check();
}

void PhotonEndlessPvPManager::Check()
{
    const std::vector<PhotonPlayerData> others = Others();
    const int points = Own().match_point;
    const bool isAlone =
        std::ranges::none_of(others, [](const PhotonPlayerData& player) { return player.pvp_life > 0; });
    const PhotonPlayerData* waiting = nullptr; // the last of them
    for (const PhotonPlayerData& player : others)
        if (player.isWaittingForWin)
            waiting = &player;

    if (Own().isWaittingForWin) {
        if (isAlone)
            Decide(true);
        else if (IsAnyAhead(others, points))
            Decide(false);
    } else if (waiting) {
        if (points > waiting->match_point)
            Decide(true);
        else if (IsAnyAhead(others, waiting->match_point))
            Decide(false);
    } else if (isAlone) {
        Decide(true);
    }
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
    if (!Rooms().IsInRoom())
        return LoseConnection(CONNECTION_LOST);
    if (Rooms().LastAnswer() != m_LastPhotonACKTime) {
        m_LastPhotonACKTime = Rooms().LastAnswer();
        m_LastPhotonACKTimeReceived = Rooms().ServerTime();
    } else if (m_LastPhotonACKTimeReceived > 0. &&
               Rooms().ServerTime() - m_LastPhotonACKTimeReceived > kMostSilence) {
        LoseConnection(CONNECTION_LOST);
    }
}

// Nobody can tell who won. The ship falls, and the match is lost once the player has read why.
void PhotonEndlessPvPManager::LoseConnection(int text)
{
    isConnectionLoss = isGameOver = true;
    if (const Player* player = GameManager::Instance->GetPlayer(); player && player->m_Fighter)
        player->m_Fighter->OnStartDead();
    Rooms().Disconnect();
    ShowOnlineMessage(text, [] { GameManager::Instance->Lose(kSecondsBeforeLoss); });
}

void PhotonEndlessPvPManager::OnApplicationPause(bool paused)
{
    Log::Info(paused ? "PvP Game has paused" : "PvP Game has resumed");
    isGamePaused = paused;
    if (!paused && isGameStarted && !isGameOver && !Rooms().IsInRoom())
        LoseConnection(AWAY_TOO_LONG);
}
