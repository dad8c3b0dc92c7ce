// The journey of endless play. It goes in turns: two maps, then a boss. A map is the next of the eight worlds: clouds, a new
// ground, and six wave groups one above the other, whose difficulties a budget decides. The budget and, for a while, the trains
// grow with every map, the enemies' level with every visit to a world. A turn is over once all its waves are through and nobody
// is left.
#pragma once

#include "levels/endless/WaveBook.h"

#include "framework/MatchPause.h"

enum class EndlessTurn
{
    NORMAL,
    BOSS
};

class EndlessSpawner : public Component
{
public:
    void PrepareNextWave();        // the next turn
    virtual void OnSpawningWave(); // places what the map still lacks
    void SpawnNextWave(EndlessWaveType type, int world);
    void SpawnBossWave();
    void ClearPreviousWaves();
    // Spreads the budget over the six groups of a map: 1 to 3 points each, in any order.
    void CalculateDifficultPoints(int total);

    virtual int GetEnemyLevel() const; // five more with every visit to its world
    int GetCurrentWorld() const { return m_CurrentWorld; }
    int GetTotalGenerateMap() const { return m_TotalGenerateMap; }
    bool IsBossFight() const { return m_CurrentTurnType == EndlessTurn::BOSS; }
    const std::vector<int>& GetDifficultPoints() const { return m_DifficultPointList; }

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void OnStart() override;
    void OnFrame() override;

protected:
    // What decides about the journey: the next map's world, and which boss comes, from 1.
    virtual int NextWorld();
    virtual int NextBoss();
    const WaveBook& Book() const { return *m_Book; }
    int PlacedWaves() const { return static_cast<int>(m_EndlessWaves.size()); } // of this turn
    // Above the last one; the next one begins so much above its last row.
    void PlaceNext(const EndlessWave& model, float gap = 0.f);

private:
    int m_LevelAtStart = 0; // of the enemies, by what he has shot down in his life
    EndlessTurn NextTurn() const;
    bool IsTurnOver() const;
    EndlessWave* Place(const EndlessWave& model, float height, int level, int moreShips);
    Routine OnWaitingChangeMap();
    void RemoveUnusedPool();

    std::unique_ptr<WaveBook> m_Book;
    std::vector<Ref<EndlessWave>> m_EndlessWaves;                                   // of this turn
    std::vector<std::string> m_CurrentInwaveEnemyNames, m_PreviousInwaveEnemyNames; // pools
    Ref<Object> m_Scenery;                                                          // the world's landmarks
    std::vector<int> m_AvailableBoss; // who haven't come yet, of the worlds that he has seen
    std::vector<int> m_DifficultPointList;
    EndlessTurn m_CurrentTurnType = EndlessTurn::NORMAL;
    int m_PreviousWorld = -1, m_CurrentWorld = 0;
    int m_DifficultPoint = 6;   // the next map's budget
    int m_TotalGenerateMap = 0; // maps so far
    int m_OffsetAmount = 0;     // more ships in each train
    float m_NextSpawnPointY = 0.f;
};
