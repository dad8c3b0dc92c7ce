#include "online/BossRoom.h"

#include "online/PhotonNetworkManager.h"

#include <algorithm>

bool BossRoom::Approach(const BossInfor& boss)
{
    const Properties shown = Shown(boss);
    switch (Rooms().GetState()) {
    case RoomState::DISCONNECTED:
        PhotonNetworkManager::ConnectUsingSettings();
        break;
    case RoomState::CONNECTED:
        PhotonNetworkManager::JoinLobby();
        break;
    case RoomState::IN_LOBBY:
        Rooms().FindRoom(0, shown);
        break;
    case RoomState::IN_ROOM:
        if (std::ranges::includes(Rooms().RoomTable(), shown))
            return true;
        Rooms().LeaveRoom(); // the last event's, or a duel's
        break;
    default:
        break;
    }
    return false;
}
