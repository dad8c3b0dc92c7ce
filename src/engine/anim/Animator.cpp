/*
 * Steps each running animator once a frame through its layers. Step takes the waiting triggers,
 * begins states that are new, advances their time, writes their fields and then calls their timed
 * operations. Layers are handled in rising order, so a later one mixes with what the earlier ones
 * have just written. Those writes and calls can disable the object, so Step checks for that after
 * each and stops. OnDisable puts the layers back to their start.
 */
#include "engine/anim/Animator.h"

#include "engine/anim/RunningList.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Log.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(Animator);

namespace {
RunningList<Animator> s_Running;
}

bool Animator::CanListen() const
{
    return m_Controller && IsEnabled() && GetObject().IsActiveInScene();
}

void Animator::SetTrigger(std::string_view name)
{
    // An index of -1 stands for both a deaf animator and an unknown name. Known triggers are kept
    // as bits: index 3 sets the value 8.
    const int trigger = CanListen() ? m_Controller->TriggerIndex(name) : -1;
    if (trigger >= 0)
        m_Triggers |= 1u << trigger;
}

void Animator::ResetTrigger(std::string_view name)
{
    const int trigger = CanListen() ? m_Controller->TriggerIndex(name) : -1;
    if (trigger >= 0)
        m_Triggers &= ~(1u << trigger);
}

void Animator::SetLayerWeight(int layer, float weight)
{
    if (!CanListen())
        return;
    // The layers may not exist yet if no step has run since the controller was set.
    Prepare();
    if (layer < 0 || layer >= static_cast<int>(m_Layers.size()))
        return;
    m_Layers[layer].weight = weight;
    // What a layer had covered comes out again.
    for (Layer& shown : m_Layers)
        shown.shownAtEnd = false;
    if (auto* skeleton = GetObject().Get<SkeletonAnimation>(); skeleton && !StateOf(layer).skeleton.empty())
        skeleton->SetTrackWeight(layer, weight);
}

std::string_view Animator::StateName(int layer) const
{
    // Empty as long as no layers have been made.
    return layer < static_cast<int>(m_Layers.size()) ? std::string_view(StateOf(layer).name)
                                                     : std::string_view();
}

const AnimatorController::State& Animator::StateOf(int layer) const
{
    return m_Controller->layers[layer].states[m_Layers[layer].state];
}

void Animator::Prepare()
{
    // Made once and kept over activations, together with the fields that Begin has bound.
    if (!m_Layers.empty())
        return;
    for (const AnimatorController::Layer& layer : m_Controller->layers) {
        Layer& made = m_Layers.emplace_back();
        made.weight = layer.weight;
        made.fields.resize(layer.states.size());
    }
}

// All layers see a trigger; it is gone when at least one of them took it.
void Animator::TakeTriggers()
{
    // Collected and cleared after the loop, so that a trigger taken by one layer is still seen by
    // the next ones.
    std::uint32_t taken = 0;
    for (std::size_t i = 0; m_Triggers && i < m_Layers.size(); ++i) {
        Layer& layer = m_Layers[i];
        for (const AnimatorController::Way& way : m_Controller->layers[i].ways) {
            // A negative `from` fits any state, even the target itself, which then starts over.
            if (!(m_Triggers & 1u << way.trigger) || (way.from >= 0 && way.from != layer.state))
                continue;
            taken |= 1u << way.trigger;
            layer.state = way.to;
            layer.begun = false;
            // A layer takes one way in a step, the first that fits in the controller's order.
            // Triggers that no layer took stay set.
            break;
        }
    }
    m_Triggers &= ~taken;
}

