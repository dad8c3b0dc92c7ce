// How a thing on the screen behaves: its states, what moves in each, and what leads from one to the next.
// Controllers are text files below assets/animations, known by their file's name.
//
//     {
//         "Rest": {},                            // the first state is the one after each activation
//         "Open": {
//             "When": "Appear",                  // by this trigger, from any state; or a list of triggers
//             "Keys": {                          // by child: what moves, as Keys.h describes it
//                 ".": { "Alpha": [[0, 0], [0.1, 1]] },
//                 "Window/Title": { "Scale": 2, "Picture.Color": "#ff0000" },
//                 "Glow?": { "Active": true }    // a child that may be missing
//             },
//             "Events": [[0.1, "OnOpened"]],     // operations of the object's own components
//             "Then": "Glow"                     // when it has run out; otherwise it stays at its end
//         },
//         "Glow": {
//             "From": { "Rest": "Light" },       // by this trigger, but only out of this state
//             "Loop": true, "Length": 2,
//             "Skeleton": "glow"                 // plays that animation of the object's skeleton
//         }
//     }
//
// What moves is "At", "Angle", "Scale", "Active", or a field of a component: "Alpha" is that of the first one
// that has it, "Picture.Color" that of the Picture. Several layers that work side by side stand in a list: [{
// "Weight": 1, "States": { ... } }, ...]. The first has the weight 1 and the others 0 unless they say so.
#pragma once

#include "engine/anim/Timeline.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Object;

class AnimatorController : public Trackable
{
public:
    struct Channel
    {
        std::string child, field;
        Keys keys;
        bool mayBeMissing = false;
    };
    struct Way
    {
        int trigger, to;
        int from; // -1: any state
    };
    struct State
    {
        std::string name, skeleton;
        float length = 0.f;
        bool loops = false;
        int then = -1;
        std::vector<Channel> channels;
        std::vector<TimedCall> events;
    };
    struct Layer
    {
        float weight = 0.f;
        std::vector<State> states;
        std::vector<Way> ways;
    };

    std::string name;
    std::vector<std::string> triggers; // at most 32
    std::vector<Layer> layers;

    // -1 for a name that nothing here waits for.
    int TriggerIndex(std::string_view trigger) const;
    // Tells on the log which children, fields and operations an object lacks.
    void Check(Object& object, const DataNode& at) const;

    // By the file's name; none, and a line on the log, when there is no such file.
    static Ref<const AnimatorController> Find(std::string_view name);
    // Instead of a file.
    static void Add(std::string name, const DataNode& description);
};

// In data files a controller is its name.
template <>
struct FieldTraits<Ref<const AnimatorController>> : PlainFieldTraits<Ref<const AnimatorController>>
{
    static std::string Expects() { return "the name of a file below assets/animations"; }
    static bool Read(const DataNode& node, Ref<const AnimatorController>& value, FieldReader& reader);
};
