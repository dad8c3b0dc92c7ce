// Friends.
#include "engine/core/Log.h"
#include "match/GameManager.h"
#include "platform/FbUserInfo.h"

void GameManager::GetFriends(int count, bool /*onlyPlayed*/,
                             const std::function<void(const std::vector<FbUserInfo>&)>& onSuccess,
                             const std::function<void(const std::string&)>& onFailure)
{
    if ((count >= 1 && onSuccess) || !onFailure)
        return;
    const std::string message = count < 1 ? "number of friend <= 0" : "onSuccess null";
    Log::Info(message);
    onFailure(message);
}

void GameManager::OnGetFriendSuccess(const std::vector<FbUserInfo>& found)
{
    friends = found;
}

void GameManager::OnGetFriendFail(const std::string& message)
{
    Log::Info("OnGetFriendFail " + message);
}
