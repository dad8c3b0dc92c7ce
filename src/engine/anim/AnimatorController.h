// How a thing on the screen behaves: its states, what moves in each, and what leads from one to the next.
// Controllers are text files below assets/animations, known by their file's name.
//
//     {
//         "Rest": { "Keys": { ".": { "Alpha": 1 } } },        // the first state is the one after each
//         activation "Open": {
//             "When": "Appear",                                // from any state, by this trigger; or a list
//             of them "Keys": {                                        // by child: its fields, as Keys.h
//             describes
//                 ".": { "Alpha": [[0, 0], [0.1, 1]] },        // of the first component that has such a
//                 field "Window/Title": { "At": ..., "Angle": ..., "Scale": ..., "Active": ...,
//                 "Picture.Color": ... }, "Glow?": { "Scale": 2 }                      // a child that may be
//                 missing
//             },
//             "Events": [[0.1, "OnOpened"]],                   // operations of the object's own components
//             "Then": "Rest"                                   // when it has run out; otherwise it stays at
//             its end
//         },
//         "Glow": { "From": { "Open": "Light" }, "Loop": true, "Length": 2, "Skeleton": "glow" }
//     }                                                        // "From": only out of this state, by this
//     trigger
//
// "Skeleton" plays that animation of the object's skeleton. Several layers that work side by side stand in a
// list: [ { "Weight": 1, "States": { ... } }, ... ]. The first has the weight 1 and the others 0 unless they
// say so.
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
