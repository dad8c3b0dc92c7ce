// One achievement. Columns of Achievement.json, both required and whole: ID (1 to 9, which kind it is),
// TextID (a text with {0} for the target).
#pragma once

#include <string>

struct AchievementInfo
{
    int id = 0;
    int desFormatTextID = 0;

    std::string GetDesFormat() const;
};
