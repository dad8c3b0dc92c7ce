// The referee of player-versus-player matches. There are none until the room service can connect.
#pragma once

class PhotonEndlessPvPManager
{
public:
    static bool IsHighestMatchPoint() { return false; }
    static void EndPvpMatch() {} // this player's part of it

    static inline bool isConnectionLoss = false, isGameOver = false;
};
