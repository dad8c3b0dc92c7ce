// The player's side of the room service. It keeps a copy of all that the room's players publish, readable at any time, and
// tells what happens. Everything goes on in Poll, once a frame.
//
// When the room that was looked for stands on another server, the client goes there by itself.
#pragma once

#include "platform/rooms/Properties.h"

#include <nlohmann/json.hpp>

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

// What leads to a server.
class ServerLine
{
public:
    enum class State
    {
        CLOSED, // or lost, or never reached
        OPENING,
        OPEN
    };
    virtual ~ServerLine() = default;
    virtual void Open(const std::string& address) = 0;
    virtual void Close() = 0; // after what was sent before
    virtual State GetState() const = 0;
    virtual void Send(const std::string& message) = 0; // also while it opens
    // Also what came before the line was lost.
    virtual bool Receive(std::string& message) = 0;
    virtual std::string Problem() const = 0; // why it is closed
};

struct RoomPlayer
{
    int number = 0; // 1, 2, 3 ... in the order in which they came
    std::string userId;
    Properties table;
};
using RoomPlayerRef = std::shared_ptr<const RoomPlayer>; // readable even after he has left

// What happens to the client. Whoever listens overrides what he needs.
class RoomNotices
{
public:
    virtual ~RoomNotices() = default;
    virtual void OnConnectedToMaster() {}
    virtual void OnJoinedLobby() {}
    virtual void OnCreatedRoom() {}
    virtual void OnJoinedRoom() {}
    virtual void OnLosingRoom() {} // the line is lost: a last look at what was known of the room
    virtual void OnLeftRoom() {}
    virtual void OnPlayerEntered(const RoomPlayer& /*player*/) {}
    virtual void OnPlayerLeft(const RoomPlayer& /*player*/) {}
    virtual void OnCreateRoomFailed() {}
    virtual void OnJoinRoomFailed() {}
    virtual void OnRandomJoinFailed() {}
    virtual void OnConnectionAttemptFailed(const std::string& /*cause*/) {}
    virtual void OnConnectionFailed(const std::string& /*cause*/) {}
    virtual void OnDisconnected() {}
};

struct RoomOptions
{
    std::string name; // none: the server finds one
    int seats = 0;    // 0: no limit
    Properties table; // what the room publishes from the start
    std::vector<std::string>
        shown; // the keys that searches must name; none: only the name leads into the room
    // If somebody has made such a room in the meantime, enter that one.
    bool meetsOthers = false;
};

enum class RoomState
{
    DISCONNECTED,
    CONNECTING,
    CONNECTED, // in no lobby and no room
    JOINING_LOBBY,
    IN_LOBBY,
    JOINING_ROOM,
    IN_ROOM,
    LEAVING
};

class RoomClient
{
public:
    using Tell = std::function<void(const std::function<void(RoomNotices&)>&)>;
    using EventHandler = std::function<void(int code, const std::string& text, int sender)>;

    // The clock gives seconds.
    RoomClient(ServerLine& line, std::string version, std::string userId, std::function<double()> clock,
               Tell tell);

    void Connect(const std::string& address);
    void Disconnect();
    void Poll();
    void Flush(); // sends at once what waits for the next moment

    RoomState GetState() const { return m_State; }
    bool IsConnected() const { return m_State >= RoomState::CONNECTED; }
    bool IsInRoom() const { return m_State == RoomState::IN_ROOM; }
    // Why there is no connection: game and server don't understand each other.
    bool IsOutdated() const { return m_IsOutdated; }
    int RoomsOnServer() const { return m_RoomsOnServer; } // when he last entered a lobby

    // --- To a room. What isn't possible in the present state does nothing.

    void JoinLobby(const std::string& name);
    void LeaveLobby();
    void FindRoom(int seats, const Properties& shown, const std::string& host = {}); // kHost, if it has one
    void CreateRoom(const RoomOptions& options);
    void JoinRoom(const std::string& name);
    void LeaveRoom();

    // --- In the room.

    const std::string& RoomName() const { return m_RoomName; }
    const Properties& RoomTable() const { return m_RoomTable; }
    // By number; the first of them is the master. In a crowd the others are known a moment after the room is entered.
    const std::vector<std::shared_ptr<RoomPlayer>>& Players() const { return m_Players; }
    int PlayerCount() const; // of a crowd also those who aren't known yet
    RoomPlayerRef Local() const { return m_Local; }
    bool IsMaster() const { return !m_Players.empty() && m_Players.front() == m_Local; }
    // Readable here at once, in a room or not; the others have it a moment later.
    void SetPlayer(const Properties& changes);
    void SetRoom(const Properties& changes);
    // Who has won the room's duel, by his number. Whoever comes first settles it for all.
    void SettleWinner(int player);
    void AddToRoomNumber(const std::string& key, std::int64_t by);
    void SetRoomOpen(bool isOpen);
    // A crowd hears only the host of its room, by his secret.
    void Raise(int code, const std::string& text, bool toAll, const std::string& secret = {});

    // Every handler hears every event of the room.
    int AddEventHandler(EventHandler handler);
    void RemoveEventHandler(int handler); // none with this number: nothing

    // --- The life of the line.

    double ServerTime() const; // seconds, alike for all players
    // Since anything came; while the line lives, something does every two seconds. Time in which the game itself stood
    // still doesn't count: what came meanwhile is still to be read.
    double SilentSeconds() const { return m_Silence; }

private:
    using Message = nlohmann::json;
    void Open(const std::string& address);
    void Send(const Message& message);
    void SendTable();
    void Ask(const Message& request);
    void Lost();
    void Fail(const std::string& cause);
    void FindOutdated();
    void GoElsewhere(const std::string& address);
    void Read(const Message& message);
    void ReadInside(const Message& message);
    void ReadPlayers(const Message& message);
    bool AddPlayer(const std::shared_ptr<RoomPlayer>& player); // false when he is known
    void ReadInRoom(const std::string& what, const Message& message);
    void ReadRefusal(const std::string& what);
    void Outside();
    double AheadIn(const Message& message) const;
    std::shared_ptr<RoomPlayer> PlayerOf(int number) const;

    ServerLine& m_Line;
    std::string m_Version, m_Home, m_Address;
    std::function<double()> m_Clock;
    Tell m_Tell;
    RoomState m_State = RoomState::DISCONNECTED;
    bool m_IsOutdated = false;
    std::string m_Lobby;
    int m_RoomsOnServer = 0;

    Message m_Request; // what leads into a room, until it is answered
    int m_Moves = 0;   // from server to server for this request

    std::shared_ptr<RoomPlayer> m_Local = std::make_shared<RoomPlayer>();
    std::vector<std::shared_ptr<RoomPlayer>> m_Players;
    std::string m_RoomName;
    Properties m_RoomTable, m_Unsent;
    double m_SentAt = 0., m_ServerAhead = 0., m_PolledAt = 0., m_Silence = 0.;

    std::vector<std::pair<int, EventHandler>> m_Handlers;
    int m_LastHandler = 0;
};
