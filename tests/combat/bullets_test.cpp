// Bullets: whom they hurt, how they end, and how they find their way.
#include "skirmish.h"

#include "combat/bullets/Bullet_8.h"
#include "combat/bullets/Bullets.h"
#include "engine/data/Templates.h"
#include "engine/physics/Collider.h"

namespace {
struct BulletsTest : Skirmish
{
    BulletsTest()
    {
        Templates::Add(DataNode::Parse(R"([{ "Name": "Pellet", "Bullet": { "Radius": 0.1 } },
                                           { "Name": "Sweeper", "Bullet": { "Radius": 0.1, "IsClearBullet": true } },
                                           { "Name": "Bullet_1", "Bullet": {} },
                                           { "Name": "Seeder", "Bullet_8": {}, "Children": [{}] }])",
                                       "bullets.json"));
    }

    static Bullet& Fire(IngameType target, Vector3 from, Vector3 at, const char* kind = "Pellet",
                        float speed = 6.f)
    {
        Bullet& bullet = *Bullets::Spawn(kind, from);
        bullet.RegisterInScene();
        bullet.InitBullet(10, speed, speed, speed, 0.f, BulletType::STRAIGHT, target, "", 0, 0);
        bullet.FireTowardTarget(at);
        return bullet;
    }
    Character& Target(const std::string& tag, IngameType type, Vector3 place)
    {
        Character& ship = MakeShip(type, 100, place);
        ship.GetObject().SetTag(tag);
        ship.GetObject().Add<CircleCollider>().m_Radius = 0.5f;
        return ship;
    }
    static Object& Wall(const std::string& tag, Vector3 place)
    {
        Object& wall = NewObject("wall");
        wall.SetTag(tag);
        wall.SetPosition(place);
        wall.Add<BoxCollider>().m_Size = {20.f, 4.f};
        return wall;
    }
    bool IsInsideBorders(Vector3 place) const override { return std::abs(place.y) < 9.f; }
    Object* PutEffect(std::string_view name, Vector3) override
    {
        effects += name;
        return nullptr;
    }
    std::string effects;
};
constexpr IngameType kEnemy = IngameType::ENEMY, kPlayer = IngameType::MAIN_FIGHTER;
} // namespace

TEST_F(BulletsTest, ContactsFollowTheSides)
{
    struct Case
    {
        const char* what;
        IngameType hurts;
        const char* tag;
        float height;
        int hp;
        bool goesOn;
    };
    for (const Case& c : {Case{"an enemy", kEnemy, "Enemy", 0.f, 90, false},
                          {"a boss", kEnemy, "BossBody", 0.f, 90, false},
                          {"an enemy at the upper edge of the screen", kEnemy, "Enemy", 9.2f, 100, true},
                          {"his own side", kPlayer, "Enemy", 0.f, 100, true},
                          {"the player", kPlayer, "Player", 0.f, 90, false},
                          {"the player's own shot", kEnemy, "Player", 0.f, 100, true}}) {
        Character& ship = Target(c.tag, c.hurts, {0.f, c.height});
        Bullet& bullet = Fire(c.hurts, {-2.f, c.height}, {0.f, c.height});
        bullet.SetEndEffect("spark");
        RunSeconds(0.6f);
        EXPECT_EQ(ship.m_HP, c.hp) << c.what;
        EXPECT_EQ(bullet.IsFlying(), c.goesOn) << c.what;
        EXPECT_EQ(std::exchange(effects, ""), c.goesOn ? "" : "spark") << c.what;
        bullet.Destroy();
        ship.GetObject().Destroy();
    }
}

