/*
 * Drives the turns from OnFrame: when a turn is over, PrepareNextWave resets the state, and
 * OnSpawningWave fills a new map within the same frame, while a boss is placed directly. Place
 * notes the names of the enemies' templates as waves are made. Beside this, a routine changes the
 * world and compares those names with the earlier ones to release pools. The stage must exist
 * before OnStart.
 */
#include "levels/endless/EndlessSpawner.h"

#include "combat/Battle.h"
#include "combat/IngameEntityManager.h"
#include "combat/bullets/Bullets.h"
#include "engine/app/Device.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Templates.h"
#include "engine/scene/World.h"
#include "framework/SimplePool.h"
#include "framework/SpineTextureManager.h"
#include "framework/SpriteManager.h"
#include "framework/Utilss.h"
#include "levels/EnviromentController.h"
#include "levels/Scenery.h"
#include "levels/Spawner.h"
#include "levels/Stage.h"

#include <algorithm>

REGISTER_COMPONENT(EndlessSpawner);

namespace {
constexpr int kSlots = 6, kMostPoints = 3; // of a map, of one group
constexpr int kMostDifficult = kSlots * kMostPoints;
constexpr int kMostBossLevel = 15, kMostMoreShips = 5, kLevelsAVisit = 5;
constexpr float kMapAbove = 10.f, kBossAbove = 5.f; // the camera
constexpr float kRushToBoss = 3.f;                  // seconds
constexpr float kCloudsClose = 2.f, kCloudsOpen = 1.f;

// Aside, while the clouds close; the fight goes on.
void ReadPictures(int world, const std::string& scenery)
{
    // World 3 gives "BG3". Without a scenery template that is the whole list; landmarks without a
    // picture are skipped.
    std::vector<std::string> pictures{"BG" + std::to_string(world)};
    if (const Object* model = Templates::Find(scenery))
        for (const Landmark& landmark : model->Get<Scenery>()->m_Landmarks)
            if (landmark.picture)
                pictures.push_back(landmark.picture->texture->name);
    Device::ReadPicturesAhead(pictures);
}
} // namespace

void EndlessSpawner::OnStart()
{
    Stage::Instance->m_EndlessSpawner = this;
    m_Book = std::make_unique<WaveBook>();
    m_LevelAtStart = Battle::Get().FirstEndlessLevel();
    // With three known worlds the list becomes 1, 2, 3, so the first bosses are drawn from worlds
    // he has seen.
    const int reached = std::min(Battle::Get().KnownWorlds(), WaveBook::kWorlds);
    for (int world = 1; world <= reached; ++world)
        m_AvailableBoss.push_back(world);
}

void EndlessSpawner::OnFrame()
{
    if (IsHeld())
        return;
    if (IsTurnOver())
        PrepareNextWave();
    OnSpawningWave();
}

bool EndlessSpawner::IsTurnOver() const
{
    // An empty list counts as over: that starts the first turn, and moves on when a boss had no
    // wave to place. Living enemies are asked for separately, because a OnceSpawner can be gone
    // while its ships still fly.
    return std::ranges::all_of(m_EndlessWaves,
                               [](const Ref<EndlessWave>& wave) { return !wave || wave->IsSpawnDone(); }) &&
           !IngameEntityManager::Instance().HasAnyEnemyLive();
}

// --- Turns.

EndlessTurn EndlessSpawner::NextTurn() const
{
    // After maps 1 and 2 the count is 2, so a boss is due. A boss doesn't raise the count, so the
    // current turn is checked as well; otherwise one boss would follow another without end.
    const bool isBossDue = m_TotalGenerateMap > 0 && m_TotalGenerateMap % 2 == 0;
    return isBossDue && m_CurrentTurnType == EndlessTurn::NORMAL ? EndlessTurn::BOSS : EndlessTurn::NORMAL;
}

