// A window through which a piece of the world is seen on a canvas: a flying ship on a card, a burst behind a prize.
//
// Below it stand things of the world: sprites, skeletons, beams, trails, particles. They show only inside its rectangle,
// between the elements before and after it, and fade with their popup. Give them a parent with "Scale": 100, and a unit
// below is one of the world.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Layout.h"

class WorldWindow : public Component, public LayoutPart
{
public:
    void OnEnable() override;
    void OnDisable() override;
    void Frame(ElementFrame& frame) override;
    void Paint(DrawList& list, const ElementFrame& frame) override;
};
