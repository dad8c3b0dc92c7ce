// Saving the whole profile, as each counted kill does while a quest asks for kills.
#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/scene/World.h"
#include "profile/ProfileManager.h"

#include <benchmark/benchmark.h>
#include <filesystem>

static void SaveTheProfile(benchmark::State& state)
{
    const Log::Capture quiet([](LogLevel, std::string_view) {});
    const std::string folder = std::filesystem::temp_directory_path() / "profile_bench";
    Files::SetUserFolder(folder);
    Preferences::Reload();
    GameData data;
    data.Load(LANGUAGE_ID::EN);
    PlayerProfile& player = NewObject("ProfileManager").Add<ProfileManager>().GetMyProfile();
    // One who has played for a year.
    for (int id = 1; id <= 5; ++id)
        player.UnlockMainShip(id);
    for (int i = 0; i < 300; ++i)
        player.AddIAPBought(3);
    for (int i = 0; i < 5; ++i)
        player.AddDailyQuest({.subParameters = {1, 2}});
    for (auto _ : state) {
        player.AddGold(1);
        player.SaveDataToLocal(false);
    }
    state.counters["bytes"] = static_cast<double>(player.ToJsonString().size());
    World::Get().Clear();
    Files::FinishWrites();
    std::filesystem::remove_all(folder);
}
BENCHMARK(SaveTheProfile)->Unit(benchmark::kMicrosecond);
