// An enemy's life: it gets impatient, leaves, or dies and pays.
#include "front.h"

#include "combat/CharacterStates.h"

using EnemyTest = Front;

TEST_F(EnemyTest, TheLastOneStaysAndItsDeathStartsTheWin)
{
    Enemy& last = Send({.pool = "Gunship", .id = 107, .isLastEnemy = true});
    Enemy& other = Send({.pool = "Gunship", .id = 107}, {-1.f, 5.f});
    MainPart& gun = *last.m_MainParts.front();
    const float reload = gun.GetReloadTime();
    RunSeconds(15.1f);
    EXPECT_FLOAT_EQ(gun.GetReloadTime(), reload / 2.f);
    RunSeconds(5.f);
    EXPECT_TRUE(other.GetFSM().IsInState<CharacterMoveOutState>());
    RunSeconds(4.f);
    EXPECT_FALSE(other.GetObject().IsActive()) << "flown off to the side";
    EXPECT_EQ(m_Kills, 0);

    ASSERT_TRUE(last.GetObject().IsActive());
    EXPECT_TRUE(IngameEntityManager::Instance().HasAnyEnemyLive());
    last.OnHit(last.GetHP());
    last.Dead(); // a second blow in the same moment
    EXPECT_EQ(m_Kills, 1);
    EXPECT_EQ(m_WinTests, 1);
    EXPECT_FALSE(IngameEntityManager::Instance().HasAnyEnemyLive());

    Enemy& next = Send({.pool = "Gunship", .id = 107});
    RunSeconds(20.1f);
    EXPECT_TRUE(next.GetFSM().IsInState<CharacterMoveOutState>()) << "only the last one stays";
    next.Dead();
    EXPECT_EQ(m_WinTests, 1) << "whoever it was in its last life";
}

TEST_F(EnemyTest, OnlyTheFirstDeathBringsThePromisedBooster)
{
    IngameEntityManager::Instance().RegisterDrop(3, 2);
    for (int i = 0; i < 2; ++i)
        Send({.pool = "Fighter", .id = 101, .dropMatchID = 3}).Dead();
    EXPECT_EQ(m_Booster, 2);
}

TEST_F(EnemyTest, ItIsHarmlessAndUnhurtUntilSeen)
{
    Enemy& enemy = Send({.pool = "Gunship", .id = 107});
    enemy.IsInSideCamera = false;
    enemy.OnHit(100);
    EXPECT_EQ(enemy.GetHP(), enemy.GetMaxHp());
    EXPECT_FALSE(enemy.IsReadyToShoot());

    Object& border = NewObject("border");
    border.SetTag("TopBorderWall");
    border.SetPosition(enemy.Position());
    border.Add<BoxCollider>();
    RunFrames(1);
    EXPECT_TRUE(enemy.IsReadyToShoot());
    m_PlayerPosition = enemy.Position() - Vector3{0.f, 19.1f};
    EXPECT_FALSE(enemy.IsReadyToShoot());
}
