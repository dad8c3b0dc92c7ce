// For designers: the wave groups of a list, one after the other, in the first world and with enemies of level 1.
//
//     "EndlessSpawnerEditor": { "Waves": ["Wave_W1_Normal_1", "Wave_W3_Crazy_2"] }
#pragma once

#include "levels/endless/EndlessWave.h"

#include "framework/MatchPause.h"

class EndlessSpawnerEditor : public Component
{
public:
    void SpawnNextWave(const EndlessWave& model);

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void OnCreate() override;
    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    Routine OnWaitingChangeMap();

    std::vector<std::string> m_SpawnerGroup; // names of templates
    float m_NextSpawnPointY = 8.f;
};
