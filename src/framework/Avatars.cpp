// Avatars of players, and their friends.
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/ui/Picture.h"
#include "framework/GameBasics.h"

void GameBasics::GetProfilePicture(const std::string& address, Picture* picture)
{
    StartRoutine(AsyncGetProfilePicture(address, picture));
}

// Address and picture are held by the routine itself, because it goes on after the caller has
// returned. The picture may be gone by the next frame, so it is tested before use.
Routine GameBasics::AsyncGetProfilePicture(std::string address, Ref<Picture> picture)
{
    co_await NextFrame();
    int ship = 1;
    // "ship?id=7" leads to "avatar_7"; an address without that part leads to "avatar_1".
    if (address.find("ship?id=") != std::string::npos)
        ParseInt(address.substr(address.rfind('=') + 1), ship);
    const SpriteRef avatar = Sprites::Find("avatar_" + std::to_string(ship));
    if (picture && avatar)
        picture->m_Sprite = avatar;
}

void GameBasics::GetFriends(int count, bool /*onlyPlayed*/,
                            const std::function<void(const std::vector<FbUserInfo>&)>& onSuccess,
                            const std::function<void(const std::string&)>& onFailure)
{
    if ((count >= 1 && onSuccess) || !onFailure)
        return;
    // The count goes first: with 0 friends and no onSuccess, the message is about the count.
    const std::string message = count < 1 ? "number of friend <= 0" : "onSuccess null";
    Log::Info(message);
    onFailure(message);
}
