// What the room of a boss event publishes.
#pragma once

#include "online/BossInfor.h"
#include "online/rooms/Properties.h"

#include <vector>

namespace BossRoom {

inline constexpr const char *EventName = "EventName", *EventBossName = "EventBossName",
                            *EventBossType = "EventBossType", *BossHPDefault = "BossHPDefault",
                            *BossHP = "BossHP";

// What players must look for to meet in one room.
inline Properties Shown(const BossInfor& boss)
{
    return {{EventName, boss.mEventName}, {EventBossName, boss.mBossName}, {EventBossType, boss.mBossLevel}};
}
inline std::vector<std::string> ShownKeys()
{
    return {EventName, EventBossName, EventBossType};
}

inline Properties Table(const BossInfor& boss)
{
    Properties table = Shown(boss);
    table[BossHPDefault] = table[BossHP] = boss.mBossMaxHP;
    return table;
}

// -1 when the room doesn't tell.
inline std::int64_t HitPoints(const Properties& room, const char* key)
{
    std::int64_t points = -1;
    return ReadWholeNumber(room, key, points) ? points : -1;
}

} // namespace BossRoom
