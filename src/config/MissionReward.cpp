#include "config/MissionReward.h"
#include "config/MissionTargetID.h"

int MissionReward::GetReward(MissionTargetID mission, GameMode mode) const
{
    const int index = static_cast<int>(mode);
    switch (mission) {
    case MissionTargetID::PASSED_LEVEL:
        return passedLevelReward[index];
    case MissionTargetID::DESTROY_ALL:
        return clearEnemyReward[index];
    case MissionTargetID::UNDAMAGED:
        return undamagedReward[index];
    default:
        return 0;
    }
}
