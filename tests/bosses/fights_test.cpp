// How the bosses fight that are more than guns which open: chapter by chapter.
#include "boss_front.h"

#include "bosses/PathMiniBoss.h"
#include "bosses/PhaseBoss.h"
#include "bosses/SightLine.h"
#include "combat/CharacterStates.h"
#include "combat/HPBar.h"
#include "combat/HpBarManager.h"
#include "combat/LaserTakeDamage.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/physics/Collider.h"
#include "framework/GameBasics.h"
#include "framework/SoundManager.h"

#include <set>

namespace {
struct Fights : BossFront
{
    // Its guns' shots in the order in which they begin, each by its name's first appearance in a row.
    void Listen(const Boss& boss)
    {
        m_Shots.clear();
        for (const BossWeapon* gun : boss.GetObject().GetAllInChildren<BossWeapon>())
            if (gun->m_ShootPattern) // shields have none
                gun->m_ShootPattern->onStartShootCallback.Add(
                    [this, name = gun->GetObject().Name()] { m_Shots += name + " "; });
    }
    std::string m_Shots;
};
} // namespace

TEST_F(Fights, EachChapterHasItsTargetsAndItsOrderOfShots)
{
    struct Chapter
    {
        std::string targets, shots; // once they are open
    };
    const struct
    {
        int id;
        std::vector<Chapter> chapters;
    } cases[] = {
        {301,
         {{"", "LeftJab RightJab Brow LeftJab RightJab Brow "},
          {"Beam LeftFist RightFist ", "LeftFist RightFist Beam LeftFist RightFist Beam "}}},
        {302,
         {{"Mortar1 Mortar2 Mortar3 Turret1 Turret2 Turret3 ",
           "Turret1 Turret2 Turret3 Mortar1 Mortar2 Mortar3 Turret1 "},
          {"LeftTower RightTower Heart LeftShield MiddleShield RightShield ",
           "LeftTower RightTower Heart LeftTower RightTower Heart "}}},
        {303,
         {{"Eye LeftCrescent RightCrescent ",
           "LeftCrescent RightCrescent Eye LeftCrescent RightCrescent LeftLauncher RightLauncher Eye "},
          {"LeftLauncher RightLauncher ", "LeftLauncher RightLauncher "}}},
        {305,
         {{"Prow LeftSide1 LeftSide2 LeftSide3 RightSide1 RightSide2 RightSide3 ",
           "LeftSide3 RightSide3 LeftSide2 RightSide2 LeftSide1 RightSide1 Prow "},
          {"RightSmall LeftSmall RightBig LeftBig Cross ", "RightBig LeftBig Cross RightSmall LeftSmall "}}},
    };
    for (const auto& [id, chapters] : cases) {
        auto& boss = Arrive<PhaseBoss>(id);
        Listen(boss);
        for (const auto& [targets, shots] : chapters) {
            while (Targets(boss) != targets) {
                ASSERT_LT(m_Seconds, 600.f) << id << " shows " << Targets(boss);
                Run(0.1f);
            }
            m_Shots.clear();
            for (float end = m_Seconds + 25.f; m_Shots.size() < shots.size() && m_Seconds < end;)
                Run(0.1f);
            EXPECT_EQ(m_Shots.substr(0, shots.size()), shots) << id;
            EXPECT_FALSE(boss.GetFSM().IsInState<CharacterDeadState>());
            if (targets
                    .empty()) { // however hard a hit is, it ends one chapter: here he gets angry, then he transforms
                boss.OnHit(boss.m_MaxHp * 55 / 100);
                Run(0.1f);
                EXPECT_EQ(boss.m_EnragePoint, 1);
                boss.OnHit(1);
            }
            for (std::string left = targets; !left.empty(); left = left.substr(left.find(' ') + 1)) {
                const std::string name = left.substr(0, left.find(' '));
                for (BossWeapon* gun : boss.GetObject().GetAllInChildren<BossWeapon>())
                    if (gun->GetObject().Name() == name)
                        gun->OnHit(gun->m_MaxHp, {});
            }
            Run(0.1f);
        }
        EXPECT_TRUE(boss.GetFSM().IsInState<CharacterDeadState>());
        Run(4.5f);
    }
}

