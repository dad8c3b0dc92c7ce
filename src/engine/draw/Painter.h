// Draws textured triangles into pixels in memory, as smoothly as a graphics chip would. Pictures that are
// made without a window come from here; what the SDL library has for this shows every rotated picture with
// teeth.
#pragma once

#include "engine/draw/DrawList.h"

struct PaintArea
{
    int left, top, right, bottom; // pixels, the last two not included
};

// Positions are pixels from the upper left corner. Without a texture the triangles are plain colour.
struct PaintJob
{
    const Image* texture;
    bool multiply, smooth;
    const DrawVertex* vertices;
    const int* indices;
    std::size_t indexCount;
};
void Paint(Image& target, const PaintArea& area, const PaintJob& job);
