/*
 * Makes a group's rows into spawners and watches until they are gone. Place copies the model,
 * OnCreate builds the copy's spawners, and Place then adjusts them for the match. From there
 * OnFrame drops those that have gone, and the group destroys itself after the last one.
 */
#include "levels/endless/EndlessWave.h"

#include "engine/scene/World.h"
#include "levels/Spawner.h"
#include "levels/Stage.h"

REGISTER_COMPONENT(EndlessWave);

namespace {
// Groups are placed above the screen, and begin just below its upper edge.
constexpr float kAhead = 8.f;
} // namespace

EndlessWave* EndlessWave::Place(const EndlessWave& model, float height, int level, int moreShips)
{
    Object& placed = Instantiate(model.GetObject(), {.position = Vector3{0.f, height}});
    auto* wave = placed.Get<EndlessWave>();
    // Describe doesn't name these two, so they are handed on here.
    wave->waveID = model.waveID;
    wave->worldMapID = model.worldMapID;
    // Relies on OnCreate having filled m_Spawner during Instantiate.
    for (Spawner* spawner : wave->m_Spawner) {
        spawner->m_Level += level;
        // A train's amount is its number of ships. For the other types it means bursts, so they
        // are left as they are.
        if (spawner->m_SpawnerType == SpawnerType::STRAIGHT || spawner->m_SpawnerType == SpawnerType::ORBIT)
            spawner->m_Amount += moreShips;
        if (Stage* stage = Stage::Instance)
            stage->InitBulletByEnemyID(spawner->m_ID, 10);
    }
    return wave;
}

void EndlessWave::OnCreate()
{
    // The rows have to become children first, because the loop below collects the spawners from
    // there.
    for (LevelWave& wave : m_Waves) {
        wave.ahead = kAhead;
        wave.AddSpawners(GetObject(), 0);
    }
    for (Object* child : GetObject().Children())
        if (auto* spawner = child->Get<Spawner>(); spawner && !dynamic_cast<GroupSpawner*>(spawner))
            m_Spawner.emplace_back(spawner); // a group sends nobody itself, and never goes
}

float EndlessWave::Top() const
{
    // A group without spawners gives its own height. Started spawners ride along with the camera,
    // so the answer describes the layout just after placing.
    float top = GetObject().Position().y;
    for (const Spawner* spawner : m_Spawner)
        if (spawner)
            top = std::max(top, spawner->GetObject().Position().y);
    return top;
}

void EndlessWave::OnFrame()
{
    std::erase_if(m_Spawner, [](const Ref<Spawner>& spawner) { return !spawner; });
    if (!IsSpawnDone())
        return;
    // Counted once, as the group goes right after. One without any spawners counts on its first
    // frame; one destroyed by ClearPreviousWaves doesn't count here.
    if (Stage* stage = Stage::Instance)
        stage->IncreasePassedWave(1);
    GetObject().Destroy();
}

std::vector<std::string> EndlessWave::FindSlips() const
{
    std::vector<std::string> slips;
    for (const LevelWave& wave : m_Waves)
        for (std::string& slip : wave.FindSlips())
            slips.push_back(std::move(slip));
    return slips;
}

void EndlessWave::Describe(Fields& fields)
{
    fields("Type", m_EndlessWaveType)("Waves", m_Waves);
}
