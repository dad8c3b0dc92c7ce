// A line through many points that is walked by distance, whatever the gaps between them.
#pragma once

#include "engine/core/Vector.h"

#include <vector>

class PathLine
{
public:
    PathLine() = default;
    explicit PathLine(std::vector<Vector3> points);

    bool IsEmpty() const { return m_Points.empty(); }
    float Length() const { return m_Distances.empty() ? 0.f : m_Distances.back(); }
    // From 0, the first point, to 1, the last one; the origin when there is no point.
    Vector3 PointAt(float fraction) const;
    const std::vector<Vector3>& Points() const { return m_Points; }

private:
    std::vector<Vector3> m_Points;
    std::vector<float> m_Distances; // of each point from the first
};
