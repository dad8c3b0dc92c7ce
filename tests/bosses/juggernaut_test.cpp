// A boss whose guns open group by group, as its template tells: Juggernaut.
#include "../levels/front.h"

#include "bosses/OpenWeaponBoss.h"
#include "combat/ShootPattern.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Files.h"

namespace {
constexpr int kLevel = 5;

struct Juggernaut : Front
{
    Juggernaut()
    {
        Templates::Clear();
        Templates::AddFolder(Files::Asset("templates"));
    }

    // Its guns move, too.
    void Run(float seconds)
    {
        for (float left = seconds; left > 0.001f; left -= 1.f / GameTime::kFramesPerSecond) {
            RunFrames(1);
            Skeletons::Advance();
            m_Seconds += 1.f / GameTime::kFramesPerSecond;
        }
    }
    // It has arrived and its first guns have opened.
    Boss10& Arrive()
    {
        auto& boss = Send<Boss10>({.pool = "Enemy310", .id = 310, .level = kLevel}, {0.f, 7.f});
        Run(0.3f);
        EXPECT_TRUE(boss.IsHoldingFire);
        Run(1.2f);
        return boss;
    }
    static BossWeapon& Gun(const Boss& boss, const std::string& name)
    {
        return *boss.GetObject().Child(name)->Get<BossWeapon>();
    }
    static std::string Targets(const Boss& boss)
    {
        std::string names;
        for (const BossWeapon* gun : boss.GetObject().GetAllInChildren<BossWeapon>())
            if (gun->IsStandalone && !gun->IsDestroyed())
                names += gun->GetObject().Name() + " ";
        return names;
    }
    float m_Seconds = 0.f;
};
} // namespace

// All of it is one boss, which comes back from its pool each time.
TEST_F(Juggernaut, EveryOrderOfKillsOpensWhatFollowsAndTheLastOneKills)
{
    const struct
    {
        std::vector<const char*> kills;
        std::vector<const char*> targets; // after each
    } cases[] = {
        {{"Pod", "Cannon", "RightWing", "RightTurret", "RightRearTurret", "LeftWing", "LeftRearTurret",
          "LeftTurret"},
         {"Cannon LeftWing RightWing ", "LeftWing RightWing ", "LeftWing RightTurret RightRearTurret ",
          "LeftWing RightRearTurret ", "LeftWing ", "LeftTurret LeftRearTurret ", "LeftTurret ", ""}},
        // The second wing falls while the first one's turrets still open.
        {{"LeftWing", "RightWing", "LeftTurret", "RightTurret", "LeftRearTurret", "RightRearTurret", "Pod",
          "Cannon"},
         {"Pod RightWing LeftTurret LeftRearTurret ",
          "Pod LeftTurret RightTurret RightRearTurret LeftRearTurret ",
          "Pod RightTurret RightRearTurret LeftRearTurret ", "Pod RightRearTurret LeftRearTurret ",
          "Pod RightRearTurret ", "Pod ", "Cannon ", ""}},
    };
    for (const auto& [kills, targets] : cases) {
        Boss10& boss = Arrive();
        EXPECT_EQ(Targets(boss), "Pod LeftWing RightWing ");
        EXPECT_EQ(Gun(boss, "Pod").m_HP, boss.m_MaxHp * 25 / 100);
        for (std::size_t i = 0; i < kills.size(); ++i) {
            EXPECT_FALSE(boss.GetFSM().IsInState<CharacterDeadState>());
            BossWeapon& gun = Gun(boss, kills[i]);
            gun.OnHit(gun.m_MaxHp, {});
            EXPECT_EQ(Targets(boss), targets[i]) << "after " << kills[i];
            Run(0.1f);
        }
        EXPECT_TRUE(boss.GetFSM().IsInState<CharacterDeadState>());
        Run(3.8f);
        EXPECT_TRUE(IngameEntityManager::Instance().HasAnyEnemyLive());
        Run(0.3f);
        EXPECT_FALSE(IngameEntityManager::Instance().HasAnyEnemyLive());
    }
    EXPECT_EQ(m_Kills, 2);
}

// The wings' three guns fire in turn, each after its own time to reload. A wing that falls hurries the other on once.
TEST_F(Juggernaut, GunsKeepTheirPace)
{
    Boss10& boss = Arrive();
    const BossWeapon& wing = Gun(boss, "RightWing");
    std::vector<float> shots;
    for (MainPart* gun : wing.GetObject().GetAllInChildren<MainPart>())
        gun->m_ShootPattern->onStartShootCallback.Add([&] { shots.push_back(m_Seconds); });
    Run(13.f);
    ASSERT_EQ(shots.size(), 5u);
    const float stream = wing.GetAttackSpeed(), lines = wing.m_Companions[1]->GetAttackSpeed();
    // The aiming line takes its time before the first gun's shots.
    const float aims = wing._PreTimeShot, frame = 2.5f / GameTime::kFramesPerSecond;
    EXPECT_NEAR(shots[1] - shots[0], stream - aims, frame);
    EXPECT_NEAR(shots[2] - shots[1], wing.m_Companions[0]->GetAttackSpeed(), frame);
    EXPECT_NEAR(shots[3] - shots[2], lines + aims, frame);

    BossWeapon& other = Gun(boss, "LeftWing");
    other.OnHit(other.m_MaxHp, {});
    shots.erase(shots.begin(), shots.end() - 1);
    Run(6.5f);
    ASSERT_EQ(shots.size(), 3u);
    EXPECT_NEAR(shots[1] - shots[0], 0.8f * wing.m_Companions[0]->GetAttackSpeed(), frame);
    EXPECT_NEAR(shots[2] - shots[1], lines + aims, frame);
}
