// A group of waves for endless play and duels: some ten seconds of fight with one idea, written as the rows of a level are.
//
//     {
//         "Name": "Wave_W3_Hard_2",
//         "EndlessWave": {
//             "Type": "HARD",
//             "Waves": [ { "At": 2, "Enemy": "103 Manta", "Way": "Weave", "Count": 6 }, ... ]
//         }
//     }
//
// The name holds the world, "W1" to "W8". "At" counts from the last row of the group before. A boss's group is
// named "BossWave_W3". They lie in assets/templates/levels/endless; docs/levels.md tells what makes a good one.
#pragma once

#include "levels/LevelWave.h"

#include "engine/scene/Component.h"

class Spawner;

enum class EndlessWaveType
{
    NORMAL,
    HARD,
    CRAZY
};

class EndlessWave : public Component
{
public:
    // A copy in play, its first row so high. All of its enemies get the level, and trains so many more ships.
    static EndlessWave* Place(const EndlessWave& model, float height, int level, int moreShips = 0);

    bool IsSpawnDone() const { return m_Spawner.empty(); }
    float Top() const; // height of its last row
    int GetPoint() const { return static_cast<int>(m_EndlessWaveType) + 1; }
    std::vector<std::string> FindSlips() const; // with their lines

    void OnCreate() override; // makes the spawners
    void OnFrame() override;  // counts as passed, and goes, once all of them are through
    void Describe(Fields& fields) override;

    int waveID = 0, worldMapID = 1; // given by the WaveBook
    EndlessWaveType m_EndlessWaveType = EndlessWaveType::NORMAL;
    std::vector<LevelWave> m_Waves;
    std::vector<Ref<Spawner>> m_Spawner; // those still to come or under way
};

template <>
struct FieldNames<EndlessWaveType>
{
    static constexpr std::pair<std::string_view, EndlessWaveType> kNames[] = {
        {"NORMAL", EndlessWaveType::NORMAL},
        {"HARD", EndlessWaveType::HARD},
        {"CRAZY", EndlessWaveType::CRAZY}};
};
