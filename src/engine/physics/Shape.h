// Where a circle or a box stands in the world, and the exact tests on it. A box may be turned and may have
// rounded corners; a circle is one without sides. Everything that meets in the game is tested here, colliders
// and bullets alike.
#pragma once

#include "engine/core/Vector.h"

#include <optional>

// A box along the world's axes.
struct Bounds
{
    Vector2 min, max;

    constexpr bool Overlaps(const Bounds& o) const
    {
        return min.x <= o.max.x && o.min.x <= max.x && min.y <= o.max.y && o.min.y <= max.y;
    }
    constexpr Bounds Grown(float by) const { return {{min.x - by, min.y - by}, {max.x + by, max.y + by}}; }
};

struct Shape
{
    Vector2 center;
    Vector2 half;         // half width and height along its own axes; zero for a circle
    float radius = 0.f;   // of a circle, or of the corners
    Vector2 axis{1.f, 0}; // the direction of its width, of length 1

    static Shape Circle(Vector2 center, float radius) { return {center, {}, radius}; }
    static Shape Box(Vector2 center, Vector2 size, float degrees = 0.f);

    bool IsCircle() const { return half.x == 0.f && half.y == 0.f; }
    Bounds GetBounds() const
    {
        const Vector2 reach{std::abs(axis.x) * half.x + std::abs(axis.y) * half.y + radius,
                            std::abs(axis.y) * half.x + std::abs(axis.x) * half.y + radius};
        return {center - reach, center + reach};
    }

    // Shapes that only just meet touch.
    bool TouchesCircle(Vector2 point, float circleRadius) const
    {
        const Vector2 away = point - center;
        const float x = std::max(std::abs(away.Dot(axis)) - half.x, 0.f);
        const float y = std::max(std::abs(axis.x * away.y - axis.y * away.x) - half.y, 0.f);
        const float reach = radius + circleRadius;
        return x * x + y * y <= reach * reach;
    }
    bool Touches(const Shape& other) const;
    // How far a ray of this direction (length 1) goes until it meets the shape: 0 when it starts inside, none
    // when it misses.
    std::optional<float> MeetsRay(Vector2 from, Vector2 direction) const;
};
