/*
 * Reads controllers from JSON files and keeps them by name for as long as the program runs. Find
 * loads a file on first use and passes it to Add, which lets a LayerReader fill the states,
 * channels, events and ways of each layer. When a component's field names a controller, the reader
 * can also queue Check, which compares it with the finished object and reports what doesn't fit.
 */
#include "engine/anim/AnimatorController.h"

#include "engine/anim/AnimatedField.h"
#include "engine/core/Files.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"

#include <map>

namespace {
// The controllers are held by pointer, so they stay in place while the map grows. A null entry
// marks a file that couldn't be read. The transparent comparison allows a search by string_view
// without making a string.
std::map<std::string, std::unique_ptr<AnimatorController>, std::less<>>& All()
{
    static std::map<std::string, std::unique_ptr<AnimatorController>, std::less<>> all;
    return all;
}

// The states of one layer, with the names that lead from one to another.
struct LayerReader
{
    AnimatorController& controller;
    AnimatorController::Layer& layer;

    // Reports an unknown name and gives -1, which Then treats as no next state and From skips.
    int State(const DataNode& name) const
    {
        for (std::size_t i = 0; i < layer.states.size(); ++i)
            if (layer.states[i].name == name.AsText())
                return static_cast<int>(i);
        FieldReader::Problem(name, "there is no state \"" + name.AsText() + "\" here");
        return -1;
    }

    int Trigger(const DataNode& name) const
    {
        const int known = controller.TriggerIndex(name.AsText());
        if (known >= 0)
            return known;
        // Animator keeps its triggers in a mask of 32 bits, one for each index. The list belongs
        // to the controller, so layers that use the same name share one trigger.
        if (controller.triggers.size() == 32) {
            FieldReader::Problem(name, "a controller takes at most 32 triggers");
            return 0;
        }
        controller.triggers.push_back(name.AsText());
        return static_cast<int>(controller.triggers.size()) - 1;
    }

    static void ReadKeys(const DataNode& node, AnimatorController::State& state)
    {
        for (const auto& [child, fields] : node.Members()) {
            // A question mark at the end allows the child to be absent: "Glow?" looks for "Glow",
            // and Check doesn't complain when there is none.
            const bool mayBeMissing = child.ends_with('?');
            for (const auto& [field, keys] : fields.Members()) {
                AnimatorController::Channel channel{mayBeMissing ? child.substr(0, child.size() - 1) : child,
                                                    field, Keys::Read(keys, Ease::Linear), mayBeMissing};
                // Read before the channel is moved away below. Channels without keys are dropped.
                state.length = std::max(state.length, channel.keys.Length());
                if (!channel.keys.IsEmpty())
                    state.channels.push_back(std::move(channel));
            }
        }
    }

    void ReadWays(const DataNode& node, int to) const
    {
        // "When" is one trigger or a list of them and leads here from any state, which -1 stands
        // for. These ways come before the state's "From" ways, and Animator takes the first that
        // fits.
        if (const DataNode* when = node.Find("When")) {
            for (const DataNode& trigger : when->Items())
                layer.ways.push_back({Trigger(trigger), to, -1});
            if (when->IsText())
                layer.ways.push_back({Trigger(*when), to, -1});
        }
        // Maps a source state to the trigger that leads from it to this one.
        if (const DataNode* from = node.Find("From"))
            for (const auto& [state, trigger] : from->Members())
                if (const int source = State(DataNode::Text(state)); source >= 0)
                    layer.ways.push_back({Trigger(trigger), to, source});
    }

    void Read(const DataNode& states) const
    {
        // All states get their names before any is read in full, so that "Then" and "From" can
        // point to later ones. The list doesn't grow in the loop below, which keeps the reference
        // `state` valid.
        for (const auto& [name, node] : states.Members())
            layer.states.emplace_back().name = name;
        for (std::size_t i = 0; i < layer.states.size(); ++i) {
            AnimatorController::State& state = layer.states[i];
            const DataNode& node = states.Members()[i].second;
            // The general reader gets a copy without the entries that are read by hand here.
            DataNode plain = node;
            for (const char* own : {"When", "From", "Keys", "Events", "Then"})
                plain.Erase(own);
            float length = 0.f;
            FieldReader reader;
            Fields fields;
            fields("Loop", state.loops)("Length", length)("Skeleton", state.skeleton);
            fields.Read(plain, reader);
            if (const DataNode* keys = node.Find("Keys"))
                ReadKeys(*keys, state);
            if (const DataNode* events = node.Find("Events"))
                state.events = TimedCall::Read(*events);
            for (const TimedCall& event : state.events)
                state.length = std::max(state.length, event.time);
            // "Length" can extend a state but not cut it: keys up to 0.5 and an event at 0.8 with
            // a "Length" of 0.6 still give 0.8.
            state.length = std::max(state.length, length);
            if (const DataNode* then = node.Find("Then"))
                state.then = State(*then);
            ReadWays(node, static_cast<int>(i));
        }
        // Animator starts in state 0 without asking whether there is one, so an empty layer gets a
        // nameless state that does nothing.
        if (layer.states.empty())
            layer.states.emplace_back();
    }
};
} // namespace

