#include "config/MachinePart.h"

#include "config/GameData.h"

#include <algorithm>

namespace {
constexpr int kFirstMaxLevel = 40, kRankedMaxLevel = 60, kHighestRank = 3;
}

void MachinePart::Init()
{
    if (level == 0)
        return;
    targetPiece = GetNextRankTarget();
    if (rank > 1)
        maxLevel = kRankedMaxLevel;
}

void MachinePart::KeepInBounds()
{
    rank = std::clamp(rank, 1, kHighestRank);
    maxLevel = rank > 1 ? kRankedMaxLevel : kFirstMaxLevel;
    level = std::clamp(level, 0, maxLevel);
    piece = std::max(piece, 0);
}

void MachinePart::LevelUp(int amount)
{
    level = std::clamp(level + amount, 1, maxLevel);
}

void MachinePart::LevelDown(int amount)
{
    level = std::clamp(level - amount, 1, maxLevel);
}

void MachinePart::RankUp()
{
    if (GetNextRankTarget() == 0)
        return;
    piece = std::max(piece - targetPiece, 0);
    ++rank;
    targetPiece = GetNextRankTarget();
    maxLevel = kRankedMaxLevel;
}

int MachinePart::GetNextRankTarget() const
{
    return GameData::GetTargetPieceToRank(rank + 1);
}

std::string MachinePart::GetProgressRankString() const
{
    return std::to_string(piece) + "/" + std::to_string(GetNextRankTarget());
}

float MachinePart::GetRankProgress() const
{
    const int target = GetNextRankTarget();
    return target > 0 ? static_cast<float>(piece) / static_cast<float>(target) : 1.f;
}

std::string MachinePart::GetName() const
{
    return GameData::Instance->GetMachineTitle(partType, id);
}

std::string MachinePart::GetCurrentRankTitle() const
{
    return GameData::GetRankTiltle(rank);
}

std::string MachinePart::GetNextRankTitle() const
{
    return GameData::GetRankTiltle(rank + 1);
}

std::string MachinePart::GetSkinNameByRank() const
{
    return GameData::GetSpineNameByRank(rank);
}

int MachinePart::GetRankValue() const
{
    return GameData::GetRankChangedValue(rank);
}