void EndlessSpawner::PrepareNextWave()
{
    m_CurrentTurnType = NextTurn();
    ClearPreviousWaves();
    if (IsBossFight()) {
        SpawnBossWave();
        return;
    }
    // Kept before NextWorld overwrites it, since the routine unloads this world's ground later.
    m_PreviousWorld = m_CurrentWorld;
    m_CurrentWorld = NextWorld();
    Stage::Instance->CloudOut();
    // Must happen before new waves are placed, as Place adds to the current list. It holds the
    // last map's names and those of a boss that followed it.
    m_PreviousInwaveEnemyNames.insert(m_PreviousInwaveEnemyNames.end(), m_CurrentInwaveEnemyNames.begin(),
                                      m_CurrentInwaveEnemyNames.end());
    m_CurrentInwaveEnemyNames.clear();
    m_NextSpawnPointY = Battle::Get().CameraPosition().y + kMapAbove;
    // The first map gets the starting budget of 6, the second 7, and from the thirteenth on it
    // stays at 18. The extra ships are taken before the count rises: none on the first map, five
    // from the sixth on.
    CalculateDifficultPoints(m_DifficultPoint);
    m_DifficultPoint = std::min(m_DifficultPoint + 1, kMostDifficult);
    m_OffsetAmount = std::min(m_TotalGenerateMap, kMostMoreShips);
    ++m_TotalGenerateMap;
    StartRoutine(OnWaitingChangeMap());
}

int EndlessSpawner::NextWorld()
{
    // The initial 0 gives world 1, and the last world leads back to 1.
    return m_CurrentWorld % WaveBook::kWorlds + 1;
}

void EndlessSpawner::CalculateDifficultPoints(int total)
{
    // Each slot has one point from the start, so a budget of 8 leaves 2 to hand out: 2, 2, 1, 1,
    // 1, 1 before shuffling. A budget below 6 still gives six ones.
    m_DifficultPointList.assign(kSlots, 1);
    // The cap is what ends the loop below: with more than 18 points, all slots would be full while
    // some were still left.
    int left = std::min(total, kMostDifficult) - kSlots;
    for (int slot = 0; left > 0; slot = (slot + 1) % kSlots)
        if (m_DifficultPointList[slot] < kMostPoints) {
            ++m_DifficultPointList[slot];
            --left;
        }
    Utilss::Shuffle(m_DifficultPointList);
}

// Waves that are through have already destroyed themselves, hence the check. Emptying the list
// also matters to OnSpawningWave, which takes its size as the next slot.
void EndlessSpawner::ClearPreviousWaves()
{
    for (EndlessWave* wave : m_EndlessWaves)
        if (wave)
            wave->GetObject().Destroy();
    m_EndlessWaves.clear();
}

int EndlessSpawner::GetEnemyLevel() const
{
    // Counts on PrepareNextWave having raised the map count: maps 1 to 8 are visit 1 and add 5
    // levels, map 9 is visit 2 and adds 10.
    const int visits = (m_TotalGenerateMap - 1) / WaveBook::kWorlds + 1; // of this world
    return m_LevelAtStart + kLevelsAVisit * visits;
}

// --- Waves.

void EndlessSpawner::OnSpawningWave()
{
    // Points 1 to 3 become the types NORMAL to CRAZY by taking one off. Every pass must add an
    // entry to m_EndlessWaves, or the loop wouldn't end.
    while (!IsBossFight() && m_EndlessWaves.size() < m_DifficultPointList.size())
        SpawnNextWave(static_cast<EndlessWaveType>(m_DifficultPointList[m_EndlessWaves.size()] - 1),
                      m_CurrentWorld);
}

void EndlessSpawner::SpawnNextWave(EndlessWaveType type, int world)
{
    const EndlessWave* model = m_Book->GetGroupWaveToSpawn(type, world).GetRandomWave();
    if (!model) {
        Log::Error("there are no waves for endless play in assets/templates/levels/endless");
        // An empty entry fills the slot, so the loop goes on, and IsTurnOver takes it for a
        // finished wave.
        m_EndlessWaves.emplace_back();
        return;
    }
    PlaceNext(*model);
}

