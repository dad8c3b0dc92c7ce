// One frame's contacts in a crowded match, and a ray through it.
#include "engine/core/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

namespace {
struct Hurt : Component
{
    void OnContactEnter(Collider&) override { ++count; }
    int count = 0;
};

void Crowd(int count)
{
    World::Get().Clear();
    Random::Seed(1);
    Object& camera = NewObject("camera");
    for (int i = 0; i < count; ++i) {
        Object& ship = NewObject("ship", i % 3 == 0 ? &camera : nullptr);
        ship.SetPosition({Random::Range(-7.f, 7.f), Random::Range(-12.f, 12.f)});
        ship.SetAngle(i % 2 == 0 ? Random::Range(0.f, 360.f) : 0.f);
        if (i % 2 == 0)
            ship.Add<BoxCollider>();
        else
            ship.Add<CircleCollider>();
        ship.Add<Hurt>();
    }
}

void Contacts(benchmark::State& state)
{
    Crowd(static_cast<int>(state.range(0)));
    const std::vector<Object*> ships = World::Get().Roots().front()->Children();
    for (auto _ : state) {
        for (Object* ship : ships)
            ship->SetPosition(ship->Position() +
                              Vector3{Random::Range(-0.1f, 0.1f), Random::Range(-0.1f, 0.1f)});
        Physics::RunContacts();
    }
    World::Get().Clear();
}
BENCHMARK(Contacts)->Arg(100)->Arg(300)->Unit(benchmark::kMicrosecond);

void Ray(benchmark::State& state)
{
    Crowd(300);
    for (auto _ : state)
        benchmark::DoNotOptimize(Physics::CastRay({0.f, -9.f}, {0.f, 1.f}, 50.f));
    World::Get().Clear();
}
BENCHMARK(Ray)->Unit(benchmark::kMicrosecond);
} // namespace
