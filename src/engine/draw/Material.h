// A shared look: a texture that may be replaced, its offset and a tint. Whoever draws with a material changes
// when it changes. Materials are known by name; one that has no texture yet draws nothing.
#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"

#include <string_view>

class Material : public Trackable
{
public:
    std::string name;
    SpriteRef sprite; // Sprites::FromTexture for one that was read at run time
    Vector2 offset;   // in pictures, which repeat; growing, it moves them left and down
    Color tint;

    // The one of this name, made when first asked for. It lives as long as the game.
    static Material& Named(std::string_view name);
};

// In data files a material is its name.
template <>
struct FieldTraits<Ref<Material>> : PlainFieldTraits<Ref<Material>>
{
    static std::string Expects() { return "the name of a material"; }
    static bool Read(const DataNode& node, Ref<Material>& value, FieldReader& reader);
};
