// A shared look: a texture that may be replaced, its offset and a tint. Whoever draws with a material changes when it
// changes. Materials are known by name; one that has no texture yet draws nothing.
#pragma once

#include "engine/draw/Sprite.h"

#include <string_view>

class Material : public Trackable
{
public:
    std::string name;
    Ref<Texture> texture;
    Vector2 offset; // in parts of the texture; it repeats
    Color tint;
    bool additive = false;

    // The one of this name, made when first asked for.
    static Material& Named(std::string_view name);
};
