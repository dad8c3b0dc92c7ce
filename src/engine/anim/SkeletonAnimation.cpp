/*
 * Plays a skeleton's animations on numbered tracks, each with a queue whose front entry is shown
 * while the one before it fades out. Each frame Skeletons::Advance steps the running components:
 * the tracks move, the pose is built anew from them, and only then are the noted events and ends
 * told, because listeners may change the tracks. Initialize picks the skin and the first
 * animation, and whatever needs a finished pose calls it first, so it may run before OnCreate.
 */
#include "engine/anim/SkeletonAnimation.h"

#include "engine/anim/PartFollower.h"
#include "engine/anim/PartRider.h"
#include "engine/anim/RunningList.h"
#include "engine/core/Log.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

#include <iterator>
#include <set>

REGISTER_COMPONENT(SkeletonAnimation);

namespace {
RunningList<SkeletonAnimation> s_Running;

// A gun that has no "shoot" says so once, not with every shot.
void TellOnce(const std::string& text)
{
    // Shared by all skeletons and kept as long as the program runs; the whole text is the key.
    static std::set<std::string> told;
    if (told.insert(text).second)
        Log::Error(text);
}
} // namespace

// --- Tracks.

SkeletonAnimation::Track& SkeletonAnimation::TrackAt(int track)
{
    // The number must not be negative. Growing the list may move the tracks, so a reference taken
    // earlier can't be used after this.
    if (track >= static_cast<int>(m_Tracks.size()))
        m_Tracks.resize(track + 1);
    return m_Tracks[track];
}

float SkeletonAnimation::MixSeconds(const Track& track) const
{
    // The incoming animation decides how long the mix takes, and the leaving one when nothing
    // follows. An entry whose name wasn't found falls back to the skeleton's value.
    const Entry& shown = track.entries.empty() ? track.leaving : track.entries.front();
    return shown.animation ? shown.animation->mix : m_Skeleton ? m_Skeleton->mix : 0.f;
}

SkeletonAnimation::Entry SkeletonAnimation::MakeEntry(std::string_view name, bool loop, EndCall onEnd) const
{
    Entry entry;
    entry.name = name;
    entry.animation = m_Skeleton ? m_Skeleton->FindAnimation(name) : nullptr;
    // An unknown name still makes an entry, with no length and nothing to show, so it keeps its
    // place in the queue and its end call.
    entry.cursor.length = entry.animation ? entry.animation->length : 0.f;
    entry.cursor.loops = loop;
    entry.onEnd = std::move(onEnd);
    // A looping animation has no end to tell, not even when it is replaced.
    entry.endIsOpen = !loop;
    if (!entry.animation)
        TellOnce("the skeleton \"" + (m_Skeleton ? m_Skeleton->name : std::string()) +
                 "\" has no animation \"" + entry.name + "\"");
    return entry;
}

void SkeletonAnimation::SetAnimation(int track, std::string_view name, bool loop, EndCall onEnd)
{
    std::vector<Entry> entries;
    entries.push_back(MakeEntry(name, loop, std::move(onEnd)));
    Replace(track, std::move(entries));
}

void SkeletonAnimation::AddAnimation(int track, std::string_view name, bool loop, EndCall onEnd)
{
    // Refused while Replace tells the ends, since its last step would overwrite the entry. On an
    // empty track the new entry is the front one straight away.
    if (!TrackAt(track).isReplacing)
        TrackAt(track).entries.push_back(MakeEntry(name, loop, std::move(onEnd)));
}

void SkeletonAnimation::ClearTrack(int track)
{
    Replace(track, {});
}

void SkeletonAnimation::ClearTracks()
{
    // The count is read anew each time, because those who hear of an end may bring in further
    // tracks.
    for (int track = 0; track < static_cast<int>(m_Tracks.size()); ++track)
        ClearTrack(track);
}

// Whoever hears of a replaced animation's end can't put another one in the place that the new one takes.
void SkeletonAnimation::Replace(int track, std::vector<Entry> entries)
{
    if (TrackAt(track).isReplacing)
        return;
    // Taken out before anyone is told, so AnimationOn already gives nothing for this track. Queued
    // entries that never had their turn are told as ended too, with hasRunOut false.
    std::vector<Entry> replaced = std::exchange(TrackAt(track).entries, {});
    TrackAt(track).isReplacing = true;
    for (const Entry& entry : replaced)
        if (entry.endIsOpen)
            TellEnd(track, entry.name, entry.onEnd, false);
    // Fetched again, as a listener may have made the list of tracks grow.
    Track& now = TrackAt(track);
    now.isReplacing = false;
    now.entries = std::move(entries);
    // An empty track keeps what is leaving and how far its mix has come: after ClearTrack and then
    // SetAnimation in the same frame, the new animation still blends with the old one.
    if (!replaced.empty()) {
        now.leaving = std::move(replaced.front());
        now.mix = 0.f;
    }
}

