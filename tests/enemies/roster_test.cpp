// The roster's rows do what they say: which guns fire when, and in which order.
#include "../levels/front.h"

#include "combat/PartSprite.h"
#include "combat/ShootPattern.h"
#include "enemies/RosterEnemy.h"
#include "enemies/WeaponEnemyShield.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/draw/ParticleGroup.h"
#include "framework/SimplePool.h"

namespace {
struct RosterTest : Front
{
    // Writes down every shot of its guns, with the second.
    void Listen(RosterEnemy& enemy)
    {
        for (std::size_t gun = 0; gun < enemy.m_MainParts.size(); ++gun)
            enemy.m_MainParts[gun]->onStartShootEvent.Add(&enemy.GetObject(), [this, gun] {
                m_Shots += std::to_string(gun) + "@" + ToFixed(m_Seconds, 1) + " ";
            });
    }
    std::string ShotsOf(const std::string& row, float seconds)
    {
        SimplePool::Release();
        Templates::Clear();
        AddTemplates(R"({ "Name": "Ship", "RosterEnemy": {)" + row + R"(},
            "Children": [{ "Name": "0", "MainPart": {} }, { "Name": "1", "MainPart": {} }, { "Name": "2", "MainPart": {} }] })");
        m_Shots.clear();
        auto& ship = Send<RosterEnemy>({.pool = "Ship", .id = 107});
        Listen(ship);
        for (m_Seconds = 0.f; m_Seconds < seconds; m_Seconds += 0.1f)
            RunFrames(6);
        ship.Execute();
        return m_Shots;
    }
    std::string m_Shots;
    float m_Seconds = 0.f;
};
} // namespace

TEST_F(RosterTest, ProgramsFireAsWritten)
{
    const struct
    {
        const char* what;
        const char* row;
        GameMode difficulty;
        const char* shots;
    } cases[] = {
        {"a gun's own reload time, and the extra pause",
         R"("TimeAttack": [{ "Gun": 0 }], "FireRate": 1, "ShotBehaviour": { "First": "fire 0+2, wait T1+F" })",
         GameMode::NORMAL, "0@0.0 2@0.0 0@4.0 2@4.0 "},
        {"until a gun has reloaded", R"("ShotBehaviour": { "First": "fire 1, wait gun 0" })",
         GameMode::NORMAL, "1@0.0 1@3.0 "},
        {"in turn, from the first",
         R"("Delay": 0.5, "ShotBehaviour": { "First": "wait delay", "Choice": "Alternate", "OneOf": ["fire 1", "fire 2"], "Last": "wait 1" })",
         GameMode::NORMAL, "1@0.5 2@2.0 1@3.5 "},
        {"the delay only once",
         R"("Delay": 2, "DelaysOnce": true, "ShotBehaviour": { "First": "wait delay, fire 0, wait 1" })",
         GameMode::NORMAL, "0@2.0 0@3.0 0@4.0 "},
        {"the second volley is for harder play",
         R"("ShotBehaviour": { "Choice": "OnlyWhenHard", "OneOf": ["fire 0, wait 1"], "Last": "fire 1, wait 2" })",
         GameMode::NORMAL, "1@0.0 1@2.0 1@4.0 "},
        {"the same, hard",
         R"("ShotBehaviour": { "Choice": "OnlyWhenHard", "OneOf": ["fire 0, wait 1"], "Last": "fire 1, wait 2" })",
         GameMode::HARD, "0@0.0 1@1.0 0@3.0 1@4.0 "},
        {"too high above the camera",
         R"("Gate": { "Height": 4.9 }, "ShotBehaviour": { "First": "fire 0, wait 1" })", GameMode::NORMAL,
         ""},
        {"not while it grows",
         R"("ZoomsIn": true, "EntryScale": 0.5, "Gate": { "IsZoomDone": true }, "ShotBehaviour": { "First": "fire 0, wait 9" })",
         GameMode::NORMAL, "0@0.7 "},
        {"a hook answers a shot",
         R"("Hooks": [{ "Gun": 0, "On": "StartShoot", "Do": "fire 2" }], "ShotBehaviour": { "First": "fire 0, wait 9" })",
         GameMode::NORMAL, "2@0.0 0@0.0 "},
    };
    for (const auto& one : cases) {
        m_Difficulty = one.difficulty;
        EXPECT_EQ(ShotsOf(one.row, 4.45f), one.shots) << one.what;
    }
}

