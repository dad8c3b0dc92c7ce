#include "online/EndlessPvPSpawner.h"

#include "config/MissionTargetID.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "match/GameManager.h"
#include "match/panel/PanelCalls.h"
#include "online/DuelKind.h"
#include "online/OnlineMessage.h"
#include "online/PhotonEndlessPvPManager.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(EndlessPvPSpawner);

namespace {
constexpr int kNobodyElse = 1424;
constexpr float kMostSecondsToWait = 30.f; // for a player who never reaches the match, then for the waves
constexpr double kBetweenLists = 1.;       // seconds: whoever asks for more gets nobody's line cut
} // namespace

// --- Until all are there.

void EndlessPvPSpawner::OnStart()
{
    EndlessSpawner::OnStart();
    m_EventHandler = Rooms().AddEventHandler(
        [this](int code, const std::string& text, int sender) { OnRoomEvent(code, text, sender); });
    waitingForReady = FindObject("WaitingForReady");
    PhotonPlayerData& shown = ProfileManager::Instance->playerData;
    shown.ready = true;
    PhotonPlayerExtension::UpdatePlayerData(shown);
}

void EndlessPvPSpawner::OnDestroy()
{
    Rooms().RemoveEventHandler(m_EventHandler);
}

bool EndlessPvPSpawner::AllGetReady()
{
    m_Waited += GameTime::Delta();
    if (Rooms().Players().size() < 2 || m_Waited > kMostSecondsToWait) {
        EndWithoutOpponents();
        return false;
    }
    return AreAllReady();
}

bool EndlessPvPSpawner::AreAllReady()
{
    return std::ranges::all_of(
        Rooms().Players(), [](const auto& player) { return PhotonPlayerExtension::DataOf(*player).ready; });
}

// For the others the match has begun. Whoever stayed away has his part in it too, and no stake comes back.
void EndlessPvPSpawner::OnLosingRoom()
{
    if (!gameStated && !isAllOpponentsDisconnected && Rooms().Players().size() > 1 && AreAllReady())
        Begin();
}

void EndlessPvPSpawner::EndWithoutOpponents()
{
    isAllOpponentsDisconnected = true;
    waitingForReady->SetActive(false);
    PhotonEndlessPvPManager::isGameOver = true; // nobody has lost
    PhotonNetworkManager::Disconnect();         // and nobody who comes late wins against him
    // Stake and life are back for good before he reads why: the game may end meanwhile.
    GameManager::Instance->GiveBackPrice();
    ProfileManager& player = *ProfileManager::Instance;
    const int stake = player.playerData.betting_amount;
    if (CurrencyOf(stake) == BettingMode::DIAMOND)
        player.AddGem(stake, CURRENCY_CHANNEL::PVP, true);
    else
        player.AddGold(stake, CURRENCY_CHANNEL::PVP, true);
    player.SaveUserData(false);
    ShowOnlineMessage(kNobodyElse, [] { GameManager::Instance->OnHome(); });
}

void EndlessPvPSpawner::Begin()
{
    gameStated = true;
    ProfileManager::Instance->NotifOutsideQuest(MissionTargetID::PLAY_PVP, "1");
    ProfileManager::Instance->SaveUserData(false); // whoever ends the game now has lost his stake
    m_Waited = 0.f;
    waitingForReady->SetActive(false);
    if (PhotonEndlessPvPManager::Instance)
        PhotonEndlessPvPManager::Instance->isGameStarted = true;
}

// --- What the others send.

void EndlessPvPSpawner::OnRoomEvent(int code, const std::string& text, int)
{
    if (code == PhotonNetworkManager::WAVES) {
        const std::vector<int> list =
            PVPPlayerSpawner::FromText(text, [this](int id) { return Book().GetWave(id) != nullptr; });
        IsReceiverFirstWave |= !list.empty();
        m_PVPPlayerSpawner.Add(list);
    } else if (code == PhotonNetworkManager::OPPONENT_DONE) {
        TellPanel(&PanelIngame::TurnOnPvPWarning, false);
    } else if (code == PhotonNetworkManager::NEW_WAVES && GameTime::RealNow() > m_ListSent + kBetweenLists) {
        SendNewWaves();
    }
}

void EndlessPvPSpawner::SendNewWaves()
{
    std::vector<std::vector<int>> worlds(WaveBook::kWorlds);
    for (int id = 0; id < Book().Count(); ++id)
        worlds[static_cast<std::size_t>(Book().GetWave(id)->worldMapID - 1)].push_back(id);
    const std::vector<int> list = PVPPlayerSpawner::MakeList(worlds);
    PhotonNetworkManager::RaiseEvent(PhotonNetworkManager::WAVES, PVPPlayerSpawner::ToText(list),
                                     Receivers::OTHERS);
    m_PVPPlayerSpawner.Add(list);
    IsReceiverFirstWave = true;
    m_ListSent = GameTime::RealNow();
}

// --- Turn after turn.

void EndlessPvPSpawner::OnFrame()
{
    if (isAllOpponentsDisconnected)
        return;
    if (!gameStated) {
        if (AllGetReady())
            Begin();
        return;
    }
    // Whoever is master: the first one may have left before he sent any.
    if (!IsReceiverFirstWave && PhotonNetworkManager::IsMaster())
        SendNewWaves();
    if (IsReceiverFirstWave)
        EndlessSpawner::OnFrame();
    else if ((m_Waited += GameTime::Delta()) > kMostSecondsToWait && !PhotonEndlessPvPManager::isGameOver)
        EndWithoutOpponents();
}

int EndlessPvPSpawner::NextWorld()
{
    constexpr int kMoreLevels = 5;
    if (GetCurrentWorld() == WaveBook::kWorlds)
        m_EnemyLevel += kMoreLevels;
    m_GenerateWaveIDs = m_PVPPlayerSpawner.GetWavesToGenerate();
    if (m_GenerateWaveIDs.empty()) {
        SendNewWaves();
        m_GenerateWaveIDs = m_PVPPlayerSpawner.GetWavesToGenerate();
    }
    return m_GenerateWaveIDs.empty() ? 1 : Book().GetWave(m_GenerateWaveIDs.front())->worldMapID;
}

int EndlessPvPSpawner::NextBoss()
{
    return m_PVPPlayerSpawner.GetBossToGenerate();
}

void EndlessPvPSpawner::OnSpawningWave()
{
    constexpr float kGap = 3.f;
    while (!IsBossFight() && PlacedWaves() < std::ssize(m_GenerateWaveIDs))
        PlaceNext(*Book().GetWave(m_GenerateWaveIDs[static_cast<std::size_t>(PlacedWaves())]), kGap);
}
