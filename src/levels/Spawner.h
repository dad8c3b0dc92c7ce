// Places along a level that send enemies. Each waits until the camera reaches it, then rides along with the camera and
// sends its bursts, so its points are places on the screen. When its bursts are over, the level no longer waits for it.
//
//     OnceSpawner      one enemy at each of its points, which enter by themselves
//     StraightSpawner  a train of enemies from one point to another
//     OrbitSpawner     a train of enemies along a curve
//     MeteoriteSpawn   a volley of rocks
//     GroupSpawner     starts other spawners
//
// Levels are written as rows of text, from which these are made: see LevelWave.h.
#pragma once

#include "combat/Callback.h"
#include "combat/IngameObject.h"

class BezierSpline;
class Character;
class MapGroup;
struct EnemyOrder;

// It spans two places, so one wave with two points is one gate.
constexpr int kLightningGate = 119;

enum class SpawnerType
{
    ONCE,
    STRAIGHT,
    ORBIT,
    METEORITE
};

class Spawner : public Component
{
public:
    virtual void StartSpawn();                       // whoever calls it: the camera, a group, the boss event
    virtual void Spawn() {}                          // one burst
    virtual int GetTotalAmount() const { return 0; } // of enemies
    virtual void OnSpawnDone() { m_SpawnDoneCallback(); }

    int GetSpawnerID() const { return spawnerID; }
    void SetSpawnerID(int id) { spawnerID = id; }
    // The level whose list it is on, or none.
    MapGroup* GetMapGroup() const;

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void OnFrame() override;
    void OnContactEnter(Collider& other) override;
    void Describe(Fields& fields) override; // the names below without m_

    Ref<Object> m_SpawnerObject; // the template; its name is the pool's
    int m_ID = 0;                // of the enemy, in the table "Enemy"
    int m_Level = 1;
    int m_Amount = 1;                          // bursts
    float m_SpawnRate = 0.5f;                  // seconds between them
    float m_Speed = 0.f;                       // constant, of trains; 0: by the table
    bool HasBooster = false, HasSuper = false; // dropped by the first that dies
    std::string m_FindingTag = "DetectSpawn";
    SpawnerType m_SpawnerType = SpawnerType::ONCE;

    bool IsLastEnemySpawner = false; // set by the level
    bool IsSpawn = false;            // started
    Callback<> m_SpawnDoneCallback;

protected:
    EnemyOrder Order() const;
    virtual bool IsGoodToStart() const { return true; }
    virtual void OnBurstsOver() {} // off the level's list, before OnSpawnDone
    void LeaveList();

private:
    Routine Spawning();
    int spawnerID = 0; // 1, 2, 3 ... in its level
};

class OnceSpawner : public Spawner
{
public:
    OnceSpawner() { m_SpawnerType = SpawnerType::ONCE; }
    void StartSpawn() override;
    void Spawn() override;
    int GetTotalAmount() const override { return static_cast<int>(m_Points.size()); }
    Vector3 GetControlPoint(int index) const { return m_Points[index]; }
    void SetControlPoint(int index, Vector3 position) { m_Points[index] = position; }
    void Describe(Fields& fields) override; // "Points"

    std::vector<Vector3> m_Points; // in its own frame

protected:
    bool IsGoodToStart() const override;
    void OnBurstsOver() override;

private:
    void SpawnGate();
};

// What trains have in common: the spawner carries their way, and stays until the last one is dead, gone or through.
class TrainSpawner : public Spawner
{
public:
    void StartSpawn() override;
    void Spawn() override;
    int GetTotalAmount() const override { return m_Amount; }
    void Remove();

protected:
    virtual Vector3 StartPoint() const = 0;
    virtual void SendOnWay(Character& enemy, Callback<> arrived) = 0;
    void OnBurstsOver() override;

private:
    void CountDone();
    int m_DoneAmount = 0;     // enemies that are dead, gone or through
    bool m_IsThrough = false; // all were sent
};

class StraightSpawner : public TrainSpawner
{
public:
    StraightSpawner() { m_SpawnerType = SpawnerType::STRAIGHT; }
    Object* GetControlPoint(int index) const { return m_Points[index]; }
    void SetControlPoint(int index, Vector3 position) { m_Points[index]->SetLocalPosition(position); }
    void Describe(Fields& fields) override; // "Points"

    std::vector<Ref<Object>> m_Points; // from, to

protected:
    Vector3 StartPoint() const override;
    void SendOnWay(Character& enemy, Callback<> arrived) override;
};

class OrbitSpawner : public TrainSpawner
{
public:
    OrbitSpawner() { m_SpawnerType = SpawnerType::ORBIT; }
    void SetSplineLength(float length); // faster or slower ships, the same curve
    void OnFrame() override;
    void Describe(Fields& fields) override; // "Spline"

    Ref<BezierSpline> m_Spline;

protected:
    Vector3 StartPoint() const override;
    void SendOnWay(Character& enemy, Callback<> arrived) override;

private:
    float m_LifeTime = 0.f; // seconds below the player, in endless play
};

class GroupSpawner : public Spawner
{
public:
    void StartSpawn() override;
    void Describe(Fields& fields) override; // "Spawners"

    std::vector<Ref<Spawner>> m_Spawners;
};
