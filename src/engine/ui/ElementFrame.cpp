#include "engine/ui/ElementFrame.h"

ElementFrame ElementFrame::OfTop(const Object& canvas)
{
    ElementFrame frame;
    frame.placing = canvas.WorldPlacing();
    frame.rect = canvas.GetLayout()->LocalRect();
    frame.LetPartsChange(*canvas.GetLayout());
    return frame;
}

ElementFrame ElementFrame::Below(const Object& child) const
{
    ElementFrame frame = *this;
    frame.face = nullptr;
    const Layout* layout = child.GetLayout();
    if (!layout) {
        frame.placing = placing * child.LocalPlacing();
        frame.rect = {};
        return frame;
    }
    Vector2 size, position;
    layout->PlaceIn(rect, size, position);
    frame.placing = placing * Affine::Of(position, child.LocalAngle(), child.LocalScale().XY());
    frame.rect = {-size.x * layout->pivot.x, -size.y * layout->pivot.y, size.x, size.y};
    frame.LetPartsChange(*layout);
    return frame;
}

void ElementFrame::LetPartsChange(const Layout& layout)
{
    for (const Layout::Part& part : layout.Parts())
        if (part.component->IsAtWork())
            part.part->Frame(*this);
}

bool ElementFrame::IsFlat() const
{
    return std::abs(placing.xAxis.x * placing.yAxis.y - placing.xAxis.y * placing.yAxis.x) < 1e-12f;
}

bool ElementFrame::Contains(Vector2 world) const
{
    return !IsFlat() && rect.Contains(placing.Inverse(world)) && (!clipped || clip.Contains(world));
}

Rect ElementFrame::WorldBounds() const
{
    const Vector2 middle = placing.Apply(rect.Center());
    const Vector2 x = placing.xAxis * (rect.width / 2.f), y = placing.yAxis * (rect.height / 2.f);
    const Vector2 half{std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y)};
    return {middle.x - half.x, middle.y - half.y, half.x * 2.f, half.y * 2.f};
}

void ElementFrame::ClipTo(const Rect& world)
{
    clip = clipped ? clip.Common(world) : world;
    clipped = true;
}
