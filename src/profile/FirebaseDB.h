// The players' files and rankings in the cloud, and the boss event. No server stands behind the first two: nothing is sent, and
// nothing is known of other players.
#pragma once

#include "profile/RankingEntry.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class PlayerProfile;
struct BossInfor;

class FirebaseDB
{
public:
    // The callback gets the stored profile, or none.
    static void GetUserData(const std::function<void(std::unique_ptr<PlayerProfile>)>& callback);
    static void SaveUserDataToCloud(const PlayerProfile& profile);
    static void DeleteUserData(const std::string& uid, const std::function<void(bool)>& callback);

    // The boss event that runs or comes next, or none: a moment later. It comes from where the settings say, and otherwise is
    // one that has long been over.
    static void GetBossEventData(std::function<void(std::shared_ptr<BossInfor>)> callback);

    // --- Rankings.

    static constexpr const char *ALL_LEAGUES = "PVP_GLOBAL", *ALL_COUNTRIES = "";
    static std::string League();            // the player's, by his online level
    static std::string GetOrRandomUserId(); // his name in them, made once
    static RankingEntry OwnDuelEntry();
    static RankingEntry OwnGameEntry();
    static RankingEntry OwnBossEntry(std::int64_t damage);

    using Ranking = std::function<void(std::vector<RankingEntry>)>;
    static void GetRankingData(const std::string& league, const Ranking& callback);
    static void GetGameRankingData(const std::string& country,
                                   const Ranking& callback);    // its code, or ALL_COUNTRIES
    static void GetBossDamageRankData(const Ranking& callback); // those in the event's room

    static void UpdateRanking(bool isLogin); // after a duel: the player's level may be another one
    static void UpdateGameRanking() {}
    static void UpdateBossRank() {}
};
