// All active UI elements, in the order in which they are drawn.
#pragma once

#include "engine/ui/ElementFrame.h"

namespace Elements {

// Visits an element and all below it, parents first: `visit(object, frame)` answers whether to go on below
// the object.
template <class Visit>
void Walk(Object& object, const ElementFrame& frame, const Visit& visit)
{
    if (!visit(object, frame) || object.ChildCount() == 0)
        return;
    if (const Layout* layout = object.GetLayout())
        layout->Arrange();
    for (int i = 0; i < object.ChildCount(); ++i)
        if (Object& child = *object.Child(i); child.IsActive())
            Walk(child, frame.Below(child), visit);
}

// The canvases that stand under no other, in the order of the scene.
std::vector<Object*> TopCanvases();

} // namespace Elements
