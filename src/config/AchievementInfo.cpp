#include "config/AchievementInfo.h"

#include "config/GameText.h"

std::string AchievementInfo::GetDesFormat() const
{
    return GameText(desFormatTextID);
}
