// What every ship and effect pays: a frame of its state machine, and a way out of its pool and back.
#include "framework/SimplePool.h"
#include "framework/StateMachine.h"

#include <benchmark/benchmark.h>

namespace {
struct Shot
{
    int steps = 0;
    StateMachine<Shot> machine{*this};
};
struct Fly : State<Shot>
{
    void Execute(Shot& shot) override { ++shot.steps; }
};

void FiveThousandStateMachines(benchmark::State& state)
{
    std::vector<Shot> shots(5000);
    for (Shot& shot : shots) {
        shot.machine.SetCurrentState(StateInstance<Fly>());
        shot.machine.SetGlobalState(StateInstance<Fly>());
    }
    for (auto _ : state)
        for (Shot& shot : shots)
            shot.machine.Update();
}
BENCHMARK(FiveThousandStateMachines)->Unit(benchmark::kMicrosecond);

void SpawnAndDespawn(benchmark::State& state)
{
    Object model("Spark");
    model.AddModelChild().SetName("Glow");
    SimplePool::Preload(&model, 10, "sparks");
    for (auto _ : state)
        SimplePool::Despawn(SimplePool::Spawn("sparks"));
    SimplePool::Release();
    World::Get().Clear();
}
BENCHMARK(SpawnAndDespawn);
} // namespace
