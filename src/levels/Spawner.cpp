#include "levels/Spawner.h"

#include "combat/Battle.h"
#include "config/GameData.h"
#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/BezierSpline.h"
#include "framework/EventManager.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "levels/Enemy.h"
#include "levels/EnemyOrder.h"
#include "levels/MapGroup.h"

REGISTER_COMPONENT(OnceSpawner);
REGISTER_COMPONENT(StraightSpawner);
REGISTER_COMPONENT(OrbitSpawner);
REGISTER_COMPONENT(GroupSpawner);

void Spawner::OnContactEnter(Collider& other)
{
    if (!IsSpawn && other.HasTag(m_FindingTag) && IsGoodToStart())
        StartSpawn();
}

void Spawner::StartSpawn()
{
    IsSpawn = true;
    StartRoutine(Spawning());
}

Routine Spawner::Spawning()
{
    for (int burst = 0; burst < m_Amount; ++burst) {
        Spawn();
        co_await Seconds(m_SpawnRate);
    }
    LeaveList();
    OnBurstsOver();
    OnSpawnDone();
}

void Spawner::OnFrame()
{
    if (IsSpawn)
        GetObject().SetPosition(GetObject().Position() + Battle::Get().CameraMovement());
}

MapGroup* Spawner::GetMapGroup() const
{
    return GetObject().GetInParents<MapGroup>();
}

void Spawner::LeaveList()
{
    if (MapGroup* group = GetMapGroup())
        group->RemoveSpawner(*this);
}

EnemyOrder Spawner::Order() const
{
    return {.pool = m_SpawnerObject ? m_SpawnerObject->Name() : "",
            .id = m_ID,
            .level = m_Level,
            .dropMatchID = spawnerID};
}

void Spawner::Describe(Fields& fields)
{
    fields("SpawnerObject", m_SpawnerObject)("ID", m_ID)("Level", m_Level)("Amount", m_Amount);
    fields("SpawnRate", m_SpawnRate)("Speed", m_Speed)("FindingTag", m_FindingTag);
    fields("HasBooster", HasBooster)("HasSuper", HasSuper);
}

// --- One at each point.

bool OnceSpawner::IsGoodToStart() const
{
    return !Battle::Get().IsBossShared(); // which starts it itself
}

void OnceSpawner::StartSpawn()
{
    m_Amount = 1;
    Spawner::StartSpawn();
}

void OnceSpawner::Spawn()
{
    if (m_ID == kLightningGate) {
        SpawnGate();
        return;
    }
    EnemyOrder order = Order();
    order.isLastEnemy = IsLastEnemySpawner;
    const bool isBoss = GameData::Instance && GameData::Instance->GetEnemyType(m_ID) == EnemyType::BOSS;
    for (const Vector3& point : m_Points) {
        Character* enemy = order.Place(GetObject().ToWorld(point));
        if (!enemy) {
            Log::Error("Spawner Name " + GetObject().Name());
            continue;
        }
        enemy->Battlecry();
        if (!isBoss)
            continue;
        EventManager::TriggerEvent("BossWarning");
        if (SoundManager* sounds = SoundManager::Instance)
            sounds->AccompanyBoss(enemy->GetObject());
    }
}

void OnceSpawner::SpawnGate()
{
    if (m_Points.size() < 2) {
        Log::Error(GetObject().Name() + ": a gate needs two points");
        return;
    }
    const Vector3 left = GetObject().ToWorld(m_Points[0]), right = GetObject().ToWorld(m_Points[1]);
    auto* gate = dynamic_cast<Enemy*>(Order().Place(left));
    if (!gate)
        return;
    gate->SetHeadPoints(left, right);
    gate->Battlecry();
}

void OnceSpawner::OnBurstsOver()
{
    GetObject().Destroy();
}

void OnceSpawner::Describe(Fields& fields)
{
    Spawner::Describe(fields);
    fields("Points", m_Points);
}

// --- Trains.

void TrainSpawner::StartSpawn()
{
    m_DoneAmount = 0;
    Spawner::StartSpawn();
}

void TrainSpawner::Spawn()
{
    Character* enemy = Order().Place(StartPoint());
    if (!enemy) {
        CountDone();
        return;
    }
    enemy->FollowCamera(true);
    if (m_Speed > 0.f)
        enemy->SetConstantSpeed(m_Speed);
    enemy->SetDeadCallback({this, [this] { CountDone(); }});
    // The enemy's own matter: it goes home even when the spawner has gone before.
    SendOnWay(*enemy, {enemy, [enemy, spawner = Ref<TrainSpawner>(this)] {
                           if (spawner)
                               spawner->CountDone();
                           enemy->Reset();
                           SpriteManager::DespawnPool(&enemy->GetObject());
                       }});
}

void TrainSpawner::CountDone()
{
    ++m_DoneAmount;
    if (m_IsThrough && m_DoneAmount >= m_Amount)
        Remove();
}

void TrainSpawner::OnBurstsOver()
{
    m_IsThrough = true;
    if (m_DoneAmount >= m_Amount)
        Remove();
}

void TrainSpawner::Remove()
{
    GetObject().Destroy();
}

Vector3 StraightSpawner::StartPoint() const
{
    return m_Points.front() ? m_Points.front()->Position() : GetObject().Position();
}

void StraightSpawner::SendOnWay(Character& enemy, Callback<> arrived)
{
    enemy.MoveByOrbits(m_Points, std::move(arrived));
}

void StraightSpawner::Describe(Fields& fields)
{
    Spawner::Describe(fields);
    fields("Points", m_Points);
}

Vector3 OrbitSpawner::StartPoint() const
{
    return m_Spline ? m_Spline->GetPointRuntime(0.f) : GetObject().Position();
}

void OrbitSpawner::SendOnWay(Character& enemy, Callback<> arrived)
{
    enemy.MoveBySplineOrbit(m_Spline, std::move(arrived));
}

void OrbitSpawner::SetSplineLength(float length)
{
    if (m_Spline)
        m_Spline->SetLength(length);
}

void OrbitSpawner::OnFrame()
{
    Spawner::OnFrame();
    // In endless play nobody waits for a train that the player has left behind.
    const Battle& battle = Battle::Get();
    if (!battle.IsEndless() || battle.PlayerPosition().y <= GetObject().Position().y)
        return;
    m_LifeTime += GameTime::Delta();
    if (m_LifeTime > 30.f) {
        LeaveList();
        OnSpawnDone();
    }
}

void OrbitSpawner::Describe(Fields& fields)
{
    Spawner::Describe(fields);
    fields("Spline", m_Spline);
}

// --- Groups.

void GroupSpawner::StartSpawn()
{
    IsSpawn = true;
    for (const Ref<Spawner>& spawner : m_Spawners)
        if (spawner)
            spawner->StartSpawn();
    LeaveList(); // it sends nobody itself
}

void GroupSpawner::Describe(Fields& fields)
{
    Spawner::Describe(fields);
    fields("Spawners", m_Spawners);
}