TEST_F(RosterTest, ABadStepIsToldWithItsLine)
{
    std::string told;
    const Log::Capture capture([&](LogLevel, std::string_view line) { told += line; });
    AddTemplates("{ \"Name\": \"Ship\",\n\"RosterEnemy\": { \"DeathSteps\": \"fire 0, explode\" } }");
    Templates::Find("Ship");
    EXPECT_NE(told.find("front.json:2: \"explode\" is no step"), std::string::npos) << told;
}

TEST_F(RosterTest, AShieldMustBreakFirstAndLeavesNoGhost)
{
    AddTemplates(R"({ "Name": "Ship", "RosterEnemy": { "Shield": "Shield" }, "CircleCollider": {},
        "Children": [{ "Name": "Gun", "MainPart": {} },
                     { "Name": "Shield", "CircleCollider": {}, "ParticleGroup": {}, "ParticleSystem": {},
                       "WeaponEnemyShield": { "IngameType": "ENEMY", "Collider": ".", "ShieldParticles": "." } }] })");
    const EnemyOrder order{.pool = "Ship", .id = 125};
    const auto isOnlyTarget = [](const IngameObject& wanted) {
        for (int draw = 0; draw < 20; ++draw)
            if (IngameEntityManager::Instance().GetRandomObjectInRanger(wanted.Position(), IngameType::ENEMY,
                                                                        1.f) != &wanted)
                return false;
        return true;
    };
    auto& ship = Send<RosterEnemy>(order);
    ASSERT_EQ(ship.m_MainParts.size(), 1u) << "the shield is no gun";
    EXPECT_FALSE(ship.m_Collider->IsEnabled());
    EXPECT_EQ(ship.m_Shield->m_HP, ship.GetMaxHp() / 2);
    EXPECT_TRUE(isOnlyTarget(*ship.m_Shield));
    ship.m_Shield->OnHit(ship.GetMaxHp(), {});
    EXPECT_TRUE(ship.m_Collider->IsEnabled());
    EXPECT_TRUE(isOnlyTarget(ship));
    EXPECT_FALSE(ship.m_Shield->m_ShieldParticles->IsPlaying()) << "the bubble would come back";

    ship.Execute();
    Send<RosterEnemy>(order).Execute(); // with its shield up
    EXPECT_FALSE(IngameEntityManager::Instance().HasAnyEnemyLive());
}

TEST_F(RosterTest, EveryArmedShipShootsAgainAndOnlyWhoStaysStandsStill)
{
    Templates::Clear();
    Templates::AddFolder(Files::Asset("templates"));
    const Vector3 place{0.5f, 6.f};
    for (int id = 101; id < 300; ++id) {
        const CharacterInfo* info = m_Tables.GetEnemyInfo(id);
        if (!info)
            continue;
        SCOPED_TRACE("enemy " + std::to_string(id));
        // At a high level all have reloaded before they lose patience and leave.
        Enemy& ship = Send({.pool = "Enemy" + std::to_string(id), .id = id, .level = 30}, place);
        int shots = 0;
        for (const Ref<MainPart>& gun : ship.m_MainParts)
            gun->onStartShootEvent.Add(&ship.GetObject(), [&shots] { ++shots; });
        RunSeconds(18.f);
        if (info->characterType == EnemyType::MEDIUM || info->characterType == EnemyType::TOWER) {
            EXPECT_GT(shots, 1);
        }
        if (const auto* row = dynamic_cast<const RosterEnemy*>(&ship)) {
            EXPECT_EQ(ship.Position() == place, row->m_Entry == RosterEntry::Stay);
        }
        ship.Execute();
    }
}

