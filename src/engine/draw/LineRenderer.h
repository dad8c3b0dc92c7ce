// A line through two or more points: a beam, a lightning bolt, an aiming line. Its picture lies along it, the
// left edge at the first point.
#pragma once

#include "engine/draw/Cover.h"
#include "engine/draw/Renderer.h"

class LineRenderer : public Renderer
{
public:
    void SetPoint(int index, Vector3 point); // makes room for it
    void SetWidth(float width) { m_StartWidth = m_EndWidth = width; }
    // From the first point to the last.
    float Length() const;

    void Draw(DrawList& list) override;
    void Describe(Fields& fields) override; // the names below without m_, and those of Cover

    std::vector<Vector3> m_Points{{}, {0.f, 1.f}};
    bool m_World = false; // the points are places in the world, not in the object's frame
    float m_StartWidth = 0.1f, m_EndWidth = 0.1f; // units of the frame that the points are in
    Color m_StartColor, m_EndColor;
    float m_PictureLength =
        0.f; // after so much of the line the picture repeats; 0 stretches it over the whole
    Cover m_Cover;
};
