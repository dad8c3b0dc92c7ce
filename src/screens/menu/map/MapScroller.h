// The finger's way over the map. It can also glide to a place by itself, until the finger wants something else.
#pragma once

#include "engine/ui/ScrollRect.h"

class MapScroller : public ScrollRect
{
public:
    // `x` of the content; it sets out after so many seconds.
    void GlideTo(float x, float rest);

    void OnFrame() override;
    void OnPressInside(const Touch& touch) override;

protected:
    Vector2 GlideSpeed() const override;

private:
    float WayToGoal() const;
    float m_Goal = 0.f, m_Rest = 0.f;
    bool m_Gliding = false;
};