TEST_F(BulletsTest, OneBulletHurtsOneTheBladeAllInARow)
{
    std::vector<Character*> ships;
    for (int i = 0; i < 4; ++i)
        ships.push_back(&Target("Enemy", kEnemy, {0.f, static_cast<float>(i) * 1.5f}));
    Target("Enemy", kEnemy, {0.1f, 0.f});
    Fire(kEnemy, {0.f, -1.f}, {0.f, 0.f});
    RunSeconds(0.5f);
    EXPECT_EQ(ships[0]->m_HP, 90);

    Bullet& blade = Fire(kEnemy, {0.f, 0.75f}, {0.f, 9.f});
    blade.OnBulletMainShip5Setup(0.f);
    blade.m_Damage = 20;
    RunSeconds(1.f);
    EXPECT_EQ(ships[1]->m_HP, 80) << "all of the damage";
    EXPECT_EQ(ships[2]->m_HP, 90) << "then half";
    EXPECT_EQ(ships[3]->m_HP, 95) << "then a quarter";
    EXPECT_TRUE(blade.IsFlying());
}

TEST_F(BulletsTest, SweepersWipeOutHostileBullets)
{
    Character& ship = Target("Enemy", kEnemy, {0.f, 2.f});
    Bullet& sweeper = Fire(kEnemy, {0.f, 0.f}, {0.f, 9.f}, "Sweeper");
    Bullet &hostile = Fire(kPlayer, {0.f, 1.f}, {0.f, 9.f}, "Pellet", 0.f),
           &own = Fire(kEnemy, {0.f, 1.f}, {0.f, 9.f}, "Pellet", 0.f);
    RunSeconds(0.5f);
    EXPECT_FALSE(hostile.IsFlying());
    EXPECT_TRUE(own.IsFlying());
    EXPECT_TRUE(sweeper.IsFlying());
    EXPECT_EQ(ship.m_HP, 90);
    Fire(kPlayer, {3.f, 3.f}, {});
    Bullets::ClearHostile(Shape::Circle({3.f, 3.f}, 1.f));
    EXPECT_EQ(Bullets::CountFlying(), 2);
}

TEST_F(BulletsTest, WallsAndTimeEndThem)
{
    Wall("TopBorderWall", {0.f, 9.f});
    Bullet &free = Fire(kEnemy, {0.f, 5.f}, {0.f, 9.f}), &bound = Fire(kEnemy, {0.f, 5.f}, {0.f, 9.f});
    bound.IsDestroyImmediateByWall = true;
    RunSeconds(0.5f);
    EXPECT_FALSE(bound.IsFlying());
    RunSeconds(1.4f);
    EXPECT_TRUE(free.IsFlying()) << "a second after it left the wall on the far side";
    RunSeconds(0.4f);
    EXPECT_FALSE(free.IsFlying());

    Bullet& slow = Fire(kEnemy, {}, {0.f, 9.f}, "Pellet", 0.1f);
    RunSeconds(5.9f);
    MatchPause::Set(true);
    RunSeconds(5.f);
    EXPECT_TRUE(slow.IsFlying()) << "pauses don't count";
    MatchPause::Set(false);
    RunSeconds(0.2f);
    EXPECT_FALSE(slow.IsFlying());
}

// Both sides fire from the same stock.
TEST_F(BulletsTest, NothingOfAFlightGoesOnInTheNext)
{
    int calls = 0;
    Bullet& first = Fire(kEnemy, {}, {0.f, 9.f});
    first.SetAffectByBorder(false);
    first.IsClearBullet = first.IsDestroyImmediateByWall = true;
    first.SetRotate(true);
    first.SetAoeDamage(50.f);
    first.SetColliderSize(3.f);
    first.SetImpactCallback({&first, [&] { ++calls; }});
    first.Destroy();
    first.Destroy();
    RunFrames(1);
    Bullet& next = Fire(kPlayer, {}, {0.f, 9.f});
    ASSERT_EQ(&next, &first);
    EXPECT_TRUE(next.IsAffectByBorder);
    EXPECT_FALSE(next.IsClearBullet || next.IsDestroyImmediateByWall || next.IsRotate || next.IsAoeExplode);
    EXPECT_EQ(next.m_ColliderSize, 1.f);
    EXPECT_FALSE(next.m_ImpactCallback);
    EXPECT_NE(&Fire(kPlayer, {}, {0.f, 9.f}), &next) << "given back twice, but there once";
}