TEST_F(Fights, ShieldsThatWereHiddenCantBeHitBeforeTheyAreUp)
{
    auto& boss = Arrive<PhaseBoss>(302);
    for (const char* gun : {"Mortar1", "Mortar2", "Mortar3", "Turret1", "Turret2", "Turret3"})
        Kill(boss, gun);
    const BossWeapon& shield = Gun(boss, "MiddleShield");
    while (!shield.GetObject().IsActiveInScene() && m_Seconds < 60.f) {
        EXPECT_FALSE(shield.IsStandalone);
        Run(0.1f); // it comes closer first
    }
    ASSERT_TRUE(shield.GetObject().IsActiveInScene());
    EXPECT_FALSE(shield.m_Collider->IsEnabled());
    Run(2.1f);
    EXPECT_TRUE(shield.IsStandalone && shield.m_Collider->IsEnabled());
}

// His body can be hit while he comes in, and his big guns while he transforms. First the fists strike; only when both are done
// does the beam take aim.
TEST_F(Fights, GoliathIsATargetAtAnyTimeAndTakesTurns)
{
    auto& boss = Send<PhaseBoss>({.pool = "Enemy301", .id = 301, .level = kLevel}, {0.f, 7.f});
    EXPECT_TRUE(boss.IsHoldingFire && boss.m_Collider->IsEnabled());
    boss.OnHit(boss.m_MaxHp / 4);
    EXPECT_LT(boss.m_HP, boss.m_MaxHp);
    while (boss.IsHoldingFire)
        Run(0.02f);
    Listen(boss);
    Run(1.9f);
    EXPECT_EQ(m_Shots, "");
    Run(0.2f);
    EXPECT_EQ(m_Shots, "LeftJab ");
    for (int hit = 0; hit < 2; ++hit, Run(0.1f))
        boss.OnHit(boss.m_MaxHp / 5);
    EXPECT_EQ(Targets(boss), "Beam LeftFist RightFist ");

    const BossWeapon &fist = Gun(boss, "LeftFist"), &beam = Gun(boss, "Beam");
    const auto secondsUntil = [&](auto isSo) {
        const float start = m_Seconds;
        while (!isSo() && m_Seconds < start + 20.f)
            Run(0.02f);
        return m_Seconds - start;
    };
    // He transforms for two seconds, and what he had to wait before that is still to come.
    EXPECT_NEAR(secondsUntil([&] { return fist.IsFiring(); }),
                2.f + Gun(boss, "LeftJab").GetAttackSpeed() / 2.f, 0.2f);
    secondsUntil([&] { return !fist.IsFiring(); });
    EXPECT_NEAR(secondsUntil([&] { return beam.IsFiring(); }), fist.GetAttackSpeed(), 0.1f);
}

// Some can be hit on their way in, yet nothing is over when they arrive.
TEST_F(Fights, NoHitIsSoHardThatAChapterIsLeftOut)
{
    for (const int id : {301, 302, 303}) {
        auto& boss =
            Send<PhaseBoss>({.pool = "Enemy" + std::to_string(id), .id = id, .level = kLevel}, {0.f, 7.f});
        std::set<int> chapters;
        const auto isFighting = [&] { return !boss.GetFSM().IsInState<CharacterDeadState>(); };
        for (const float end = m_Seconds + 30.f; isFighting() && m_Seconds < end; Run(0.02f)) {
            if (!boss.IsHoldingFire)
                chapters.insert(boss.m_EnragePoint);
            boss.OnHit(boss.m_MaxHp);
            for (BossWeapon* gun : boss.GetObject().GetAllInChildren<BossWeapon>())
                if (gun->IsStandalone)
                    gun->OnHit(gun->m_MaxHp, {});
        }
        EXPECT_FALSE(isFighting()) << id;
        EXPECT_EQ(chapters.size(), boss.m_Phases.size()) << id;
        Run(4.5f);
    }
}

// In endless play they come back, each from its pool.
TEST_F(Fights, EveryBossCanBeBeatenTwice)
{
    const auto isThere = [] { return IngameEntityManager::Instance().HasAnyEnemyLive(); };
    // Only where the player's bullets would.
    const auto hit = [](const Object& object) {
        const auto* target = object.Get<Collider>();
        if (!target || !target->IsAtWork() || !target->HasTag("Enemy"))
            return;
        if (ITakenDamage* hurt = ITakenDamage::Behind(*target))
            hurt->OnHit(1'000'000, object.Position());
    };
    for (int id = 301; id < 400; ++id) {
        if (!m_Tables.GetEnemyInfo(id))
            continue;
        for (int life = 1; life <= 2; ++life) {
            Send<Boss>({.pool = "Enemy" + std::to_string(id), .id = id}, {0.f, 7.f});
            for (const float end = m_Seconds + 60.f; isThere() && m_Seconds < end; Run(0.1f))
                World::Get().ForEach(hit);
            ASSERT_FALSE(isThere()) << "nothing beats boss " << id << " in life " << life;
        }
    }
}

