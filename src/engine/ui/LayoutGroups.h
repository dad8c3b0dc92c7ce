// Elements that place their children: in a row, a column or a grid. Inactive children take no room.
// Everything may change at run time; places are right as soon as they are read.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Layout.h"

// What a child asks of the group it stands in.
class LayoutItem final : public Component
{
public:
    void Describe(Fields& fields) override;

    // Its share of the room that the others leave, beside the shares of its brothers; 0 keeps its own size.
    float m_FlexibleWidth = 0.f, m_FlexibleHeight = 0.f;
    bool m_Ignored = false; // the group neither places it nor leaves it room
};

class LayoutGroup : public Component, public ChildArranger
{
public:
    void Describe(Fields& fields) override;

    Vector2 m_Spacing;
    Vector2 m_Padding;         // left and right, top and bottom
    bool m_FitContent = false; // as long as its children need

protected:
    // Those that it places, in their order.
    std::vector<Object*> Placed() const;
};

// Children side by side or one under another. Across that they stay where they are.
class LineLayout : public LayoutGroup
{
public:
    explicit LineLayout(bool downwards) : m_Downwards(downwards) {}
    void ArrangeChildren() override;
    Vector2 FitSize(Vector2 size) const override;
    void Describe(Fields& fields) override;

    // Where they stand when there is room left: 0 at the beginning, 0.5 in the middle, 1 at the end.
    float m_Align = 0.5f;

private:
    float Along(Vector2 v) const { return m_Downwards ? v.y : v.x; }
    float Share(const Object& child) const;
    float Needed(const std::vector<Object*>& children) const;
    bool m_Downwards;
};
class RowLayout : public LineLayout
{
public:
    RowLayout() : LineLayout(false) {}
};
class ColumnLayout : public LineLayout
{
public:
    ColumnLayout() : LineLayout(true) {}
};

// Children of one size, row by row from the upper left.
class GridLayout : public LayoutGroup
{
public:
    void ArrangeChildren() override;
    Vector2 FitSize(Vector2 size) const override;
    void Describe(Fields& fields) override;

    Vector2 m_CellSize{100.f, 100.f};
    int m_Columns = 0; // 0: as many as fit

private:
    int Columns(float width) const;
};
