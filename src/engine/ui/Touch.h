// The finger on the UI. A touch goes to the topmost element under it as things are drawn, and from there up
// the tree to the first that answers to touches. A drag goes to the first above it that takes it; then the
// press is over and there will be no click, so a list may be dragged by the buttons in it.
#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Layout.h"

class Object;

struct Touch
{
    Vector2 world; // where it is
    Vector2 way;   // from where it went down, in UI units of the screen
    Vector2 step;  // since the last frame
};

// A component that answers to touches anywhere in its element's rectangle.
class TouchTarget : public LayoutPart
{
public:
    bool CatchesTouches() const override { return true; }

    // Asked before anything in it is pressed. True: the press is its own, and nothing in it gets a click.
    virtual bool TakesPress() const { return false; }
    // It or anything in it was pressed.
    virtual void OnPressInside(const Touch& /*touch*/) {}
    // However the press ended.
    virtual void OnRelease(const Touch& /*touch*/) {}
    // Went down and up on this element.
    virtual void OnClick(const Touch& /*touch*/) {}
    // Asked as soon as the finger has a direction, until somebody takes it.
    virtual bool TakesDrag(const Touch& /*touch*/) const { return false; }
    virtual void OnDragStart(const Touch& /*touch*/) {}
    virtual void OnDrag(const Touch& /*touch*/) {}
    virtual void OnDragEnd(const Touch& /*touch*/) {}
    // Whether a press selects its object.
    virtual bool IsSelectable() const { return false; }
    // Whether even a tap that was meant for what lay there just before may click it.
    virtual bool IsHarmless() const { return false; }
    // Whether a click on it may have been meant for what shows through: that answers to the next tap, however hasty.
    virtual bool IsGround() const { return false; }
};

namespace Touches {

// Once a frame, before the objects' frame steps.
void Advance();
// The button, field or the like that was pressed last; a press anywhere else clears it.
Object* Selected();
void Select(Object* object);
// Whether the last click is so fresh that a finger that goes down now may be the second half of a double tap.
bool IsHasty();
// What a touch at this point of the world would meet first; none on empty ground.
Object* Topmost(Vector2 world);
void Reset();

} // namespace Touches
