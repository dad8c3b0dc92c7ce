#include "engine/ui/LayoutGroups.h"

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(LayoutItem);
REGISTER_COMPONENT(RowLayout);
REGISTER_COMPONENT(ColumnLayout);
REGISTER_COMPONENT(GridLayout);

void LayoutItem::Describe(Fields& fields)
{
    fields("FlexibleWidth", m_FlexibleWidth)("FlexibleHeight", m_FlexibleHeight)("Ignored", m_Ignored);
}

void LayoutGroup::Describe(Fields& fields)
{
    fields("Spacing", m_Spacing)("Padding", m_Padding)("FitContent", m_FitContent);
}

std::vector<Object*> LayoutGroup::Placed() const
{
    std::vector<Object*> placed;
    const Object& object = GetObject();
    placed.reserve(object.ChildCount());
    for (int i = 0; i < object.ChildCount(); ++i) {
        Object* child = object.Child(i);
        const auto* item = child->Get<LayoutItem>();
        if (child->IsActive() && child->GetLayout() && !(item && item->m_Ignored))
            placed.push_back(child);
    }
    return placed;
}

// --- Rows and columns.

void LineLayout::Describe(Fields& fields)
{
    LayoutGroup::Describe(fields);
    fields("Align", m_Align);
}

float LineLayout::Share(const Object& child) const
{
    const auto* item = child.Get<LayoutItem>();
    return !item ? 0.f : m_Downwards ? item->m_FlexibleHeight : item->m_FlexibleWidth;
}

// Without what the flexible ones will get.
float LineLayout::Needed(const std::vector<Object*>& children) const
{
    float length =
        2.f * Along(m_Padding) + Along(m_Spacing) * static_cast<float>(std::max<int>(0, children.size() - 1));
    for (const Object* child : children)
        if (Share(*child) <= 0.f)
            length += Along(child->GetLayout()->Size());
    return length;
}

Vector2 LineLayout::FitSize(Vector2 size) const
{
    if (m_FitContent)
        (m_Downwards ? size.y : size.x) = Needed(Placed());
    return size;
}

void LineLayout::ArrangeChildren()
{
    const std::vector<Object*> children = Placed();
    const Rect room = GetObject().GetLayout()->LocalRect();
    float shares = 0.f;
    for (const Object* child : children)
        shares += Share(*child);
    const float free = Along({room.width, room.height}) - Needed(children);
    const float perShare = shares > 0.f ? std::max(0.f, free) / shares : 0.f;
    float at = Along(m_Padding) + (shares > 0.f ? 0.f : free * m_Align);
    for (Object* child : children) {
        Layout& layout = *child->GetLayout();
        Vector2 size = layout.Size();
        if (const float share = Share(*child); share > 0.f) {
            (m_Downwards ? size.y : size.x) = share * perShare;
            layout.SetSize(size);
        }
        Vector2 place = layout.LocalPosition();
        if (m_Downwards)
            place.y = room.Top() - at - size.y * (1.f - layout.pivot.y);
        else
            place.x = room.x + at + size.x * layout.pivot.x;
        layout.SetLocalPosition(place);
        at += Along(size) + Along(m_Spacing);
    }
}

// --- Grids.

void GridLayout::Describe(Fields& fields)
{
    LayoutGroup::Describe(fields);
    fields("CellSize", m_CellSize)("Columns", m_Columns);
}

int GridLayout::Columns(float width) const
{
    const float fit = (width - 2.f * m_Padding.x + m_Spacing.x) / std::max(1.f, m_CellSize.x + m_Spacing.x);
    return m_Columns > 0 ? m_Columns : std::max(1, static_cast<int>(fit + 0.001f));
}

Vector2 GridLayout::FitSize(Vector2 size) const
{
    if (m_FitContent) {
        const int columns = Columns(size.x), count = static_cast<int>(Placed().size());
        const auto rows = static_cast<float>((count + columns - 1) / columns);
        size.y = 2.f * m_Padding.y + rows * m_CellSize.y + std::max(0.f, rows - 1.f) * m_Spacing.y;
    }
    return size;
}

void GridLayout::ArrangeChildren()
{
    const Rect room = GetObject().GetLayout()->LocalRect();
    const int columns = Columns(room.width);
    const float width = static_cast<float>(columns) * (m_CellSize.x + m_Spacing.x) - m_Spacing.x;
    int number = 0;
    for (Object* child : Placed()) {
        Layout& layout = *child->GetLayout();
        const auto column = static_cast<float>(number % columns), row = static_cast<float>(number / columns);
        const Vector2 corner{room.x + (room.width - width) / 2.f + column * (m_CellSize.x + m_Spacing.x),
                             room.Top() - m_Padding.y - row * (m_CellSize.y + m_Spacing.y)};
        layout.SetSize(m_CellSize);
        layout.SetLocalPosition(
            {corner.x + m_CellSize.x * layout.pivot.x, corner.y - m_CellSize.y * (1.f - layout.pivot.y)});
        ++number;
    }
}
