// The wing ships' guns, with and without the player's skills.
#include "Volley.h"

#include "player/guns/ThunderEffect.h"
#include "player/guns/WeaponSubShip3.h"
#include "player/guns/WingGuns.h"
#include "player/guns/WingShots.h"

namespace {
MainPart& GunOf(const Fighter& ship, int wing = 1)
{
    return *ship.Wings()->GetSubFighter()[wing]->m_MainParts.front();
}
} // namespace

TEST_F(Volley, WingGunsGrowWithThePowerLevelAndTheirSkills)
{
    struct Case
    {
        int wing, booster, skill;
        std::size_t bullets;
        long percent;
    };
    const Case cases[] = {
        {1, 0, 0, 1, 100}, {1, 3, 0, 2, 80}, {1, 5, 0, 3, 75}, {1, 7, 0, 4, 70},
        {2, 0, 0, 1, 100}, {2, 2, 0, 2, 75}, {2, 4, 0, 3, 70}, {2, 7, 0, 5, 60},
        {4, 0, 0, 2, 50},  {4, 7, 0, 5, 55}, {4, 7, 3, 8, 50},
    };
    for (const auto& [wing, booster, skill, bullets, percent] : cases) {
        SCOPED_TRACE("wing ship " + std::to_string(wing) + ", level " + std::to_string(booster));
        if (skill > 0)
            Learn(WingGuns::kFrenzy, skill);
        Fighter& ship = TakeOffWith(PartType::SUB, wing);
        ship.SetCurrentBooster(booster);
        MainPart& gun = GunOf(ship);
        gun.m_Owner->m_BaseDamage = 100000;
        const auto fired = BulletsOf(gun, 35);
        ASSERT_EQ(fired.size(), bullets);
        EXPECT_EQ(DamageOf(*fired.front(), gun), percent);
        ship.GetObject().Parent()->Destroy();
        RunFrames(1);
    }
}

TEST_F(Volley, AWingsBombFindsSomebodyAndItsBlastHurtsAllAround)
{
    Learn(WingGuns::kBlast, 1);
    Fighter& ship = TakeOffWith(PartType::SUB, 1);
    MainPart& gun = GunOf(ship);
    gun.m_Owner->m_BaseDamage = 1000;
    const Vector3 place = ship.Position() + Vector3{-3.f, 4.f};
    const Character &one = MakeEnemy(place), &other = MakeEnemy(place);
    gun.Fire();
    RunSeconds(2.5f);
    const int damage = gun.GetDamage(), blast = damage * 30 / 100; // of the skill's first level
    EXPECT_EQ(one.GetMaxHp() - one.GetHP() + other.GetMaxHp() - other.GetHP(), damage + 2 * blast);
}

TEST_F(Volley, ShellsEndInQuillsWhichDontSplitAgain)
{
    Learn(WingGuns::kQuills, 5);
    Fighter& ship = TakeOffWith(PartType::SUB, 2);
    MainPart& gun = GunOf(ship);
    gun.m_Owner->m_BaseDamage = 100000;
    MakeEnemy(gun.GetGunPos() + Vector3{0.f, 4.f}, 1);
    auto flying = BulletsOf(gun, 30);
    ASSERT_EQ(flying.size(), 4u);
    std::string angles;
    for (const Bullet* quill : flying)
        angles += std::to_string(std::lround(WrapDegrees(-quill->m_ImageAngle))) + " ";
    EXPECT_EQ(angles, "45 135 225 315 ");
    EXPECT_EQ(DamageOf(*flying.front(), gun), 50);
    MakeEnemy(flying.front()->Position(), 1);
    RunFrames(5);
    EXPECT_EQ(Bullets::CountFlying(), 3);
}

