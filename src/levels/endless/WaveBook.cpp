#include "levels/endless/WaveBook.h"

#include "engine/core/Random.h"
#include "engine/data/Templates.h"

#include <algorithm>

namespace {
EndlessWave* Find(const std::string& name)
{
    const Object* model = Templates::Find(name);
    return model ? model->Get<EndlessWave>() : nullptr;
}

int WorldOf(std::string_view name)
{
    for (int world = WaveBook::kWorlds; world > 1; --world)
        if (name.find("W" + std::to_string(world)) != std::string_view::npos)
            return world;
    return 1;
}
} // namespace

const EndlessWave* GroupWave::GetRandomWave() const
{
    return GetWave(Random::Range(0, Count()));
}

WaveBook::WaveBook()
{
    for (const std::string& name : Templates::Names("Wave_"))
        if (EndlessWave* wave = Find(name))
            m_Waves.push_back(wave);
    std::ranges::stable_sort(m_Waves, {}, &EndlessWave::m_EndlessWaveType);
    for (int id = 0; id < Count(); ++id) {
        EndlessWave& wave = *m_Waves[id];
        wave.waveID = id;
        wave.worldMapID = WorldOf(wave.GetObject().Name());
        m_Groups[static_cast<std::size_t>(wave.m_EndlessWaveType)][wave.worldMapID - 1].AddWave(wave);
    }
    for (int boss = 1; boss <= kBosses; ++boss)
        m_Bosses[boss - 1] = Find("BossWave_W" + std::to_string(boss));
}

const GroupWave& WaveBook::GetGroupWave(EndlessWaveType type, int world) const
{
    return m_Groups[static_cast<std::size_t>(type)][std::clamp(world, 1, kWorlds) - 1];
}

const GroupWave& WaveBook::GetGroupWaveToSpawn(EndlessWaveType type, int world) const
{
    for (int further = 0; further < kWorlds; ++further)
        for (int other = 0; other < 3; ++other) {
            const auto tried = static_cast<EndlessWaveType>((static_cast<int>(type) + other) % 3);
            const GroupWave& group = GetGroupWave(tried, (world - 1 + further) % kWorlds + 1);
            if (group.Count() > 0)
                return group;
        }
    return GetGroupWave(type, world);
}

const EndlessWave* WaveBook::GetWave(int waveID) const
{
    return waveID >= 0 && waveID < Count() ? m_Waves[waveID] : nullptr;
}

const EndlessWave* WaveBook::GetBossWave(int boss) const
{
    return boss >= 1 && boss <= kBosses ? m_Bosses[boss - 1] : nullptr;
}
