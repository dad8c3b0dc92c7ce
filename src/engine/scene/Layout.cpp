#include "engine/scene/Layout.h"

#include "engine/scene/Object.h"

namespace {
constexpr Vector2 kReferenceScreen{1080.f, 1920.f};
} // namespace

void Layout::CopyFrom(const Layout& other)
{
    anchorMin = other.anchorMin;
    anchorMax = other.anchorMax;
    pivot = other.pivot;
    sizeDelta = other.sizeDelta;
    m_AnchoredPosition = other.m_AnchoredPosition;
}

void Layout::LetParentArrange() const
{
    const Object* parent = m_Object.Parent();
    if (!parent || !parent->GetLayout())
        return;
    ChildArranger* arranger = parent->GetLayout()->m_Arranger;
    if (!arranger || arranger->isArranging)
        return;
    arranger->isArranging = true;
    arranger->ArrangeChildren();
    arranger->isArranging = false;
}

Rect Layout::ParentRect() const
{
    const Object* parent = m_Object.Parent();
    if (parent && parent->GetLayout())
        return parent->GetLayout()->LocalRect();
    // Under something that is no UI element, anchors make no difference; at the top of a template they stand for
    // the canvas that it will come under.
    if (parent)
        return {};
    return {-kReferenceScreen.x / 2.f, -kReferenceScreen.y / 2.f, kReferenceScreen.x, kReferenceScreen.y};
}

Vector2 Layout::AnchorPoint() const
{
    const Rect parent = ParentRect();
    const Vector2 point = anchorMin + (anchorMax - anchorMin) * pivot;
    return {parent.x + parent.width * point.x, parent.y + parent.height * point.y};
}

Vector2 Layout::AnchoredPosition() const
{
    LetParentArrange();
    return m_AnchoredPosition;
}

Vector2 Layout::Size() const
{
    if (m_Root && !m_Object.Parent())
        return m_Root->RootSize();
    LetParentArrange();
    if (anchorMin.x == anchorMax.x && anchorMin.y == anchorMax.y)
        return sizeDelta;
    const Rect parent = ParentRect();
    return Vector2{parent.width, parent.height} * (anchorMax - anchorMin) + sizeDelta;
}

void Layout::SetSize(Vector2 size)
{
    const Rect parent = ParentRect();
    sizeDelta = size - Vector2{parent.width, parent.height} * (anchorMax - anchorMin);
}

Rect Layout::LocalRect() const
{
    const Vector2 size = Size();
    return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

Vector2 Layout::LowerLeftOffset() const
{
    return AnchoredPosition() - sizeDelta * pivot;
}

Vector2 Layout::UpperRightOffset() const
{
    return AnchoredPosition() + sizeDelta * (Vector2{1.f, 1.f} - pivot);
}

void Layout::SetOffsets(Vector2 lowerLeft, Vector2 upperRight)
{
    sizeDelta = upperRight - lowerLeft;
    m_AnchoredPosition = lowerLeft + sizeDelta * pivot;
}

void Layout::Fill()
{
    anchorMin = {0.f, 0.f};
    anchorMax = {1.f, 1.f};
    SetOffsets({}, {});
}

Vector2 Layout::LocalPosition() const
{
    LetParentArrange();
    return AnchorPoint() + m_AnchoredPosition;
}

void Layout::SetLocalPosition(Vector2 position)
{
    m_AnchoredPosition = position - AnchorPoint();
}
