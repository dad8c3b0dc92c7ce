#include "engine/ui/Touch.h"

#include "engine/app/Input.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Elements.h"

#include <tuple>

namespace {
constexpr float kDragBegins = 20.f; // UI units; a finger is never quite still

// A component that answers to touches, as long as it lives and works.
struct Target
{
    Ref<TouchTarget> target;
    Ref<const Component> component;
    TouchTarget* operator->() const { return target; }
    explicit operator bool() const { return component && component->IsAtWork(); }
};

struct State
{
    Ref<Object> selected;
    Target pressed, dragged;
    Ref<Object> under; // what lay under the finger when it went down
    bool down = false;
    Vector2 start, last; // in UI units of the screen
    // The last one on a button or the like. Ground that has closed leaves it to what showed through.
    struct
    {
        Ref<const Component> on;
        Vector2 place;
        double time = -1.;
    } click;
};
State& Get()
{
    static State state;
    return state;
}

template <class Accept>
Target FindUpwards(const Object* object, const Accept& accept)
{
    for (; object; object = object->Parent()) {
        if (!object->GetLayout())
            continue;
        for (const Layout::Part& part : object->GetLayout()->Parts())
            if (auto* target = dynamic_cast<TouchTarget*>(part.part);
                target && part.component->IsAtWork() && accept(*target))
                return {Ref<TouchTarget>(target, part.component), part.component};
    }
    return {};
}
Target FirstAbove(const Object* object)
{
    return FindUpwards(object, [](const TouchTarget&) { return true; });
}

// Whether one of the groups that it belongs to is like that.
template <class Test>
bool IsInGroup(const Object* object, const Test& test)
{
    for (; object; object = object->Parent())
        if (const auto* group = object->Get<CanvasGroup>(); group && test(*group))
            return true;
    return false;
}
bool IsInteractable(const Object* object)
{
    return !IsInGroup(object, [](const CanvasGroup& group) { return !group.m_Interactable; });
}
bool IsUnread(const Object* object)
{
    return IsInGroup(object, [](const CanvasGroup& group) { return group.IsUnread(); });
}

// Nobody pays a price that came to lie under a hasty finger.
bool IsMeantForAnother(const State& state, const Target& pressed)
{
    constexpr float kSamePlace = 60.f; // UI units
    if (pressed->IsHarmless())
        return false;
    return IsUnread(&pressed.component->GetObject()) ||
           (Touches::IsHasty() && pressed.component != state.click.on &&
            (state.start - state.click.place).Length() < kSamePlace);
}

void Press(State& state, const Touch& touch)
{
    state.down = true;
    state.under = Touches::Topmost(touch.world);
    if (!IsInteractable(state.under))
        state.under = nullptr;
    const Target taker =
        FindUpwards(state.under, [](const TouchTarget& target) { return target.TakesPress(); });
    state.pressed = taker ? taker : FirstAbove(state.under);
    if (state.pressed && IsMeantForAnother(state, state.pressed))
        state.pressed = {};
    const bool selects = state.pressed && state.pressed->IsSelectable();
    Touches::Select(selects ? &state.pressed.component->GetObject() : nullptr);
    FindUpwards(state.under, [&touch](TouchTarget& target) {
        target.OnPressInside(touch);
        return false;
    });
}

void Drag(State& state, const Touch& touch)
{
    if (state.dragged) {
        if (touch.step.x != 0.f || touch.step.y != 0.f)
            state.dragged->OnDrag(touch);
        return;
    }
    if (touch.way.Length() < kDragBegins)
        return;
    state.dragged =
        FindUpwards(state.under, [&touch](const TouchTarget& target) { return target.TakesDrag(touch); });
    if (!state.dragged)
        return;
    if (state.pressed && state.pressed.component != state.dragged.component) {
        const Target pressed = std::exchange(state.pressed, {});
        pressed->OnRelease(touch);
    }
    if (state.dragged)
        state.dragged->OnDragStart(touch);
}

void Release(State& state, const Touch& touch)
{
    state.down = false;
    const Target pressed = std::exchange(state.pressed, {}), dragged = std::exchange(state.dragged, {});
    if (dragged)
        dragged->OnDragEnd(touch);
    if (!pressed)
        return;
    const bool clicked = FirstAbove(Touches::Topmost(touch.world)).component == pressed.component;
    pressed->OnRelease(touch);
    if (!clicked || !pressed)
        return;
    if (pressed->IsSelectable()) // else he missed the button, and tries again at once
        state.click = {pressed.component, state.start, GameTime::RealNow()};
    const bool isGround = pressed->IsGround();
    pressed->OnClick(touch);
    if (isGround)
        state.click.on = FirstAbove(Touches::Topmost(touch.world)).component;
}
} // namespace

void Touches::Advance()
{
    State& state = Get();
    const Vector2 view = Input::PointerInView(), size = Camera::ViewSize();
    const Vector2 place = view * Vector2{Canvas::kWidth, Canvas::kWidth * size.y / size.x};
    Touch touch{Input::PointerInWorld().XY(), place - state.start, place - state.last};
    state.last = place;
    if (Input::PointerWentDown()) {
        state.start = place;
        touch.way = touch.step = {};
        Press(state, touch);
    }
    if (state.down)
        Drag(state, touch);
    if (state.down && (Input::PointerWentUp() || !Input::PointerIsDown()))
        Release(state, touch);
}

bool Touches::IsHasty()
{
    constexpr double kPause = 0.45; // seconds; with the tap itself, half a second from click to click
    return GameTime::RealNow() < Get().click.time + kPause;
}

Object* Touches::Selected()
{
    Object* selected = Get().selected;
    return selected && selected->IsActiveInScene() ? selected : nullptr;
}

void Touches::Select(Object* object)
{
    Get().selected = object;
}

void Touches::Reset()
{
    Get() = {};
}

Object* Touches::Topmost(Vector2 world)
{
    Object* topmost = nullptr;
    SortingPlace highest;
    for (Object* canvas : Elements::TopCanvases()) {
        Elements::Walk(*canvas, ElementFrame::OfTop(*canvas), [&](Object& object, const ElementFrame& frame) {
            if (!frame.touchable || (frame.clipped && !frame.clip.Contains(world)))
                return false;
            const Layout* layout = object.GetLayout();
            if (!layout)
                return true;
            bool catches = false;
            for (const Layout::Part& part : layout->Parts()) {
                if (!part.component->IsAtWork())
                    continue;
                if (!part.part->LetsTouchThrough(world))
                    return false;
                catches = catches || part.part->CatchesTouches();
            }
            // Among equals the one that is drawn later lies on top.
            const auto place = std::tuple(frame.place.layer.value, frame.place.order);
            if (catches && frame.Contains(world) &&
                (!topmost || place >= std::tuple(highest.layer.value, highest.order))) {
                topmost = &object;
                highest = frame.place;
            }
            return true;
        });
    }
    return topmost;
}