// The horns of Argus burn in his second chapter. Neither they nor anything else does while his missiles come.
TEST_F(Fights, NothingBurnsWhileArgusLetsMissilesRain)
{
    auto& boss = Arrive<PhaseBoss>(303);
    for (const char* gun : {"Eye", "LeftCrescent", "RightCrescent"})
        Kill(boss, gun);
    Run(0.05f);
    EXPECT_EQ(Targets(boss), "LeftLauncher RightLauncher ");
    int salvos = 0, beams = 0;
    const MainPart& horn = *boss.GetObject().Child("LeftHorn")->Get<MainPart>();
    horn.m_ShootPattern->onStartShootCallback.Add([&] { ++beams; });
    Gun(boss, "LeftLauncher").m_ShootPattern->onStartShootCallback.Add([&] { ++salvos; });
    for (int i = 0; i < 300; ++i) {
        Run(0.1f);
        EXPECT_FALSE(boss.GetFSM().IsInState<CharacterWaitState>() && horn.IsFiring());
    }
    EXPECT_TRUE(salvos > 1 && beams > 1) << salvos << " " << beams;
}

// Guns that shoot with the order have glowed before it, also when their last shot ends late or all had to wait.
TEST_F(Fights, NoShotComesWithoutItsGlow)
{
    for (const int id : {303, 305, 307, 330}) {
        auto& boss = Arrive<PatrolBoss>(id);
        std::set<const BossWeapon*> glowing;
        int shots = 0;
        const auto guns = boss.GetObject().GetAllInChildren<BossWeapon>();
        for (const BossWeapon* gun : guns)
            if (gun->m_GlowsFor > 0.f)
                gun->m_ShootPattern->onStartShootCallback.Add([&, gun] {
                    ++shots;
                    EXPECT_TRUE(glowing.contains(gun)) << id << " " << gun->GetObject().Name();
                });
        for (int i = 0; i < 2400; ++i) {
            glowing.clear();
            for (const BossWeapon* gun : guns)
                if (gun->m_PrefireEffect && gun->m_PrefireEffect->IsPlaying())
                    glowing.insert(gun);
            Run(0.01f);
            if (id == 305 && i == 900)
                for (const char* gun : {"Prow", "LeftSide1", "LeftSide2", "LeftSide3", "RightSide1",
                                        "RightSide2", "RightSide3"})
                    Kill(boss, gun);
        }
        EXPECT_GT(shots, 10) << id;
        boss.Execute();
    }
}

// At high levels they have reloaded before they are done.
TEST_F(Fights, ColossussSearchlightsEndTheirSweep)
{
    auto& boss = Arrive<PhaseBoss>(305, 1.06f, 55);
    for (std::string left = Targets(boss); !left.empty(); left = left.substr(left.find(' ') + 1))
        Kill(boss, left.substr(0, left.find(' ')));
    for (const char* name : {"LeftBig", "RightSmall"}) {
        const BossWeapon& gun = Gun(boss, name);
        int shots = 0, sweeps = 0;
        gun.m_ShootPattern->onStartShootCallback.Add([&] { ++shots; });
        gun.m_ShootPattern->onShotDoneCallback.Add([&] {
            sweeps += std::abs(std::abs(std::remainder(gun.GetObject().LocalAngle(), 360.f)) - 41.f) < 2.f;
        });
        Run(20.f);
        EXPECT_GT(shots, 5) << name;
        EXPECT_NEAR(sweeps, shots, 1) << name;
    }
}

