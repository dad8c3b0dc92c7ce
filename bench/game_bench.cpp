// The whole game: its start to the title, a match that opens, and the match's frames. What it waits for by its own rules
// takes no time here, for frames come one after the other.
#include "config/PlayMode.h"
#include "engine/app/Host.h"
#include "engine/app/Http.h"
#include "engine/app/Input.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Random.h"
#include "engine/scene/Scenes.h"
#include "match/GameManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/ProfileManager.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <sys/resource.h>

namespace {
struct Game
{
    explicit Game(bool window)
    {
        setenv("SDL_RENDER_VSYNC", "0", 1);
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY"))
            setenv("SDL_VIDEODRIVER", "offscreen", 1);
        std::filesystem::remove_all(folder);
        Files::SetUserFolder(folder);
        Preferences::Reload();
        Http::SetOffline(true);
        Random::Seed(1);
        host = std::make_unique<Host>(HostOptions{.title = "benchmark", .window = window});
        RunTo("StartMenu");
    }
    ~Game()
    {
        host.reset();
        std::filesystem::remove_all(folder);
    }
    void RunTo(std::string_view scene) const
    {
        while (Scenes::Active() != scene)
            host->RunFrame();
    }
    // In the midst of a level, with a ship that nothing can hurt.
    void Fly() const
    {
        PlayerProfile& profile = ProfileManager::Instance->GetMyProfile();
        profile.SetPlayMode(PlayMode::PM_CAMPAIGN);
        profile.SetSelectedLevel(5);
        GameManager::Instance->ChangeScene("Level_Scene");
        RunTo("Level_Scene");
        Input::MovePointer({0.5f, 0.2f});
        Input::PressPointer();
        for (int frame = 0; frame < 60; ++frame)
            host->RunFrame();
        GameManager::Instance->GetPlayer()->m_Fighter->ActiveBlueShield(1e6f);
        for (int frame = 0; frame < 900; ++frame)
            host->RunFrame();
    }

    const Log::Capture quiet{[](LogLevel, std::string_view) {}};
    const std::string folder = std::filesystem::temp_directory_path() / "game_bench";
    std::unique_ptr<Host> host;
};

double Megabytes()
{
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return static_cast<double>(usage.ru_maxrss) / 1024.;
}

void StartToTheTitle(benchmark::State& state)
{
    for (auto step : state)
        const Game game(true);
    state.counters["megabytes"] = Megabytes();
}
BENCHMARK(StartToTheTitle)->Unit(benchmark::kMillisecond)->Iterations(1)->UseRealTime();

void OpenALevel(benchmark::State& state)
{
    const Game game(false);
    game.Fly();
    for (auto step : state) {
        Scenes::Load("Level_Scene");
        game.host->RunFrame();
    }
}
BENCHMARK(OpenALevel)->Unit(benchmark::kMillisecond);

void MatchFrame(benchmark::State& state)
{
    const Game game(state.range(0));
    game.Fly();
    double worst = 0.;
    for (auto step : state) {
        const auto begin = std::chrono::steady_clock::now();
        game.host->RunFrame();
        worst = std::max(
            worst,
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
    }
    state.counters["worst_ms"] = worst;
    state.counters["megabytes"] = Megabytes();
}
BENCHMARK(MatchFrame)->ArgName("drawn")->Arg(0)->Arg(1)->Iterations(1800)->Unit(benchmark::kMillisecond);
} // namespace
