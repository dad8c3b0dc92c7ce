// A screen full of bullets under all their rules: 5,000 of them, one in ten homing, against 150 ships that move. Hit and
// spent ones are replaced at once.
#include "combat/Battle.h"
#include "combat/IngameObject.h"
#include "combat/bullets/BulletField.h"
#include "combat/bullets/Bullets.h"
#include "engine/core/Random.h"
#include "engine/data/Templates.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

namespace {
constexpr int kBullets = 5000, kShips = 150;

struct Ship : IngameObject
{
    using IngameObject::OnHit;
    bool IsDead() const override { return false; }
    void OnHit(int damage, Vector3) override { hurt += damage; }
    void OnFrame() override
    {
        if (std::abs(Position().x) > 5.f || std::abs(Position().y) > 9.f)
            speed = -Position() * 0.3f;
        GetObject().SetPosition(Position() + speed * GameTime::Delta());
    }
    Vector3 speed;
    int hurt = 0;
};

struct Storm : Battle
{
    bool IsInsideBorders(Vector3 place) const override
    {
        return std::abs(place.x) < 5.4f && std::abs(place.y) < 9.6f;
    }

    Storm()
    {
        World::Get().Clear();
        GameTime::Reset();
        Random::Seed(1);
        Templates::Add(
            DataNode::Parse(R"({ "Name": "Pellet", "Bullet": { "Radius": 0.12 } })", "storm.json"));
        for (int i = 0; i < kShips; ++i)
            AddShip("Enemy", IngameType::ENEMY).speed = {Random::Range(-2.f, 2.f), Random::Range(-2.f, 2.f)};
        AddShip("Player", IngameType::MAIN_FIGHTER);
        AddWall("TopBorderWall", {0.f, 11.6f}, {20.f, 4.f});
        AddWall("BorderWall", {0.f, -11.6f}, {20.f, 4.f});
        AddWall("BorderWall", {-7.4f, 0.f}, {4.f, 24.f});
        AddWall("BorderWall", {7.4f, 0.f}, {4.f, 24.f});
        Refill();
    }
    ~Storm() override
    {
        World::Get().Clear();
        Templates::Clear();
    }

    static Ship& AddShip(const std::string& tag, IngameType type)
    {
        Object& object = NewObject(tag);
        object.SetTag(tag);
        object.SetPosition({Random::Range(-5.f, 5.f), Random::Range(-9.f, 9.f)});
        object.Add<CircleCollider>().m_Radius = 0.4f;
        Ship& ship = object.Add<Ship>();
        ship.SetIngameType(type);
        ship.RegisterInScene();
        return ship;
    }
    static void AddWall(const std::string& tag, Vector3 at, Vector2 size)
    {
        Object& object = NewObject(tag);
        object.SetTag(tag);
        object.SetPosition(at);
        object.Add<BoxCollider>().m_Size = size;
    }
    static void Refill()
    {
        for (int left = kBullets - Bullets::CountFlying(); left > 0; --left) {
            Bullet& bullet = *Bullets::Spawn("Pellet", {Random::Range(-5.f, 5.f), Random::Range(-9.f, 9.f)});
            bullet.RegisterInScene();
            const bool isHostile = left % 2 == 0, isHoming = left % 10 == 1;
            const float speed = isHoming ? 5.f : Random::Range(1.f, 4.f);
            bullet.InitBullet(10, speed, speed, speed, 0.f, BulletType::STRAIGHT,
                              isHostile ? IngameType::MAIN_FIGHTER : IngameType::ENEMY,
                              isHostile ? "bullet_enemy_1" : "bullet_3", 0, 0);
            if (isHoming)
                bullet.ChaseToTarget(nullptr);
            else
                bullet.FireTowardTarget(bullet.Position() +
                                        Vector3{Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)});
        }
    }
};

void Fly(benchmark::State& state)
{
    Storm storm;
    BulletField& field = BulletField::Get();
    double replaced = 0.;
    for (auto step : state) {
        state.PauseTiming();
        GameTime::Advance();
        Physics::RunContacts();
        for (const auto& root : World::Get().Roots())
            if (Ship* ship = root->Get<Ship>())
                ship->OnFrame();
        state.ResumeTiming();
        field.OnFrame();
        replaced += kBullets - Bullets::CountFlying();
        Storm::Refill();
    }
    state.counters["replaced"] = replaced / static_cast<double>(state.iterations());
}
BENCHMARK(Fly)->Unit(benchmark::kMicrosecond);

void DrawAll(benchmark::State& state)
{
    Storm storm;
    DrawList list;
    for (auto step : state) {
        list.Clear();
        BulletField::Get().Draw(list);
        list.Finish(Camera::View());
    }
    state.counters["calls"] = static_cast<double>(list.batches.size());
}
BENCHMARK(DrawAll)->Unit(benchmark::kMicrosecond);
} // namespace
