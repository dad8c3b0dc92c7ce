// The game's way to the room service, for all screens and matches. There is one client in the process, and it keeps its
// connection from scene to scene.
//
// What happens there reaches every component that is also a RoomNotices, between two frames.
#pragma once

#include "engine/scene/Component.h"
#include "platform/rooms/RoomClient.h"

enum class Receivers
{
    OTHERS,
    ALL
};

class PhotonNetworkManager : public Component, public RoomNotices
{
public:
    static inline Ref<PhotonNetworkManager> Instance;
    // Events that players raise to each other.
    static constexpr int START_GAME = 1, WAVES = 4, OPPONENT_DONE = 5, NEW_WAVES = 6, BOSS_DEAD = 101,
                         GIFT = 102;

    static RoomClient& Rooms();

    static bool isConnected() { return Rooms().IsConnected(); }
    static bool IsInRoom() { return Rooms().IsInRoom(); }
    static bool IsInLobby() { return Rooms().GetState() == RoomState::IN_LOBBY; }
    static bool IsMaster() { return Rooms().IsMaster(); }
    // From whoever has the say in a duel's room; others may not start or end anything.
    static bool IsFromMaster(int sender);

    static int WhyNoConnection(); // a text
    static void ConnectUsingSettings();
    static void ReconnectToPhotonServer();
    static void JoinLobby(); // the boss event's

    // A match with strangers of the same strength, whatever they play for.
    static void JoinRandomRoom(int maxPlayer, const std::string& combatPower);
    static void CreateRoomAfterJoinRandomFailed(int maxPlayer, const std::string& combatPower);
    // A match with a friend who knows the room's name.
    static void CreateRoom(const std::string& roomName, int maxPlayer);
    static void JoinRoom(const std::string& roomName);
    static void Disconnect(); // from the room; the line stays

    static void RaiseEvent(int code, const std::string& content, Receivers receivers,
                           const std::string& secret = {}); // a boss event's host has one

    void OnConnectedToMaster() override;
    void OnJoinedLobby() override;

    void OnCreate() override;
    void OnFrame() override;
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override;
};

inline RoomClient& Rooms()
{
    return PhotonNetworkManager::Rooms();
}
