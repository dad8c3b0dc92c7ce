// Friends.
#include "engine/core/Log.h"
#include "match/GameManager.h"
#include "platform/FbUserInfo.h"

void GameManager::OnGetFriendSuccess(const std::vector<FbUserInfo>& found)
{
    friends = found;
}

void GameManager::OnGetFriendFail(const std::string& message)
{
    Log::Info("OnGetFriendFail " + message);
}
