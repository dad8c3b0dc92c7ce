// The build of a figure that moves in parts: a ship with its wings, a boss gun, a dancing title. Skeletons
// are text files below assets/skeletons, known by their file's name; a SkeletonAnimation shows one.
//
//     {
//         "Mix": 0.1,                            // seconds from one animation into the next
//         "Parts": {                             // drawn in this order, later ones on top
//             "hull": {
//                 "Picture": "eagle_hull",
//                 "Parts": {                     // joined to the hull
//                     "wing_left": {
//                         "At": [-60, 10],       // the joint, in the frame of the part above
//                         "Angle": 5, "Scale": 1,
//                         "Picture": "eagle_wing",
//                         "PictureAt": [-50, 0], // from the joint to the picture's middle
//                         "Order": -1,           // behind the hull, with all that is joined to it
//                         "Color": "#ffffff", "Blend": "Add",
//                         "Twin": true           // the same mirrored: "wing_right", and so on below it
//                     }
//                 }
//             }
//         },
//         "Skins": { "a": {}, "b": { "eagle_hull": "eagle_hull_b" } }, // pictures in place of others
//         "Animations": {
//             "idle": {
//                 "Ease": "InOutSine",           // between all moments; otherwise "Linear"
//                 "Length": 2,                   // otherwise up to the last moment
//                 "Mix": 0,                      // into this one, or out of it to none; otherwise as above
//                 "Keys": { "wing_left": { "Angle": [[0, 0], [1, 4], [2, 0]] } },
//                 "Events": [[0.5, "gun2"]]
//             }
//         }
//     }
//
// Lengths are UI units: 100 are one unit of the world. Keys (see Keys.h) start from the part as it is built:
// "At" and "Angle" are added to it, "Scale", "Color" and "Alpha" multiply it, "Picture" replaces its picture.
// A twin without keys of its own does the same mirrored. Where its picture is named for its side, "eagle_wing_left", it
// shows the other side's own, as that was drawn.
//
// With "IsCut": true at the top all pictures are pieces of one drawing, as tools/art/bosses.py cuts them, and lie where
// they lay there: "At" only says around which point of the drawing a part turns, and "PictureAt" is not needed.
#pragma once

#include "engine/anim/Timeline.h"
#include "engine/draw/DrawList.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Skeleton : public Trackable
{
public:
    enum class Moves
    {
        At,
        Angle,
        Scale,
        Color,
        Alpha,
        Picture,
        Count
    };

    struct Part
    {
        std::string name;
        int parent = -1;
        Vector2 at, scale{1.f, 1.f}, pictureAt; // units of the world
        float angle = 0.f;
        int picture = -1; // in `pictures`
        Color color;
        Blend blend = Blend::Normal;
        int order = 0;
        int twin = -1;             // the part that it repeats on the other side
        bool showsOwnSide = false; // a mirrored part whose picture isn't
        bool mirrored = false;     // the mirror stands here, not at a part above
    };
    struct Line
    {
        int part;
        Moves moves;
        Keys keys;
        std::vector<int> pictures; // of each moment
    };
    struct Animation
    {
        std::string name;
        float length = 0.f, mix = 0.f;
        std::vector<Line> lines;
        std::vector<TimedCall> events;
        std::vector<bool> has; // by part and what moves
        bool Has(const Line& line) const
        {
            return has[line.part * static_cast<int>(Moves::Count) + static_cast<int>(line.moves)];
        }
    };
    struct Skin
    {
        std::string name;
        std::vector<SpriteRef> sprites; // for each of `pictures`
    };

    std::string name;
    float mix = 0.f;
    bool isCut = false;
    std::vector<Part> parts; // parents first
    std::vector<int> drawn;  // those that may have a picture, the farthest first
    std::vector<std::string> pictures;
    std::vector<Skin> skins; // at least one
    std::vector<Animation> animations;

    int PartIndex(std::string_view part) const; // -1: none
    const Animation* FindAnimation(std::string_view animation) const;
    const Skin* FindSkin(std::string_view skin) const;

    // By the file's name; none, and a line on the log, when there is no such file.
    static Ref<const Skeleton> Find(std::string_view name);
    // Instead of a file.
    static void Add(std::string name, const DataNode& description);
};

// In data files a skeleton is its name.
template <>
struct FieldTraits<Ref<const Skeleton>> : PlainFieldTraits<Ref<const Skeleton>>
{
    static std::string Expects() { return "the name of a file below assets/skeletons"; }
    static bool Read(const DataNode& node, Ref<const Skeleton>& value, FieldReader& reader);
};
