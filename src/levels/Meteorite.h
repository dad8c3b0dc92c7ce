// Rocks that fall across the screen at a slant, faster and faster, with a tail while they are seen. They can be shot
// like any enemy, and nothing makes them leave.
#pragma once

#include "levels/Enemy.h"
#include "levels/Spawner.h"

class Meteorite : public Enemy
{
public:
    Meteorite() { m_EnemyType = EnemyType::METEORITE; }
    void Setup(float Angle, float ScaleSize);
    void ShowTails(bool isShow);

    void Init() override;
    void Battlecry() override;
    void OnRunning() override;
    void Describe(Fields& fields) override; // "Tails"

    float _ScaleSize = 1.f;
    float _Angle = 0.f; // counter-clockwise from straight down
    std::vector<Ref<Object>> m_Tails;
};

// One volley: a rock at each point, all at the same slant.
class MeteoriteSpawn : public OnceSpawner
{
public:
    MeteoriteSpawn() { m_SpawnerType = SpawnerType::METEORITE; }
    void StartSpawn() override;
    void Spawn() override;
    void RemovePoint(int index);
    void Describe(Fields& fields) override; // the names below without m_

    // One for each point; 1 where there is none.
    std::vector<float> m_ScaleSize; // of the rock and of its hit points
    std::vector<float> SpeedRate;
    float m_Angle = 0.f;

protected:
    bool IsGoodToStart() const override { return true; }
};
