// What stands in a running match: the level's group of waves, the ground behind it, where it ends, who directs endless play.
// Each puts itself here when it is created, and whoever conducts the match finds it here.
#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Vector.h"

class EndlessSpawner;
class EndlessSpawnerEditor;
class EnviromentController;
class MapGroup;
class WinDetectingCollider;

class Stage
{
public:
    static inline Stage* Instance = nullptr;

    Stage() { Instance = this; }
    ~Stage()
    {
        if (Instance == this)
            Instance = nullptr;
    }
    Stage(const Stage&) = delete;
    Stage& operator=(const Stage&) = delete;

    int GetCurrentLevel() const { return m_CurrentLevel; }

    void SetEnviromentController(Ref<EnviromentController> controller)
    {
        m_EnviromentController = controller;
    }
    EnviromentController* GetEnviromentController() const { return m_EnviromentController; }
    void CloudOut(); // the clouds that hide a change of world

    // --- Where the level ends: its usual end, and the one that wins at once.

    void SetWinDetectCollider(Ref<WinDetectingCollider> collider) { m_WinDetectCollider = collider; }
    void SetWinDetectCollider2(Ref<WinDetectingCollider> collider) { m_WinDetectCollider2 = collider; }
    WinDetectingCollider* GetWinDetectCollider() const { return m_WinDetectCollider; }
    void ActiveWinDetectingCollider(Vector3 position);
    void ActiveWinDetectingCollider2(Vector3 position);
    void SetActiveWinDetectingCollider(bool active);
    void SetActiveWinDetectingCollider2(bool active);

    // --- Endless play.

    // So many copies of each bullet that this enemy's guns fire, unless they are there.
    void InitBulletByEnemyID(int enemyID, int count);
    void IncreasePassedWave(int waves) { m_TotalPassedWave += waves; }
    int GetTotalPassedWave() const { return m_TotalPassedWave; }

    Ref<MapGroup> m_MapGroup;
    Ref<EndlessSpawner> m_EndlessSpawner;
    Ref<EndlessSpawnerEditor> m_EndlessSpawnerEditor;

protected:
    Ref<EnviromentController> m_EnviromentController;
    Ref<WinDetectingCollider> m_WinDetectCollider, m_WinDetectCollider2;
    int m_CurrentLevel = 1, m_TotalPassedWave = 0;
};
