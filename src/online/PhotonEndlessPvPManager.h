// The referee of a player-versus-player match. Every client has one, which judges for its own player from what all of them
// publish: match points, who still flies, and who has fallen in the lead and waits for the others.
//
// Who falls behind has lost. Who falls in the lead waits: he wins when all others have fallen, loses when one of them
// overtakes him, and after half a minute wins if he still leads. Nobody wins with as many points as another.
#pragma once

#include "engine/scene/Component.h"

class PhotonEndlessPvPManager : public Component
{
public:
    static inline Ref<PhotonEndlessPvPManager> Instance;             // the running match's
    static inline bool isConnectionLoss = false, isGameOver = false; // new with each match

    // --- From the match.

    static void UpdatePvpMatchPoint(int point); // an enemy has fallen
    static void EndPvpMatch();                  // the player's ship has
    static bool IsHighestMatchPoint();          // alone in the lead
    static std::string GetCooldownTime();       // "00:27": until who leads has won

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void OnApplicationPause(bool paused) override;

    bool isGameStarted = false; // all players are there

private:
    void WatchConnection();
    void LoseConnection(int text);
    void Check();
    void Decide(bool isWon);

    float timeLeft = 34.f;
    bool isGamePaused = false;
    int m_LastPhotonACKTime = 0;
    double m_LastPhotonACKTimeReceived = 0.; // server time
};
