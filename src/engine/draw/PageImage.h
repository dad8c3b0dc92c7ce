// Makes the pixels of a page of sprites from their files, or takes them from the cache.
#pragma once

#include "engine/draw/Image.h"

#include <string>
#include <vector>

struct PageItem
{
    std::string file;
    int x, y, width, height; // in pixels, without the border
};

// One more pixel around each picture repeats its edge, so that neighbours never shine through.
constexpr int kPageBorder = 1;

Image LoadPage(const std::vector<PageItem>& items, int width, int height, float density);
