// Who is in play and who may be a target.
#include "skirmish.h"

namespace {
struct RegistryTest : Skirmish
{
    IngameEntityManager& registry = IngameEntityManager::Instance();

    Character& Enemy(Vector3 place, int hp = 100)
    {
        Character& enemy = MakeShip(IngameType::ENEMY, 100, place);
        enemy.m_HP = hp;
        enemy.IsInSideCamera = true;
        return enemy;
    }
};

struct Tower : Character
{
    bool IsTower() const override { return true; }
};
struct Deserter : Character
{
    bool HandleMessage(const Telegram&) override
    {
        ++s_Told;
        Reset();
        return true;
    }
    static inline int s_Told = 0;
};
} // namespace

TEST_F(RegistryTest, FreeIdsAreGivenAgainAndNobodyTakesAnothers)
{
    Character &a = Enemy({}), &b = Enemy({}), &c = Enemy({});
    const int first = a.ID();
    EXPECT_EQ(b.ID(), first + 1);
    EXPECT_EQ(c.ID(), first + 2);
    b.UnregisterInScene();
    EXPECT_EQ(b.ID(), -1);
    EXPECT_EQ(registry.GetEntityFromID(first + 1), nullptr);
    Character& d = Enemy({});
    EXPECT_EQ(d.ID(), first + 3) << "ids go on";
    d.UnregisterInScene();
    b.RegisterInScene();
    EXPECT_EQ(b.ID(), first + 3) << "the last one was free again";

    // A gun's id is that of its row until it becomes a target, so it may be anybody's.
    MainPart& gun = NewObject("gun").Add<MainPart>();
    gun.m_ID = first;
    gun.UnregisterInScene();
    EXPECT_EQ(registry.GetEntityFromID(first), &a);
    gun.RegisterInScene();
    const int own = gun.ID();
    gun.m_ID = first;
    gun.UnregisterInScene();
    EXPECT_EQ(registry.GetEntityFromID(own), nullptr);
    EXPECT_EQ(registry.GetEntityFromID(first), &a);
}

TEST_F(RegistryTest, TargetsAreFoundByNearnessAndWeakness)
{
    Character &near = Enemy({0.f, 3.f}, 40), &far = Enemy({0.f, 9.f}, 25), &twin = Enemy({0.f, -3.f}, 25);
    const auto weakest = [this](float range, std::vector<IngameObject*> excepts = {}) {
        return registry.GetRandomWeakestObjectInRanger({}, IngameType::ENEMY, range, excepts);
    };
    EXPECT_EQ(registry.GetNearestObject({}, IngameType::ENEMY), &near) << "the first of equals";
    EXPECT_EQ(registry.GetNearestObject({}, IngameType::MAIN_FIGHTER), nullptr);
    EXPECT_EQ(weakest(9.f), &twin) << "the last of equals";
    EXPECT_EQ(weakest(9.f, {&twin}), &far);
    EXPECT_EQ(weakest(8.9f, {&twin}), &near);
    near.IsHideOnRadar = true;
    EXPECT_EQ(weakest(8.9f, {&twin}), nullptr);
    EXPECT_EQ(registry.GetNearestObject({}, IngameType::ENEMY), &near);
    twin.m_HP = 120;
    EXPECT_EQ(weakest(3.f), nullptr) << "more than full";

    near.GetObject().SetActive(false);
    twin.GetObject().Destroy();
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(registry.GetRandomObject(IngameType::ENEMY), &far) << "neither hidden nor destroyed ones";
    EXPECT_EQ(registry.GetRandomObjectInRanger({}, IngameType::ENEMY, 8.f), nullptr);
    EXPECT_EQ(weakest(10.f), &far);
    far.GetObject().SetPosition({0.f, 9.7f});
    EXPECT_EQ(weakest(10.f), nullptr) << "out of sight";
}

TEST_F(RegistryTest, TowersLeftBehindDoNotHoldUpTheWin)
{
    m_PlayerPosition = {0.f, 10.f};
    EXPECT_FALSE(registry.HasAnyEnemyLive());
    Character& tower = MakeShip<Tower>(IngameType::ENEMY, 10, {4.f, 7.f});
    EXPECT_TRUE(registry.HasAnyEnemyLive());
    tower.GetObject().SetPosition({4.f, 6.99f});
    EXPECT_FALSE(registry.HasAnyEnemyLive());
    Enemy({0.f, -50.f});
    EXPECT_TRUE(registry.HasAnyEnemyLive());
}

TEST_F(RegistryTest, AnOrderReachesEachEnemyThoughSomeLeaveAtOnce)
{
    for (int i = 0; i < 3; ++i)
        MakeShip<Deserter>(IngameType::ENEMY, 10);
    registry.SendMessageToAllEnemy({.Msg = MessageTypes::Msg_MoveOut});
    EXPECT_EQ(Deserter::s_Told, 3);
    EXPECT_FALSE(registry.HasAnyEnemyLive());
}

TEST_F(RegistryTest, OnlyKnownSpawnersChangeTheirDrop)
{
    registry.RegisterDrop(7, 2);
    registry.RegisterDrop(7, 1);
    EXPECT_EQ(registry.GetDropID(7), 2) << "the first word holds";
    registry.EditDropMatch(7, 0);
    registry.EditDropMatch(8, 1);
    EXPECT_EQ(registry.GetDropID(7), 0);
    EXPECT_EQ(registry.GetDropID(8), 0);
}
