// What other bosses' tables can say beside Juggernaut's.
#include "../levels/front.h"

#include "bosses/OpenWeaponBoss.h"
#include "bosses/PathMiniBoss.h"
#include "bosses/PhaseBoss.h"
#include "combat/ShootPattern.h"
#include "engine/core/Text.h"

namespace {
struct BossTables : Front
{
    // Writes down every shot of its guns, with its time.
    template <class Kind>
    Kind& SendBoss(const std::string& row, const std::string& gun)
    {
        AddTemplates(R"({ "Name": "Bullet_1", "Bullet": {} })");
        std::string guns;
        for (int i = 0; i < 4; ++i)
            guns += R"({ "Name": ")" + std::to_string(i) +
                    R"(", "CircleCollider": {}, "StreamPattern": {}, )" + gun + "},";
        guns.pop_back();
        AddTemplates(R"({ "Name": "Boss", "Tag": "Enemy", "CircleCollider": {}, )" + row +
                     R"(, "Children": [)" + guns + "] }");
        auto& boss = Send<Kind>({.pool = "Boss", .id = 321}, {0.f, 6.f});
        for (const Ref<MainPart>& part : boss.m_MainParts)
            part->m_ShootPattern->onStartShootCallback.Add([this, name = part->GetObject().Name()] {
                m_Shots += name + "@" + ToFixed((GameTime::Now() - m_Start) / m_Unit, 1) + " ";
            });
        RunFrames(1);
        return boss;
    }
    std::string m_Shots;
    float m_Start = 0.f, m_Unit = 1.f; // its seconds
};
} // namespace

TEST_F(BossTables, GunsOpenOneByOneAndHurryOthers)
{
    // The first two have no lid: they are targets from the start. Gun 3 waits for all the others.
    auto& boss = SendBoss<OpenWeaponBoss>(
        R"("OpenWeaponBoss": { "Groups": [
            { "Weapons": ["0", "1"], "IsOneByOne": true, "Share": 10, "Priming": 0.5 },
            { "Weapons": ["2"], "PrimingSeconds": 1, "QuickenedBy": ["0", "1"], "Quickening": 0.5 },
            { "Weapons": ["3"], "OpensAfter": ["0", "1", "2"] }] })",
        R"("BossWeapon": { "AnimOpen": "", "AnimIdle": "", "AnimShoot": "", "AnimDie": "" })");
    const auto kill = [&](int gun) { boss.m_MainParts[gun]->OnHit(boss.m_MaxHp, {}); };
    const auto isTarget = [&](int gun) { return boss.m_MainParts[gun]->IsStandalone; };
    const float period = boss.m_Groups[1].period;
    EXPECT_TRUE(isTarget(0) && !isTarget(1) && isTarget(2) && !isTarget(3));
    kill(0);
    EXPECT_TRUE(isTarget(1) && !isTarget(3));
    kill(1);
    EXPECT_FLOAT_EQ(boss.m_Groups[1].period, period * 0.25f);
    kill(2);
    EXPECT_TRUE(isTarget(3));
    EXPECT_FALSE(boss.GetFSM().IsInState<CharacterDeadState>());
    kill(3);
    EXPECT_TRUE(boss.GetFSM().IsInState<CharacterDeadState>());
}

TEST_F(BossTables, MiniBossesFireInStepsAndCanBeHitOnceTheyAreThere)
{
    auto& boss = SendBoss<PathMiniBoss>(
        R"("PathMiniBoss": { "AppearHeight": 5, "Priming": 0.8, "Steps": [[0], [1, 2]] })",
        R"("MainPart": {})");
    EXPECT_FALSE(boss.m_Collider->IsEnabled());
    while (!boss.m_Collider->IsEnabled())
        RunFrames(1);
    m_Start = GameTime::Now();
    m_Unit = boss.m_MainParts[0]->GetAttackSpeed();
    RunSeconds(m_Unit * 3.5f);
    EXPECT_EQ(m_Shots, "0@0.2 1@1.2 2@1.2 0@2.2 1@3.2 2@3.2 ");
    boss.OnHit(boss.m_MaxHp);
    EXPECT_TRUE(boss.GetFSM().IsInState<CharacterDeadState>());
}

TEST_F(BossTables, AGunThatHasOpenedMayOpenOthers)
{
    auto& boss = SendBoss<OpenWeaponBoss>(
        R"("OpenWeaponBoss": { "Groups": [{ "Weapons": ["0"] }, { "Weapons": ["1", "2"], "OpensWith": "0" },
            { "Weapons": ["3"], "OpensAfter": ["0"] }] })",
        R"("BossWeapon": { "AnimOpen": "" })");
    EXPECT_TRUE(boss.m_MainParts[1]->IsStandalone && boss.m_MainParts[2]->IsStandalone);
    EXPECT_FALSE(boss.m_MainParts[3]->IsStandalone);
}

// First it is a target itself, then two of its guns, then the last one.
TEST_F(BossTables, PhasesChangeTargetsAndAttacks)
{
    auto& boss = SendBoss<PhaseBoss>(
        R"("PhaseBoss": { "Phases": [
            { "Until": 50, "Attacks": ["fire 0, wait 1"] },
            { "Transforms": 2, "Wrecks": ["0"], "Targets": [{ "Weapons": ["1", "2"], "Share": 30 }],
              "Attacks": ["fire 1, wait 1", "wait 0.5, fire 2, wait 0.5"] },
            { "Targets": [{ "Weapons": ["3"] }] }] })",
        R"("BossWeapon": { "AnimOpen": "" })");
    const auto kill = [&](int gun) { boss.m_MainParts[gun]->OnHit(boss.m_MaxHp, {}); };
    RunSeconds(1.4f);
    EXPECT_FALSE(boss.m_MainParts[1]->IsStandalone);
    boss.OnHit(boss.m_MaxHp * 6 / 10);
    RunSeconds(1.9f);
    EXPECT_EQ(m_Shots, "0@0.0 0@1.0 ");
    m_Shots.clear();
    boss.OnHit(boss.m_MaxHp); // while it transforms, nothing hurts it
    EXPECT_TRUE(boss.m_MainParts[0]->IsDestroyed());
    RunSeconds(1.25f);
    EXPECT_EQ(m_Shots, "1@3.5 2@4.0 1@4.5 ");
    EXPECT_EQ(boss.m_MainParts[1]->m_MaxHp, boss.m_MaxHp * 30 / 100);
    kill(1);
    m_Shots.clear();
    RunSeconds(1.f);
    EXPECT_EQ(m_Shots, "2@5.0 "); // wrecks are silent
    kill(2);
    RunFrames(2);
    EXPECT_TRUE(boss.m_MainParts[3]->IsStandalone);
    EXPECT_FALSE(boss.GetFSM().IsInState<CharacterDeadState>());
    kill(3);
    RunFrames(2);
    EXPECT_TRUE(boss.GetFSM().IsInState<CharacterDeadState>());
    EXPECT_TRUE(IngameEntityManager::Instance().HasAnyEnemyLive());
}
