// Where all parts of a skeleton are at one moment, and how they look.
#pragma once

#include "engine/anim/Skeleton.h"

class SkeletonPose
{
public:
    // As it is built.
    void Reset(const Skeleton& skeleton);
    // Lays the moment `time` of an animation over it. Below a weight of 1 the rest stays as it was.
    void Apply(const Skeleton::Animation& animation, float time, float weight);
    // The same for one that gives way to `next`: what `next` moves too doesn't fade, for it is covered.
    void ApplyLeaving(const Skeleton::Animation& animation, float time, float weight, float fade,
                      const Skeleton::Animation* next);
    // Joins the parts together.
    void Finish(const Skeleton& skeleton);

    // In the skeleton's frame, after Finish.
    const Affine& Placing(int part) const { return m_Parts[part].placing; }
    // `root` leads from the skeleton's frame, in units of the world, to the world itself.
    void Draw(DrawList& list, const Skeleton& skeleton, const Skeleton::Skin& skin, const Affine& root,
              Color color, float flash) const;

private:
    struct Part
    {
        Vector2 at, scale{1.f, 1.f}; // beside what the part is built with
        float angle = 0.f;
        int picture = -1;
        Color color;
        float alpha = 1.f;
        Affine placing;
    };
    void ApplyLine(const Skeleton::Line& line, float time, float weight);
    std::vector<Part> m_Parts;
};
