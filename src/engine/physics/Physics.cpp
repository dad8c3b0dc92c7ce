/*
 * Answers rays and step counts, and passes the rest on to ContactWorld. Rays meet the colliders
 * where they stand at the call, not where Placed has them.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/ContactWorld.h"
#include "engine/scene/GameTime.h"

#include <algorithm>

namespace Physics {

std::vector<RayHit> CastRayAll(Vector2 from, Vector2 direction, float length, int layers)
{
    std::vector<RayHit> hits;
    const Vector2 way = direction.Normalized();
    ContactWorld::Get().ForEach(layers, [&](Collider& collider) {
        if (const auto distance = collider.GetShape().MeetsRay(from, way); distance && *distance <= length)
            hits.push_back({&collider, from + way * *distance, *distance});
    });
    // Equal distances keep the order in which the colliders came to work.
    std::stable_sort(hits.begin(), hits.end(),
                     [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return hits;
}

std::optional<RayHit> CastRay(Vector2 from, Vector2 direction, float length, int layers)
{
    const std::vector<RayHit> hits = CastRayAll(from, direction, length, layers);
    return hits.empty() ? std::nullopt : std::optional(hits.front());
}

int StepsThisFrame()
{
    // Steps are counted on the game's clock; the slack takes the rounding of its frames.
    const auto stepsUntil = [](double time) { return std::floor(time * kStepsPerSecond + 0.001); };
    // Whole steps up to now less those up to the frame's start, so fractions carry over: frames of
    // 0.03 seconds from 0 give 1, then 3 - 1 = 2.
    return static_cast<int>(stepsUntil(GameTime::Now()) - stepsUntil(GameTime::Now() - GameTime::Delta()));
}

std::span<const PlacedCollider> Placed()
{
    return ContactWorld::Get().Placed();
}

void RunContacts()
{
    ContactWorld::Get().RunContacts();
}

} // namespace Physics