void SkeletonAnimation::SetTrackWeight(int track, float weight)
{
    TrackAt(track).weight = weight;
}

std::string_view SkeletonAnimation::AnimationOn(int track) const
{
    const bool plays = track < static_cast<int>(m_Tracks.size()) && !m_Tracks[track].entries.empty();
    // Points into the entry's own name, so it holds only until the track changes.
    return plays ? std::string_view(m_Tracks[track].entries.front().name) : std::string_view();
}

bool SkeletonAnimation::HasAnimation(std::string_view name) const
{
    return m_Skeleton && m_Skeleton->FindAnimation(name);
}

// --- Time.

void SkeletonAnimation::TellEnd(int track, const std::string& animation, const EndCall& onEnd, bool hasRunOut)
{
    const AnimationEnd end{animation, track, hasRunOut};
    // The entry's own call comes before the component's listeners.
    if (onEnd)
        onEnd(end);
    m_Ended.Raise(end);
}

void SkeletonAnimation::StepTrack(int number, float seconds)
{
    // Nobody is called from here, only notices are stored, so the references to the track stay
    // good throughout.
    Track& track = m_Tracks[number];
    if (track.mix < 1.f) {
        const float whole = MixSeconds(track);
        // With a mix of 0.1 seconds a step of 0.02 adds 0.2, so five steps complete it. A mix of 0
        // is complete at once.
        track.mix = whole > 0.f ? std::min(1.f, track.mix + seconds / whole) : 1.f;
        // The leaving animation moves on while it fades.
        track.leaving.cursor.Advance(seconds);
    }
    if (track.entries.empty())
        return;
    Entry& entry = track.entries.front();
    entry.cursor.Advance(seconds);
    // A track without weight passes its events silently, but its ends are still told.
    if (entry.animation && track.weight > 0.f)
        for (const TimedCall& event : entry.animation->events)
            if (entry.cursor.Passed(event.time))
                m_Notices.push_back({number, entry.name, {}, &event});
    if (entry.cursor.ended && entry.endIsOpen) {
        // Closed here so that a later Replace doesn't tell this end a second time.
        entry.endIsOpen = false;
        m_Notices.push_back({number, entry.name, std::move(entry.onEnd), nullptr});
    }
    // A looping entry gives way at the end of a round, not in the middle of it. The last entry
    // stays and holds the track. The next one begins to move with the following step.
    if (track.entries.size() > 1 && (entry.cursor.ended || entry.cursor.WentRound())) {
        track.leaving = std::move(entry);
        track.mix = 0.f;
        track.entries.erase(track.entries.begin());
    }
}

void SkeletonAnimation::Step(float seconds)
{
    Initialize();
    seconds *= m_TimeScale;
    // With no time to pass nothing moves and no event falls due, yet the pose below is still
    // built, so changed tracks and weights show.
    if (seconds > 0.f)
        for (int track = 0; track < static_cast<int>(m_Tracks.size()); ++track)
            StepTrack(track, seconds);
    UpdatePose();
    if (m_Notices.empty())
        return;
    // Those who hear them may play something else, or end it all.
    const std::vector<Notice> notices = std::exchange(m_Notices, {});
    // Runs over a list of its own, since a listener may cause new notices; the check stops it once
    // a listener has removed this component.
    for (const Notice& notice : notices) {
        if (IsForgotten())
            return;
        if (notice.event)
            m_Happened.Raise({notice.event->name, notice.animation, notice.track, notice.event->argument});
        else
            TellEnd(notice.track, notice.animation, notice.onEnd, true);
    }
}

void SkeletonAnimation::UpdatePose()
{
    if (!m_Built)
        return;
    // Starting from the built state each time keeps the animations from adding up over the frames.
    m_Pose.Reset(*m_Skeleton);
    for (const Track& track : m_Tracks) {
        const Entry* entry = track.entries.empty() ? nullptr : &track.entries.front();
        const Skeleton::Animation* playing = entry ? entry->animation : nullptr;
        if (track.weight <= 0.f)
            continue;
        // With weight 1 and mix 0.25 the leaving animation counts 0.75 and the incoming one 0.25.
        // With nothing to fade out, the incoming one has its full weight at once.
        const bool mixes = track.mix < 1.f && MixSeconds(track) > 0.f && track.leaving.animation;
        if (mixes)
            m_Pose.ApplyLeaving(*track.leaving.animation, track.leaving.cursor.time, track.weight,
                                1.f - track.mix, playing);
        if (playing)
            m_Pose.Apply(*playing, entry->cursor.time, mixes ? track.weight * track.mix : track.weight);
    }
    m_Pose.Finish(*m_Skeleton);
}

