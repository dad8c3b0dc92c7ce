#include "profile/LevelStars.h"

#include <algorithm>

std::optional<LevelStars> LevelStars::Parse(std::string_view text)
{
    LevelStars stars;
    if (text.size() > 9)
        return std::nullopt;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] < '0' || text[i] > '9')
            return std::nullopt;
        stars.starsDic[i / 3][i % 3] = text[i] - '0';
    }
    return stars;
}

std::string LevelStars::ToString() const
{
    std::string text;
    for (const Missions& missions : starsDic)
        for (int star : missions)
            text += static_cast<char>('0' + star);
    return text;
}

void LevelStars::SetStarByMode(GameMode mode, int star, int questID)
{
    starsDic[static_cast<int>(mode)][questID - 1] = star;
}

int LevelStars::GetTotalStarByMode(GameMode mode) const
{
    return static_cast<int>(
        std::ranges::count_if(GetStarListByGameMode(mode), [](int star) { return star != 0; }));
}

int LevelStars::GetTotalStar() const
{
    return GetTotalStarByMode(GameMode::NORMAL) + GetTotalStarByMode(GameMode::HARD) +
           GetTotalStarByMode(GameMode::CRAZY);
}
