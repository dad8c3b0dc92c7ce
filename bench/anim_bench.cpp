// What moving figures cost a frame.
#include "engine/anim/SkeletonAnimation.h"
#include "engine/anim/Tween.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

// Fifteen parts, each moved by a line of keys.
static void SkeletonFrame(benchmark::State& state)
{
    std::string parts, keys;
    for (int i = 0; i < 15; ++i) {
        const std::string name = "\"p" + std::to_string(i) + "\": ";
        parts += (i ? ", " : "") + name + "{ \"At\": [10, 10] }";
        keys += (i ? ", " : "") + name + "{ \"Angle\": [[0, 0], [0.5, 10], [1, 0]] }";
    }
    Skeleton::Add("bench",
                  DataNode::Parse("{ \"Parts\": {" + parts + "}, \"Animations\": { \"idle\": { \"Ease\": " +
                                      "\"InOutSine\", \"Keys\": {" + keys + "} } } }",
                                  "bench"));
    auto& skeleton = NewObject("skeleton").Add<SkeletonAnimation>();
    skeleton.m_Skeleton = Skeleton::Find("bench");
    skeleton.SetAnimation(0, "idle", true);
    for (auto _ : state)
        skeleton.Step(1.f / 60.f);
    World::Get().Clear();
}
BENCHMARK(SkeletonFrame);

static void HundredTweensFrame(benchmark::State& state)
{
    for (int i = 0; i < 100; ++i)
        Tween::Scale(NewObject("thing"), 2.f, 1.f).Yoyo();
    for (auto _ : state)
        Tweens::Advance();
    Tweens::Clear();
    World::Get().Clear();
}
BENCHMARK(HundredTweensFrame);
