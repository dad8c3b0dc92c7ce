// Enemies with a habit of their own keep it, in their second life too.
#include "../levels/front.h"

#include "combat/CharacterStates.h"
#include "combat/patterns/SPLightning.h"
#include "enemies/Enemy119.h"
#include "enemies/Enemy121.h"
#include "enemies/Enemy125.h"
#include "enemies/Enemy146.h"
#include "enemies/Enemy158.h"
#include "enemies/WeaponEnemy117.h"
#include "enemies/WeaponEyeLaser.h"

namespace {
struct SpecialsTest : Front
{
    // How many shots this gun begins within so many seconds.
    int ShotsOf(MainPart& gun, float seconds)
    {
        int shots = 0;
        gun.onStartShootEvent.Add(&gun, [&shots] { ++shots; });
        RunFrames(static_cast<int>(seconds * 60.f));
        gun.onStartShootEvent.Clear();
        return shots;
    }
};
} // namespace

TEST_F(SpecialsTest, AHydraFallsApartIntoTwoHalves)
{
    AddTemplates(R"([
        { "Name": "Enemy145", "RosterEnemy": { "Entry": "Hover" }, "Children": [{ "Name": "Gun", "MainPart": {} }] },
        { "Name": "Hydra", "Base": "Enemy145", "RosterEnemy": { "Class": "Enemy146" } }
    ])");
    Send<Enemy146>({.pool = "Hydra", .id = 146}).Dead();
    RunFrames(1);
    const auto nearest = [](float x) {
        return IngameEntityManager::Instance().GetNearestObject({x, 5.f}, IngameType::ENEMY);
    };
    EXPECT_TRUE(nearest(-2.f));
    EXPECT_NE(nearest(-2.f), nearest(2.f));
}

TEST_F(SpecialsTest, AGateIsOpenWhenOneHeadHasFallenAndLeavesNoGhost)
{
    AddTemplates(R"({ "Name": "Gate", "Enemy119": { "Head1": "A", "Head2": "B", "LightningLine": "Bolt" },
        "Children": [{ "Name": "A", "CircleCollider": {}, "WeaponLightning": { "IngameType": "ENEMY", "Collider": ".", "EndPointPart": "../B" } },
                     { "Name": "B", "CircleCollider": {}, "WeaponLightning": { "IngameType": "ENEMY", "Collider": ".", "EndPointPart": "../A" } },
                     { "Name": "Bolt" }] })");
    auto& gate = Send<Enemy119>({.pool = "Gate", .id = 119});
    gate.SetHeadPoints({-3.f, 5.f}, {3.f, 5.f});
    EXPECT_GT(ShotsOf(*gate.m_Head2, 1.f), 0);
    gate.m_Head1->OnHit(gate.GetMaxHp(), {});
    EXPECT_FALSE(gate.m_LightningLine->IsActive());
    EXPECT_EQ(ShotsOf(*gate.m_Head2, 1.f), 0);
    gate.Execute();
    EXPECT_FALSE(IngameEntityManager::Instance().HasAnyEnemyLive());

    ASSERT_EQ(&Send<Enemy119>({.pool = "Gate", .id = 119}), &gate);
    EXPECT_TRUE(gate.m_Head1->GetObject().IsActive()) << "the next gate comes without it";
    EXPECT_TRUE(gate.m_LightningLine->IsActive());
}

TEST_F(SpecialsTest, AnEyeEndsItsBeamBeforeItLeavesAndBurnsAgainInItsNextLife)
{
    AddTemplates(R"({ "Name": "Eye", "Enemy121": { "EnemyType": "MEDIUM" },
        "Children": [{ "Name": "Gun", "WeaponEyeLaser": {}, "SPLightningLine": { "Start": "Start", "End": "End" },
                       "Children": [{ "Name": "Start" }, { "Name": "End" }] }] })");
    const EnemyOrder order{.pool = "Eye", .id = 121};
    auto* eye = &Send<Enemy121>(order);
    for (int frame = 0; frame < 900 && eye->IsFinishedShoot(); ++frame)
        RunFrames(1);
    ASSERT_FALSE(eye->IsFinishedShoot());
    eye->MoveOut();
    EXPECT_FALSE(eye->GetFSM().IsInState<CharacterMoveOutState>());
    eye->Execute(); // in the middle of the beam
    eye = &Send<Enemy121>(order);
    eye->m_MainParts.front()->ChangeReloadTime(0.2f); // quicker than it turns
    EXPECT_GE(ShotsOf(*eye->m_MainParts.front(), 9.f), 1);
}