void EndlessSpawner::PlaceNext(const EndlessWave& model, float gap)
{
    m_NextSpawnPointY = Place(model, m_NextSpawnPointY, GetEnemyLevel(), m_OffsetAmount)->Top() + gap;
}

int EndlessSpawner::NextBoss()
{
    // Bosses are drawn without repeats until the list is used up; after that any boss may come,
    // even twice running.
    if (m_AvailableBoss.empty())
        return Random::Range(1, WaveBook::kBosses + 1);
    const auto drawn = m_AvailableBoss.begin() + Random::Range(0, static_cast<int>(m_AvailableBoss.size()));
    const int world = *drawn;
    m_AvailableBoss.erase(drawn);
    return world;
}

void EndlessSpawner::SpawnBossWave()
{
    const int world = NextBoss();
    const EndlessWave* boss = m_Book->GetBossWave(world);
    if (!boss) {
        Log::Error("there is no BossWave_W" + std::to_string(world));
        return;
    }
    // Bosses have their own scale, apart from GetEnemyLevel: 1 after two maps, 2 after four, and
    // 15 from thirty maps on.
    const int level = std::min(m_TotalGenerateMap / 2, kMostBossLevel);
    Place(*boss, Battle::Get().CameraPosition().y + kBossAbove, level, 0);
    if (EnviromentController* environment = Stage::Instance->GetEnviromentController())
        environment->Rush(kRushToBoss);
}

EndlessWave* EndlessSpawner::Place(const EndlessWave& model, float height, int level, int moreShips)
{
    EndlessWave* wave = EndlessWave::Place(model, height, level, moreShips);
    // These names decide which pools survive the next change of world. A spawner without a
    // template has no name to note and is logged.
    for (const Spawner* spawner : wave->m_Spawner)
        if (spawner->m_SpawnerObject)
            m_CurrentInwaveEnemyNames.push_back(spawner->m_SpawnerObject->Name());
        else
            Log::Info("Wave Prefab " + model.GetObject().Name());
    m_EndlessWaves.emplace_back(wave);
    return wave;
}

// --- The change of world, behind the clouds.

Routine EndlessSpawner::OnWaitingChangeMap()
{
    // Copied, so that the routine keeps to one world across its waits.
    const int world = m_CurrentWorld;
    const std::string scenery = "Scenery_W" + std::to_string(world);
    ReadPictures(world, scenery);
    co_await Seconds(kCloudsClose);
    // By now the new map's waves are placed and their names noted, so pools it shares with the
    // last one are kept.
    RemoveUnusedPool();
    co_await Seconds(kCloudsOpen);
    SpineTextureManager& grounds = *SpineTextureManager::Instance;
    grounds.LoadBackgroundMaterialByName(world);
    if (EnviromentController* environment = Stage::Instance->GetEnviromentController())
        environment->SetupWorldMap(world);
    if (m_Scenery)
        m_Scenery->Destroy();
    // The camera's height is read after the waits, not when the turn began.
    m_Scenery = Instantiate(scenery, {.position = Vector3{0.f, Battle::Get().CameraPosition().y}});
    // On the first map the previous world is 0 and there is nothing to unload. If NextWorld gives
    // the same world again, its ground has just been loaded and must stay.
    if (m_PreviousWorld > 0 && m_PreviousWorld != world)
        grounds.UnloadBackgroundMaterialByName(m_PreviousWorld);
}

void EndlessSpawner::RemoveUnusedPool()
{
    // The exchange empties the old list while it is read, so the next change starts afresh.
    for (const std::string& name : std::exchange(m_PreviousInwaveEnemyNames, {}))
        if (std::ranges::find(m_CurrentInwaveEnemyNames, name) == m_CurrentInwaveEnemyNames.end())
            SpriteManager::ReleasePools(name);
    SimplePool::ReleaseUnneeded();
    Bullets::ReleaseUnneeded();
}