// The pair that has just fired isn't the first one when his rack comes out, whenever that is.
TEST_F(Fights, IroncladsWingsTakeTurns)
{
    for (int hurt = 0; hurt < 4; ++hurt) {
        auto& boss = Arrive<Boss>(327);
        std::vector<const MainPart*> shots;
        for (const int gun : {2, 3, 7, 6}) // one of each pair
            boss.m_MainParts[gun]->m_ShootPattern->onStartShootCallback.Add(
                [&shots, part = boss.m_MainParts[gun].Get()] { shots.push_back(part); });
        while (static_cast<int>(shots.size()) < 3 + hurt)
            Run(0.1f);
        boss.OnHit(boss.m_MaxHp * 35 / 100);
        Run(15.f);
        EXPECT_EQ(std::ranges::adjacent_find(shots), shots.end()) << hurt;
        EXPECT_EQ(std::set(shots.begin(), shots.end()).size(), 4u);
        boss.Execute();
    }
}

// They neither follow the player nor turn, and the lines that warn of a shot don't fade.
TEST_F(Fights, GunsStandStillInAPause)
{
    const auto stance = [] {
        std::vector<float> angles;
        World::Get().ForEach(
            [&](const Object& object) {
                if (object.Get<BossWeapon>() || object.Get<LaserTakeDamage>() || object.Get<SightLine>())
                    angles.insert(angles.end(), {object.Angle(), object.Position().x, object.Position().y});
                if (object.Get<SightLine>())
                    angles.push_back(object.Get<LineRenderer>()->m_StartWidth);
            },
            false);
        return angles;
    };
    for (const int id : {301, 305, 306, 307, 309}) {
        auto& boss = Arrive<Boss>(id);
        for (int i = 0; i < 100; ++i) {
            Run(0.3f);
            if (i % 10 == 9)
                if (const std::string left = Targets(boss); left.find(' ') + 1 < left.size())
                    Kill(boss, left.substr(0, left.find(' ')));
            const auto before = stance();
            MatchPause::Set(true);
            m_PlayerPosition.x = i % 2 == 0 ? 4.f : -4.f;
            Run(i == 60 ? 9.f : 0.03f); // a long one, too: the hull has several ways to stand
            EXPECT_EQ(stance(), before) << id;
            MatchPause::Set(false);
        }
        boss.Execute();
        Run(0.1f);
    }
}

// Goliath's hands swing in his arms, and his brow flies off with the gun on it.
TEST_F(Fights, GunsRideOnThePlatesOfTheHull)
{
    auto& boss = Arrive<PhaseBoss>(301);
    const Object &hand = Gun(boss, "LeftFist").GetObject(), &brow = Gun(boss, "Brow").GetObject();
    float left = hand.LocalPosition().x, right = left;
    for (int i = 0; i < 40; ++i) {
        Run(0.1f);
        left = std::min(left, hand.LocalPosition().x);
        right = std::max(right, hand.LocalPosition().x);
    }
    EXPECT_GT(right - left, 0.1f);
    EXPECT_NEAR(left, -2.12f, 0.5f);
    EXPECT_NEAR(brow.LocalPosition().y, 0.82f, 0.1f);
    for (int hit = 0; hit < 2; ++hit, Run(0.1f))
        boss.OnHit(boss.m_MaxHp * 55 / 200);
    Run(3.f);
    EXPECT_GT(brow.LocalPosition().y, 6.f);
}

// Titan's first battery wakes gun after gun. The one that is silent first wakes his heart, and only that one.
TEST_F(Fights, TitanWakesHisHeartOnceAndFallsWithTheNineteenth)
{
    OpenWeaponBoss& boss = Arrive(308);
    EXPECT_FALSE(Gun(boss, "RightChain1").IsStandalone || Gun(boss, "Heart").IsStandalone);
    Kill(boss, "LeftChain1");
    EXPECT_TRUE(Gun(boss, "RightChain1").IsStandalone);
    int kills = 1;
    for (const char* battery : {"Claw", "Wing"}) {
        for (const char* name : {"Left%1", "Right%1", "Left%2", "Right%2", "Left%3", "Right%3"}) {
            EXPECT_EQ(Gun(boss, "Heart").IsStandalone, kills > 6);
            std::string gun = name;
            Kill(boss, gun.replace(gun.find('%'), 1, battery));
            ++kills;
        }
        Gun(boss, "Heart").OnHit(1, {}); // whoever woke it again would heal it
    }
    EXPECT_EQ(Gun(boss, "Heart").m_HP, Gun(boss, "Heart").m_MaxHp - 2);
    for (std::string left = Targets(boss); !left.empty(); left = Targets(boss)) {
        EXPECT_FALSE(boss.GetFSM().IsInState<CharacterDeadState>());
        Kill(boss, left.substr(0, left.find(' ')));
        ++kills;
    }
    EXPECT_EQ(kills, 19);
    EXPECT_TRUE(boss.GetFSM().IsInState<CharacterDeadState>());
}

