// A flat rectangle covered with a repeating picture: the ground far below, the stars, a sheet of clouds. Its
// object is in the middle; a change of the cover's offset lets the picture pass by.
#pragma once

#include "engine/draw/Cover.h"
#include "engine/draw/Renderer.h"

class PlaneRenderer : public Renderer
{
public:
    void Draw(DrawList& list) override;
    void Describe(Fields& fields) override; // "Size", "Repeats", "Color", and those of Cover

    Vector2 m_Size{10.8f, 19.2f}; // units of the world; this is the whole view
    Vector2 m_Repeats{1.f, 1.f};
    Color m_Color;
    Cover m_Cover;
};