TEST_F(BulletsTest, TheyFindTheirWay)
{
    Character& ship = Target("Enemy", kEnemy, {3.f, -5.f});
    ship.IsInSideCamera = true;
    Fire(kEnemy, {}, {0.f, 9.f}).ChaseToTarget(&ship);
    RunSeconds(2.f);
    EXPECT_EQ(ship.m_HP, 90) << "turned round and hit";
    Bullet& fourth = Fire(kEnemy, {}, {0.f, 9.f});
    fourth.OnBulletMainShip4Setup(0.f);
    RunSeconds(2.5f);
    EXPECT_EQ(ship.m_HP, 80);
    Fire(kEnemy, {}, {0.f, 9.f}).FireHalfChaseTarget(&ship, 360.f);
    RunSeconds(2.f);
    EXPECT_EQ(ship.m_HP, 70) << "turned within its second, then straight on";

    Character& other = Target("Enemy", kEnemy, {-3.f, 5.f});
    Fire(kEnemy, {}, {0.f, 9.f}).ChaseToTarget(&other);
    RunSeconds(0.2f);
    other.Dead();
    RunSeconds(2.5f);
    EXPECT_EQ(ship.m_HP, 60) << "when its own has fallen, it looks for the next one";
    Bullet& orphan = Fire(kEnemy, {}, {0.f, 9.f});
    orphan.ChaseToTarget(&ship);
    RunFrames(1);
    ship.GetObject().Destroy();
    RunSeconds(0.5f);
    const Vector3 way = orphan.m_Direction;
    RunSeconds(0.5f);
    EXPECT_EQ(orphan.m_Direction, way) << "straight on without anybody to hit";

    m_PlayerPosition = {-5.f, 0.f};
    Bullet& turning = Fire(kPlayer, {}, {0.f, 9.f});
    turning.OnMoveRotate({0.f, -1.f}, {});
    turning.SetFollowMoveRotate(0.2f, 2.f);
    RunSeconds(0.15f);
    EXPECT_NEAR(turning.Angle(), 180.f, 0.1f);
    RunSeconds(1.5f);
    EXPECT_LT(turning.Position().x, -3.f);

    Bullet& walker = Fire(kPlayer, {}, {0.f, 9.f});
    walker.OnBulletMovePathSetup(
        std::make_shared<const std::vector<Vector3>>(std::vector<Vector3>{{2.f, 0.f}, {2.f, 2.f}}));
    RunSeconds(0.4f);
    EXPECT_GT(walker.Position().y, 0.f);
    RunSeconds(2.f);
    EXPECT_EQ(walker.Position(), Vector3(2.f, 2.f)) << "it waits at the last point";

    Bullet& bouncing = Fire(kPlayer, {}, {0.f, 9.f}, "Pellet", 8.f);
    bouncing.FireBouncingType({0.f, 9.f}, {}, 3.f);
    RunSeconds(1.f);
    EXPECT_NEAR(bouncing.Position().y, 8.f, 0.2f);
    RunSeconds(0.6f);
    EXPECT_NEAR(bouncing.Position().y, 3.f, 0.3f);
    RunSeconds(2.f);
    EXPECT_TRUE(bouncing.IsFlying());
    RunSeconds(0.5f);
    EXPECT_FALSE(bouncing.IsFlying()) << "the circle has closed";

    Bullet &strand = Fire(kPlayer, {}, {0.f, 9.f}), &twin = Fire(kPlayer, {}, {0.f, 9.f});
    strand.ShotWave(180.f, 8.f, 70.f);
    twin.ShotWave(180.f, 8.f, -70.f);
    RunSeconds(0.4f);
    EXPECT_GT(std::abs(strand.Position().x), 0.3f);
    EXPECT_NEAR(strand.Position().x, -twin.Position().x, 0.01f) << "they wind around each other";
}

TEST_F(BulletsTest, ASeederShedsASpiralAndEnds)
{
    Bullet& seeder = Fire(kPlayer, {}, {0.f, 9.f}, "Seeder", 1.f);
    RunSeconds(0.25f);
    EXPECT_EQ(Bullets::CountFlying(), 1);
    RunSeconds(1.f);
    EXPECT_FALSE(seeder.IsFlying());
    EXPECT_EQ(Bullets::CountFlying(), 18);
}
