// Statistics, damage, buffs, power level and death of a character.
#include "skirmish.h"

namespace {
struct CharacterTest : Skirmish
{
    static BuffInfo Buff(BuffTypeID type, float value, int owner = 1, float seconds = 0.f)
    {
        BuffInfo buff;
        buff.Init(type, value, seconds, seconds == 0.f, false);
        buff.m_OwnerID = owner;
        return buff;
    }
};
} // namespace

TEST_F(CharacterTest, DamageCountsTheTakenShareAndKillsOnce)
{
    struct Case
    {
        int taken, damage, left;
    };
    for (const Case& c : {Case{0, 7, 93}, {50, 7, 90}, {-50, 7, 96}, {0, 0, 100}, {0, -5, 100}}) {
        Character& ship = MakeShip(IngameType::ENEMY, 100);
        ship.AddTakenDamage(c.taken);
        ship.OnHit(c.damage, {});
        EXPECT_EQ(ship.m_HP, c.left) << c.taken << " % of " << c.damage;
    }

    Character& ship = MakeShip(IngameType::ENEMY, 5);
    int deaths = 0;
    ship.SetDeadCallback({&ship, [&] { ++deaths; }});
    ship.OnHit(8, {});
    ship.OnHit(8, {});
    ship.Dead();
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(ship.m_HP, 0);
    EXPECT_TRUE(ship.IsDead());
}

TEST_F(CharacterTest, RegenerationTicksEverySecondAndRestsInThePause)
{
    Character& ship = MakeShip(IngameType::ENEMY, 250);
    ship.m_HP = 100;
    ship.AddRegen(3);
    RunFrames(1);
    EXPECT_EQ(ship.m_HP, 107) << "the first tick comes at once";
    RunSeconds(2.f);
    EXPECT_EQ(ship.m_HP, 121);
    MatchPause::Set(true);
    RunSeconds(5.f);
    EXPECT_EQ(ship.m_HP, 121);
}

TEST_F(CharacterTest, BuffsOfOneKindAndGiverCountOnce)
{
    Character& ship = MakeShip(IngameType::MAIN_FIGHTER, 500);
    ship.m_HP = 250;
    const int id = ship.AddBuff(Buff(BuffTypeID::HP, 20.f));
    EXPECT_EQ(ship.m_MaxHp, 600);
    EXPECT_EQ(ship.m_HP, 300);
    EXPECT_EQ(ship.AddBuff(Buff(BuffTypeID::HP, 50.f)), id);
    EXPECT_EQ(ship.m_MaxHp, 600);
    ship.AddBuff(Buff(BuffTypeID::HP, 20.f, 2));
    EXPECT_EQ(ship.m_MaxHp, 700);

    ship.AddBuff(Buff(BuffTypeID::REGEN, 2.9f));
    EXPECT_EQ(ship.m_Regeneration, 2);
    const int block = ship.AddBuff(Buff(BuffTypeID::BLOCK_CHANCE, 30.f));
    EXPECT_EQ(ship.m_BlockChanceTable.Entries().size(), 2u);
    ship.RemoveBuff(block);
    ship.ReExecuteAllBuff();
    ASSERT_EQ(ship.m_BlockChanceTable.Entries().size(), 1u);
    EXPECT_EQ(ship.m_BlockChanceTable.Entries().front().id, 1) << "never";
}

TEST_F(CharacterTest, TimedBuffsEndTogetherAndTakeTheirEffectAlong)
{
    Character& ship = MakeShip(IngameType::ENEMY, 100);
    ship.AddIncreaseDamage(10);
    ship.AddBuff(Buff(BuffTypeID::EXHAUSTED, 20.f, 1, 0.5f));
    ship.AddBuff(Buff(BuffTypeID::TAKE_DAMAGE, 30.f, 1, 0.5f));
    EXPECT_EQ(ship.CountDamage(100), 90);
    EXPECT_EQ(ship.CountTakenDamage(100), 130);
    RunSeconds(0.4f);
    EXPECT_EQ(ship.m_AddedBuffes.size(), 2u);
    RunSeconds(0.2f);
    EXPECT_EQ(ship.m_AddedBuffes.size(), 0u);
    EXPECT_EQ(ship.CountDamage(100), 110);
    EXPECT_EQ(ship.CountTakenDamage(100), 100);
}

// Whatever changes the maximum, the ship that lived lives, and one that lost nothing stays whole.
TEST_F(CharacterTest, ReapplyingBuffsNeverKills)
{
    for (int maximum = 1; maximum <= 300; ++maximum) {
        Character& ship = MakeShip(IngameType::MAIN_FIGHTER, maximum);
        for (int hp : {1, maximum / 2 + 1, maximum}) {
            ship.m_HP = hp;
            ship.ReExecuteAllBuff();
            ASSERT_EQ(ship.m_HP, hp) << "of " << maximum;
        }
        ship.m_HP = 1;
        const int id = ship.AddBuff(Buff(BuffTypeID::HP, 100.f));
        ship.m_HP = 1;
        ship.RemoveBuff(id);
        ship.ReExecuteAllBuff();
        ASSERT_EQ(ship.m_HP, 1) << "of " << maximum;
        ship.GetObject().Destroy();
    }
    Character& dead = MakeShip(IngameType::MAIN_FIGHTER, 10);
    dead.m_HP = 0;
    dead.AddBuff(Buff(BuffTypeID::HP, 100.f));
    EXPECT_EQ(dead.m_HP, 0);
}

TEST_F(CharacterTest, ThePowerLevelStopsAtSixAndSuperModeRemembersIt)
{
    Character& ship = MakeShip(IngameType::MAIN_FIGHTER, 10);
    const auto levels = [&] { return std::pair(ship.GetCurrentBooster(), ship.GetPreviousBooster()); };
    ship.SetCurrentBooster(5);
    ship.AddBooster(3);
    EXPECT_EQ(levels(), std::pair(6, 5));
    ship.AddBooster(1);
    EXPECT_EQ(levels(), std::pair(6, 5));
    ship.SetCurrentBooster(4);
    ship.ChangeToSuper();
    ship.AddBooster(2);
    EXPECT_EQ(levels(), std::pair(7, 6));
}

TEST_F(CharacterTest, GoldFollowsTheDifficulty)
{
    Character& ship = MakeShip(IngameType::ENEMY, 10);
    m_Difficulty = GameMode::HARD;
    ship.InitDrop(30.9f, 100.f, 10);
    for (int i = 0; i < 100; ++i) {
        const int gold = ship.GetEarningGold();
        ASSERT_TRUE(gold >= 18 && gold <= 22) << gold;
        ASSERT_TRUE(ship.IsGoodToDamageDrop());
    }
    EXPECT_EQ(ship.m_DeadDropChanceTable.Entries()[0].chance, 30);
    EXPECT_EQ(ship.m_DeadDropChanceTable.Entries()[1].chance, 70);
}
