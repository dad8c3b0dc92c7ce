// The boss that all players fight together for a few days.
#pragma once

#include "engine/core/Clock.h"

#include <memory>
#include <optional>
#include <string>

struct BossInfor
{
    // None when the text is no such record. Its names in Chinese are taken where the game speaks it.
    static std::shared_ptr<BossInfor> FromJsonString(const std::string& text);
    std::string ToJsonString() const;
    // "2030-07-01", with a time or without; none for anything else.
    static std::optional<DateTime> ReadDate(const std::string& text);

    // Whether it can be fought now. Dates are the phone's own time.
    bool IsOpen() const;

    int id = 0; // grows with each event
    bool isRoomAvailable = false;
    std::string mEventName, mBossName, mBossLevel;
    std::string mBossMaxHP; // a whole number
    DateTime mStartDate, mEndDate;
    bool isDead = false;
    std::string mHost; // the fingerprint of his secret; older records have none
};

// One player of the event's ranking.
struct BossEventDamageRanking
{
    std::string Id, PlayerName;
    std::int64_t damage = 0;
    std::string countryCode;
};