TEST_F(Fights, TitansChainAndClawsTakeTurns)
{
    OpenWeaponBoss& boss = Arrive(308);
    const auto isShooting = [&](const std::string& battery) {
        for (const char* side : {"Left", "Right"})
            for (const char* number : {"1", "2", "3"})
                if (!Gun(boss, side + battery + number).IsFinishedShoot)
                    return true;
        return false;
    };
    int chain = 0, claws = 0, both = 0; // tenths of a second
    for (int i = 0; i < 600; ++i) {
        Run(0.1f);
        chain += isShooting("Chain");
        claws += isShooting("Claw");
        both += isShooting("Chain") && isShooting("Claw");
    }
    EXPECT_TRUE(chain > 20 && claws > 20) << chain << " " << claws;
    EXPECT_EQ(both, 0);
}

// Its fins may live when it leaves; nobody has to look for them then.
TEST_F(Fights, LeviathanLeavesItsHeartBehindAndThatHasToDie)
{
    GameBasics::Instance = &NewObject("settings").Add<GameBasics>(); // sounds ask whether they are on
    const AudioSource& music = *Instantiate("SoundManager")->Child("BossMusic")->Get<AudioSource>();
    OpenWeaponBoss& boss = Arrive(307);
    EXPECT_EQ(Targets(boss), "LeftJaw RightJaw LeftFin RightFin ");
    Kill(boss, "RightJaw");
    EXPECT_EQ(Targets(boss), "LeftJaw LeftThroat RightThroat LeftFin RightFin LeftBrow RightBrow ");
    EXPECT_FALSE(Gun(boss, "LeftBrow").m_Collider->IsEnabled()); // its lid still moves
    Run(1.f);
    EXPECT_TRUE(Gun(boss, "LeftBrow").m_Collider->IsEnabled());
    for (const char* name : {"LeftJaw", "LeftThroat", "RightThroat", "LeftBrow", "RightBrow"})
        Kill(boss, name);
    const auto findHeart = [] {
        PhaseBoss* heart = nullptr;
        World::Get().ForEach([&](Object& object) { heart = heart ? heart : object.Get<PhaseBoss>(); }, false);
        return heart;
    };
    for (int i = 0; i < 300 && !findHeart(); ++i)
        Run(0.1f);
    ASSERT_TRUE(findHeart());
    EXPECT_EQ(findHeart()->m_Level, kLevel);
    EXPECT_TRUE(findHeart()->m_Collider->IsEnabled());
    Run(8.f); // until the rest of it is gone
    EXPECT_EQ(m_Kills, 0);
    EXPECT_TRUE(music.IsPlaying());
    PhaseBoss& heart = *findHeart();
    heart.OnHit(heart.m_MaxHp);
    Run(5.f);
    EXPECT_EQ(m_Kills, 1);
    EXPECT_FALSE(IngameEntityManager::Instance().HasAnyEnemyLive());
}

// Kraken's beams cross and part twice before the young come and cut them off.
TEST_F(Fights, KrakensBeamsSwingToTheEnd)
{
    OpenWeaponBoss& boss = Arrive(304);
    for (const char* gun : {"LeftArm", "RightArm", "Crown"})
        Kill(boss, gun);
    const Object& beam = Gun(boss, "LeftBeam").GetObject();
    int starts = 0, ends = 0;
    float most = 0.f, least = 0.f;
    beam.Get<ShootPattern>()->onStartShootCallback.Add([&] { ++starts; });
    beam.Get<ShootPattern>()->onShotDoneCallback.Add([&] { ++ends; });
    for (int i = 0; i < 400 && ends < 3; ++i) {
        Run(0.1f);
        const float angle = std::remainder(beam.LocalAngle(), 360.f);
        most = std::max(most, angle);
        least = std::min(least, angle);
    }
    EXPECT_EQ(starts, 3);
    EXPECT_EQ(ends, 3);
    EXPECT_NEAR(most, 20.f, 0.5f);
    EXPECT_NEAR(least, -10.f, 0.5f);

    // Alone, it is cut off sooner, and doesn't look as if it still burnt.
    Kill(boss, "RightBeam");
    int cut = 0;
    for (int i = 0; i < 300; ++i) {
        const bool wasBurning = Gun(boss, "LeftBeam").IsFiring();
        Run(0.1f);
        if (!wasBurning || Gun(boss, "LeftBeam").IsFiring())
            continue;
        cut += std::abs(std::remainder(beam.LocalAngle(), 360.f)) > 1.f;
        EXPECT_EQ(beam.GetInChildren<SkeletonAnimation>()->AnimationOn(0), "idle");
    }
    EXPECT_GT(cut, 0);
}

