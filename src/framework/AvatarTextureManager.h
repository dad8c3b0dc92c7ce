// Picture files from the player's own folder, read once and kept until the game ends.
#pragma once

#include "engine/draw/Texture.h"

namespace AvatarTextureManager {

// By the file's full path; none when it is no picture.
Ref<Texture> LoadTexture(const std::string& path);

} // namespace AvatarTextureManager
