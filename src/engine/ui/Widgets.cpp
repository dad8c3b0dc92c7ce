/*
 * Searches every object in the world by name and judges for each match where its middle lies,
 * whether it is drawn there and what would take the touch. A path is matched first by its leading
 * name, then down from that object. Each match is described and ranked, and the highest rank is
 * returned.
 */
#include "engine/ui/Widgets.h"

#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Elements.h"
#include "engine/ui/Text.h"
#include "engine/ui/Touch.h"

namespace {
// The frame that the element is drawn in; false when it isn't drawn at all.
bool FindFrame(const Object& wanted, ElementFrame& found)
{
    // Once the element is met, the walk's callback answers false to whatever else it is called
    // with.
    bool drawn = false;
    for (Object* canvas : Elements::TopCanvases())
        Elements::Walk(*canvas, ElementFrame::OfTop(*canvas), [&](Object& object, const ElementFrame& frame) {
            if (&object == &wanted) {
                found = frame;
                drawn = true;
            }
            return !drawn;
        });
    return drawn;
}

// An object counts as within itself. The climb ends at outer, or at null above the root, which
// gives false.
bool IsWithin(const Object& inner, const Object& outer)
{
    const Object* object = &inner;
    while (object && object != &outer)
        object = object->Parent();
    return object;
}

Widget Describe(Object& object)
{
    Widget widget{&object};
    Vector2 middle = object.Position().XY();
    if (const Layout* layout = object.GetLayout())
        middle = object.ToWorld(layout->LocalRect().Center()).XY();
    widget.middle = Camera::WorldToView(middle).XY();
    const bool inView = Rect{0.f, 0.f, 1.f, 1.f}.Contains(widget.middle);
    // These widgets keep shown false, but their middle is filled in already.
    if (!object.IsActiveInScene() || !inView)
        return widget;
    // Without a layout, being active with its middle in view is enough: neither tint nor cover is
    // looked at.
    if (!object.GetLayout()) {
        widget.shown = true;
        return widget;
    }
    ElementFrame frame;
    widget.shown = FindFrame(object, frame) && frame.tint.a > 0.f && frame.Contains(middle);
    // What it lies on may take the touch for it, as a button does for its caption.
    Object* met = widget.shown ? Touches::Topmost(middle) : nullptr;
    if (met && !IsWithin(*met, object) && !IsWithin(object, *met))
        widget.cover = met;
    return widget;
}

// Rank for comparing matches: -1 no object, 0 inactive, 1 active but not shown, 2 covered, 3 free
// to touch.
int HowVisible(const Widget& widget)
{
    if (!widget.object)
        return -1;
    return !widget.object->IsActiveInScene() ? 0 : !widget.shown ? 1 : widget.cover ? 2 : 3;
}
} // namespace

Widget Widgets::Find(std::string_view path)
{
    const std::string_view first = path.substr(0, path.find('/'));
    // "PopupShop/Buy" splits into "PopupShop" and "Buy". For a plain "Buy" the minimum gives 3
    // instead of 4, since substr throws beyond the end.
    const std::string_view rest = path.substr(std::min(path.size(), first.size() + 1));
    Widget best;
    World::Get().ForEach([&](Object& object) {
        Object* found = object.Name() == first ? object.Find(rest) : nullptr;
        if (!found || HowVisible(best) == 3)
            return;
        // Strictly greater, so among equals the first one met stays.
        if (const Widget widget = Describe(*found); HowVisible(widget) > HowVisible(best))
            best = widget;
    });
    return best;
}

std::string Widgets::TextOf(const Object& object)
{
    const auto* text = object.GetInChildren<Text>();
    return text ? text->m_Text : std::string();
}
