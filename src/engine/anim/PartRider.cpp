/*
 * Fixes an object to a part of a skeleton found among the parent's children. OnCreate works out
 * once where the object lies on the part as built, and Ride carries that place along with the
 * moving part each frame.
 */
#include "engine/anim/PartRider.h"

#include "engine/anim/RunningList.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Log.h"

REGISTER_COMPONENT(PartRider);

namespace {
RunningList<PartRider> s_Running;
}

void PartRider::OnCreate()
{
    Object& object = GetObject();
    if (!object.Parent())
        return;
    // The first skeleton that has the part wins. m_Part must be set by now, since the search isn't
    // repeated.
    for (SkeletonAnimation* beside : object.Parent()->GetAllInChildren<SkeletonAnimation>()) {
        const Skeleton* skeleton = beside->m_Skeleton.Get();
        const int part = skeleton ? skeleton->PartIndex(m_Part) : -1;
        if (part < 0)
            continue;
        // A pose without any animation, so what plays already doesn't shift the place.
        SkeletonPose built;
        built.Reset(*skeleton);
        built.Finish(*skeleton);
        m_Place = built.Placing(part).Inverse(object.LocalPosition().XY());
        m_Skeleton = beside;
        return;
    }
    Log::Error("no skeleton beside \"" + object.Name() + "\" has a part \"" + m_Part + "\"");
}

void PartRider::Ride()
{
    if (!m_Skeleton)
        return;
    Object& object = GetObject();
    const Affine part = m_Skeleton->PartPlacing(m_Part);
    object.SetLocalPosition({part.Apply(m_Place), object.LocalPosition().z});
    const float angle = std::atan2(-part.yAxis.x, part.yAxis.y) * kRadToDeg;
    // Only the change is added, which keeps the object's own turning: a part going from 10 to 15
    // degrees adds 5.
    if (angle != m_Angle)
        object.SetLocalAngle(object.LocalAngle() + angle - std::exchange(m_Angle, angle));
}

void PartRider::OnEnable()
{
    s_Running.Add(this);
}

void PartRider::OnDisable()
{
    s_Running.Remove(this);
}

void PartRider::Describe(Fields& fields)
{
    fields("Part", m_Part);
}

void PartRider::RideAll()
{
    s_Running.ForEach([](PartRider& rider) { rider.Ride(); });
}
