// The finger's way over the map. It can also glide to a place by itself, until the finger wants something else.
#pragma once

#include "engine/ui/ScrollRect.h"

class MapScroller : public ScrollRect
{
public:
    // `x` of the content.
    void GlideTo(float x);

    void OnFrame() override;
    void OnPressInside(const Touch& touch) override;

private:
    float m_Goal = 0.f;
    bool m_Gliding = false;
};
