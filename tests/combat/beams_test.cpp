// Beams, blasts, effects and flashes: when they hurt, whom, and when they are over.
#include "skirmish.h"

#include "combat/AoeExplosion.h"
#include "combat/Effect.h"
#include "combat/LaserController.h"
#include "combat/LaserTakeDamage.h"
#include "combat/PartSprite.h"
#include "engine/draw/LineRenderer.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "framework/SimplePool.h"

namespace {
struct BeamsTest : Skirmish
{
    Character& Target(const char* tag, IngameType type, Vector3 place = {})
    {
        Character& ship = MakeShip(type, 1000, place);
        ship.GetObject().SetTag(tag);
        ship.GetObject().Add<CircleCollider>();
        return ship;
    }
};
} // namespace

TEST_F(BeamsTest, ABeamHurtsOnlyWhileItBurnsAndNotInThePause)
{
    Character& player = Target("Player", IngameType::MAIN_FIGHTER);
    Character& enemy = Target("Enemy", IngameType::ENEMY);
    Object& object = NewObject("beam");
    auto& beam = object.Add<LaserTakeDamage>();
    beam._LineRenderer = &object.Add<LineRenderer>();
    beam._BoxCollider2D = &object.Add<BoxCollider>();
    beam._DamagePercent = 50.f;
    beam.Setup(25, 0.5f);
    beam.PreFire();
    RunSeconds(0.5f);
    beam.Fire();
    RunSeconds(0.45f);
    EXPECT_EQ(player.m_HP, 1000) << "it only aims and widens";
    RunSeconds(0.1f);
    player.m_HP = 1000;
    RunSeconds(0.2f);
    EXPECT_EQ(player.m_HP, 1000 - 10 * 12);
    EXPECT_FLOAT_EQ(beam._LineRenderer->m_StartWidth, beam._LaserWidth);
    EXPECT_EQ(enemy.m_HP, 1000);

    MatchPause::Set(true);
    RunSeconds(1.f);
    MatchPause::Set(false);
    EXPECT_EQ(player.m_HP, 1000 - 10 * 12);
    beam.StopFire();
    RunSeconds(1.f);
    EXPECT_EQ(player.m_HP, 1000 - 10 * 12);
}

TEST_F(BeamsTest, ADrawnBeamWidensAndNarrowsEvenly)
{
    Object& object = NewObject("beam");
    auto& beam = object.Add<LaserController>();
    auto& line = object.Add<LineRenderer>();
    beam.m_LineRenderer = &line;
    for (int i = 0; i < 3; ++i)
        beam.m_LaserHitPoints.push_back(&NewObject("hit", &object).Add<ParticleSystem>());
    const auto shown = [&] {
        std::string hits;
        for (const Ref<ParticleSystem>& hit : beam.m_LaserHitPoints)
            hits += hit->GetObject().IsActive() ? '1' : '0';
        return hits;
    };
    beam.SetSize(1.f);
    EXPECT_EQ(shown(), "100");
    beam.SetSize(1.01f);
    EXPECT_EQ(shown(), "001");

    beam.PlayLaser();
    RunSeconds(0.5f);
    EXPECT_NEAR(line.m_StartWidth, 1.f, 0.001f);
    beam.StopLaser();
    RunSeconds(0.25f);
    EXPECT_NEAR(line.m_EndWidth, 0.5f, 0.001f);
    beam.PlayLaser();
    RunSeconds(0.9f);
    EXPECT_FLOAT_EQ(line.m_StartWidth, 1.7f);
}

TEST_F(BeamsTest, ABlastHurtsItsEnemiesOnceAndGoesHome)
{
    Character &player = Target("Player", IngameType::MAIN_FIGHTER),
              &enemy = Target("Enemy", IngameType::ENEMY);
    // The player's hit collider may sit on a child.
    Object& hull = NewObject("hull", &player.GetObject());
    hull.SetTag("Player");
    hull.Add<CircleCollider>();
    player.GetObject().SetTag("");

    Object& model = NewObject("blast");
    model.Add<AoeExplosion>();
    model.Add<CircleCollider>();
    model.SetActive(false);
    SimplePool::Preload(&model, 1, "blasts");
    for (IngameType target : {IngameType::ENEMY, IngameType::MAIN_FIGHTER}) {
        Object* blast = SimplePool::Spawn("blasts");
        blast->Get<AoeExplosion>()->Setup(30, {}, target);
        RunSeconds(2.9f);
        EXPECT_TRUE(blast->IsActive());
        RunSeconds(0.2f);
        EXPECT_FALSE(blast->IsActive());
    }
    EXPECT_EQ(enemy.m_HP, 970);
    EXPECT_EQ(player.m_HP, 970);
}

TEST_F(BeamsTest, AnEffectReturnsToItsPool)
{
    Object& model = NewObject("spark");
    model.Add<Effect>();
    model.SetActive(false);
    SimplePool::Preload(&model, 1, "sparks");
    Object* spark = SimplePool::Spawn("sparks");
    spark->Get<Effect>()->Setup(1.f);
    RunSeconds(0.9f);
    EXPECT_TRUE(spark->IsActive());
    RunSeconds(0.2f);
    EXPECT_FALSE(spark->IsActive());
}

TEST_F(BeamsTest, APictureFlashesAgainAfterItsFlashWasCutShort)
{
    Object& object = NewObject("picture");
    auto& picture = object.Add<PartSprite>();
    auto& sprite = object.Add<SpriteRenderer>();
    picture.m_SpriteRenderer = &sprite;
    picture.Flash();
    const float first = sprite.m_Flash;
    EXPECT_GT(first, 0.3f);
    picture.Flash();
    EXPECT_FLOAT_EQ(sprite.m_Flash, first) << "one flash at a time";
    RunSeconds(0.1f);
    EXPECT_EQ(sprite.m_Flash, 0.f);

    picture.Flash();
    object.SetActive(false);
    EXPECT_EQ(sprite.m_Flash, 0.f);
    picture.Flash();
    object.SetActive(true);
    EXPECT_EQ(sprite.m_Flash, 0.f) << "nobody saw that hit";
    picture.Flash();
    EXPECT_GT(sprite.m_Flash, 0.f);
    picture.Reset();
    EXPECT_EQ(sprite.m_Flash, 0.f);
    picture.Init();
    picture.Flash();
    EXPECT_GT(sprite.m_Flash, 0.f);
}
