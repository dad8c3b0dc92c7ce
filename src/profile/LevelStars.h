// The mission stars of one campaign level: three missions at each of three difficulties. Saved as nine digits,
// "110000000": normal, hard, crazy, and within each the missions 1 to 3.
#pragma once

#include "config/GameTypes.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>

class LevelStars
{
public:
    using Missions = std::array<int, 3>; // 1 is earned

    // A shorter text leaves the rest unearned. None when it is too long or holds anything but digits.
    static std::optional<LevelStars> Parse(std::string_view text);
    std::string ToString() const;

    // `questID` is 1 to 3.
    void SetStarByMode(GameMode mode, int star, int questID);
    int GetTotalStarByMode(GameMode mode) const;
    int GetTotalStar() const;
    const Missions& GetStarListByGameMode(GameMode mode) const { return starsDic[static_cast<int>(mode)]; }

private:
    std::array<Missions, 3> starsDic{};
};
