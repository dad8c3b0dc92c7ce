// Measures a room server: duels of four and, beside them, one boss with as many pilots as you like. It tells how long it takes
// until the others know of a score or of damage, and whether all damage was counted, once.
//
//     taskset -c 0 build/release/room_server --port 5060 &
//     build/release/room_load 5060 10000 1000 20
#include "Duelist.h"
#include "Pilot.h"

#include <sys/resource.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <memory>

namespace {
void Tell(const char* who, Results& results)
{
    std::vector<float>& times = results.milliseconds;
    std::ranges::sort(times);
    const auto share = [&times](double part) {
        return times.empty() ? 0.f
                             : times[static_cast<std::size_t>(part * static_cast<double>(times.size() - 1))];
    };
    std::printf(
        "%d %s in rooms, %d lost, %zu times heard: median %.2f ms, 99 of 100 below %.2f ms, all below "
        "%.2f ms\n",
        results.inRoom, who, results.lost, times.size(), share(0.5), share(0.99), share(1.));
}
} // namespace

int main(int count, char** words)
{
    if (count != 5) {
        std::puts("room_load PORT DUELISTS PILOTS SECONDS");
        return 2;
    }
    const int port = std::atoi(words[1]), duelists = std::atoi(words[2]), pilots = std::atoi(words[3]),
              seconds = std::atoi(words[4]);
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);

    asio::io_context work;
    Results ofDuels, ofBoss;
    Pilot::Boss boss;
    std::vector<std::unique_ptr<Duelist>> duels;
    std::vector<std::unique_ptr<Pilot>> crowd;
    for (int i = 0; i < duelists; ++i)
        duels.push_back(std::make_unique<Duelist>(work, i, ofDuels));
    for (int i = 0; i < pilots; ++i)
        crowd.push_back(std::make_unique<Pilot>(work, i, ofBoss, boss));
    const auto all = [&](const auto& call) {
        std::ranges::for_each(duels, call);
        std::ranges::for_each(crowd, call);
    };
    all([&](const auto& one) {
        one->Begin(port);
        work.poll();
    });
    // Rooms first, then those who join them.
    for (int first = 0; first < Duelist::kSeats; ++first) {
        for (int i = first; i < duelists; i += Duelist::kSeats) {
            duels[static_cast<std::size_t>(i)]->Enter();
            work.poll();
        }
        work.run_for(std::chrono::milliseconds(500));
    }
    for (const auto& pilot : crowd) {
        pilot->Enter();
        work.run_for(std::chrono::milliseconds(2));
    }
    for (const auto& one : duels)
        one->Play(Duelist::kPause);
    for (const auto& one : crowd)
        one->Play(Pilot::kPause);
    work.run_for(std::chrono::seconds(3));
    ofDuels.isMeasuring = ofBoss.isMeasuring = true;
    work.run_for(std::chrono::seconds(seconds));
    all([](const auto& one) { one->Rest(); });
    work.run_for(std::chrono::seconds(2));

    Tell("duelists", ofDuels);
    Tell("pilots", ofBoss);
    const auto areRight =
        std::ranges::count(crowd, boss.left, [](const auto& pilot) { return pilot->SeenLeft(); });
    std::printf("%td of %d pilots see exactly what must be left of the boss\n", areRight, pilots);
    return areRight == pilots ? 0 : 1;
}