TEST_F(RosterTest, APictureFiresWithItsShipStandsStillInThePauseAndForgetsItsLastLife)
{
    const char* const picture = R"({
        "Parts": { "gun": {} },
        "Animations": {
            "idle": { "Keys": { "gun": { "Angle": 0 } } }, "shoot": { "Keys": { "gun": { "Angle": [[0, 0], [9, 90]] } } },
            "recoil": {}, "recoil_left": {}, "recoil_right": {}
        } })";
    Skeleton::Add("sketch", DataNode::Parse(picture, "sketch.json"));
    AddTemplates(
        R"({ "Name": "Ship", "RosterEnemy": { "ShotBehaviour": { "First": "anim shoot, fire 0, wait 9" } },
        "Children": [{ "Name": "Body", "PartSprite": { "SpriteType": "SPINE", "SkeletonAnim": "." },
                       "SkeletonAnimation": { "Skeleton": "sketch", "Animation": "idle" } },
                     { "Name": "Gun", "At": [-1, 0], "MainPart": { "GunPos": "." }, "StreamPattern": {} }] })");
    const EnemyOrder order{.pool = "Ship", .id = 107};
    auto* ship = &Send<RosterEnemy>(order);
    SkeletonAnimation& skeleton = *ship->GetImageController()->m_SkeletonAnim;
    const auto angleAfter = [&skeleton](int frames) {
        for (; frames > 0; --frames) {
            RunFrames(1);
            Skeletons::Advance();
        }
        return skeleton.PartPlacing("gun").xAxis.y;
    };
    const float turned = angleAfter(60);
    EXPECT_GT(turned, 0.f);
    MatchPause::Set(true);
    EXPECT_EQ(angleAfter(60), turned);
    MatchPause::Set(false);
    ship->m_MainParts.front()->m_ShootPattern->OnBulletAppear();
    EXPECT_EQ(skeleton.AnimationOn(1), "recoil_left");
    angleAfter(2);
    EXPECT_EQ(skeleton.AnimationOn(1), "") << "the barrel is free again";

    ship->Execute(); // while it fires
    ship = &Send<RosterEnemy>(order);
    EXPECT_EQ(skeleton.AnimationOn(0), "idle");
    EXPECT_EQ(skeleton.AnimationOn(1), "");
    RunFrames(2);
    EXPECT_EQ(skeleton.AnimationOn(0), "shoot") << "it fires again";
}

// Not where the gun itself sits: Scorpion's claws and Cobra's hood, each side for its own bullets.
TEST_F(RosterTest, BarrelsKickWhereTheirBulletsLeave)
{
    Templates::Clear();
    Templates::AddFolder(Files::Asset("templates"));
    const struct
    {
        int id, gun;
        std::string_view left, right;
    } cases[] = {{110, 0, "recoil_left", "recoil_right"},
                 {110, 1, "recoil_left", ""},
                 {110, 2, "", "recoil_right"},
                 {156, 0, "recoil_left", "recoil_right"}};
    for (const auto& [id, gun, left, right] : cases) {
        auto& ship = Send<RosterEnemy>({.pool = "Enemy" + std::to_string(id), .id = id});
        ship.IsHoldingFire = true;
        ship.m_MainParts[gun]->Fire();
        RunFrames(30); // before it shoots by itself
        const SkeletonAnimation& picture = *ship.GetImageController()->m_SkeletonAnim;
        EXPECT_EQ(picture.AnimationOn(1), left) << id << " " << gun;
        EXPECT_EQ(picture.AnimationOn(2), right) << id << " " << gun;
        EXPECT_EQ(picture.AnimationOn(3), "") << id << " " << gun;
        ship.Execute();
    }
}
