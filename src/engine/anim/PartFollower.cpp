/*
 * Copies the placing of a named part, as the SkeletonAnimation on the parent gives it, into the
 * object's local position and angle, and leaves its z and scale alone.
 */
#include "engine/anim/PartFollower.h"

#include "engine/anim/RunningList.h"
#include "engine/anim/SkeletonAnimation.h"

REGISTER_COMPONENT(PartFollower);

namespace {
RunningList<PartFollower> s_Running;
}

void PartFollower::Follow()
{
    Object& object = GetObject();
    auto* skeleton = object.Parent() ? object.Parent()->Get<SkeletonAnimation>() : nullptr;
    if (!skeleton)
        return;
    const Affine part = skeleton->PartPlacing(m_Part);
    const float units = object.Parent()->GetLayout() ? 100.f : 1.f; // elements count UI units
    object.SetLocalPosition({part.origin * units, object.LocalPosition().z});
    // Measured on the y axis, so a part mirrored left to right isn't taken for a turned one.
    object.SetLocalAngle(std::atan2(-part.yAxis.x, part.yAxis.y) * kRadToDeg);
}

void PartFollower::OnEnable()
{
    s_Running.Add(this);
    // Done at once, as the list may not reach a newcomer before the next frame.
    Follow();
}

void PartFollower::OnDisable()
{
    s_Running.Remove(this);
}

void PartFollower::Describe(Fields& fields)
{
    fields("Part", m_Part);
}

void PartFollower::FollowAll()
{
    s_Running.ForEach([](PartFollower& follower) { follower.Follow(); });
}
