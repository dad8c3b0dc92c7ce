// One value that changes over time, as animation files write it: a list of moments, each with its value and,
// if wanted, how to get there from the one before.
//
//     "Alpha": [[0, 0], [0.1, 1]]
//     "Scale": [[0, 0.8], [0.15, 1.05, "OutQuad"], [0.2, 1]]
//     "At": [[0, [0, 0]], [1, [0, 12]]]
//     "Color": [[0, "#ffffff"], [1, "#ff000080"]]
//     "Active": [[0, false], [0.5, true]]
//     "Sprite": [[0, "flame_1"], [0.1, "flame_2"]]
//
// A value without any moments holds all the time: "Alpha": 1. Names and switches change at their moment, the
// others glide.
#pragma once

#include "engine/anim/Ease.h"

#include <array>
#include <string>
#include <vector>

class Keys
{
public:
    enum class Kind
    {
        Number,
        Place,
        Color,
        Switch,
        Name
    };
    using Values = std::array<float, 4>;

    // Tells on the log what can't be read, and leaves it out. A single number for a place stands for both x
    // and y.
    static Keys Read(const DataNode& node, Ease usual);

    bool IsEmpty() const { return m_Keys.empty(); }
    Kind GetKind() const { return m_Kind; }
    // Of the last moment.
    float Length() const { return m_Keys.empty() ? 0.f : m_Keys.back().time; }
    Values At(float time) const;
    // The number of the moment that holds then, for names.
    int IndexAt(float time) const;
    const std::vector<std::string>& Names() const { return m_Names; } // one for each moment
    // For files that write in other units.
    void Multiply(const Values& factors);

private:
    struct Key
    {
        float time;
        Ease ease;
        Values values;
    };
    bool ReadValue(const DataNode& node, Values& values);

    Kind m_Kind = Kind::Number;
    std::vector<Key> m_Keys;
    std::vector<std::string> m_Names;
};
