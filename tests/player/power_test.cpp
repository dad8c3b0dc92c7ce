// What the ship is worth: its parts, its power level, and what hits do to both.
#include "Flight.h"

#include "combat/bullets/Bullets.h"
#include "combat/patterns/SPLightning.h"
#include "config/CardId.h"
#include "config/PlayMode.h"
#include "player/guns/WeaponMainPlayer.h"

TEST_F(Flight, PartsRanksAndCardsMakeTheShipStrong)
{
    Own(PartType::MAIN, 1, 2);
    Own(PartType::COREPOWER, 1, 3, 2);
    Own(PartType::SUB, 1, 1, 2);
    for (int level : {1, 2})
        Profile().UnlockCard(CardId::HIT_POINTS, level, false);
    Profile().UnlockCard(CardId::MAIN_DAMAGE, 1, false);
    const float hpCard = Profile().GetTotalValueByCardID(CardId::HIT_POINTS),
                damageCard = Profile().GetTotalValueByCardID(CardId::MAIN_DAMAGE);
    ASSERT_GT(hpCard, 0.f);

    const Fighter& ship = TakeOff();
    const int hp = m_Data.GetPowerInfo(3)->HP();
    EXPECT_EQ(ship.GetMaxHp(), hp + hp * (100 + static_cast<int>(hpCard)) / 100);
    EXPECT_EQ(ship.GetHP(), ship.GetMaxHp());
    EXPECT_EQ(ship.GetBaseDamage(), m_Data.GetPowerInfo(2)->MainDamage());
    EXPECT_EQ(ship.CountDamage(1000), 1000 + 10 * static_cast<int>(damageCard));
    EXPECT_EQ(ship.Wings()->GetSubFighter()[0]->CountDamage(100), 200) << "the wings' own rank";
}

TEST_F(Flight, ALentPartIsNewAndOnlyInATrial)
{
    Own(PartType::MAIN, 1, 9);
    Profile().SetTrial(3, TRIAL_TYPE::CORE_POWER);
    Profile().SetPlayMode(PlayMode::PM_TRIAL);
    const Fighter& trial = TakeOff();
    EXPECT_EQ(trial.GetUsingPartID(PartType::COREPOWER), 3);
    EXPECT_EQ(trial.GetMaxHp(), m_Data.GetPowerInfo(1)->HP());
    EXPECT_EQ(trial.GetCurrentPartLevel(PartType::MAIN), 1);

    trial.GetObject().Parent()->Destroy();
    Profile().SetPlayMode(PlayMode::PM_CAMPAIGN);
    Profile().ClearSelects();
    EXPECT_EQ(TakeOff().GetCurrentPartLevel(PartType::MAIN), 9);
}

TEST_F(Flight, PowerLevelsRiseWithBoostersAndFallWithHits)
{
    Profile().UnlockCard(CardId::SUPER_TIME, 1, false);
    Fighter& ship = TakeOff();
    const int hp = ship.GetHP();
    struct
    {
        const char* what;
        int level, back;
        int hits;
    } steps[] = {{"up", 1, 0, 0},    {"up", 2, 1, 0},    {"hit", 1, 1, 1},  {"super", 7, 1, 1},
                 {"up", 7, 2, 1},    {"super", 7, 2, 1}, {"hit", 2, 2, 2},  {"up", 3, 2, 2},
                 {"super", 7, 3, 2}, {"wait", 7, 3, 2},  {"wait", 3, 3, 2}, {"up", 4, 3, 2},
                 {"up", 5, 4, 2},    {"up", 6, 5, 2},    {"up", 6, 5, 2}};
    for (const auto& [what, level, back, hits] : steps) {
        SCOPED_TRACE(what);
        const std::string_view step = what;
        if (step == "up")
            ship.TransformToNextBooster();
        else if (step == "super")
            ship.TransformToSuper();
        else if (step == "hit")
            ship.OnHit(10, {});
        else
            RunSeconds(ship.GetBaseSuperTime() + 0.1f); // the card gives him more
        EXPECT_EQ(ship.GetCurrentBooster(), level);
        EXPECT_EQ(ship.GetPreviousBooster(), back);
        EXPECT_EQ(ship.GetHP(), hp - 10 * hits);
        EXPECT_EQ(ship.m_Wings->IsActive(), level == 7);
        EXPECT_EQ(ship.m_WeaponMainPlayer->IsSuper, level == 7);
        EXPECT_EQ(ship.GetBaseDamage(), 100 + 4 * level);
    }
    ship.SetBooster(3); // bought, for the start
    EXPECT_EQ(ship.GetBaseDamage(), 112) << "its guns lag behind";
}