TEST_F(Volley, LightningJumpsAndHalves)
{
    Fighter& plain = TakeOffWith(PartType::SUB, 3);
    MainPart& first = GunOf(plain);
    first.m_CurrentReloadTime = 0.f;
    first.Fire();
    EXPECT_EQ(first.m_CurrentReloadTime, 0.f) << "it waits for an enemy";
    plain.GetObject().Parent()->Destroy();
    RunFrames(1);

    Learn(WingGuns::kChain, 1);
    Fighter& ship = TakeOffWith(PartType::SUB, 3);
    MainPart& gun = GunOf(ship);
    const Vector3 from = gun.Position();
    // The weakest first, as long as he is near enough.
    Character &weak = MakeEnemy(from + Vector3{0.f, 3.f}), &strong = MakeEnemy(from + Vector3{0.f, 6.f}),
              &next = MakeEnemy(from + Vector3{3.f, 3.f}), &away = MakeEnemy(from + Vector3{0.f, 16.f});
    weak.SetHp(weak.GetMaxHp() / 4);
    next.SetHp(next.GetMaxHp() / 2);
    away.SetHp(1);
    const int damage = gun.GetDamage();
    const int before[] = {weak.GetHP(), next.GetHP(), strong.GetHP()};
    gun.Fire();
    EXPECT_EQ(before[0] - weak.GetHP(), damage);
    EXPECT_EQ(before[1] - next.GetHP(), damage / 2);
    EXPECT_EQ(before[2] - strong.GetHP(), damage / 2 / 2);
    EXPECT_EQ(away.GetHP(), 1);

    // Its bolts go with the shot, and with the ship.
    const auto bolts = [&gun] {
        int shown = 0;
        for (const Object* child : gun.GetObject().Children())
            shown += child->IsActiveInScene();
        return shown;
    };
    EXPECT_EQ(bolts(), 3);
    const Object& end = *gun.GetObject().GetInChildren<ThunderEffect>()->m_EndObject;
    const Vector3 struck = weak.Position();
    weak.UnregisterInScene(); // it dies, and its object flies in again as another
    weak.GetObject().SetPosition({5.f, 9.f});
    weak.RegisterInScene();
    RunFrames(1);
    EXPECT_EQ(end.Position(), struck);
    RunSeconds(0.5f);
    EXPECT_EQ(bolts(), 0);
    gun.Fire();
    gun.m_Owner->GetObject().SetActive(false);
    gun.m_Owner->GetObject().SetActive(true);
    EXPECT_EQ(bolts(), 0);
}

TEST_F(Volley, TheBeamBurnsSixtyTimesASecondOfGameTime)
{
    NewObject("top").SetTag("TopBorderWall");
    FindObjectWithTag("TopBorderWall")->SetPosition({0.f, 9.f});
    Fighter& ship = TakeOffWith(PartType::SUB, 1);
    Object& object = NewObject("beam", &ship.GetObject());
    auto& gun = object.Add<WeaponSubShip5>();
    auto& beam = object.Add<SPSubShipShoot5>();
    gun.m_ShootPattern = &beam;
    beam.StartPoint = &object;
    beam.m_LaserMaskLayer = 1 << 9;
    gun.init(14, 1, 1, 0.f, 0.f, &ship, true);
    RunFrames(1);
    ASSERT_GT(beam.damage, 0);
    const Character& enemy = MakeEnemy(ship.Position() + Vector3{0.f, 6.f});
    const auto hits = [&] { return (enemy.GetMaxHp() - enemy.GetHP()) / beam.damage; };
    gun.Fire();
    RunSeconds(0.5f);
    MatchPause::Set(true);
    RunSeconds(0.5f);
    MatchPause::Set(false);
    RunSeconds(1.1f);
    EXPECT_NEAR(hits(), 90, 2) << "it burns for 1.5 seconds, a pause apart";
    gun.Fire();
    RunSeconds(0.2f);
    const int before = hits();
    gun.Destroy();
    RunSeconds(0.2f);
    EXPECT_EQ(hits(), before);
}
