// A text broken into lines: where each letter's pen stands. Chinese breaks between any two characters, except
// before marks that close and after marks that open; other words stay whole as long as they fit on a line.
#pragma once

#include "engine/core/Vector.h"

#include <string_view>
#include <vector>

class Typeface;

struct TextBlock
{
    struct Letter
    {
        char32_t character;
        float x; // from the beginning of its line
    };
    struct Line
    {
        int first, end; // letters
        float width;
    };
    std::vector<Letter> letters;
    std::vector<Line> lines;
    float size = 0.f;     // of the letters
    float lineStep = 0.f; // from one line to the next
    Vector2 extent;       // the widest line, and the height of all

    // The baseline of a line, downwards from the block's upper edge.
    float Baseline(int line) const;
};

// Lines are at most `width` long; 0 is without limit. `spacing` is 1 for normal lines.
TextBlock LayOutText(std::u32string_view text, Typeface& typeface, float size, float spacing, float width);
// The largest size from `most` down to `least` with which the text fits into a rectangle; `least` when none
// does.
TextBlock FitText(std::u32string_view text, Typeface& typeface, float least, float most, float spacing,
                  Vector2 room, bool wrap);
// What doesn't fit into a single line's room gives way to an ellipsis.
void ShortenText(TextBlock& block, Typeface& typeface, float width);
