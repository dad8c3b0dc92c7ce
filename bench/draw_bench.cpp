// What drawing costs: a busy frame handed in and sorted, and the same frame on the screen.
#include "engine/draw/Camera.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/Screen.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

namespace {

constexpr int kBullets = 5000, kShips = 150;

Vector2 Spread(int i)
{
    return {static_cast<float>(i * 37 % 1000) / 100.f - 5.f,
            static_cast<float>(i * 91 % 1900) / 100.f - 9.5f};
}

class BulletCloud : public Renderer
{
public:
    void Draw(DrawList& list) override
    {
        const SpriteRef bullet = Sprites::Find("bullet_enemy_1");
        for (int i = 0; i < kBullets; ++i)
            list.Add(*bullet, Affine::Of(Spread(i), static_cast<float>(i), {1.f, 1.f}));
    }
};

void FillBusyScene()
{
    NewObject("bullets").Add<BulletCloud>().SetSorting("Bullet", 0);
    for (int i = 0; i < kShips; ++i) {
        Object& ship = NewObject("ship");
        ship.SetPosition(Spread(i * 7));
        auto& picture = ship.Add<SpriteRenderer>();
        picture.m_Sprite = Sprites::Find(i % 2 ? "enemy_101" : "enemy_102");
        picture.m_Flash = i % 10 == 0 ? 0.5f : 0.f;
        picture.SetSorting("Fighter", i % 3);
    }
}

void FillAndSort(benchmark::State& state)
{
    FillBusyScene();
    DrawList list;
    for (auto step : state) {
        list.Clear();
        Renderer::DrawAll(list);
        list.Finish(Camera::View());
    }
    state.counters["calls"] = static_cast<double>(list.batches.size());
    World::Get().Clear();
}
BENCHMARK(FillAndSort)->Unit(benchmark::kMicrosecond);

void FiveThousandRenderers(benchmark::State& state)
{
    for (int i = 0; i < kBullets; ++i) {
        Object& object = NewObject("thing");
        object.SetPosition(Spread(i));
        auto& picture = object.Add<SpriteRenderer>();
        picture.m_Sprite = Sprites::Find("bullet_enemy_1");
        picture.SetSorting("Effect", i % 7);
    }
    DrawList list;
    for (auto step : state) {
        list.Clear();
        Renderer::DrawAll(list);
        list.Finish(Camera::View());
    }
    World::Get().Clear();
}
BENCHMARK(FiveThousandRenderers)->Unit(benchmark::kMicrosecond);

// Sixty effects at a time, each with some thirty particles.
void Particles(benchmark::State& state)
{
    for (int i = 0; i < 60; ++i) {
        Object& object = NewObject("effect");
        object.SetPosition(Spread(i * 7));
        auto& system = object.Add<ParticleSystem>();
        system.m_Cover.sprite = Sprites::Find("glow");
        system.m_Rate = 60.f;
        system.m_Life = {0.4f, 0.6f};
        system.m_Spread = 360.f;
        system.m_Size = 0.3f;
        system.m_AlphaOverLife = {{0.5f, 1.f}, {1.f, 0.f}};
        system.m_ColorOverLife = {{0.f, Color{}}, {1.f, Color{1.f, 0.3f, 0.f}}};
        system.Play();
    }
    DrawList list;
    for (auto step : state) {
        GameTime::Advance();
        World::Get().RunFrames();
        list.Clear();
        Renderer::DrawAll(list);
        list.Finish(Camera::View());
    }
    World::Get().Clear();
}
BENCHMARK(Particles)->Unit(benchmark::kMicrosecond);

void WholeFrame(benchmark::State& state)
{
    setenv("SDL_RENDER_VSYNC", "0", 1);
    if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY"))
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const auto screen = Screen::OpenWindow("benchmark");
    if (!screen) {
        state.SkipWithError("no display");
        return;
    }
    FillBusyScene();
    screen->DrawFrame(); // reads the pictures
    for (auto step : state)
        screen->DrawFrame();
    state.counters["calls"] = screen->DrawCalls();
    World::Get().Clear();
}
BENCHMARK(WholeFrame)->Unit(benchmark::kMillisecond);

} // namespace
