// Leans the skeleton of a ship into its way: the faster it moves sideways, the further it goes to its poses "left" and
// "right".
#pragma once

#include "engine/scene/Component.h"

class Banking : public Component
{
public:
    void OnEnable() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

    float m_FullSpeed = 9.f;  // sideways, units a second, at which it leans all the way
    float m_Quickness = 12.f; // the part of the way to its new pose that it goes in a second
    int m_FirstTrack = 6;     // of the skeleton; the two poses take this one and the next

private:
    float m_LastX = 0.f, m_Lean = 0.f; // -1 left, 1 right
};
