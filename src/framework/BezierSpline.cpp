/*
 * Turns a part of the whole way into a place on a chain of cubic curves. Measuring is put off
 * until a length or place is asked for, and its result is kept in m_Shares until SetPoints clears
 * it.
 */
#include "framework/BezierSpline.h"

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

#include <algorithm>

REGISTER_COMPONENT(BezierSpline);

float BezierSpline::Length()
{
    Measure();
    return m_Length;
}

void BezierSpline::SetLength(float length)
{
    Measure(); // now, not over this length later
    m_Length = length;
}

Vector3 BezierSpline::GetPointRuntime(float t)
{
    Measure();
    const int last = CurveCount() - 1;
    if (last < 0)
        return GetObject().ToWorld(m_Points.empty() ? Vector3() : m_Points.front());
    if (t >= 1.f)
        return GetObject().ToWorld(PointOf(last, 1.f));
    int curve = 0;
    // With shares 0.25 and 0.75, t = 0.4 leaves 0.15 for the second curve, a part of 0.2. Stopping
    // at the last curve keeps rounding from running past the shares.
    while (curve < last && t > m_Shares[curve])
        t -= m_Shares[curve++];
    const float part = m_Shares[curve] > 0.f ? t / m_Shares[curve] : 1.f;
    return GetObject().ToWorld(PointOf(curve, std::clamp(part, 0.f, 1.f)));
}

void BezierSpline::SetPoints(std::vector<Vector3> points)
{
    m_Points = std::move(points);
    // Makes the next Measure work again, which also replaces a length that was set.
    m_Shares.clear();
}

Vector3 BezierSpline::PointOf(int curve, float t) const
{
    // Neighbours share a point: curve 0 uses points 0 to 3, curve 1 points 3 to 6.
    const Vector3* p = &m_Points[curve * 3];
    const float rest = 1.f - t;
    return p[0] * (rest * rest * rest) + p[1] * (3.f * rest * rest * t) + p[2] * (3.f * rest * t * t) +
           p[3] * (t * t * t);
}

void BezierSpline::Measure()
{
    if (!m_Shares.empty() || CurveCount() == 0)
        return;
    // Each curve's length is the sum of 64 straight steps, taken in world space so that the
    // object's scale counts.
    constexpr int kSteps = 64;
    m_Length = 0.f;
    for (int curve = 0; curve < CurveCount(); ++curve) {
        float length = 0.f;
        Vector3 from = GetObject().ToWorld(PointOf(curve, 0.f));
        for (int step = 1; step <= kSteps; ++step) {
            const Vector3 to = GetObject().ToWorld(PointOf(curve, static_cast<float>(step) / kSteps));
            length += (to - from).Length();
            from = to;
        }
        m_Shares.push_back(length);
        m_Length += length;
    }
    for (float& share : m_Shares)
        share = m_Length > 0.f ? share / m_Length : 0.f;
}

void BezierSpline::Describe(Fields& fields)
{
    fields("Points", m_Points);
}