// The position in the list, which is also the trigger's bit in Animator, or -1 for an unknown
// name.
int AnimatorController::TriggerIndex(std::string_view trigger) const
{
    const auto found = std::find(triggers.begin(), triggers.end(), trigger);
    return found == triggers.end() ? -1 : static_cast<int>(found - triggers.begin());
}

void AnimatorController::Add(std::string name, const DataNode& description)
{
    auto made = std::make_unique<AnimatorController>();
    made->name = name;
    // A list describes several layers, each with its "States" and perhaps a "Weight"; anything
    // else is read as the states of a single layer.
    if (description.IsList()) {
        made->layers.resize(description.Items().size());
        for (std::size_t i = 0; i < made->layers.size(); ++i) {
            // The first layer shows by default and the others wait for SetLayerWeight, unless the
            // file gives a weight of its own.
            made->layers[i].weight = i == 0 ? 1.f : 0.f;
            DataNode own = description.Items()[i];
            const DataNode* states = description.Items()[i].Find("States");
            own.Erase("States");
            FieldReader reader;
            Fields fields;
            fields("Weight", made->layers[i].weight);
            fields.Read(own, reader);
            LayerReader{*made, made->layers[i]}.Read(states ? *states : DataNode());
        }
    } else {
        made->layers.resize(1);
        made->layers[0].weight = 1.f;
        LayerReader{*made, made->layers[0]}.Read(description);
    }
    // Replaces a controller already held under this name, and the old one is destroyed with that.
    All()[std::move(name)] = std::move(made);
}

Ref<const AnimatorController> AnimatorController::Find(std::string_view name)
{
    const auto known = All().find(name);
    // Also gives the null kept for a missing file, so the file isn't tried again.
    if (known != All().end())
        return known->second.get();
    const DataNode description =
        DataNode::FromFile(Files::Asset("animations/" + std::string(name) + ".json"));
    if (description.IsNull()) {
        All().emplace(name, nullptr); // told once
        return nullptr;
    }
    Add(std::string(name), description);
    return All().find(name)->second.get();
}

void AnimatorController::Check(Object& object, const DataNode& at) const
{
    const auto problem = [&](const State& state, const std::string& text) {
        FieldReader::Problem(at, "\"" + name + "\", state \"" + state.name + "\": " + text);
    };
    for (const Layer& layer : layers) {
        for (const State& state : layer.states) {
            for (const Channel& channel : state.channels) {
                // Follows the same path as Animator's Begin, which skips what it can't find
                // without a word, so mistakes in a file are reported here. Binding writes nothing
                // to the object; its result is just tested and dropped.
                Object* child = object.Find(channel.child);
                if (!child && !channel.mayBeMissing)
                    problem(state, "there is no child \"" + channel.child + "\"");
                else if (child && !BindField(*child, channel.field, channel.keys))
                    problem(state, "\"" + child->Name() + "\" has no field \"" + channel.field +
                                       "\" for such values");
                // Binding would accept a picture that doesn't exist, so the names are looked up
                // separately. An empty name means no picture and is allowed.
                if (channel.keys.GetKind() == Keys::Kind::Name)
                    for (const std::string& picture : channel.keys.Names())
                        if (!picture.empty() && !Sprites::Find(picture))
                            problem(state, "there is no picture \"" + picture + "\"");
            }
            // Operations are looked for on the animator's own object, not on its children, as Step
            // calls them there.
            for (const TimedCall& event : state.events)
                if (!HasOperation(object, event.name))
                    problem(state, "\"" + object.Name() + "\" has no operation \"" + event.name + "\"");
        }
    }
}

bool FieldTraits<Ref<const AnimatorController>>::Read(const DataNode& node,
                                                      Ref<const AnimatorController>& value,
                                                      FieldReader& reader)
{
    if (!node.IsText())
        return false;
    // The check queued below holds its own Ref to the controller but refers to the node, so the
    // node must live until the queue has run.
    value = AnimatorController::Find(node.AsText());
    // The tree is not whole yet.
    if (value && reader.later)
        reader.later->push_back([value, &node, object = reader.object] { value->Check(*object, node); });
    // False for a name without a controller, just as for a node that isn't text.
    return value;
}
