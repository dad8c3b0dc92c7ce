// A tail that its object draws behind itself and that fades with time.
#pragma once

#include "engine/draw/Cover.h"
#include "engine/draw/Renderer.h"

#include <deque>

class TrailRenderer : public Renderer
{
public:
    // Forgets the way so far: for an object that was put somewhere else.
    void Clear() { m_Way.clear(); }

    void OnDisable() override;
    void OnFrame() override;
    void Draw(DrawList& list) override;
    void Describe(Fields& fields) override; // the names below without m_, and those of Cover

    float m_Time = 0.5f;                         // seconds until a place is forgotten
    float m_StartWidth = 0.2f, m_EndWidth = 0.f; // at the object and at the far end
    Color m_StartColor, m_EndColor{1.f, 1.f, 1.f, 0.f};
    Cover m_Cover;

private:
    struct Place
    {
        Vector2 at;
        double since;
    };
    std::deque<Place> m_Way; // the oldest first
};
