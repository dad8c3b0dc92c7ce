// The players' files and rankings in the cloud. No server stands behind it: nothing is sent, and nothing comes back.
#pragma once

#include <functional>
#include <memory>
#include <string>

class PlayerProfile;
struct BossInfor;

class FirebaseDB
{
public:
    // The callback gets the stored profile, or none.
    static void GetUserData(const std::function<void(std::unique_ptr<PlayerProfile>)>& callback);
    static void SaveUserDataToCloud(const PlayerProfile& profile);
    // The boss event that runs or comes next, or none.
    static void GetBossEventData(const std::function<void(std::shared_ptr<BossInfor>)>& callback);
    static void DeleteUserData(const std::string& uid, const std::function<void(bool)>& callback);

    static void UpdateRanking(bool /*afterLogin*/) {} // player against player
    static void UpdateGameRanking() {}
    static void UpdateBossRank() {}
};
