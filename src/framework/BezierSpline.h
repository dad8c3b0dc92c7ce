// A curve for ships to fly along, drawn in a template:
//
//     "BezierSpline": { "Points": [[0, 0], [0, 3], [4, 3], [4, 0]] }
//
// Points are in the object's own frame: the start, then for each piece two handles and the end. A ship moves
// evenly along it when it asks by the way it has gone: GetPointRuntime(way / Length()).
#pragma once

#include "engine/scene/Component.h"

#include <vector>

class BezierSpline : public Component
{
public:
    // World units. A length that was set holds; it makes ships faster or slower, not the curve longer.
    float Length();
    void SetLength(float length);
    // The place in the world at this part of the whole way, 0 the start and 1 or more the end.
    Vector3 GetPointRuntime(float t);

    void SetPoints(std::vector<Vector3> points);
    void Describe(Fields& fields) override;

private:
    int CurveCount() const { return m_Points.size() < 4 ? 0 : static_cast<int>(m_Points.size() - 1) / 3; }
    // In the object's frame.
    Vector3 PointOf(int curve, float t) const;
    void Measure();

    std::vector<Vector3> m_Points;
    std::vector<float> m_Shares; // of each piece in the whole way; empty until measured
    float m_Length = 0.f;
};
