// The boss event that runs: what begins anew with it, what its room publishes, and the way there.
#pragma once

#include "platform/BossInfor.h"
#include "platform/rooms/Properties.h"

#include <memory>
#include <string>
#include <vector>

namespace BossRoom {

// What the player has just learnt, in the lobby or on another flight; none when no record can be read. His points, damage and
// opened chests belong to one event, and begin at nothing with the next.
void Know(const std::shared_ptr<BossInfor>& boss);

inline constexpr int kChests = 3;
inline std::string ChestKey(int index) // of a preference: opened
{
    return "reward" + std::to_string(index);
}

inline constexpr const char *EventId = "EventId", *EventName = "EventName", *EventBossName = "EventBossName",
                            *EventBossType = "EventBossType", *BossHPDefault = "BossHPDefault",
                            *BossHP = "BossHP";

// What players must look for to meet in one room. Two events may have all names in common, but never the id.
inline Properties Shown(const BossInfor& boss)
{
    return {{EventId, boss.id},
            {EventName, boss.mEventName},
            {EventBossName, boss.mBossName},
            {EventBossType, boss.mBossLevel}};
}
inline std::vector<std::string> ShownKeys()
{
    return {EventId, EventName, EventBossName, EventBossType};
}

inline Properties Table(const BossInfor& boss)
{
    Properties table = Shown(boss);
    table[BossHPDefault] = table[BossHP] = boss.mBossMaxHP;
    if (!boss.mHost.empty())
        table[kHost] = boss.mHost;
    return table;
}

// One step nearer to this event's room; when the server has answered, the next one can be taken. True once inside.
bool Approach(const BossInfor& boss);

bool HasFallen(const BossInfor& boss); // in the room where the player is
// For good, whatever the date: the host has ended the event, or the boss has fallen.
bool HasEnded(const BossInfor& boss);
// Nothing can be fought now: the event has ended, or it isn't its time.
bool IsOver(const BossInfor& boss);
// The player has seen the event's boss fall, now or before. He opens no room in which it would stand again.
bool HasSeenFall(const BossInfor& boss);

// -1 when the room doesn't tell.
inline std::int64_t HitPoints(const Properties& room, const char* key)
{
    std::int64_t points = -1;
    return ReadWholeNumber(room, key, points) ? points : -1;
}

} // namespace BossRoom
