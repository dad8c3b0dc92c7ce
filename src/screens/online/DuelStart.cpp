// From a full room into the match: what there is to win, the master's sign, the countdown, and the stake.
#include "config/TextId.h"
#include "engine/core/Log.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "platform/PhotonNetworkManager.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupMapDetails.h"
#include "screens/online/PhotonGUIManager.h"
#include "screens/online/PvPNextMatch.h"

namespace {
constexpr int kWinPoints = 20, kLosePoints = 15;
constexpr float kSecondsToLook = 2.f, kCountdown = 3.f;
} // namespace

bool PhotonGUIManager::IsFull() const
{
    return static_cast<int>(Rooms().Players().size()) == maxPlayerr;
}

void PhotonGUIManager::OnPlayerEntered(const RoomPlayer& player)
{
    Log::Info("Player entered : " + player.userId);
    SetPlayerConnectedUI();
    currentFindOpponentTimeout = kFindSeconds;
    if (IsFull())
        OnRoomFull(PhotonNetworkManager::IsMaster());
}

void PhotonGUIManager::OnRoomFull(bool givesSign)
{
    isFindingOpponent = true; // until the sign: a master who never gives it holds nobody here
    currentFindOpponentTimeout = kFindSeconds;
    LeftButton->SetActive(false);
    // Nobody but a friend who was let in sees only here what is played for.
    m_LeaveFull->SetActive(!isGameRequestStarted && gameMode == DuelKind::PVP_Friend &&
                           !PhotonNetworkManager::IsMaster());
    VersusIcon->SetActive(!isGameRequestStarted); // the countdown stands there

    // A stronger opponent is worth more, and losing to him costs less.
    int levels = 0;
    for (const auto& player : Rooms().Players())
        if (player != Rooms().Local())
            levels += PhotonPlayerExtension::DataOf(*player).pvp_level;
    PhotonPlayerData& match = ProfileManager::Instance->playerData;
    match.estimated_point_win = kWinPoints + levels / maxPlayerr - match.pvp_level;
    match.estimated_point_lose = kLosePoints - levels / maxPlayerr + match.pvp_level;

    const GameManager& game = *GameManager::Instance;
    EstimatedProfit->SetActive(true);
    ProfitWinText->m_Text = "+" + std::to_string(match.estimated_point_win);
    ProfitLoseText->m_Text = "-" + std::to_string(match.estimated_point_lose);
    BetPriceText->m_Text = std::to_string(bettingAmount);
    IconProfitBetPrice->m_Sprite = bettingMode == BettingMode::GOLD ? game.m_GoldIcon : game.m_GemIcon;
    if (givesSign)
        PhotonNetworkManager::RaiseEvent(PhotonNetworkManager::START_GAME, "start-game", Receivers::ALL);
}

void PhotonGUIManager::OnEvent(int code, int sender)
{
    if (code == PhotonNetworkManager::START_GAME && PhotonNetworkManager::IsFromMaster(sender) && !m_Start &&
        IsFull()) {
        Log::Info("Start game as player " + std::to_string(Rooms().Local()->number));
        m_Start = StartRoutine(PreStartPvP());
    }
}

Routine PhotonGUIManager::PreStartPvP()
{
    co_await Seconds(kSecondsToLook); // at his rivals and the stake
    m_LeaveFull->SetActive(false);
    CountDownEnter->SetActive(true);
    VersusIcon->SetActive(false);
    Rooms().SetRoomOpen(false);
    isGameRequestStarted = true;
    co_await Seconds(kCountdown);
    co_await StartPvP();
}

Routine PhotonGUIManager::StartPvP()
{
    co_await NextFrame();
    auto* loadout = GUIManager::Instance->GetScreen<PopupMapDetails>(UIID::MAP_DETAILS);
    // Nobody pays for a match that can't begin.
    if (!IsFull() || m_HasPaid || !loadout || !loadout->IsGoodToStart())
        co_return;
    m_HasPaid = true;
    Rooms().SetRoom({{"GameStarted", true}});
    ProfileManager& player = *ProfileManager::Instance;
    // Should the game end before the match begins, he has paid nothing. The limit on saves drops those on the way there.
    player.SaveUserData(false);
    if (bettingMode == BettingMode::GOLD)
        player.ConsumeGold(bettingAmount, CONSUME_CHANNEL::NONE, true);
    else
        player.ConsumeGem(bettingAmount, CONSUME_CHANNEL::NONE, true);
    Log::Info("Bet " + std::to_string(bettingAmount));
    GameManager::Instance->pvpNextMatch =
        std::make_shared<PvPNextMatch>(PvPNextMatch{maxPlayerr, bettingAmount, bettingMode, gameMode});
    OnRoomFull(false); // all have told their rank by now
    SetPlayerData();
    loadout->OnPlay(); // it spends the life and changes the scene, unseen
}

void PhotonGUIManager::CancelStart()
{
    StopRoutine(m_Start);
    m_Start = {};
    CountDownEnter->SetActive(false);
    m_LeaveFull->SetActive(false);
    isGameRequestStarted = false;
}

void PhotonGUIManager::OnPlayerLeft(const RoomPlayer& player)
{
    Log::Info("Player left : " + player.userId + ", " + std::to_string(Rooms().Players().size()) + " remain");
    SetPlayerConnectedUI();
    // Once the stake is paid the match begins, and its referee judges who has left.
    if (IsFull() || m_HasPaid)
        return;
    CancelStart();
    VersusIcon->SetActive(false);
    EstimatedProfit->SetActive(false);
    LeftButton->SetActive(true);
    Rooms().SetRoomOpen(true);
    Rooms().SetRoom({{"GameStarted", false}});
    isFindingOpponent = true;
    currentFindOpponentTimeout = kFindSeconds;
}

// The others haven't waited for him. Away for too long, the server has given his place up.
void PhotonGUIManager::OnApplicationPause(bool paused)
{
    Log::Info(paused ? "PvP Game has paused" : "PvP Game has resumed");
    if (paused || !isGameRequestStarted)
        return;
    if (Rooms().IsInRoom()) {
        StopRoutine(m_Start);
        m_Start = StartRoutine(StartPvP());
        return;
    }
    CancelStart();
    Rooms().Disconnect();
    ShowPopupError(TextId::AWAY_TOO_LONG);
}
