// The waves and bosses that are still to come in a match against others. All players have them from the same lists, which the
// master makes and sends, so all meet the same enemies in the same order, each at his own pace.
//
// A list holds ten bosses, then 122 waves, the first two of them any early ones.
#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

class PVPPlayerSpawner
{
public:
    static constexpr int kWavesInTurn = 8, kBosses = 8;

    // `worlds` has the waves of each world. A list goes through the worlds, a few waves of each.
    static std::vector<int> MakeList(const std::vector<std::vector<int>>& worlds);
    static std::string ToText(const std::vector<int>& list);
    // What another machine has sent: no list at all when it is none, and without the waves that nobody knows.
    static std::vector<int> FromText(const std::string& text, const std::function<bool(int)>& isWave);

    void Add(const std::vector<int>& list);
    // The waves of the next turn; none when too few are left.
    std::vector<int> GetWavesToGenerate();
    int GetBossToGenerate(); // 1 to 8

private:
    std::deque<int> remainingWaves, remainingBosses;
};