void Animator::Begin(int index)
{
    Layer& layer = m_Layers[index];
    const AnimatorController::State& state = StateOf(index);
    layer.begun = true;
    layer.shownAtEnd = false;
    layer.cursor = TimeCursor(state.length, state.loops);
    std::vector<AnimatedField>& fields = layer.fields[layer.state];
    // Bound the first time the state begins and reused later. Children that aren't found and
    // fields that don't fit are passed over silently here.
    if (fields.empty())
        for (const AnimatorController::Channel& channel : state.channels)
            if (Object* child = GetObject().Find(channel.child))
                if (AnimatedField field = BindField(*child, channel.field, channel.keys))
                    fields.push_back(std::move(field));
    if (state.skeleton.empty())
        return;
    // The layer's index serves as the skeleton's track.
    if (auto* skeleton = GetObject().Get<SkeletonAnimation>()) {
        skeleton->SetAnimation(index, state.skeleton, state.loops);
        skeleton->SetTrackWeight(index, layer.weight);
        const Skeleton::Animation* played =
            skeleton->m_Skeleton ? skeleton->m_Skeleton->FindAnimation(state.skeleton) : nullptr;
        // The state lasts until the skeleton's animation is over too: keys of 0.5 seconds with an
        // animation of 1.2 give 1.2.
        if (played)
            layer.cursor.length = std::max(layer.cursor.length, played->length);
    }
}

void Animator::Show(int index)
{
    Layer& layer = m_Layers[index];
    // The end has been written already; writing it again would undo what others have changed
    // since.
    if (layer.shownAtEnd)
        return;
    for (const AnimatedField& field : layer.fields[layer.state])
        field(layer.cursor.time, layer.weight);
    // A partial weight mixes anew each time.
    layer.shownAtEnd =
        layer.cursor.ended && std::all_of(m_Layers.begin(), m_Layers.end(), [](const Layer& other) {
            // One partial weight in any layer keeps them all writing, because a mix needs the
            // lower values written afresh.
            return other.weight <= 0.f || other.weight >= 1.f;
        });
}

void Animator::Step(float seconds)
{
    if (!m_Controller)
        return;
    Prepare();
    TakeTriggers();
    // What is shown or called may deactivate the object, and it may be active again by now.
    const auto wentOn = [this, activation = m_Activations] {
        return activation == m_Activations && !IsForgotten();
    };
    for (int i = 0; i < static_cast<int>(m_Layers.size()); ++i) {
        Layer& layer = m_Layers[i];
        const bool begins = !layer.begun;
        if (begins)
            Begin(i);
        // A state that has just begun shows its time 0 first, however long the frame was.
        layer.cursor.Advance(begins ? 0.f : seconds);
        const AnimatorController::State& state = StateOf(i);
        const TimeCursor cursor = layer.cursor;
        // A layer without weight still runs: its time goes on and Then is followed, but it writes
        // no fields and calls no operations.
        if (layer.weight > 0.f)
            Show(i);
        if (!wentOn())
            return;
        // The next state begins in the following step. The events below are still those of the
        // ended state, since `state` and `cursor` were taken before the change.
        if (cursor.ended && state.then >= 0) {
            layer.state = state.then;
            layer.begun = false;
        }
        for (const TimedCall& event : state.events) {
            if (layer.weight <= 0.f || !cursor.Passed(event.time))
                continue;
            if (!CallOperation(GetObject(), event.name, event.argument))
                Log::Error("\"" + GetObject().Name() + "\" has no operation \"" + event.name + "\"");
            if (!wentOn())
                return;
        }
    }
}

void Animator::OnEnable()
{
    s_Running.Add(this);
}

void Animator::OnDisable()
{
    s_Running.Remove(this);
    // Tells a Step that is still under way that its activation is over, even if the object is
    // enabled again before it looks.
    ++m_Activations;
    m_Triggers = 0;
    for (std::size_t i = 0; i < m_Layers.size(); ++i) {
        // Undoes SetLayerWeight. The first state is begun anew by the next Step.
        m_Layers[i].weight = m_Controller->layers[i].weight;
        m_Layers[i].state = 0;
        m_Layers[i].begun = false;
    }
}

void Animator::Describe(Fields& fields)
{
    fields("Controller", m_Controller)("RealTime", m_RealTime);
}

void Animators::Advance()
{
    s_Running.ForEach([](Animator& animator) {
        animator.Step(animator.m_RealTime ? GameTime::RealDelta() : GameTime::Delta());
    });
}
