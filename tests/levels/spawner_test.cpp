// Spawners send what they are told when they are told, and the level knows when nothing more will come.
#include "front.h"

#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "levels/LevelScript.h"
#include "levels/MapGroup.h"
#include "levels/Meteorite.h"
#include "levels/Spawner.h"

namespace {
struct SpawnerTest : Front
{
    // A level of these rows.
    MapGroup& Open(const std::string& waves)
    {
        AddTemplates(R"({ "Name": "Enemy101", "Base": "Fighter" })");
        AddTemplates(R"({ "Name": "Enemy107", "Base": "Gunship" })");
        AddTemplates(R"({ "Name": "Enemy162", "Base": "Fighter", "Enemy": null, "Meteorite": {} })");
        AddTemplates(R"({ "Name": "Level_1", "LevelScript": { "Strength": 2, "Waves": [)" + waves +
                     R"(] }, "MapGroup": {} })");
        return *Instantiate("Level_1")->Get<MapGroup>();
    }
    static std::vector<Enemy*> Enemies()
    {
        std::vector<Enemy*> found;
        World::Get().ForEach([&](Object& object) {
            if (auto* enemy = object.Get<Enemy>(); enemy && object.IsActiveInScene())
                found.push_back(enemy);
        });
        return found;
    }
    Vector3 CameraMovement() const override { return m_Climb; }

    Vector3 m_Climb; // of the camera, in a frame
};
} // namespace

TEST_F(SpawnerTest, ATrainIsSentInTimeAndItsSpawnerStaysForTheLast)
{
    MapGroup& level = Open(
        R"({ "At": 50, "Enemy": "101 Gnat", "Way": [[-3, 8], [3, 8]], "Count": 4, "Every": 0.5, "Speed": 4 })");
    const Ref<Spawner> spawner = level.m_Spawners.front();
    spawner->StartSpawn();
    std::string counts;
    for (int half = 0; half < 4; ++half) {
        RunSeconds(0.25f);
        counts += std::to_string(Enemies().size());
        RunSeconds(0.25f);
    }
    EXPECT_EQ(counts, "1233") << "the way takes a second and a half";
    EXPECT_FALSE(level.IsHasAnySpawner()) << "two seconds after its start";
    ASSERT_TRUE(spawner);
    Enemies().front()->Dead();
    RunSeconds(0.9f);
    EXPECT_TRUE(spawner) << "one still flies";
    RunSeconds(0.3f);
    EXPECT_FALSE(spawner);
    EXPECT_TRUE(Enemies().empty());
}

TEST_F(SpawnerTest, ATrainThatLeavesBelowIsSeenOffOnTheTallestScreen)
{
    Open(R"({ "At": 1, "Enemy": "101 Gnat", "Way": [[0, 8], [0, -11]], "Speed": 10 })")
        .m_Spawners.front()
        ->StartSpawn();
    RunFrames(2);
    ASSERT_EQ(Enemies().size(), 1u);
    float lowest = 0.f;
    for (; !Enemies().empty(); RunFrames(1))
        lowest = Enemies().front()->Position().y;
    EXPECT_LT(lowest, 9.6f - Camera::kHighest - 1.f);
}

TEST_F(SpawnerTest, AStraightTrainFliesFromPointToPoint)
{
    AddTemplates(
        R"({ "Name": "Line", "StraightSpawner": { "SpawnerObject": "@Fighter", "ID": 101, "Speed": 4, "Points": ["From", "To"] },
        "Children": [{ "Name": "From", "At": [-2, 6] }, { "Name": "To", "At": [2, 6] }] })");
    const Ref<Spawner> spawner = Instantiate("Line")->Get<Spawner>();
    m_Climb = {0.f, 0.1f};
    spawner->StartSpawn();
    RunSeconds(0.5f);
    ASSERT_EQ(Enemies().size(), 1u);
    EXPECT_NEAR(Enemies().front()->Position().x, 0.f, 0.1f);
    EXPECT_NEAR(Enemies().front()->Position().y, 9.f, 0.2f) << "its way rides with the camera";
    RunSeconds(0.6f);
    EXPECT_TRUE(Enemies().empty());
    EXPECT_FALSE(spawner);
}

