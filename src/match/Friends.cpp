// Friends and avatars.
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/ui/Picture.h"
#include "framework/Utilss.h"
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

void GameManager::GetProfilePicture(const std::string& address, Picture* picture)
{
    StartRoutine(AsyncGetProfilePicture(address, picture));
}

Routine GameManager::AsyncGetProfilePicture(std::string address, Ref<Picture> picture)
{
    co_await NextFrame();
    int ship = 1;
    if (address.find("ship?id=") != std::string::npos)
        ParseInt(address.substr(address.rfind('=') + 1), ship);
    const SpriteRef avatar = Sprites::Find("avatar_" + std::to_string(ship));
    if (picture && avatar)
        picture->m_Sprite = avatar;
}
