// The letters that were drawn so far, as pictures on shared textures. A letter costs something once for each
// size in which it is shown, and nothing after that.
#pragma once

#include "engine/draw/Texture.h"

#include <cstdint>

struct Glyph
{
    Texture* page = nullptr; // none for letters without ink, such as the space
    Rect part;               // of the page, 0 to 1, y downwards
    Vector2 offset,
        size; // in pixels, from the pen's place on the baseline to the lower left corner; y upwards
};

namespace GlyphPages {

// Glyphs that were kept are good as long as this number stays the same. Ask before looking at any in a frame.
int Generation();
const Glyph* Find(std::uint64_t key);
// `offset` as in the glyph.
const Glyph& Add(std::uint64_t key, const Image& ink, Vector2 offset);

} // namespace GlyphPages
