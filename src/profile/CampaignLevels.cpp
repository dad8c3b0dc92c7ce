#include "profile/CampaignLevels.h"

#include "engine/data/Templates.h"
#include "profile/ProfileManager.h"

#include <algorithm>

int CampaignLevels::Last()
{
    const std::vector<std::string> names = Templates::Names("Level_");
    int level = 0;
    while (level < PlayerProfile::kLevels &&
           std::binary_search(names.begin(), names.end(), "Level_" + std::to_string(level + 1)))
        ++level;
    return std::max(level, 1);
}

int CampaignLevels::NewestOpen()
{
    return std::min(ProfileManager::Instance->GetLevelPass() + 1, Last());
}