TEST_F(Flight, FewHitPointsRaiseTheAlarmAndARevivedShipIsWhole)
{
    Fighter& ship = TakeOff();
    const auto alarm = Count("ActiveDangerousTime"), allClear = Count("DeactiveDangerousTime");
    ship.OnHit(ship.GetMaxHp() * 7 / 10 - 1, {});
    EXPECT_EQ(*alarm, 0);
    ship.OnHit(1, {});
    ship.OnHit(1, {});
    EXPECT_EQ(*alarm, 1);
    RunSeconds(0.2f);
    ship.ActiveCorePower(true, false); // the first core heals
    EXPECT_EQ(*allClear, 1);
    ship.OnHit(ship.GetHP() - 1, {});
    EXPECT_EQ(*alarm, 2);
    ship.OnHit(100000, {});
    EXPECT_TRUE(ship.IsDead());
    EXPECT_FALSE(ship.GetObject().IsActive());
    EXPECT_FALSE(ship.Wings()->GetSubFighter()[0]->GetObject().IsActive()) << "they go with it";
    ship.OnHit(5, {});
    EXPECT_EQ(ship.GetHP(), 0);

    ship.ActiveBlueShield(3.f); // as the conductor does
    ship.Revive();
    EXPECT_EQ(*allClear, 2);
    EXPECT_EQ(ship.GetHP(), ship.GetMaxHp());
    EXPECT_EQ(ship.GetCurrentBooster(), 3);
    ship.OnHit(100000, {}); // lost in the shield
    EXPECT_EQ(ship.GetHP(), ship.GetMaxHp());
    EXPECT_EQ(ship.GetCurrentBooster(), 3);
    RunSeconds(4.f); // his death still holds the world up
    ship.OnHit(10, {});
    EXPECT_EQ(ship.GetHP(), ship.GetMaxHp() - 10);
}

TEST_F(Flight, RammingCostsWhatTheOtherSaysAndABossCostsTheShip)
{
    struct Rammed : Character
    {
        int GetImpactDamage() const override { return 40; }
    };
    Fighter& ship = TakeOff();
    const CharacterInfo small{.id = 101};
    auto& enemy = NewObject("enemy").Add<Rammed>();
    enemy.GetObject().SetTag("Enemy");
    enemy.GetObject().SetPosition(ship.Position());
    enemy.GetObject().Add<CircleCollider>();
    enemy.InitCharacterInfo(small);
    enemy.InitSpecification(1000, 1, 1.f, 1.f, 0.f, 1);
    RunFrames(2);
    EXPECT_EQ(ship.GetHP(), ship.GetMaxHp() - 40);
    EXPECT_TRUE(enemy.IsDead());

    // Beams strike the hull, not what reaches out for items.
    const Vector2 above = ship.Position().XY() + Vector2{0.f, 5.f}, down{0.f, -1.f};
    EXPECT_TRUE(Physics::CastRay(above + Vector2{0.3f, 0.f}, down, 10.f, SPLightningLine::kPlayers));
    EXPECT_FALSE(Physics::CastRay(above + Vector2{0.5f, 0.f}, down, 10.f, SPLightningLine::kPlayers));

    Object& boss = NewObject("boss");
    boss.SetTag("BossBody");
    boss.SetPosition(ship.Position());
    boss.Add<CircleCollider>();
    RunFrames(2);
    EXPECT_TRUE(ship.IsDead());
}