// The nests open twice in a fight: first they only release the young. The second one comes from its pool and knows nothing of the first.
TEST_F(Fights, KrakenRagesInItsSecondHalfOnly)
{
    for (int kraken = 0; kraken < 2; ++kraken) {
        OpenWeaponBoss& boss = Arrive(304);
        const Object& rage = *boss.GetObject().Child("Rage");
        EXPECT_FALSE(rage.IsActive());
        for (std::string left = Targets(boss); !left.empty(); left = Targets(boss)) {
            Run(1.f);
            Kill(boss, left.substr(0, left.find(' ')));
        }
        EXPECT_TRUE(rage.IsActive());
        Run(4.5f);
    }
}

// Killed between an order and its shot.
TEST_F(Fights, WhoDiesFallsSilentAndLosesItsBar)
{
    NewObject("bars").Add<HpBarManager>();
    auto& boss = Arrive<PathMiniBoss>(323);
    const auto isOrdered = [](const Ref<MainPart>& gun) { return gun->IsFiring() && gun->IsFinishedShoot; };
    while (std::ranges::none_of(boss.m_MainParts, isOrdered))
        RunFrames(1);
    int shots = 0;
    for (const Ref<MainPart>& gun : boss.m_MainParts)
        gun->m_ShootPattern->onStartShootCallback.Add([&shots] { ++shots; });
    boss.OnHit(1);
    EXPECT_TRUE(boss.m_HpBar->GetObject().IsActive());
    boss.OnHit(boss.m_MaxHp);
    EXPECT_FALSE(boss.m_HpBar->GetObject().IsActive());
    Run(1.f);
    EXPECT_EQ(shots, 0);
    for (const Ref<MainPart>& gun : boss.m_MainParts)
        EXPECT_FALSE(gun->m_PrefireEffect->IsPlaying()) << gun->GetObject().Name();
}

// The player's shots fly over closed guns and wrecks, but hide none that can hurt him.
TEST_F(Fights, OnlyOpenGunsLieAboveThePlayersShotsInEveryLife)
{
    const int shots = SortingLayer("PlayerBullet");
    for (int life = 0; life < 2; ++life) {
        OpenWeaponBoss& boss = Arrive(308);
        const auto layerOf = [&boss](const char* gun) {
            return Gun(boss, gun).GetObject().GetInChildren<SkeletonAnimation>()->Place().layer;
        };
        EXPECT_LT(layerOf("RightChain1"), shots); // the next one
        Kill(boss, "LeftChain1");
        EXPECT_LT(layerOf("LeftChain1"), shots);
        EXPECT_GT(layerOf("RightChain1"), shots);
        boss.Execute();
    }
}

// Its guns share one picture, which braces once for all that fire together, in every life.
TEST_F(Fights, LancersWingsNeverJump)
{
    for (int life = 0; life < 2; ++life) {
        auto& boss = Arrive<Boss>(326);
        SkeletonAnimation& hull = *boss.GetObject().Child("Body")->Get<SkeletonAnimation>();
        const auto angleOf = [&hull](const char* part) {
            const Vector2 along = hull.PartPlacing(part).xAxis;
            return std::atan2(along.y, along.x) * kRadToDeg;
        };
        float jump = 0.f, braced = 0.f, before = 0.f;
        for (int frame = 0; frame < 900; ++frame) {
            Run(1.f / 60.f);
            const float now = angleOf("wing_left") - angleOf("shoulder_left"); // which kicks
            if (frame > 0)
                jump = std::max(jump, std::abs(now - before));
            braced = std::min(braced, now);
            before = now;
        }
        EXPECT_LT(jump, 2.f);
        EXPECT_LT(braced, -7.f);
        boss.Execute();
    }
}
