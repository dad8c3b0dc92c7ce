#include "engine/draw/RepeatMesh.h"

namespace {

constexpr float kRounding = 0.0001f;  // of a picture: no repeat for that little
constexpr float kMostRepeats = 256.f; // a slip in the numbers must not fill the memory

using Polygon = std::vector<DrawVertex>;

DrawVertex Between(const DrawVertex& a, const DrawVertex& b, float t)
{
    const auto mix = [t](std::uint8_t from, std::uint8_t to) {
        return static_cast<std::uint8_t>(Lerp(from, to, t) + 0.5f);
    };
    return {a.position + (b.position - a.position) * t,
            a.texture + (b.texture - a.texture) * t,
            {mix(a.color.r, b.color.r), mix(a.color.g, b.color.g), mix(a.color.b, b.color.b),
             mix(a.color.a, b.color.a)}};
}

// What lies on one side of a line through the picture: where sign * (texture.*axis - limit) >= 0.
Polygon Cut(const Polygon& polygon, float Vector2::*axis, float limit, float sign)
{
    Polygon kept;
    for (std::size_t i = 0; i < polygon.size(); ++i) {
        const DrawVertex &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
        const float da = sign * (a.texture.*axis - limit), db = sign * (b.texture.*axis - limit);
        if (da >= 0.f)
            kept.push_back(a);
        if ((da > 0.f && db < 0.f) || (da < 0.f && db > 0.f))
            kept.push_back(Between(a, b, da / (da - db)));
    }
    return kept;
}

// Calls `each` for every strip between two whole numbers, moved back into the picture.
template <class Each>
void Strips(const Polygon& polygon, float Vector2::*axis, Each each)
{
    float low = 1e30f, high = -1e30f;
    for (const DrawVertex& vertex : polygon) {
        low = std::min(low, vertex.texture.*axis);
        high = std::max(high, vertex.texture.*axis);
    }
    const float first = std::floor(low + kRounding);
    const float end = std::min(std::max(std::ceil(high - kRounding), first + 1.f), first + kMostRepeats);
    for (float at = first; at < end; at += 1.f) {
        Polygon strip = Cut(Cut(polygon, axis, at, 1.f), axis, at + 1.f, -1.f);
        for (DrawVertex& vertex : strip)
            vertex.texture.*axis -= at;
        if (strip.size() >= 3)
            each(strip);
    }
}

} // namespace

bool RepeatsPicture(std::span<const DrawVertex> vertices)
{
    return std::any_of(vertices.begin(), vertices.end(), [](const DrawVertex& vertex) {
        const Vector2 at = vertex.texture;
        return at.x < -kRounding || at.y < -kRounding || at.x > 1.f + kRounding || at.y > 1.f + kRounding;
    });
}

void RepeatMesh(std::span<const DrawVertex> vertices, std::span<const std::uint16_t> indices,
                std::vector<DrawVertex>& repeated, std::vector<std::uint16_t>& repeatedIndices)
{
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
        const Polygon triangle{vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]};
        Strips(triangle, &Vector2::x, [&](const Polygon& column) {
            Strips(column, &Vector2::y, [&](const Polygon& cell) {
                const std::size_t first = repeated.size();
                if (first + cell.size() > 0xffff)
                    return;
                repeated.insert(repeated.end(), cell.begin(), cell.end());
                for (std::size_t corner = 2; corner < cell.size(); ++corner)
                    for (const std::size_t index : {first, first + corner - 1, first + corner})
                        repeatedIndices.push_back(static_cast<std::uint16_t>(index));
            });
        });
    }
}
