/*
 * Makes a dense row of points from the few given ones and brings it into the world. Through works
 * in the object's own frame and Placed moves its result. Sample and SampleAt return world points,
 * while Line keeps a measured line without the object's position, which PointAt adds.
 */
#include "engine/anim/Path.h"

#include "engine/scene/Object.h"

REGISTER_COMPONENT(Path);

namespace {
// Goes through b at 0 and c at 1, heading as the neighbours a and d say.
Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
{
    // At t = 1 the terms of a, b and d cancel out and 2c * 0.5 = c is left.
    return (b * 2.f + (c - a) * t + (a * 2.f - b * 5.f + c * 4.f - d) * (t * t) +
            (b * 3.f - a - c * 3.f + d) * (t * t * t)) *
           0.5f;
}

std::vector<Vector3> Placed(std::vector<Vector3> points, const Affine& placing, float z)
{
    // The height is only shifted: the placing turns and scales x and y alone.
    for (Vector3& point : points)
        point = Vector3(placing.Apply(point.XY()), point.z + z);
    return points;
}
} // namespace

std::vector<Vector3> Path::Through(const std::vector<Vector3>& points, Curve curve, bool closed,
                                   int perSegment)
{
    const int count = static_cast<int>(points.size());
    // The straight continuation below needs two points.
    if (count < 2)
        return points;
    const auto at = [&](int i) {
        if (closed)
            return points[(i + count) % count];
        // The line goes on straight beyond its ends.
        return i < 0        ? points[0] * 2.f - points[1]
               : i >= count ? points[count - 1] * 2.f - points[count - 2]
                            : points[i];
    };
    std::vector<Vector3> sampled;
    // Closed lines have one more stretch, back to the start. Three points with 10 steps give 21
    // samples when open, 31 when closed.
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        for (int step = 0; step < perSegment; ++step) {
            const float t = static_cast<float>(step) / static_cast<float>(perSegment);
            sampled.push_back(curve == Curve::Straight
                                  ? Lerp(at(i), at(i + 1), t)
                                  : CatmullRom(at(i - 1), at(i), at(i + 1), at(i + 2), t));
        }
    }
    // The steps stop short of t = 1, since the next stretch begins there, so the very end is added
    // here.
    sampled.push_back(closed ? points.front() : points.back());
    return sampled;
}

std::vector<Vector3> Path::Sample() const
{
    return Placed(Through(m_Points, m_Curve, m_Closed), GetObject().WorldPlacing(), GetObject().Position().z);
}

std::vector<Vector3> Path::SampleAt(Vector3 position) const
{
    // Only the object's own scale counts here, not that of its parents.
    return Placed(Through(m_Points, m_Curve, m_Closed),
                  Affine::Of(position.XY(), 0.f, GetObject().LocalScale().XY()), position.z);
}

const PathLine& Path::Line() const
{
    const Affine placing = GetObject().WorldPlacing();
    // The position is left out of the comparison and of the line, so an object that merely moves
    // needs no new measuring. Changed points go unnoticed here.
    if (m_Line.IsEmpty() || !(placing.xAxis == m_LinePlacing.xAxis) ||
        !(placing.yAxis == m_LinePlacing.yAxis)) {
        m_LinePlacing = {placing.xAxis, placing.yAxis, {}};
        m_Line = PathLine(Placed(Through(m_Points, m_Curve, m_Closed), m_LinePlacing, 0.f));
    }
    return m_Line;
}

float Path::Length() const
{
    return Line().Length();
}

Vector3 Path::PointAt(float fraction) const
{
    return Line().PointAt(fraction) + GetObject().Position();
}

void Path::Describe(Fields& fields)
{
    fields("Points", m_Points)("Curve", m_Curve)("Closed", m_Closed);
}
