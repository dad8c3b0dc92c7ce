// Which sprites have borders that keep their size when the sprite is stretched: assets/nine_slices.json.
//
//     { "panel": 40, "ribbon": [60, 0, 60, 0] }
//
// One number for all sides, or left, top, right, bottom; in UI units.
#pragma once

#include <string_view>

struct Borders
{
    float left = 0.f, top = 0.f, right = 0.f, bottom = 0.f;
    bool Any() const { return left + bottom + right + top > 0.f; }
};

// None for sprites that the file doesn't name.
Borders BordersOf(std::string_view sprite);
