// Parts that are changed in flight, and what power cores do.
#include "Flight.h"

#include "combat/LaserController.h"
#include "combat/bullets/Bullets.h"
#include "config/CardId.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Renderer.h"
#include "player/guns/WeaponMainPlayer.h"
#include "player/items/ItemKinds.h"

TEST_F(Flight, AnotherMainShipTakesOverGunDamageAndProfile)
{
    Own(PartType::MAIN, 3, 1, 2);
    Own(PartType::MAIN, 4, 12);
    Profile().SetMainPart(3);
    const int special = Skill::OfMainShip(4);
    Profile().UnlockSkill(special);
    Fighter& ship = TakeOff();
    ship.SetBooster(2);
    const Vector3 place = ship.Position();
    auto& item = NewObject("item").Add<PartItem>();
    item.SetPartType(PartType::MAIN);
    item.SetPartID(4);
    EXPECT_EQ(ship.CountDamage(100), 200); // rank 2
    ship.OnGetItem(item.GetObject());

    const int damage = m_Data.GetPowerInfo(12)->MainDamage();
    EXPECT_EQ(ship.GetCurrentBooster(), 2);
    EXPECT_EQ(ship.GetBaseDamage(), static_cast<int>(static_cast<float>(damage) * 1.08f));
    EXPECT_EQ(ship.CountDamage(100), 100);
    WeaponMainPlayer& gun = *ship.m_WeaponMainPlayer;
    const PartInfo& row = *m_Data.GetPartInfo(73, PartType::MAIN);
    EXPECT_EQ(gun.GetPartInfo()->id, 73);
    EXPECT_EQ(gun.GetReloadTime(), row.attackSpeed);
    EXPECT_EQ(gun.m_BulletInfo->bulletName, row.bulletName);
    EXPECT_EQ(gun.m_MainWeaponSkillCooldown.m_MaxCooldownTime, Profile().GetSkillValueByID(special));
    EXPECT_FALSE(gun.m_LaserController->GetObject().IsActive()) << "the other ship's beam";
    EXPECT_EQ(Profile().GetUsingPartID(PartType::MAIN), 4);
    EXPECT_EQ(ship.Position(), place);
}

TEST_F(Flight, APartFallsGreyWhenThePlayersOwnIsStronger)
{
    Own(PartType::SUB, 1, 5);
    Own(PartType::SUB, 2, 4);
    Fighter& ship = TakeOff();
    auto& item = NewObject("item").Add<PartItem>();
    item.m_SpriteRenderer = &item.GetObject().Add<SpriteRenderer>();
    item.SetPart(2, PartType::SUB);
    EXPECT_NE(item.m_SpriteRenderer->m_Color, Color{});
    ship.OnChangeSubPart(2);
    item.SetPart(1, PartType::SUB); // from the same pool
    EXPECT_EQ(item.m_SpriteRenderer->m_Color, Color{});
}

TEST_F(Flight, WingShipsComeInPairsAndAreReplacedInFlight)
{
    Own(PartType::SUB, 1, 5);
    Own(PartType::SUB, 3, 8, 2);
    Profile().UnlockCard(CardId::WING_DAMAGE, 1, false);
    const int card = static_cast<int>(Profile().GetTotalValueByCardID(CardId::WING_DAMAGE));
    Fighter& ship = TakeOff();
    const auto wings = ship.Wings()->GetSubFighter();
    ASSERT_EQ(wings.size(), 2u);
    EXPECT_EQ(wings[0]->Position(), ship.Position() + Vector3(-1.5f, -0.5f));
    EXPECT_EQ(wings[1]->Side(), 1);
    EXPECT_EQ(wings[0]->GetBaseDamage(), m_Data.GetPowerInfo(5)->SubDamage());
    EXPECT_EQ(wings[0]->CountDamage(100), 100 + card);
    ship.SetBooster(4);
    EXPECT_EQ(wings[0]->GetCurrentBooster(), 4);

    ship.OnChangeSubPart(3);
    RunSeconds(1.f);
    EXPECT_FALSE(wings[0]);
    const SubFighter& next = *ship.Wings()->GetSubFighter()[0];
    EXPECT_EQ(next.CountDamage(100), 200 + card);
    EXPECT_NEAR(next.Position().x, ship.Position().x - 1.5f, 0.01f);
}

TEST_F(Flight, AWeakerCoreNeverKills)
{
    Own(PartType::COREPOWER, 1, 30);
    Own(PartType::COREPOWER, 2, 1);
    Fighter& ship = TakeOff();
    ship.SetHp(1);
    ship.OnChangeCorePower(2);
    EXPECT_EQ(ship.GetMaxHp(), m_Data.GetPowerInfo(1)->HP());
    EXPECT_EQ(ship.GetHP(), 1);
}

