// All wave groups by difficulty and world, and the worlds' bosses. Every group has a number, which depends on nothing but
// the templates' names: players of one room fly the same waves when they are told the same numbers.
#pragma once

#include "levels/endless/EndlessWave.h"

#include <array>

// The groups of one world and one difficulty.
class GroupWave
{
public:
    int Count() const { return static_cast<int>(groupWave.size()); }
    const EndlessWave* GetWave(int index) const { return index < Count() ? groupWave[index] : nullptr; }
    void AddWave(const EndlessWave& wave) { groupWave.push_back(&wave); }
    const EndlessWave* GetRandomWave() const; // none when empty

private:
    std::vector<const EndlessWave*> groupWave;
};

class WaveBook
{
public:
    static constexpr int kWorlds = 8;
    static constexpr int kBosses = kWorlds + 1; // one of each world, and one that is at home in none

    WaveBook(); // reads the templates

    const GroupWave& GetGroupWave(EndlessWaveType type, int world) const;
    // The same, or if it is empty one that comes near: another difficulty, another world. Empty if all are.
    const GroupWave& GetGroupWaveToSpawn(EndlessWaveType type, int world) const;
    const EndlessWave* GetWave(int waveID) const; // from 0: normal ones, then hard, then crazy
    int Count() const { return static_cast<int>(m_Waves.size()); }
    const EndlessWave* GetBossWave(int boss) const; // from 1, by world; none where there is no boss

private:
    std::vector<EndlessWave*> m_Waves; // by number
    std::array<std::array<GroupWave, kWorlds>, 3> m_Groups;
    std::array<const EndlessWave*, kBosses> m_Bosses{};
};
