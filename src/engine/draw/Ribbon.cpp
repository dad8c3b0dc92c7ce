#include "engine/draw/Ribbon.h"

namespace {
// A sharp bend would draw its outer corner out to a needle.
constexpr float kLongestCorner = 2.f;

// From the middle of the band to its edge at a point, for a width of 2.
Vector2 SideAt(std::span<const RibbonPoint> points, std::size_t i)
{
    const auto side = [&points](std::size_t from) {
        const Vector2 way = (points[from + 1].at - points[from].at).Normalized();
        return Vector2{-way.y, way.x};
    };
    if (i == 0)
        return side(0);
    if (i + 1 == points.size())
        return side(i - 1);
    const Vector2 before = side(i - 1), middle = (before + side(i)).Normalized();
    const float cosine = middle.Dot(before);
    return cosine > 1.f / kLongestCorner ? middle / cosine : middle * kLongestCorner;
}
} // namespace

void DrawRibbon(DrawList& list, std::span<const RibbonPoint> points, const Cover& cover)
{
    if (points.size() < 2 || !cover.Shows())
        return;
    const Color tint = cover.Tint();
    std::vector<DrawVertex> vertices;
    std::vector<std::uint16_t> indices;
    vertices.reserve(points.size() * 2);
    indices.reserve(points.size() * 6);
    for (std::size_t i = 0; i < points.size(); ++i) {
        const RibbonPoint& point = points[i];
        const Vector2 side = SideAt(points, i) * (point.width / 2.f);
        const auto first = static_cast<std::uint16_t>(vertices.size());
        vertices.push_back({point.at + side, {point.along, 0.f}, point.color * tint});
        vertices.push_back({point.at - side, {point.along, 1.f}, point.color * tint});
        if (i + 1 < points.size())
            for (const int corner : {0, 1, 2, 2, 1, 3})
                indices.push_back(static_cast<std::uint16_t>(first + corner));
    }
    cover.AddMesh(list, vertices, indices);
}