TEST_F(Flight, EachCoreHasItsSkillAndNeedsRestAfterIt)
{
    for (int core : {1, 2, 3})
        Own(PartType::COREPOWER, core, 4);
    Fighter& ship = TakeOff();
    CorePart& core = *ship.Core();
    RunSeconds(0.2f);
    ship.SetHp(100);
    const auto healed = [&] { return static_cast<int>(core.GetValue2()) * ship.GetMaxHp() / 100; };
    ship.ActiveCorePower(true, false);
    EXPECT_EQ(ship.GetHP(), 100 + healed());
    MatchPause::Set(true);
    RunSeconds(core.GetValue3() + 0.1f);
    MatchPause::Set(false);
    ship.ActiveCorePower(true, false); // too early
    EXPECT_EQ(ship.GetHP(), 100 + healed()) << "a pause is no rest";
    RunSeconds(core.GetValue3() + 0.1f);
    ship.ActiveCorePower(true, false);
    EXPECT_EQ(ship.GetHP(), 100 + 2 * healed());

    // A swap sets the new one off at once.
    ship.StopFire();
    const int flying = Bullets::CountFlying();
    ship.OnChangeCorePower(2);
    EXPECT_EQ(Bullets::CountFlying(), flying + 12);
    ship.OnChangeCorePower(3);
    EXPECT_TRUE(core.IsBlocking());
    RunSeconds(core.GetValue2() + 0.1f);
    EXPECT_FALSE(core.IsBlocking());
    core.m_CooldownTime = 0.f;
    ship.ActiveBlueShield(1.f);
    ship.ActiveCorePower(true, false); // would be lost
    RunSeconds(1.1f);
    EXPECT_TRUE(core.IsReady());
    EXPECT_TRUE(core.m_SuperShield->IsActive()); // it fades
    ship.ActiveCorePower(true, false);
    EXPECT_FALSE(core.m_SuperShield->IsActive());
}

TEST_F(Flight, WhatACoreHasLearntWorksAsLongAsItIsThere)
{
    constexpr int kBeforeCoreSkills = 15; // 16 is the first core's
    for (const int core : {1, 2, 3}) {
        Own(PartType::COREPOWER, core, 4);
        Profile().UnlockSkill(kBeforeCoreSkills + core);
    }
    Fighter& ship = TakeOff();
    ship.StopFire();
    ship.SetHp(1);
    RunSeconds(1.f);
    EXPECT_GT(ship.GetHP(), 1) << "the first one heals";

    // How many hits of a hundred cost nothing. The second core answers with a ring, the third one blocks: at least every
    // third time.
    const auto spared = [&ship] {
        int count = 0;
        for (int hit = 0; hit < 100; ++hit) {
            ship.SetHp(100);
            ship.OnHit(1, {});
            count += ship.GetHP() == 100;
        }
        return count;
    };
    ship.OnChangeCorePower(2);
    RunSeconds(3.f);
    const int flying = Bullets::CountFlying();
    EXPECT_GT(spared(), 0) << "the second one has saved him from none";
    EXPECT_EQ(Bullets::CountFlying(), flying + 12) << "one ring a second";
    ship.OnChangeCorePower(3);
    RunSeconds(ship.Core()->GetValue2() + 0.1f);
    EXPECT_GT(spared(), 0) << "the third one has blocked none";
    EXPECT_TRUE(ship.Core()->IsBlocking());
    RunSeconds(2.1f);
    ship.OnChangeCorePower(1);
    EXPECT_EQ(spared(), 0) << "the first one can't block";
}

TEST_F(Flight, GoldCountsOnceMoreWithTheDoubler)
{
    Fighter& ship = TakeOff();
    auto& gold = NewObject("gold").Add<MiscItem>();
    gold.m_Amount = 10;
    const int before = Profile().GetGold();
    ship.OnGetItem(gold.GetObject());
    Manager().OnBuyIAPSuccess("doublegold");
    ship.OnGetItem(gold.GetObject());
    EXPECT_EQ(Profile().GetGold(), before + 30);
    EXPECT_EQ(Profile().GetInStageGoldEarn(), 30);
}

TEST_F(Flight, EachBombSweepsBulletsAndHurtsAllEnemiesInSightOnce)
{
    Fighter& ship = TakeOff();
    ship.StopFire();
    const auto enemyAt = [](Vector3 place) -> Character& {
        auto& enemy = NewObject("enemy").Add<Character>();
        enemy.GetObject().SetTag("Enemy");
        enemy.GetObject().SetPosition(place);
        enemy.GetObject().Add<CircleCollider>();
        enemy.InitSpecification(100000, 1, 1.f, 1.f, 0.f, 1);
        return enemy;
    };
    const Character &near = enemyAt({3.f, 3.f}), &far = enemyAt({5.5f, 9.5f}), &unseen = enemyAt({3.f, 11.f});
    Bullet* bullet = Bullets::Spawn("Bullet_1", {-3.f, 4.f});
    bullet->InitBullet(1, 0.f, 0.f, 0.f, 0.f, BulletType::STRAIGHT, IngameType::MAIN_FIGHTER, "", 0, 0);
    for (int bombs = 1; bombs <= 2; ++bombs) { // the second one has been used before
        ship.ActiveSuperBoom();
        for (int frame = 0; frame < 120; ++frame) {
            RunFrames(1);
            Animators::Advance();
        }
        EXPECT_EQ(near.GetHP(), 100000 - bombs * ship.GetSuperBoomDamage());
        EXPECT_EQ(far.GetHP(), near.GetHP());
    }
    EXPECT_EQ(unseen.GetHP(), 100000);
    EXPECT_FALSE(bullet->IsFlying());
}
