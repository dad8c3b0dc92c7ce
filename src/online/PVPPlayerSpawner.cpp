#include "online/PVPPlayerSpawner.h"

#include "engine/core/Random.h"
#include "framework/Utilss.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <numeric>

namespace {
constexpr int kBossesInList = 10, kWavesInList = 120, kWavesOfWorld = 6;
constexpr int kAnyOf = 6;              // what is drawn beside the order: bosses and waves 1 to 6
constexpr std::size_t kRandomOnes = 4; // of a list: two bosses, then two waves
constexpr std::size_t kLongestList = 400;
} // namespace

std::vector<int> PVPPlayerSpawner::MakeList(const std::vector<std::vector<int>>& worlds)
{
    std::vector<int> list(kBosses);
    std::iota(list.begin(), list.end(), 1);
    Utilss::Shuffle(list);
    std::generate_n(std::back_inserter(list), kRandomOnes, [] { return Random::Range(1, kAnyOf + 1); });
    // A world without waves would never give one.
    std::vector<const std::vector<int>*> filled;
    for (const std::vector<int>& world : worlds)
        if (!world.empty())
            filled.push_back(&world);
    for (int i = 0; i < kWavesInList && !filled.empty(); ++i) {
        const std::vector<int>& world = *filled[static_cast<std::size_t>(i / kWavesOfWorld) % filled.size()];
        list.push_back(world[static_cast<std::size_t>(Random::Range(0, static_cast<int>(world.size())))]);
    }
    return list;
}

std::string PVPPlayerSpawner::ToText(const std::vector<int>& list)
{
    return nlohmann::json(list).dump();
}

std::vector<int> PVPPlayerSpawner::FromText(const std::string& text, const std::function<bool(int)>& isWave)
{
    const auto json = nlohmann::json::parse(text, nullptr, false);
    if (!json.is_array() || json.size() <= kBossesInList || json.size() > kLongestList)
        return {};
    std::vector<int> list;
    for (const auto& item : json) {
        if (!item.is_number_integer() || item < 0 || item > INT32_MAX)
            return {};
        const int id = item.get<int>();
        const bool isBoss = std::ssize(list) < kBossesInList;
        if (isBoss && (id < 1 || id > kBosses))
            return {};
        if (isBoss || isWave(id))
            list.push_back(id);
    }
    return list;
}

void PVPPlayerSpawner::Add(const std::vector<int>& list)
{
    const auto waves = list.begin() + std::min<std::ptrdiff_t>(kBossesInList, std::ssize(list));
    remainingBosses.insert(remainingBosses.end(), list.begin(), waves);
    remainingWaves.insert(remainingWaves.end(), waves, list.end());
}

std::vector<int> PVPPlayerSpawner::GetWavesToGenerate()
{
    if (std::ssize(remainingWaves) < kWavesInTurn)
        return {};
    const auto end = remainingWaves.begin() + kWavesInTurn;
    std::vector<int> turn(remainingWaves.begin(), end);
    remainingWaves.erase(remainingWaves.begin(), end);
    return turn;
}

int PVPPlayerSpawner::GetBossToGenerate()
{
    if (remainingBosses.empty())
        return Random::Range(1, kAnyOf + 1);
    const int boss = remainingBosses.front();
    remainingBosses.pop_front();
    return boss;
}
