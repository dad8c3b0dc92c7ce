// Pictures. A sprite is a part of a texture with a name, a size and a pivot; the ones that the game carries
// are SVG or PNG files below assets/sprites, known by their file's name without folder and ending, and packed
// into a few large textures. A missing picture reads as none and draws nothing.
#pragma once

#include "engine/core/Vector.h"
#include "engine/data/Fields.h"
#include "engine/draw/Texture.h"

#include <string>
#include <string_view>

class Sprite : public Trackable
{
public:
    std::string name;
    Ref<Texture> texture;
    Rect part{0.f, 0.f, 1.f, 1.f}; // of the texture, 0 to 1, y downwards as the pixels lie
    Vector2 size;                  // UI units: 100 are one unit of the world
    Vector2 pivot{0.5f, 0.5f};     // from the lower left corner
};
using SpriteRef = Ref<const Sprite>;

namespace Sprites {

// By exact name; none when there is no such picture.
SpriteRef Find(std::string_view name);
// The textures that hold the pictures of a folder below assets/sprites, or a very large picture's own by its name.
std::vector<Ref<Texture>> Pages(std::string_view folder);
// Reads these textures' pixels in the background, one after the other, so that who draws or readies them needn't wait.
void ReadAhead(const std::vector<std::string>& folders);
// Waits for the texture that is being read; the others are read when wanted.
void StopReading();

// --- Textures made at run time. They live until destroyed.

// From the bytes of a PNG file; none when they are broken.
Ref<Texture> TextureFromPng(std::string_view bytes, const std::string& name);
Ref<Texture> TextureFromImage(Image image, const std::string& name);
// Also the sprites that were made from it.
void Destroy(Texture* texture);
// The whole texture as a sprite, which goes with its texture.
SpriteRef FromTexture(const Ref<Texture>& texture, Vector2 pivot = {0.5f, 0.5f});

// --- For the host, tools and tests.

// Takes the pictures from this folder instead of assets/sprites.
void SetFolder(const std::string& folder);
// How many pixels a unit gets: for pictures that are shown smaller than the reference screen.
void SetDensity(float pixelsPerUnit);

} // namespace Sprites

// In data files a sprite is its name. An unknown name is a slip; "" is none.
template <>
struct FieldTraits<SpriteRef> : PlainFieldTraits<SpriteRef>
{
    static std::string Expects() { return "the name of a picture below assets/sprites"; }
    static bool Read(const DataNode& node, SpriteRef& value, FieldReader& reader);
};
