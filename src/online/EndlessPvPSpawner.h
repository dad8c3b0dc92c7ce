// The waves of a match against others. It waits until all players are there; then the master draws a list of waves and sends it
// to the rest. Everybody flies through it at his own pace: two turns of eight waves, each in another world, then a boss.
#pragma once

#include "levels/endless/EndlessSpawner.h"
#include "online/PVPPlayerSpawner.h"
#include "platform/rooms/RoomClient.h"

class EndlessPvPSpawner : public EndlessSpawner, public RoomNotices
{
public:
    void OnStart() override;
    void OnFrame() override;
    void OnSpawningWave() override;
    void OnDestroy() override;
    void OnLosingRoom() override;
    int GetEnemyLevel() const override { return m_EnemyLevel; }

protected:
    int NextWorld() override;
    int NextBoss() override;

private:
    void OnRoomEvent(int code, const std::string& text, int sender);
    bool AllGetReady();
    static bool AreAllReady();
    void Begin();
    void EndWithoutOpponents();
    void SendNewWaves(); // to all others, and to himself

    PVPPlayerSpawner m_PVPPlayerSpawner;
    std::vector<int> m_GenerateWaveIDs; // of this turn
    int m_EnemyLevel = 5;               // more after each visit to the last world
    bool gameStated = false, IsReceiverFirstWave = false, isAllOpponentsDisconnected = false;
    float m_Waited = 0.f;    // seconds for the others, then for the first waves
    double m_ListSent = -1.; // seconds
    int m_EventHandler = 0;
    Ref<Object> waitingForReady;
};
