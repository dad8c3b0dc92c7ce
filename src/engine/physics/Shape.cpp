/*
 * Tests shapes against each other and against rays, mostly in a box's own frame: a dot product
 * with its axis measures along the width, a cross product along the height. Axis and ray direction
 * must have length 1, or these are no distances.
 */
#include "engine/physics/Shape.h"

Shape Shape::Box(Vector2 center, Vector2 size, float degrees)
{
    const float angle = degrees * kDegToRad;
    return {center, size / 2.f, 0.f,
            degrees == 0.f ? Vector2{1.f, 0.f} : Vector2{std::cos(angle), std::sin(angle)}};
}

bool Shape::Touches(const Shape& other) const
{
    if (other.IsCircle())
        return TouchesCircle(other.center, other.radius);
    if (IsCircle())
        return other.TouchesCircle(center, radius);
    // Two boxes are apart when they are apart along one of their sides. Rounded corners count as full ones
    // here.
    const Vector2 between = other.center - center;
    const float cosine = std::abs(axis.Dot(other.axis));
    const float sine = std::abs(axis.x * other.axis.y - axis.y * other.axis.x);
    const Vector2 mine = half + Vector2{radius, radius},
                  theirs = other.half + Vector2{other.radius, other.radius};
    // The other box's half size is projected onto this one's sides: 1 by 1 turned by 45 degrees
    // reaches 0.707 + 0.707 = 1.414 each way. Edges that just meet are not apart.
    const auto apart = [&between, cosine, sine](Vector2 direction, Vector2 here, Vector2 there) {
        const float x = std::abs(between.Dot(direction));
        const float y = std::abs(direction.x * between.y - direction.y * between.x);
        return x > here.x + cosine * there.x + sine * there.y ||
               y > here.y + sine * there.x + cosine * there.y;
    };
    return !apart(axis, mine, theirs) && !apart(other.axis, theirs, mine);
}

std::optional<float> Shape::MeetsRay(Vector2 from, Vector2 direction) const
{
    if (TouchesCircle(from, 0.f))
        return 0.f;
    const Vector2 away = from - center;
    if (IsCircle()) {
        const float towards = -away.Dot(direction);
        const float passing = away.x * direction.y - away.y * direction.x; // the distance of the ray's line
        const float depth = radius * radius - passing * passing;
        // The start is outside here, so a centre behind it means a miss. For radius 1 at (5, 0.6)
        // and a ray from (0, 0) along x, towards is 5, passing 0.6 and depth 0.64: met at 5 - 0.8
        // = 4.2.
        if (towards <= 0.f || depth < 0.f)
            return std::nullopt;
        return std::max(towards - std::sqrt(depth), 0.f);
    }
    const Vector2 start{away.Dot(axis), axis.x * away.y - axis.y * away.x};
    const Vector2 way{direction.Dot(axis), axis.x * direction.y - axis.y * direction.x};
    // The ray is in the box while it is between both pairs of sides. As enter begins at 0, a box
    // behind the start is a miss.
    float enter = 0.f, leave = INFINITY;
    const auto cut = [&enter, &leave](float at, float speed, float reach) {
        // A ray parallel to these sides never crosses them, and its speed of 0 must not divide.
        if (speed == 0.f)
            return std::abs(at) <= reach;
        const float near = (-std::copysign(reach, speed) - at) / speed;
        const float far = (std::copysign(reach, speed) - at) / speed;
        enter = std::max(enter, near);
        leave = std::min(leave, far);
        return enter <= leave;
    };
    if (!cut(start.x, way.x, half.x + radius) || !cut(start.y, way.y, half.y + radius))
        return std::nullopt;
    return enter;
}
