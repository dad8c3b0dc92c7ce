// Asking the world what stands where: rays against all colliders at work. Answers are of this very moment; use them at
// once, or keep a Ref. A layer mask has one bit for each layer of objects that counts.
#pragma once

#include "engine/physics/Collider.h"

#include <optional>
#include <span>
#include <vector>

struct RayHit
{
    Collider* collider;
    Vector2 point;
    float distance;
};

namespace Physics {

constexpr int kAllLayers = ~0;
constexpr int kStepsPerSecond = 50;

// The nearest collider on the way, or none. One that holds the starting point is met there, at distance 0.
std::optional<RayHit> CastRay(Vector2 from, Vector2 direction, float length, int layers = kAllLayers);
// All of them, nearest first.
std::vector<RayHit> CastRayAll(Vector2 from, Vector2 direction, float length, int layers = kAllLayers);

// How many "stay" contacts are due in this frame, for things that hurt by the touch without being colliders.
int StepsThisFrame();

// All colliders at work and where they stood when this frame's contacts were looked for. Bullets meet these;
// test IsAtWork before telling one of a hit.
struct PlacedCollider
{
    Collider* collider;
    Shape shape;
    Bounds bounds;
};
std::span<const PlacedCollider> Placed();

// Finds the frame's contacts and tells of them. The host calls it once a frame.
void RunContacts();

} // namespace Physics
