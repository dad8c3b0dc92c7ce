// Guns: how hard and how often they fire, and guns that are targets of their own.
#include "skirmish.h"

#include "combat/HPBar.h"
#include "combat/HpBarManager.h"
#include "combat/ShootPattern.h"
#include "engine/data/Templates.h"
#include "engine/physics/Collider.h"

namespace {
struct CountedShot : ShootPattern
{
    void Shoot() override
    {
        ++m_Shots;
        OnStartShoot();
    }
    int m_Shots = 0;
};

struct GunTest : Skirmish
{
    GunTest()
    {
        PartInfo& row = m_Parts[1];
        row.id = 1;
        row.damage = 10;
        row.bulletAmount = 2;
        row.attackSpeed = 0.5f;
        row.bulletSpeed = 4.f;
    }
    // A ship with so many guns of row 1.
    Character& Armed(int guns, IngameType type = IngameType::ENEMY, int level = 1)
    {
        Character& ship = NewObject("ship").Add<Character>();
        ship.SetIngameType(type);
        for (int i = 0; i < guns; ++i) {
            Object& object = NewObject("gun", &ship.GetObject());
            MainPart& gun = object.Add<MainPart>();
            gun.m_ShootPattern = &object.Add<CountedShot>();
            gun.m_Collider = &object.Add<CircleCollider>();
            gun.SetIngameType(type);
            ship.m_MainParts.push_back(&gun);
        }
        // One row too many must not matter.
        ship.InitWeaponPart(std::vector<const PartInfo*>(guns + 1, &m_Parts[1]), level);
        ship.InitSpecification(100, 100, 0.f, 0.f, 0.f, level);
        ship.InitWeaponBulletInfo();
        ship.RegisterInScene();
        return ship;
    }
    static int ShotsOf(const Character& ship, int gun)
    {
        return static_cast<CountedShot&>(*ship.m_MainParts[gun]->m_ShootPattern).m_Shots;
    }
};
} // namespace

TEST_F(GunTest, DamageGrowsWithTheLevelByWhoOwnsTheGun)
{
    struct Case
    {
        const char* who;
        IngameType type;
        bool isSub;
        int damage;
        float growth;
        int level, expected;
    };
    for (const Case& c : {Case{"main ship", IngameType::MAIN_FIGHTER, false, 20, -5.f, 7, -5},
                          {"wing ship", IngameType::ALLIANCE, true, 20, -5.f, 7, -10},
                          {"enemy", IngameType::ENEMY, false, 10, 1.5f, 4, 14}}) {
        m_Parts[1].damage = c.damage;
        m_Parts[1].increaseDamage = c.growth;
        Character& ship = Armed(1, c.type, c.level);
        ship.IsSub = c.isSub;
        EXPECT_EQ(ship.m_MainParts[0]->GetDamage(), c.expected) << c.who;
        ship.AddIncreaseDamage(50);
        EXPECT_EQ(ship.m_MainParts[0]->GetDamage(), c.expected + c.expected / 2) << c.who;
    }
}

TEST_F(GunTest, WingShipsFireByHalfTheMainShipsPower)
{
    m_Parts[1].bulletIncreaseAmount = 3.f;
    Character &main = Armed(1, IngameType::MAIN_FIGHTER), &wing = Armed(1, IngameType::ALLIANCE);
    main.SetCurrentBooster(5);
    wing.IsSub = true;
    wing.m_Owner = &main;
    EXPECT_EQ(main.m_MainParts[0]->GetBulletAmount(), 2 + 5 * 3);
    EXPECT_EQ(wing.m_MainParts[0]->GetBulletAmount(), 2 + 2 * 3);
}

