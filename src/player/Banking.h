// Leans the skeleton of a ship into its way: the faster it moves sideways, the further it goes to its poses "left" and
// "right".
#pragma once

#include "engine/scene/Component.h"

class Banking : public Component
{
public:
    void OnEnable() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

    int m_FirstTrack = 6; // of the skeleton; the two poses take this one and the next

private:
    float m_LastX = 0.f, m_Lean = 0.f; // -1 left, 1 right
};
