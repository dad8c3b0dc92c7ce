// What holds for one UI element while its canvas is walked from the top: where it is, how large, and what
// those above it decided.
#pragma once

#include "engine/draw/DrawList.h"
#include "engine/scene/Object.h"

struct ElementFrame
{
    Affine placing;               // from the element's own frame to the world
    Rect rect;                    // in its own frame, UI units
    Color tint;                   // with the opacity of all groups
    const Sprite* face = nullptr; // shown by this element's own picture in place of its sprite
    bool touchable = true;
    SortingPlace place;
    bool clipped = false;
    Rect clip; // of the world; nothing outside is seen or touched

    // Of a canvas that stands under no other.
    static ElementFrame OfTop(const Object& canvas);
    // Of a child, which has been arranged. Its own parts have their say too.
    ElementFrame Below(const Object& child) const;

    bool Contains(Vector2 world) const;
    void ClipTo(const Rect& world);
    // The upright rectangle of the world around an element's own one.
    Rect WorldBounds() const;
    bool IsFlat() const; // scaled to nothing

private:
    void LetPartsChange(const Layout& layout);
};
