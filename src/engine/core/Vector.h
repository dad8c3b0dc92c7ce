// Points, colours and rectangles: plain values used all over the game.
#pragma once

#include <algorithm>
#include <cmath>

constexpr float kPi = 3.14159265358979f;
constexpr float kDegToRad = kPi / 180.f;
constexpr float kRadToDeg = 180.f / kPi;

// Two points closer than this are one place.
constexpr float kSamePlace = 0.00001f;

struct Vector2
{
    float x = 0.f, y = 0.f;

    constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vector2 operator/(float f) const { return {x / f, y / f}; }
    Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    Vector2& operator*=(float f) { return *this = *this * f; }

    constexpr float Dot(Vector2 o) const { return x * o.x + y * o.y; }
    constexpr float LengthSquared() const { return x * x + y * y; }
    float Length() const { return std::sqrt(LengthSquared()); }
    // Something too short to have a direction gives zero, never NaN.
    Vector2 Normalized() const
    {
        const float length = Length();
        return length > kSamePlace ? *this / length : Vector2{};
    }
    bool operator==(Vector2 o) const { return (*this - o).LengthSquared() < kSamePlace * kSamePlace; }
};

struct Vector3
{
    float x = 0.f, y = 0.f, z = 0.f;

    constexpr Vector3() = default;
    constexpr Vector3(float px, float py, float pz = 0.f) : x(px), y(py), z(pz) {}
    constexpr Vector3(Vector2 v, float pz = 0.f) : x(v.x), y(v.y), z(pz) {}

    constexpr Vector2 XY() const { return {x, y}; }
    constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr Vector3 operator*(Vector3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    constexpr Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
    Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    Vector3& operator*=(float f) { return *this = *this * f; }

    constexpr float Dot(Vector3 o) const { return x * o.x + y * o.y + z * o.z; }
    constexpr float LengthSquared() const { return Dot(*this); }
    float Length() const { return std::sqrt(LengthSquared()); }
    Vector3 Normalized() const
    {
        const float length = Length();
        return length > kSamePlace ? *this / length : Vector3{};
    }
    bool operator==(Vector3 o) const { return (*this - o).LengthSquared() < kSamePlace * kSamePlace; }
};

// Red, green, blue and opacity, each from 0 to 1.
struct Color
{
    float r = 1.f, g = 1.f, b = 1.f, a = 1.f;

    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr bool operator==(const Color&) const = default;
};

// A box given by its lower left corner and its size.
struct Rect
{
    float x = 0.f, y = 0.f, width = 0.f, height = 0.f;

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vector2 Center() const { return {x + width / 2.f, y + height / 2.f}; }
    constexpr bool Contains(Vector2 p) const
    {
        return p.x >= x && p.x <= Right() && p.y >= y && p.y <= Top();
    }
    // What both cover; without size when they don't meet.
    constexpr Rect Common(const Rect& o) const
    {
        const float left = std::max(x, o.x), bottom = std::max(y, o.y);
        return {left, bottom, std::max(0.f, std::min(Right(), o.Right()) - left),
                std::max(0.f, std::min(Top(), o.Top()) - bottom)};
    }
    constexpr bool operator==(const Rect&) const = default;
};

// A placing in the plane: turned and scaled axes and an origin. Points go through it parent last.
struct Affine
{
    Vector2 xAxis{1.f, 0.f}, yAxis{0.f, 1.f}, origin;

    static Affine Of(Vector2 position, float degrees, Vector2 scale)
    {
        if (degrees == 0.f)
            return {{scale.x, 0.f}, {0.f, scale.y}, position};
        const float c = std::cos(degrees * kDegToRad), s = std::sin(degrees * kDegToRad);
        return {{c * scale.x, s * scale.x}, {-s * scale.y, c * scale.y}, position};
    }
    constexpr Vector2 Turn(Vector2 v) const { return xAxis * v.x + yAxis * v.y; }
    constexpr Vector2 Apply(Vector2 p) const { return Turn(p) + origin; }
    constexpr Affine operator*(const Affine& inner) const
    {
        return {Turn(inner.xAxis), Turn(inner.yAxis), Apply(inner.origin)};
    }
    // The point that Apply would bring to `p`; a flattened placing (scale 0) gives its origin.
    constexpr Vector2 Inverse(Vector2 p) const
    {
        const float det = xAxis.x * yAxis.y - xAxis.y * yAxis.x;
        if (det == 0.f)
            return {};
        const Vector2 d = p - origin;
        return {(d.x * yAxis.y - d.y * yAxis.x) / det, (d.y * xAxis.x - d.x * xAxis.y) / det};
    }
};

constexpr float Lerp(float from, float to, float t)
{
    return from + (to - from) * t;
}
// From 0 to 1 with a soft start and a soft end.
constexpr float SmoothStep(float t)
{
    t = std::clamp(t, 0.f, 1.f);
    return t * t * (3.f - 2.f * t);
}
constexpr Vector3 Lerp(Vector3 from, Vector3 to, float t)
{
    return from + (to - from) * t;
}
constexpr Color Lerp(Color from, Color to, float t)
{
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

// An angle in [0, 360).
inline float WrapDegrees(float degrees)
{
    float wrapped = std::fmod(degrees, 360.f);
    if (wrapped < 0.f)
        wrapped += 360.f;
    return wrapped < 360.f ? wrapped : 0.f; // a tiny bit below 0 rounds up to the whole turn
}

// The shortest turn from one angle to another, above -180 and up to 180.
inline float TurnBetween(float from, float to)
{
    const float turn = WrapDegrees(to - from);
    return turn > 180.f ? turn - 360.f : turn;
}

// One step of at most `step` towards the target; lands exactly on it when the step covers the distance.
inline Vector3 MoveTowards(Vector3 from, Vector3 to, float step)
{
    const Vector3 way = to - from;
    const float distance = way.Length();
    return distance <= step || distance < kSamePlace ? to : from + way * (step / distance);
}
