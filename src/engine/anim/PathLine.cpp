/*
 * Adds up the distance of each point from the first, then finds a place on the line by searching
 * those sums.
 */
#include "engine/anim/PathLine.h"

PathLine::PathLine(std::vector<Vector3> points) : m_Points(std::move(points))
{
    m_Distances.reserve(m_Points.size());
    float distance = 0.f;
    for (std::size_t i = 0; i < m_Points.size(); ++i) {
        distance += i > 0 ? (m_Points[i] - m_Points[i - 1]).Length() : 0.f;
        m_Distances.push_back(distance);
    }
}

Vector3 PathLine::PointAt(float fraction) const
{
    if (m_Points.empty())
        return {};
    const float distance = fraction * Length();
    // The first point farther than the distance, so the two neighbours differ and the division
    // below has no zero, even with doubled points. Sums 0, 3, 3, 7 at 0.5 give 3.5, i = 3 and t =
    // 0.5 / 4 = 0.125.
    const auto next = std::upper_bound(m_Distances.begin(), m_Distances.end(), distance);
    if (next == m_Distances.begin())
        return m_Points.front();
    if (next == m_Distances.end())
        return m_Points.back();
    const std::size_t i = next - m_Distances.begin();
    const float t = (distance - m_Distances[i - 1]) / (m_Distances[i] - m_Distances[i - 1]);
    return Lerp(m_Points[i - 1], m_Points[i], t);
}
