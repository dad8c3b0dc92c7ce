// A way through the world, laid out in a template or a scene: some points in the object's own frame, joined
// by straight lines or by a smooth curve. Ships fly along its sampled points, or along it by distance.
//
//     { "Name": "Path_Hook", "Path": { "Points": [[0, 12], [3, 6], [-2, 2]], "Curve": "Smooth" } }
#pragma once

#include "engine/anim/PathLine.h"
#include "engine/data/Fields.h"
#include "engine/scene/Component.h"

#include <vector>

class Path : public Component
{
public:
    enum class Curve
    {
        Straight,
        Smooth
    };
    static constexpr int kPerSegment = 10;

    // --- By its points, ten from each given point to the next, with the last one at the end.

    // In the world, as the object stands.
    std::vector<Vector3> Sample() const;
    // In the world, as if a copy of the object stood at this place without a parent, unturned.
    std::vector<Vector3> SampleAt(Vector3 position) const;

    // --- By distance, as the object stands.

    float Length() const;
    Vector3 PointAt(float fraction) const; // 0 to 1 of the length

    // The same for points that no template holds.
    static std::vector<Vector3> Through(const std::vector<Vector3>& points, Curve curve = Curve::Smooth,
                                        bool closed = false, int perSegment = kPerSegment);

    void Describe(Fields& fields) override; // "Points", "Curve", "Closed"

    // Not to be changed once it was measured.
    std::vector<Vector3> m_Points;
    Curve m_Curve = Curve::Smooth;
    bool m_Closed = false; // the last point leads back to the first

private:
    // Walked once a frame by every ship on it; measured anew only when the object was turned or scaled.
    const PathLine& Line() const;
    mutable PathLine m_Line;
    mutable Affine m_LinePlacing;
};

template <>
struct FieldNames<Path::Curve>
{
    static constexpr std::pair<std::string_view, Path::Curve> kNames[] = {{"Straight", Path::Curve::Straight},
                                                                          {"Smooth", Path::Curve::Smooth}};
};
