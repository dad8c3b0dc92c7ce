// The client of the room service. Until it can connect, it is in no room, and nobody hears what is raised.
#pragma once

#include <string>

enum class Receivers
{
    OTHERS,
    ALL
};

class PhotonNetworkManager
{
public:
    static constexpr int START_GAME = 1, OPPONENT_DONE = 5;
    static bool IsInRoom() { return false; }
    static bool IsInLobby() { return false; }
    static void Disconnect() {}
    static void ReconnectToPhotonServer() {}
    static void RaiseEvent(int /*code*/, const std::string& /*content*/, Receivers) {}
};