// --- Looks.

void SkeletonAnimation::SetSkin(std::string_view name)
{
    const Skeleton::Skin* skin = m_Skeleton ? m_Skeleton->FindSkin(name) : nullptr;
    if (skin) {
        m_SkinNow = skin;
        // The name is kept as well, because Initialize starts from the first skin and chooses
        // again by it. An unknown name leaves both as they were.
        m_Skin = name;
    } else {
        TellOnce("the skeleton \"" + (m_Skeleton ? m_Skeleton->name : std::string()) + "\" has no skin \"" +
                 std::string(name) + "\"");
    }
}

void SkeletonAnimation::Initialize()
{
    // Without a skeleton nothing is marked as done, so a later call can still do the work.
    if (m_Built || !m_Skeleton)
        return;
    // Must come before UpdatePose, which does nothing while this is unset.
    m_Built = true;
    m_SkinNow = &m_Skeleton->skins.front();
    if (!m_Skin.empty())
        SetSkin(m_Skin);
    // An animation that was set on track 0 earlier goes before the one from the template.
    if (!m_FirstAnimation.empty() && AnimationOn(0).empty())
        SetAnimation(0, m_FirstAnimation, m_FirstLoops);
    UpdatePose();
}

Affine SkeletonAnimation::PartPlacing(std::string_view part)
{
    Initialize();
    const int index = m_Skeleton ? m_Skeleton->PartIndex(part) : -1;
    if (index < 0)
        TellOnce("the skeleton \"" + (m_Skeleton ? m_Skeleton->name : std::string()) + "\" has no part \"" +
                 std::string(part) + "\"");
    // An unknown part gives the default placing instead of a failure.
    return index < 0 ? Affine() : m_Pose.Placing(index);
}

void SkeletonAnimation::DrawPose(DrawList& list, const Affine& placing, Color color)
{
    Initialize();
    if (m_Built)
        m_Pose.Draw(list, *m_Skeleton, *m_SkinNow, placing, m_Color * color, m_Flash);
}

void SkeletonAnimation::Draw(DrawList& list)
{
    DrawPose(list, GetObject().WorldPlacing(), {});
}

void SkeletonAnimation::OnCreate()
{
    Initialize();
}

void SkeletonAnimation::OnEnable()
{
    Renderer::OnEnable();
    s_Running.Add(this);
}

void SkeletonAnimation::OnDisable()
{
    Renderer::OnDisable();
    // Advance no longer moves it, while its tracks and their times stay for the next OnEnable.
    s_Running.Remove(this);
}

void SkeletonAnimation::Describe(Fields& fields)
{
    Renderer::Describe(fields);
    fields("Skeleton", m_Skeleton)("Skin", m_Skin)("Animation", m_FirstAnimation)("Loop", m_FirstLoops);
    fields("TimeScale", m_TimeScale)("Flash", m_Flash)("Color", m_Color);
}

// A slip in a template's names is told when it is read, not when it is first seen.
bool FieldTraits<Ref<const Skeleton>>::Read(const DataNode& node, Ref<const Skeleton>& value,
                                            FieldReader& reader)
{
    if (!node.IsText())
        return false;
    value = Skeleton::Find(node.AsText());
    // Put off because "Skin" and "Animation" may not have been read yet. The node is held by
    // reference, so the data must outlive these calls.
    if (value && reader.later)
        reader.later->push_back([&node, object = reader.object] {
            const auto* animation = object->Get<SkeletonAnimation>();
            if (!animation || !animation->m_Skeleton)
                return;
            const Skeleton& skeleton = *animation->m_Skeleton;
            const std::string &skin = animation->m_Skin, &first = animation->m_FirstAnimation;
            if (!skin.empty() && !skeleton.FindSkin(skin))
                FieldReader::Problem(node, "it has no skin \"" + skin + "\"");
            if (!first.empty() && !skeleton.FindAnimation(first))
                FieldReader::Problem(node, "it has no animation \"" + first + "\"");
        });
    return value;
}

void Skeletons::Advance()
{
    // All skeletons move first: followers and riders read the finished poses, and would otherwise
    // lag a frame behind.
    s_Running.ForEach([](SkeletonAnimation& skeleton) { skeleton.Step(GameTime::Delta()); });
    PartFollower::FollowAll();
    PartRider::RideAll();
}
