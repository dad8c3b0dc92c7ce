// Keeps its object on a part of the skeleton that moves beside it, as if it were bolted to it: a gun on a hull's plate.
// The object stands where its template puts it while the skeleton is as it was built, and may turn by itself.
#pragma once

#include "engine/anim/Skeleton.h"
#include "engine/scene/Component.h"

class SkeletonAnimation;

class PartRider : public Component
{
public:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // "Part"
    // For the main loop, when the skeletons have moved.
    static void RideAll();

    std::string m_Part;

private:
    void Ride();
    Ref<SkeletonAnimation> m_Skeleton; // the one beside its object that has the part
    Vector2 m_Place;                   // on the part
    float m_Angle = 0.f;               // by which the part has turned it
};
