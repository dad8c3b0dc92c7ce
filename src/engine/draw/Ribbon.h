// A band along a row of points: the shape of lines and trails.
#pragma once

#include "engine/draw/Cover.h"

struct RibbonPoint
{
    Vector2 at; // in the world
    float width;
    Color color;
    float along; // of the picture's width, 0 at its left edge
};

void DrawRibbon(DrawList& list, std::span<const RibbonPoint> points, const Cover& cover);
