#include "profile/quests/Missions.h"

#include "engine/core/Text.h"

void PassedQuest::OnNotify(MissionTargetID notice, const std::string& info)
{
    if (notice == targetID && !isSuccess)
        ParseBool(info, isSuccess);
}

void DestroyAllQuest::Setup(int enemies)
{
    targetNumber = enemies;
    collected = 0;
    isSuccess = false;
}

void DestroyAllQuest::OnNotify(MissionTargetID notice, const std::string& /*info*/)
{
    if (notice == targetID && !isSuccess)
        OnCollect(1);
}

void DestroyAllQuest::OnCollect(int amount)
{
    Quest::OnCollect(amount);
    isSuccess = collected >= targetNumber;
}

int DestroyAllQuest::GetProgressPercent() const
{
    return targetNumber > 0 ? collected * 100 / targetNumber : 0;
}

void UnDamagedQuest::OnNotify(MissionTargetID notice, const std::string& /*info*/)
{
    if (notice == targetID)
        isSuccess = false;
}
