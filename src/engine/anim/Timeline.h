// What animations of all kinds have in common: they run for some time, once or in a loop, and name moments on
// the way.
#pragma once

#include "engine/anim/Keys.h"

struct TimedCall
{
    float time = 0.f;
    std::string name;
    int argument = 0;

    // "Events": [[0.2, "gun2"], [0.5, "OpenWeapon", 3]]
    static std::vector<TimedCall> Read(const DataNode& list);
};

// A place on a timeline, and the stretch that it went through in its last step.
struct TimeCursor
{
    TimeCursor() = default;
    TimeCursor(float seconds, bool inLoop) : length(seconds), loops(inLoop) {}

    float length = 0.f;
    bool loops = false;
    float time = 0.f;
    bool ended = false; // has run out; never for loops

    void Advance(float seconds);
    // Whether the last step came to this moment, or passed it. One at the very beginning counts for the first
    // step.
    bool Passed(float moment) const;
    // Whether it came to the end of a round of its loop.
    bool WentRound() const { return m_WentRound; }

private:
    float m_Before = -1.f;
    bool m_Begun = false, m_WentRound = false;
};
