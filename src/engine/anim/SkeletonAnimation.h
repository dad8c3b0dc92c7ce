// A skeleton in the world that plays its animations, each on a track of its own. Higher tracks cover what
// lower ones move; an animation that has run out stays at its last moment until another one takes its track.
//
//     m_Skeleton->SetAnimation(0, "open", false, [this](const AnimationEnd&) { OpenDone(); });
//     m_Skeleton->AddAnimation(0, "idle", true);
//
// It stands still while its object is inactive, and may be told what to play then, too. A mirrored object
// (negative x scale) shows it mirrored.
#pragma once

#include "engine/anim/SkeletonPose.h"
#include "engine/core/Event.h"
#include "engine/draw/Renderer.h"

#include <functional>
#include <string>
#include <string_view>

// An animation played once reports its end exactly once: when it has run out, or when another one or a
// clearing took its place before that. Loops have no end.
struct AnimationEnd
{
    std::string_view animation;
    int track = 0;
    bool hasRunOut = true;
};
struct AnimationEvent
{
    std::string_view name, animation;
    int track = 0;
    int argument = 0;
};

class SkeletonAnimation : public Renderer
{
public:
    using EndCall = std::function<void(const AnimationEnd&)>;

    // --- What it plays. A name that the skeleton doesn't have is told on the log and ends at once.

    // In place of all that is on the track. Only this animation's own end comes to `onEnd`.
    void SetAnimation(int track, std::string_view name, bool loop, EndCall onEnd = {});
    // After what is on the track; a loop finishes its round.
    void AddAnimation(int track, std::string_view name, bool loop, EndCall onEnd = {});
    void ClearTrack(int track);
    void ClearTracks();
    // 0 is without effect, 1 covers the tracks below.
    void SetTrackWeight(int track, float weight);
    // Empty when nothing is on the track.
    std::string_view AnimationOn(int track) const;
    bool HasAnimation(std::string_view name) const;

    Event<const AnimationEnd&> m_Ended;
    Event<const AnimationEvent&> m_Happened; // the moments that the animations name

    // --- How it looks.

    // A name that the skeleton doesn't have is told on the log and changes nothing.
    void SetSkin(std::string_view name);
    // Builds the figure and starts its first animation. It happens by itself before the first frame; call it
    // to read the parts' places earlier.
    void Initialize();
    // Where a part is, from its own frame to the skeleton's, in units of the world.
    Affine PartPlacing(std::string_view part);

    float m_TimeScale = 1.f; // 0 freezes it
    float m_Flash = 0.f;     // 0 to 1, towards white
    Color m_Color;

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void Draw(DrawList& list) override;
    // The renderer's, and "Skeleton", "Skin", "Animation", "Loop", "TimeScale", "Flash", "Color".
    void Describe(Fields& fields) override;

    Ref<const Skeleton> m_Skeleton;
    std::string m_Skin, m_FirstAnimation;
    bool m_FirstLoops = true;

    // For the main loop.
    void Step(float seconds);

protected:
    // `placing` takes units of the world.
    void DrawPose(DrawList& list, const Affine& placing, Color color);

private:
    struct Entry
    {
        std::string name;
        const Skeleton::Animation* animation = nullptr;
        TimeCursor cursor;
        EndCall onEnd;
        bool endIsOpen = false; // still to be told
    };
    struct Track
    {
        std::vector<Entry> entries; // the one that plays, then those that wait
        Entry leaving;              // the one before, as it fades
        float mix = 1.f;            // from the leaving one to the one that plays
        float weight = 1.f;
        bool isReplacing = false;
    };
    struct Notice
    {
        int track;
        std::string animation;
        EndCall onEnd;
        const TimedCall* event; // none: an end
    };

    Track& TrackAt(int track);
    float MixSeconds(const Track& track) const;
    Entry MakeEntry(std::string_view name, bool loop, EndCall onEnd) const;
    void Replace(int track, std::vector<Entry> entries);
    void StepTrack(int track, float seconds);
    void TellEnd(int track, const std::string& animation, const EndCall& onEnd, bool hasRunOut);
    void UpdatePose();

    bool m_Built = false;
    const Skeleton::Skin* m_SkinNow = nullptr;
    std::vector<Track> m_Tracks;
    std::vector<Notice> m_Notices;
    SkeletonPose m_Pose;
};

namespace Skeletons {

// For the main loop: once a frame, after the animators. Moves what follows their parts, too.
void Advance();

} // namespace Skeletons