TEST_F(GunTest, ReadyGunsFireTogetherAndRestInThePause)
{
    Character& ship = Armed(2);
    ship.m_MainParts[1]->initReloadTime(0.7f);
    RunSeconds(0.55f);
    EXPECT_EQ(ShotsOf(ship, 0), 1);
    EXPECT_EQ(ShotsOf(ship, 1), 0);
    EXPECT_FALSE(ship.m_MainParts[0]->IsFinishedShoot);
    MatchPause::Set(true);
    RunSeconds(5.f);
    MatchPause::Set(false);
    ship.IsHoldingFire = true;
    RunSeconds(5.f);
    EXPECT_EQ(ShotsOf(ship, 1), 0);
    ship.IsHoldingFire = false;
    RunSeconds(0.5f);
    EXPECT_EQ(ShotsOf(ship, 0), 2);
    EXPECT_EQ(ShotsOf(ship, 1), 1);

    MainPart& gun = *ship.m_MainParts[0];
    gun.SetCurrentReloadTime(1.2f);
    gun.ChangeReloadTime(0.5f);
    EXPECT_FLOAT_EQ(gun.m_CurrentReloadTime, 0.5f);
    gun.SetCurrentReloadTime(0.3f);
    gun.ChangeReloadTime(0.5f);
    EXPECT_FLOAT_EQ(gun.m_CurrentReloadTime, 0.3f);
}

TEST_F(GunTest, SlowedShipsFireSlowBullets)
{
    Character& ship = Armed(1);
    ship.AddSlowRate(25);
    ship.InitWeaponBulletInfo();
    EXPECT_FLOAT_EQ(ship.m_MainParts[0]->m_BulletInfo->bulletSpeed, 3.f);
}

TEST_F(GunTest, AStandaloneGunDiesByItself)
{
    Character& boss = Armed(1);
    MainPart& gun = *boss.m_MainParts[0];
    gun.ActiveStandalone(30);
    int destroyed = 0;
    gun.onDestroyEvent.Add([&] { ++destroyed; });
    boss.AddTakenDamage(100);
    gun.OnHit(10, {});
    EXPECT_EQ(gun.m_HP, 10);
    EXPECT_EQ(boss.m_HP, 100);
    gun.OnHit(5, {});
    gun.OnHit(5, {});
    EXPECT_EQ(destroyed, 1);
    EXPECT_EQ(m_Drops, 1);
    EXPECT_TRUE(gun.IsDestroyed());
    EXPECT_FALSE(gun.m_Collider->IsEnabled());
    EXPECT_FALSE(gun.IsReadyToShoot());
    const int shots = ShotsOf(boss, 0);
    gun.Fire();
    EXPECT_EQ(ShotsOf(boss, 0), shots);
}

TEST_F(GunTest, InTheBossEventHitsCountForAll)
{
    m_IsBossShared = true;
    MainPart& gun = *Armed(1).m_MainParts[0];
    gun.ActiveStandalone(30);
    gun.OnHit(25, {});
    gun.OnHit(25, {});
    EXPECT_EQ(gun.m_HP, 30);
    EXPECT_EQ(m_BossDamage, 50);
}

// A boss that leaves, or goes back to its pool, must not leave a living gun behind: the level would never be won.
TEST_F(GunTest, AShipThatLeavesTakesItsGunsAndBarsAlong)
{
    Templates::Add(DataNode::Parse(R"({ "Name": "HpBar", "HPBar": {} })", "bar.json"));
    auto& bars = NewObject("bars").Add<HpBarManager>();
    bars.Init(1);
    Character& boss = Armed(2);
    for (int life = 0; life < 3; ++life) {
        for (const Ref<MainPart>& gun : boss.m_MainParts) {
            gun->AttachHpBar(CharacterSize::MEDIUM);
            gun->ActiveStandalone(30);
            EXPECT_EQ(gun->m_HpBar->GetCurrentPercent(), 100.f);
        }
        EXPECT_NE(boss.m_MainParts[0]->m_HpBar, boss.m_MainParts[1]->m_HpBar) << "no bar serves two";
        boss.m_MainParts[0]->OnHit(12, {});
        boss.Reset();
        EXPECT_FALSE(IngameEntityManager::Instance().HasAnyEnemyLive());
        boss.InitWeaponPart({&m_Parts[1], &m_Parts[1]}, 1);
        EXPECT_FALSE(boss.m_MainParts[0]->IsStandalone);
    }
    EXPECT_EQ(bars.GetObject().ChildCount(), 2) << "all lives shared two bars";
}
