/*
 * Registers its object with the renderer while enabled, clips its frame to its own rectangle, and
 * draws what is below the object into the canvas's draw list.
 */
#include "engine/ui/WorldWindow.h"

#include "engine/draw/Renderer.h"
#include "engine/ui/ElementFrame.h"

REGISTER_COMPONENT(WorldWindow);

void WorldWindow::OnEnable()
{
    Renderer::AddWindow(GetObject());
}

void WorldWindow::OnDisable()
{
    Renderer::RemoveWindow(GetObject());
}

void WorldWindow::Frame(ElementFrame& frame)
{
    frame.ClipTo(frame.WorldBounds());
}

void WorldWindow::Paint(DrawList& list, const ElementFrame& frame)
{
    // Marked before drawing, so that the fade reaches only what this window adds to the list.
    const std::size_t before = list.Mark();
    Renderer::DrawBelow(GetObject(), list, frame.place);
    if (frame.tint.a < 1.f)
        list.FadeSince(before, frame.tint.a);
}
