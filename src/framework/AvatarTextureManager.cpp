#include "framework/AvatarTextureManager.h"

#include "engine/core/Files.h"
#include "engine/draw/Sprite.h"

#include <map>

Ref<Texture> AvatarTextureManager::LoadTexture(const std::string& path)
{
    static std::map<std::string, Ref<Texture>> avatars;
    Ref<Texture>& avatar = avatars[path];
    if (!avatar) // one that couldn't be read may have been written since
        if (const auto bytes = Files::Read(path))
            avatar = Sprites::TextureFromPng(*bytes, path);
    return avatar;
}
