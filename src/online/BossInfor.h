// The boss that all players fight together for a few days.
#pragma once

#include "engine/core/Clock.h"

#include <string>

struct BossInfor
{
    int id = 0;
    bool isRoomAvailable = false;
    std::string mEventName, mBossName, mBossLevel, mBossMaxHP;
    DateTime mStartDate, mEndDate;
    bool isDead = false;
};
