// Finds what is on the screen by name, as a player would point at it: for the driver and for tests.
#pragma once

#include "engine/core/Vector.h"

#include <string>
#include <string_view>

class Object;

struct Widget
{
    Object* object = nullptr; // none: nothing has this name
    Vector2 middle;           // in the view, (0, 0) lower left to (1, 1) upper right
    // Active, not transparent, and its middle is inside the screen and all views around it.
    bool shown = false;
    Object* cover = nullptr; // what would take a touch there in its stead
};

namespace Widgets {

// A name, or a path from any object down: "Buy", "PopupShop/Buy". Of several, the one that is easiest to see.
Widget Find(std::string_view path);
// The text on a widget, its own or that of the first child with one.
std::string TextOf(const Object& object);

} // namespace Widgets
