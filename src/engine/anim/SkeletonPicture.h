// A skeleton on a canvas. Its origin is its element's pivot; the element's size doesn't matter to it.
#pragma once

#include "engine/anim/SkeletonAnimation.h"
#include "engine/scene/Layout.h"

class SkeletonPicture : public SkeletonAnimation, public LayoutPart
{
public:
    void Draw(DrawList&) override {} // the canvas draws it in its turn
    void Paint(DrawList& list, const ElementFrame& frame) override;
};
