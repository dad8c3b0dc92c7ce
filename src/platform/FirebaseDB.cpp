/*
 * Stands in for a cloud that has nothing: both reads call back with null before they return, so a
 * caller must be ready for its callback inside the call.
 */
#include "platform/FirebaseDB.h"

#include "engine/core/Log.h"
#include "profile/ProfileManager.h"

void FirebaseDB::GetUserData(const std::function<void(std::unique_ptr<PlayerProfile>)>& callback)
{
    Log::Info("ID " + ProfileManager::Instance->GetMyProfile().GetUniqueID());
    callback(nullptr);
}

void FirebaseDB::SaveUserDataToCloud(const PlayerProfile& /*profile*/)
{
    Log::Info("Start Sync");
}

void FirebaseDB::GetBossEventData(const std::function<void(std::shared_ptr<BossInfor>)>& callback)
{
    callback(nullptr);
}

void FirebaseDB::DeleteUserData(const std::string& /*uid*/, const std::function<void(bool)>& /*callback*/) {}