TEST_F(SpecialsTest, AnEyeBurnsNoHarderWhenTimeIsSlow)
{
    struct Beam : SPLightningLine
    {
        void Shoot() override { ++m_Hits; }
        int m_Hits = 0;
    };
    Character& ship = MakeShip(IngameType::ENEMY, 100);
    auto& eye = ship.GetObject().Add<WeaponEyeLaser>();
    auto& beam = ship.GetObject().Add<Beam>();
    eye.m_ShootPattern = &beam;
    eye.init(7, 1, 1, 0.f, 0.f, &ship, true);
    for (const float speed : {1.f, 0.1f}) {
        GameTime::SetScale(speed);
        beam.m_Hits = 0;
        eye.Fire();
        RunSeconds(3.1f / speed);
        EXPECT_NEAR(beam.m_Hits, 102, 2) << speed;
    }
}

TEST_F(SpecialsTest, AScytheThatLeftInMidSwingSwingsAgain)
{
    AddTemplates(R"({ "Name": "Bullet_1", "Bullet": {} })");
    AddTemplates(R"({ "Name": "Scythe", "Enemy": { "EnemyType": "MEDIUM" },
        "Children": [{ "Name": "Gun", "WeaponEnemy117": { "GunPos": "Tip" }, "StreamPattern": {},
                       "Children": [{ "Name": "Tip", "At": [0, -1] }] }] })");
    const EnemyOrder order{.pool = "Scythe", .id = 117};
    for (int life = 0; life < 2; ++life) {
        auto& ship = Send(order);
        EXPECT_EQ(ShotsOf(*ship.m_MainParts.front(), 5.f), 1) << "life " << life;
        ship.Execute();
    }
}

TEST_F(SpecialsTest, APaladinsSidesAndMiddleTakeTurns)
{
    AddTemplates(
        R"([{ "Name": "Bullet_7", "Bullet": {} }, { "Name": "Square", "MainPart": {}, "StreamPattern": { "FireRate": 0.28 } },
        { "Name": "Paladin", "Enemy125": { "LeftGun": "0", "RightGun": "1", "CenterGun": "2" },
          "Children": [{ "Name": "0", "Base": "Square" }, { "Name": "1", "Base": "Square" }, { "Name": "2", "Base": "Square" }] }])");
    for (const int level : {1, 48}) { // the lowest and the highest of the campaign's
        auto& ship = Send<Enemy125>({.pool = "Paladin", .id = 125, .level = level});
        std::string shots;
        ship.m_LeftGun->onStartShootEvent.Add(&ship, [&shots] { shots += "sides "; });
        ship.m_CenterGun->onStartShootEvent.Add(&ship, [&shots] { shots += "middle "; });
        RunFrames(14 * 60);
        EXPECT_NE(shots.find("middle sides"), std::string::npos) << level << ": " << shots;
        EXPECT_EQ(shots.find("middle middle"), std::string::npos) << level << ": " << shots;
        ship.Execute();
    }
}

TEST_F(SpecialsTest, AKestrelComesNoseFirstInEveryLife)
{
    AddTemplates(
        R"({ "Name": "Kestrel", "Enemy158": { "Entry": "ApproachThenHover", "Aim": { "Turns": "Body" } }, "Children": [{ "Name": "Body" }] })");
    for (const float x : {4.f, -4.f}) {
        m_PlayerPosition = {x, -6.f};
        auto& ship = Send<Enemy158>({.pool = "Kestrel", .id = 158}, {0.f, 11.f});
        RunFrames(2);
        ASSERT_TRUE(ship.GetFSM().IsInState<CharacterAppearState>());
        const Vector3 way = (m_PlayerPosition - ship.Position()).Normalized();
        EXPECT_LT(ship.m_Aim.turns->Up().Dot(way), -0.999f);
        ship.Execute();
    }
}
