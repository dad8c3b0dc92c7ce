// The campaign goes from world to world. The last level of each is its boss's.
#pragma once

constexpr int kLevelsOfWorld = 5;
constexpr int WorldOf(int level) // both count from 1
{
    return (level - 1) / kLevelsOfWorld + 1;
}
