#include "config/MachinePart.h"

#include "config/GameData.h"

#include <algorithm>

namespace {
constexpr int kRankedMaxLevel = 60;
}

void MachinePart::Init()
{
    if (level == 0)
        return;
    targetPiece = GetNextRankTarget();
    if (rank > 1)
        maxLevel = kRankedMaxLevel;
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
