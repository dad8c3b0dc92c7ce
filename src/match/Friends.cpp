// Friends.
#include "engine/core/Log.h"
#include "framework/FbUserInfo.h"
#include "match/GameManager.h"

void GameManager::OnGetFriendSuccess(const std::vector<FbUserInfo>& found)
{
    friends = found;
}

void GameManager::OnGetFriendFail(const std::string& message)
{
    Log::Info("OnGetFriendFail " + message);
}
