// One level's content. Its children are the spawners; at its creation it makes them harder on the harder difficulties,
// numbers them, and finds out who will be the last enemy. During the match it knows which spawners are still to come.
// Children without a spawner, such as the level's end, are left alone.
#pragma once

#include "engine/scene/Component.h"

#include <map>
#include <string>
#include <vector>

class Spawner;

class MapGroup : public Component
{
public:
    int GetTotalEnemy() const { return m_TotalEnemy; }
    bool IsHasEnemy(int id) const { return m_TotalEnemyDic.contains(id); }
    const std::map<int, int>& GetEnemyBoard() const { return m_TotalEnemyDic; }
    const std::map<int, std::string>& GetEnemyPrefabNameBoard() const { return m_PrefabNameDic; }
    bool IsHasAnySpawner() const; // still to send enemies
    void RemoveSpawner(const Spawner& spawner);
    void CountintEnemy();

    void OnCreate() override;

    int m_TotalEnemy = 0; // without gates and meteorites
    bool IsHasBoss = false;
    std::map<int, int> m_TotalEnemyDic;         // enemy id: how many
    std::map<int, std::string> m_PrefabNameDic; // enemy id: template
    std::vector<Ref<Spawner>> m_Spawners;
};
