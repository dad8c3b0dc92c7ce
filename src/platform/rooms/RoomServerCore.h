// The rules of the room service: players, lobbies and rooms, and who hears what. It knows no sockets: whoever carries the
// messages opens a line for each player, hands over what comes in, and writes what goes out. So the server program, tests
// and two players in one process all play by the same rules.
//
// Nothing that a player sends is trusted. What breaks a rule ends that player's line and nobody else's.
//
// Everybody in a room hears the same things in the same order.
#pragma once

#include "platform/rooms/Properties.h"
#include "platform/rooms/RoomDirectory.h"

#include <nlohmann/json_fwd.hpp>

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

// What leads to one player.
class PlayerLine
{
public:
    virtual ~PlayerLine() = default;
    virtual void Send(const std::shared_ptr<const std::string>& message) = 0;
    // The carrier tells the core later, not within this call, that the line has ended.
    virtual void End() = 0;
};

struct RoomLimits
{
    std::size_t players = 50000, rooms = 20000;
    std::int64_t seats = 16;     // of a room where all hear everything at once
    std::size_t nameBytes = 128; // names of rooms and lobbies, user ids, keys
    // Of one player's or room's table, and of an event, as long as they are on their way.
    std::size_t keys = 64, tableBytes = 4096, textBytes = 8192;
    double messagesPerSecond = 60., messagesAtOnce = 200.;
    double silentSeconds = 10.;
};

class RoomNews;

class RoomServerCore
{
public:
    using Id = std::uint64_t;

    RoomServerCore(RoomDirectory& directory, std::function<double()> clock, RoomLimits limits = {});
    ~RoomServerCore();

    // The line must live until it is told to have ended.
    Id LineOpened(PlayerLine& line);
    void LineEnded(Id player);
    void Receive(Id player, std::string_view message);
    // Many times a second: asks all players for a sign of life, and parts from those who gave none.
    void Tick();

    std::size_t PlayerCount() const { return m_Players.size(); }
    std::size_t RoomCount() const { return m_Rooms.size(); }

private:
    struct Room;
    struct Player;
    struct RoomWish;
    using Message = nlohmann::json;
    using Operation = void (RoomServerCore::*)(Player&, const Message&);
    static const std::unordered_map<std::string_view, Operation>& Operations();

    void Hello(Player& player, const Message& message);
    void JoinLobby(Player& player, const Message& message);
    void FindRoom(Player& player, const Message& message);
    void CreateRoom(Player& player, const Message& message);
    void JoinRoom(Player& player, const Message& message);
    void LeaveRoom(Player& player, const Message& message);
    void SetPlayer(Player& player, const Message& message);
    void SetRoom(Player& player, const Message& message);
    void SettleWinner(Player& player, const Message& message);
    void AddToNumber(Player& player, const Message& message);
    void SetOpen(Player& player, const Message& message);
    void Raise(Player& player, const Message& message);
    void TellMore(Player& player, const Message& message);
    void Answer(Player& player, const Message& message);

    void Ping(std::vector<Id>& players);
    Player* Find(Id player);
    static void Part(Player& player);
    static bool IsBusy(const Player& player); // in a room, or on his way into one
    template <class Then>
    auto Asking(Player& player, Then then);
    Room* Enterable(const std::string& key);
    // Where a room that was found stands: here, or on another server, to which the player is sent.
    bool Lead(Player& player, const std::optional<RoomPlace>& place);
    void Create(Player& player, const RoomWish& wish, const std::string& name);
    void Enter(Player& player, Room& room, bool hasCreated);
    void Leave(Player& player);
    void Relist(Room& room);
    // What a search must name to meet a room.
    static std::string KindOf(const std::string& version, const std::string& lobby, std::int64_t seats,
                              const Properties& shown);
    static Properties ShownOf(const Properties& table, const std::vector<std::string>& keys);

    static void TellOthers(Player& player, const Message& message);
    void RoomChanged(Player& by, const Properties& changes);
    void PlayerChanged(Player& player, const Properties& changes);
    void Tell(Player& by, const Message& message, bool alsoToHim);
    void CountPlayers(Room& room);
    RoomNews& Gather(Room& room);
    void TellNews();
    Properties TakeChanges(const Message& message) const;
    std::string TakeName(const Message& message, const char* key) const;
    static void Send(Player& player, const Message& message);
    static void Refuse(Player& player, const char* what, const char* why);

    RoomDirectory& m_Directory;
    std::function<double()> m_Clock;
    RoomLimits m_Limits;
    Id m_LastPlayer = 0;
    std::uint64_t m_LastQuestion = 0;
    static constexpr double kPingSeconds = 2.;         // from one sign of life to the next
    static constexpr std::uint64_t kPingMoments = 100; // within them
    std::array<std::vector<Id>, kPingMoments> m_Pings; // who is asked then
    std::uint64_t m_LastMoment = 0;
    std::unordered_map<Id, std::unique_ptr<Player>> m_Players;
    std::unordered_map<std::string, std::unique_ptr<Room>> m_Rooms;
    std::unordered_set<Room*> m_Crowded;      // whose players are still to hear something
    std::unordered_set<std::string> m_Claims; // rooms whose names the directory is asked for
};
