/*
 * Paints the skeleton's pose at its element's placing, with the axes a hundred times longer and
 * the origin left alone.
 */
#include "engine/anim/SkeletonPicture.h"

#include "engine/ui/ElementFrame.h"

REGISTER_COMPONENT(SkeletonPicture);

void SkeletonPicture::Paint(DrawList& list, const ElementFrame& frame)
{
    constexpr float kElementUnits = 100.f; // to one of the world
    const Affine& element = frame.placing;
    DrawPose(list, {element.xAxis * kElementUnits, element.yAxis * kElementUnits, element.origin},
             frame.tint);
}
