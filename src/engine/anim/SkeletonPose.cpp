/*
 * Lays animations over a skeleton's built pose and draws the result. Reset gives the parts neutral
 * values; Apply and ApplyLeaving then blend over what is there, so a later call covers an earlier
 * one. Finish turns this into placings, which Draw reads. Parts are matched by index, so the calls
 * must all be given the same skeleton.
 */
#include "engine/anim/SkeletonPose.h"

void SkeletonPose::Reset(const Skeleton& skeleton)
{
    m_Parts.assign(skeleton.parts.size(), {});
    for (std::size_t i = 0; i < m_Parts.size(); ++i)
        m_Parts[i].picture = skeleton.parts[i].picture;
}

void SkeletonPose::Apply(const Skeleton::Animation& animation, float time, float weight)
{
    for (const Skeleton::Line& line : animation.lines)
        ApplyLine(line, time, weight);
}

// With weight 1 and fade 0.25, a line that `next` lacks is laid at 0.25. One that it shares stays
// at 1, so the part doesn't sag towards what lies below during the change.
void SkeletonPose::ApplyLeaving(const Skeleton::Animation& animation, float time, float weight, float fade,
                                const Skeleton::Animation* next)
{
    for (const Skeleton::Line& line : animation.lines)
        ApplyLine(line, time, next && next->Has(line) ? weight : weight * fade);
}

void SkeletonPose::ApplyLine(const Skeleton::Line& line, float time, float weight)
{
    using Moves = Skeleton::Moves;
    Part& part = m_Parts[line.part];
    if (line.moves == Moves::Picture) {
        // Pictures can't be blended, so they change at half the weight.
        if (weight >= 0.5f)
            part.picture = line.pictures[line.keys.IndexAt(time)];
        return;
    }
    const Keys::Values to = line.keys.At(time);
    switch (line.moves) {
    case Moves::At:
        part.at += (Vector2{to[0], to[1]} - part.at) * weight;
        break;
    case Moves::Angle: // a part that has gone round goes on; it doesn't unwind
        part.angle = weight < 1.f ? part.angle + TurnBetween(part.angle, to[0]) * weight : to[0];
        break;
    case Moves::Scale:
        part.scale += (Vector2{to[0], to[1]} - part.scale) * weight;
        break;
    case Moves::Color:
        part.color = Lerp(part.color, {to[0], to[1], to[2], to[3]}, weight);
        break;
    case Moves::Alpha:
        part.alpha = Lerp(part.alpha, to[0], weight);
        break;
    default:
        break;
    }
}

void SkeletonPose::Finish(const Skeleton& skeleton)
{
    // Parents come before their children in the list, so a parent's placing is ready here.
    for (std::size_t i = 0; i < m_Parts.size(); ++i) {
        const Skeleton::Part& built = skeleton.parts[i];
        Part& part = m_Parts[i];
        const Affine own = Affine::Of(built.at + part.at, built.angle + part.angle, built.scale * part.scale);
        part.placing = built.parent < 0 ? own : m_Parts[built.parent].placing * own;
    }
}

void SkeletonPose::Draw(DrawList& list, const Skeleton& skeleton, const Skeleton::Skin& skin,
                        const Affine& root, Color color, float flash) const
{
    for (const int i : skeleton.drawn) {
        const Part& part = m_Parts[i];
        const Skeleton::Part& built = skeleton.parts[i];
        const Sprite* sprite = part.picture < 0 ? nullptr : skin.sprites[part.picture].Get();
        Color look = built.color * part.color * color;
        look.a *= part.alpha;
        if (!sprite || look.a <= 0.f)
            continue;
        Affine placing = root * part.placing;
        // The offset is applied in the part's own frame, so it turns and scales with the part. The
        // flip below comes afterwards and leaves this origin where it is.
        placing.origin = placing.Apply(built.pictureAt);
        if (built.showsOwnSide)
            placing.xAxis = placing.xAxis * -1.f;
        list.Add(*sprite, placing, look, flash, built.blend);
    }
}
