// The referee of a player-versus-player match. Every client has one, and all judge by the same rules (DuelVerdict) from what
// the players publish. Since news takes its time, two of them could name two winners; so the first name that reaches the
// room server stands there for all. A verdict that can't be true binds nobody.
//
// The half minute that a fallen leader waits goes by the server's clock. Whoever was away finds the verdict in the room.
#pragma once

#include "engine/scene/Component.h"
#include "platform/rooms/RoomClient.h"

class PhotonEndlessPvPManager : public Component, public RoomNotices
{
public:
    static inline Ref<PhotonEndlessPvPManager> Instance;             // the running match's
    static inline bool isConnectionLoss = false, isGameOver = false; // new with each match

    // --- From the match.

    static void UpdatePvpMatchPoint(int point); // an enemy has fallen
    static void EndPvpMatch();                  // the player's ship has
    static bool IsHighestMatchPoint();          // alone in the lead
    static void WaitForResult();                // he has fallen there
    static std::string GetCooldownTime();       // "00:27": until who leads has won

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnApplicationPause(bool paused) override;
    void OnLosingRoom() override;
    void OnPlayerLeft(const RoomPlayer& player) override;

    bool isGameStarted = false; // all players are there

private:
    bool FollowVerdict();
    void Judge();
    void WatchConnection();
    void LoseConnection(int text);
    void Decide(bool isWon);

    bool m_IsVerdictFalse = false;            // what the room says of its winner
    bool m_HasLeaderLeft = false;             // who had fallen, and waited
    bool m_HasNamedWinner = false;            // to the server
    float m_SinceNamed = 0.f;                 // seconds
    double m_LastFrame = 0., m_Returned = 0.; // server time
};
