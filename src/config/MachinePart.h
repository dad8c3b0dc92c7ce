// A main ship, wing ship or power core in a player's hangar: its level, and the pieces that lead to its next
// rank.
#pragma once

#include "config/GameTypes.h"

#include <algorithm>
#include <string>

struct MachinePart
{
    int id = 0;
    int level = 0;     // 0: not owned yet, only pieces of it
    int maxLevel = 40; // 60 from rank 2 on
    int piece = 0;
    int rank = 1;
    PartType partType = PartType::MAIN;
    int targetPiece = 0; // for the next rank, 0 when there is none; not saved

    // Derives what is not saved. After loading, an unlock or a grant of pieces.
    void Init();

    void KeepInBounds(); // of what the game itself can make

    void LevelUp(int amount);
    void LevelDown(int amount);
    void AddPiece(int amount) { piece += amount; }
    bool IsGoodToRankUp() const { return targetPiece > 0 && piece >= targetPiece; }
    void RankUp();                                   // nothing at the last rank
    bool HasHighestRank() const { return rank > 1; } // that can be reached: no pieces lead to a third one

    int GetNextRankTarget() const;
    int CountRank() const { return piece < 80 ? piece / 40 + 1 : 2; }
    std::string GetProgressRankString() const; // "12/40"
    float GetRankProgress() const;             // may exceed 1
    std::string GetName() const;
    std::string GetCurrentRankTitle() const;
    std::string GetNextRankTitle() const;
    std::string GetSkinNameByRank() const;
    int GetRankValue() const; // percent of combat power
    // Hulls and shots have five looks, each for ten levels and the last one for good.
    static constexpr int kStages = 5;
    static constexpr int StageOf(int level) { return std::clamp((level - 1) / 10 + 1, 1, kStages); }
    int GetMilestoneLevel() const { return level / 10 + 1; }
};
