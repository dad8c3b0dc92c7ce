#include "screens/menu/PlayerAvatar.h"

#include "engine/core/Files.h"
#include "engine/ui/Picture.h"
#include "framework/AvatarTextureManager.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PlayerAvatar);

void PlayerAvatar::Describe(Fields& fields)
{
    fields("Image", m_Image)("UnknowSprite", m_UnknowSprite);
}

void PlayerAvatar::OnCreate()
{
    EventManager::StartListening("MyAvatarLoaded", this, &PlayerAvatar::LoadPlayerAvatar);
}

void PlayerAvatar::OnFrame()
{
    if (!std::exchange(needLoadAvatar, false))
        return;
    StopRoutine(m_Loading);
    m_Loading = StartRoutine(ShowWhenThere());
}

void PlayerAvatar::LoadPlayerAvatar()
{
    SetFacebookID(ProfileManager::Instance->GetFacebookID());
}

void PlayerAvatar::SetFacebookID(const std::string& id)
{
    m_FacebookID = id;
    needLoadAvatar = true;
}

void PlayerAvatar::SetSprite(SpriteRef sprite)
{
    m_Image->m_Sprite = sprite;
}

Routine PlayerAvatar::ShowWhenThere()
{
    if (m_FacebookID == "myAvatar")
        SetSprite(m_UnknowSprite);
    const std::string path = ProfileManager::GetMyAvatarFilePath();
    while (!Files::Exists(path))
        co_await EndOfFrame();
    // A file that is no picture leaves the present one.
    if (const Ref<Texture> texture = AvatarTextureManager::LoadTexture(path))
        SetSprite(Sprites::FromTexture(texture));
}
