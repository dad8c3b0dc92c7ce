// The journey of endless play: which worlds, waves and bosses come, how hard, and what is kept when it ends.
#include "../match/Match.h"

#include "config/PlayMode.h"
#include "engine/scene/World.h"
#include "levels/Enemy.h"
#include "levels/EnemyOrder.h"
#include "levels/Spawner.h"
#include "levels/endless/EndlessSpawner.h"

#include <numeric>
#include <set>

namespace {
struct EndlessTest : Match
{
    EndlessTest()
    {
        Profile().m_IndexLevelPass = 12; // two worlds passed: the bosses of three are known
        Begin(PlayMode::PM_ENDLESS);
        RunFrames(2);
    }
    static EndlessSpawner& Journey() { return *Game().m_EndlessSpawner; }
    static std::vector<EndlessWave*> Waves()
    {
        std::vector<EndlessWave*> waves;
        for (const auto& root : World::Get().Roots())
            for (EndlessWave* wave : root->GetAllInChildren<EndlessWave>())
                waves.push_back(wave);
        return waves;
    }
    // Nobody is left of this turn.
    void EndTurn()
    {
        for (const EndlessWave* wave : Waves())
            for (const Spawner* spawner : std::vector<Ref<Spawner>>(wave->m_Spawner))
                if (spawner)
                    spawner->GetObject().Destroy();
        RunFrames(3);
    }
};

TEST_F(EndlessTest, TwoWorldsThenABossEachHarderThanTheLast)
{
    std::string turns;
    std::set<std::string> bosses;
    int level = 0;
    for (int turn = 0; turn < 30; ++turn) {
        const std::vector<EndlessWave*> waves = Waves();
        if (Journey().IsBossFight()) {
            turns += 'B';
            ASSERT_EQ(waves.size(), 1u);
            EXPECT_TRUE(Game().IsBossEnemy(waves.front()->m_Spawner.front()->m_ID));
            if (bosses.size() < 3) {
                const std::string name = waves.front()->GetObject().Name();
                EXPECT_TRUE(bosses.insert(name).second) << "each once at first";
                EXPECT_LE(name, "BossWave_W3") << "of the worlds that he has seen";
            }
        } else {
            turns += static_cast<char>('0' + Journey().GetCurrentWorld());
            const auto& points = Journey().GetDifficultPoints();
            const int budget = std::accumulate(points.begin(), points.end(), 0);
            EXPECT_EQ(budget, std::min(5 + Journey().GetTotalGenerateMap(), 18));
            ASSERT_EQ(waves.size(), 6u);
            for (std::size_t i = 0; i < waves.size(); ++i) {
                EXPECT_EQ(waves[i]->GetPoint(), points[i]);
                EXPECT_EQ(waves[i]->worldMapID, Journey().GetCurrentWorld());
                ASSERT_GE(waves[i]->m_Spawner.front()->m_Level, Journey().GetEnemyLevel())
                    << "turn " << turn << " sends enemies who are too weak";
                if (i > 0) {
                    EXPECT_GT(waves[i]->GetObject().Position().y, waves[i - 1]->GetObject().Position().y);
                }
            }
            EXPECT_EQ(Journey().GetEnemyLevel(), level += Journey().GetCurrentWorld() == 1 ? 5 : 0)
                << "with each visit";
        }
        EndTurn();
    }
    EXPECT_EQ(turns, "12B34B56B78B12B34B56B78B12B34B");

    EnemyOrder{.pool = "Enemy107", .id = 107}.Place({0.f, 5.f});
    const int maps = Journey().GetTotalGenerateMap();
    EndTurn();
    EXPECT_EQ(Journey().GetTotalGenerateMap(), maps) << "the next turn doesn't wait for the last enemy";
}

TEST_F(EndlessTest, WhatWasShotDownIsKeptWhenTheShipFalls)
{
    Profile().m_MaxReviveTime = 0;
    const int mission = Profile().GetCurrentEndlessProgress();
    Enemy& enemy = NewObject("Enemy").Add<Enemy>();
    enemy.InitSpecification(100, 1, 0.f, 0.f, 0.f, 1);
    enemy.RegisterInScene();
    enemy.Dead();
    EXPECT_GT(Game().GetCurrentScores(), 0.);
    Ship().Dead();
    RunUntil([] { return IsShown(UIID::RESULT_ENDLESS); });
    EXPECT_EQ(Profile().GetCurrentEndlessProgress(), mission + 1);
    EXPECT_EQ(Profile().m_EndlessHighestScores, 1);
    Begin(PlayMode::PM_ENDLESS);
    EXPECT_EQ(Profile().GetLastDestroyedEnemyEndlessMode(), 0) << "each flight's kills are counted anew";
}

// Duels name the groups by number, so all players must count alike.
TEST_F(EndlessTest, EveryWorldHasItsWavesAndItsBoss)
{
    const WaveBook book;
    for (int world = 1; world <= WaveBook::kWorlds; ++world) {
        for (const EndlessWaveType type :
             {EndlessWaveType::NORMAL, EndlessWaveType::HARD, EndlessWaveType::CRAZY})
            EXPECT_GE(book.GetGroupWave(type, world).Count(), 5) << world;
    }
    for (int boss = 1; boss <= WaveBook::kBosses; ++boss)
        EXPECT_TRUE(book.GetBossWave(boss)) << boss;
    for (int id = 0; id < book.Count(); ++id)
        EXPECT_EQ(book.GetWave(id)->waveID, id);
    EXPECT_FALSE(book.GetWave(book.Count()));
}

TEST_F(EndlessTest, ADesignersListComesInItsOrder)
{
    Begin(PlayMode::PM_ENDLESS_EDITOR);
    for (const EndlessWave* wave : Waves())
        wave->GetObject().Destroy();
    RunFrames(1);
    Templates::Add(DataNode::Parse(R"({"Name": "MyList", "EndlessSpawnerEditor": {
        "Waves": ["Wave_W2_Hard_1", "Wave_W1_Normal_2", "Wave_W1_Normal_1"]}})",
                                   "test"));
    Instantiate(*Templates::Find("MyList"));
    RunFrames(2);
    std::string names;
    float lowest = 0.f;
    for (const EndlessWave* wave : Waves()) {
        names += wave->GetObject().Name() + " ";
        EXPECT_GT(wave->GetObject().Position().y, std::exchange(lowest, wave->GetObject().Position().y));
    }
    EXPECT_EQ(names, "Wave_W2_Hard_1 Wave_W1_Normal_2 Wave_W1_Normal_1 ");
}
} // namespace
