/*
 * Ties the game to a single RoomClient: the static calls pass requests on to it, OnFrame polls it,
 * and its notices go out through TellAll. Client and socket live in Rooms() and not in the
 * component, so they don't depend on any scene. Rooms for strangers carry the checksum of the
 * game's content among their properties, friends' rooms carry it in their names.
 */
#include "platform/PhotonNetworkManager.h"

#include "engine/app/Device.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "framework/GUIManager.h"
#include "platform/DuelContent.h"
#include "platform/OnlineSettings.h"
#include "platform/RoomSocket.h"
#include "platform/rooms/Secret.h"

#include <chrono>

REGISTER_COMPONENT(PhotonNetworkManager);

namespace {
constexpr const char* kVersion = "1.1"; // players of another one are never met
constexpr const char* kOwnServer = "127.0.0.1:5055";
constexpr int kDuelAmount = 2000; // in all random rooms, whatever is played for

double Now()
{
    // A steady clock doesn't jump when somebody sets the system's time, so waiting times stay
    // right.
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void TellAll(const std::function<void(RoomNotices&)>& call)
{
    // Listeners are gathered first and called afterwards, because a call may create or destroy
    // objects, which would upset the walk through the world.
    std::vector<std::pair<Ref<Component>, RoomNotices*>> listeners;
    World::Get().ForEach(
        [&listeners](Object& object) {
            for (const auto& component : object.Components())
                if (auto* listener = dynamic_cast<RoomNotices*>(component.get()))
                    listeners.emplace_back(component.get(), listener);
        },
        false);
    for (const auto& [component, listener] : listeners)
        if (component && component->IsAtWork())
            call(*listener);
}

const std::string& Alike()
{
    // Worked out at the first use and then kept, so data that changes while the game runs doesn't
    // count.
    static const std::string content = DuelContent();
    return content;
}

Properties DuelTable(const std::string& combatPower)
{
    return {{"BettingAmount", kDuelAmount},
            {"GameStarted", false},
            {"CombatPower", combatPower},
            {"Content", Alike()}};
}

// Friends with other waves don't find each other's rooms either.
std::string FriendRoom(const std::string& name)
{
    // Creating and joining must both build the name here, or friends would miss each other.
    // Content "ab12" and name "Tim" give "ab12 Tim".
    return Alike() + ' ' + name;
}
} // namespace

RoomClient& PhotonNetworkManager::Rooms()
{
    // The line stands before the client that is given it, so it is built first and destroyed last.
    static RoomSocket line;
    static RoomClient client(line, kVersion, RandomName(), Now, TellAll);
    return client;
}

bool PhotonNetworkManager::IsFromMaster(int sender)
{
    const auto& players = Rooms().Players();
    // The first player in the list has the say: with players 3 and 5, only sender 3 passes. In an
    // empty list nobody does.
    return !players.empty() && players.front()->number == sender;
}

void PhotonNetworkManager::OnCreate()
{
    // The first component stays in charge when a scene brings a second one. That one takes itself
    // off and must return at once, before it claims Instance.
    if (Instance && Instance != this) {
        GetObject().Remove(*this);
        return;
    }
    Instance = this;
    GetObject().KeepAcrossScenes();
}

void PhotonNetworkManager::OnConnectedToMaster()
{
    Log::Info("Connected to the room server");
}

void PhotonNetworkManager::OnJoinedLobby()
{
    Log::Info("Total " + std::to_string(Rooms().RoomsOnServer()) + " room found");
}

void PhotonNetworkManager::OnFrame()
{
    Rooms().Poll();
}

// Whoever asks after a rest whether he is still in his room gets the truth.
void PhotonNetworkManager::OnApplicationPause(bool paused)
{
    if (!paused)
        Rooms().Poll();
}

void PhotonNetworkManager::OnApplicationQuit()
{
    Rooms().Disconnect();
}

void PhotonNetworkManager::ConnectUsingSettings()
{
    // A call while the line is up or being set up is ignored, so it starts neither a second
    // connection nor another server program.
    if (Rooms().GetState() != RoomState::DISCONNECTED)
        return;
    std::string server = OnlineSettings::Read().RoomServer;
    if (server.empty()) {
        server = kOwnServer;
        Device::StartProgram("room_server",
                             {"--until-idle", "60"}); // a second one finds the door taken and goes
    }
    Log::Info("Connect to " + server + " as version " + kVersion);
    Rooms().Connect(server);
}

int PhotonNetworkManager::WhyNoConnection()
{
    constexpr int kNoNetwork = 368, kOtherVersion = 1425;
    return Rooms().IsOutdated() ? kOtherVersion : kNoNetwork;
}

void PhotonNetworkManager::ReconnectToPhotonServer()
{
    // Without a connection this only starts one; the lobby isn't asked for here.
    isConnected() ? JoinLobby() : ConnectUsingSettings();
}

void PhotonNetworkManager::JoinLobby()
{
    Rooms().JoinLobby("BossLobby");
}

void PhotonNetworkManager::JoinRandomRoom(int maxPlayer, const std::string& combatPower)
{
    const Properties table = DuelTable(combatPower);
    Log::Info("Find game with info : " + ToJson(table).dump());
    Rooms().FindRoom(maxPlayer, table);
}

void PhotonNetworkManager::CreateRoomAfterJoinRandomFailed(int maxPlayer, const std::string& combatPower)
{
    // The same table as in JoinRandomRoom, so that the next one who searches with this combat
    // power can find the room. A property added to only one of them would keep players apart.
    const Properties table = DuelTable(combatPower);
    Log::Info("Find game with info : " + ToJson(table).dump());
    Rooms().CreateRoom({.seats = maxPlayer,
                        .table = table,
                        .shown = {"BettingAmount", "GameStarted", "CombatPower", "Content"},
                        .meetsOthers = true});
}

void PhotonNetworkManager::CreateRoom(const std::string& roomName, int maxPlayer)
{
    Rooms().CreateRoom({.name = FriendRoom(roomName), .seats = maxPlayer});
}

void PhotonNetworkManager::JoinRoom(const std::string& roomName)
{
    Rooms().JoinRoom(FriendRoom(roomName));
}

void PhotonNetworkManager::Disconnect()
{
    Rooms().LeaveRoom();
}

void PhotonNetworkManager::RaiseEvent(int code, const std::string& content, Receivers receivers,
                                      const std::string& secret)
{
    Rooms().Raise(code, content, receivers == Receivers::ALL, secret);
}