TEST_F(SpawnerTest, TheDetectorStartsAWaveOnceAndInAPauseToo)
{
    MapGroup& level =
        Open(R"({ "At": 3, "Enemy": "107 Halberd", "Places": [[0, 9], [1, 9], [2, 9]], "Count": 5 })");
    Object& detector = NewObject("detector");
    detector.SetTag("DetectSpawn");
    detector.Add<BoxCollider>();
    RunFrames(2);
    EXPECT_TRUE(Enemies().empty());
    MatchPause::Set(true);
    detector.SetPosition({0.f, 3.f});
    RunFrames(2);
    EXPECT_EQ(Enemies().size(), 3u) << "one burst, whatever its count";
    EXPECT_EQ(Enemies().front()->Position(), Vector3(0.f, 12.f));
    RunSeconds(1.f);
    EXPECT_TRUE(level.IsHasAnySpawner()) << "it goes on after the pause";
    MatchPause::Set(false);
    RunSeconds(1.f);
    EXPECT_EQ(Enemies().size(), 3u);
    EXPECT_FALSE(level.IsHasAnySpawner());
}

TEST_F(SpawnerTest, HarderLevelsHaveStrongerEnemiesAndLongerTrains)
{
    m_Difficulty = GameMode::CRAZY;
    const MapGroup& level = Open(R"(
        { "At": 1, "Enemy": "101 Gnat", "Way": [[-3, 8], [3, 8]], "Count": 3 },
        { "At": 55, "Enemy": "107 Halberd", "Places": [[0, 9], [1, 9], [2, 9]], "Drops": "SuperBooster" },
        { "At": 40, "Enemy": "107 Halberd", "Places": [[0, 9]] },
        { "At": 60, "Enemy": "162 Pebble", "Rocks": [[0, 9]] })");
    EXPECT_EQ(level.GetTotalEnemy(), 7) << "as written, without the rock";
    EXPECT_EQ(level.GetEnemyBoard(), (std::map<int, int>{{101, 7}, {107, 4}, {162, 1}}));
    EXPECT_EQ(level.GetEnemyPrefabNameBoard().at(107), "Enemy107");
    std::string last;
    for (const Ref<Spawner>& spawner : level.m_Spawners) {
        EXPECT_EQ(spawner->m_Level, 22);
        last += spawner->IsLastEnemySpawner ? "x" : ".";
    }
    EXPECT_EQ(last, ".x..") << "the highest gunship's";
    EXPECT_EQ(IngameEntityManager::Instance().GetDropID(2), 2);
}

TEST_F(SpawnerTest, ARowSaysHowItsWaveComes)
{
    const MapGroup& level =
        Open(R"({ "At": 50, "Enemy": "101 Gnat", "Way": [[-3, 8], [3, 8]], "IsMirrored": true,
        "Stronger": 3, "Drops": "Booster", "Formation": [[0, 0], [0, 1]] })");
    EXPECT_EQ(level.m_Spawners.front()->m_Level, 5) << "three above the level's strength";
    EXPECT_EQ(IngameEntityManager::Instance().GetDropID(1), 1);
    EXPECT_EQ(IngameEntityManager::Instance().GetDropID(2), 0) << "one booster for both trains";
    level.m_Spawners.front()->StartSpawn();
    EXPECT_EQ(Enemies().front()->Position().x, 3.f) << "mirrored, it starts on the right";
}

TEST_F(SpawnerTest, RocksHaveTheirOwnSizeAndSpeed)
{
    MapGroup& level =
        Open(R"({ "At": 50, "Enemy": "162 Pebble", "Rocks": [[0, 8, 1.5], [2, 8, 0.001]], "Speed": 2 })");
    level.m_Spawners.front()->StartSpawn();
    const CharacterInfo& row = *m_Tables.GetEnemyInfo(162);
    const std::vector<Enemy*> rocks = Enemies();
    ASSERT_EQ(rocks.size(), 2u);
    EXPECT_EQ(rocks[0]->GetMaxHp(), (row.hp + row.increaseHP) * 3 / 2);
    EXPECT_EQ(rocks[1]->GetMaxHp(), 1) << "never dead from the start";
    EXPECT_EQ(rocks[0]->m_MaxSpeed, row.maxSpeed * 2.f);
    RunFrames(1);
    EXPECT_LT(rocks[0]->Position().y, 58.f);
}

TEST_F(SpawnerTest, SlipsInLevelsAreToldWithTheirLine)
{
    Open("{ \"At\": 1, \"Enemy\": \"101 Wasp\", \"Way\": \"Nowhere\" },\n{ \"At\": 500, \"Enemy\": \"107 "
         "Halberd\" }");
    std::string slips;
    for (const std::string& slip : Templates::Find("Level_1")->Get<LevelScript>()->FindSlips())
        slips += slip + "\n";
    EXPECT_EQ(slips, "front.json:1: \"101 Wasp\" should be \"101 Gnat\"\n"
                     "front.json:1: there is no way \"Nowhere\"\n"
                     "front.json:2: a wave needs one of \"Way\", \"Places\" and \"Rocks\"\n"
                     "front.json:2: it comes before the start or after the end\n");
}
