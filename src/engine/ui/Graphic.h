// What an element shows: the base of pictures and texts.
#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/ElementFrame.h"

class Graphic : public Component, public LayoutPart
{
public:
    explicit Graphic(bool catchesTouches) : m_CatchesTouches(catchesTouches) {}
    bool CatchesTouches() const override { return m_CatchesTouches; }
    void Describe(Fields& fields) override; // "Color", "CatchesTouches"

    Color m_Color;
    // An invisible one still catches them.
    bool m_CatchesTouches;
};
