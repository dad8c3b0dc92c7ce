/*
 * Works out a UI element's size and place whenever they are read, from its anchors, pivot, size
 * delta and anchored position. Stretched elements ask their parent for its rectangle, and so on
 * upwards until a canvas at the top answers with its own size. Most reads first let the parent's
 * arranger correct its children. Since arranging and fitting read sizes themselves, a flag on each
 * stops them from calling themselves without end.
 */
#include "engine/scene/Layout.h"

#include "engine/scene/Object.h"

#include <algorithm>
#include <utility>

namespace {
constexpr Vector2 kReferenceScreen{1080.f, 1920.f};
} // namespace

// The parts, root and arranger are not copied, since they point to components of the other object.
void Layout::CopyFrom(const Layout& other)
{
    anchorMin = other.anchorMin;
    anchorMax = other.anchorMax;
    pivot = other.pivot;
    sizeDelta = other.sizeDelta;
    m_AnchoredPosition = other.m_AnchoredPosition;
}

void Layout::AddPart(LayoutPart& part, const Component& component)
{
    m_Parts.push_back({&part, &component});
    if (auto* root = dynamic_cast<LayoutRoot*>(&part))
        m_Root = root;
    if (auto* arranger = dynamic_cast<ChildArranger*>(&part))
        m_Arranger = arranger;
}

void Layout::RemovePart(const Component& component)
{
    const auto leaving = std::find_if(m_Parts.begin(), m_Parts.end(), [&component](const Part& part) {
        return part.component == &component;
    });
    if (leaving == m_Parts.end())
        return;
    if (leaving->part == m_Root)
        m_Root = nullptr;
    if (leaving->part == m_Arranger)
        m_Arranger = nullptr;
    m_Parts.erase(leaving);
}

bool Layout::IsTop() const
{
    return m_Root && !(m_Object.Parent() && m_Object.Parent()->GetLayout());
}

void Layout::Arrange() const
{
    // An arranger that reads its children's sizes comes back here through LetParentArrange; the
    // flag ends that circle.
    if (!m_Arranger || m_Arranger->isArranging)
        return;
    m_Arranger->isArranging = true;
    m_Arranger->ArrangeChildren();
    m_Arranger->isArranging = false;
}

void Layout::LetParentArrange() const
{
    if (const Object* parent = m_Object.Parent(); parent && parent->GetLayout())
        parent->GetLayout()->Arrange();
}

Rect Layout::ParentRect() const
{
    const Object* parent = m_Object.Parent();
    if (parent && parent->GetLayout())
        return parent->GetLayout()->LocalRect();
    // Under something that is no UI element, anchors make no difference; at the top of a template they stand
    // for the canvas that it will come under.
    if (parent)
        return {};
    return {-kReferenceScreen.x / 2.f, -kReferenceScreen.y / 2.f, kReferenceScreen.x, kReferenceScreen.y};
}

Vector2 Layout::AnchorPoint(const Rect& parent) const
{
    // The pivot picks the point between the anchors. With x anchors 0 and 1, pivot 0.5 and a
    // parent from -540 to 540, it is -540 + 1080 * 0.5 = 0.
    const Vector2 point = anchorMin + (anchorMax - anchorMin) * pivot;
    return {parent.x + parent.width * point.x, parent.y + parent.height * point.y};
}

Vector2 Layout::AnchoredPosition() const
{
    LetParentArrange();
    return m_AnchoredPosition;
}

// What fits itself to its contents asks for their sizes, and these may ask for its own: that one is the plain
// size.
Vector2 Layout::Fitted(Vector2 size) const
{
    if (m_Fitting)
        return size;
    m_Fitting = true;
    // The children are only measured meanwhile, not placed.
    const bool wasArranging = m_Arranger && std::exchange(m_Arranger->isArranging, true);
    // Each part receives the size that the one before it returned, so the order of the components
    // counts.
    for (const Part& part : m_Parts)
        size = part.part->FitSize(size);
    // Back to the earlier value, not to false: the arranger may be in the middle of its work when
    // this size is asked for.
    if (m_Arranger)
        m_Arranger->isArranging = wasArranging;
    m_Fitting = false;
    return size;
}

Vector2 Layout::Size() const
{
    if (IsTop())
        return m_Root->RootSize();
    LetParentArrange();
    // With equal anchors the parent's size would be multiplied by zero, so the walk up the tree is
    // spared.
    if (anchorMin.x == anchorMax.x && anchorMin.y == anchorMax.y)
        return Fitted(sizeDelta);
    const Rect parent = ParentRect();
    return Fitted(Vector2{parent.width, parent.height} * (anchorMax - anchorMin) + sizeDelta);
}

void Layout::PlaceIn(const Rect& parent, Vector2& size, Vector2& position) const
{
    size = Fitted(Vector2{parent.width, parent.height} * (anchorMax - anchorMin) + sizeDelta);
    position = AnchorPoint(parent) + m_AnchoredPosition;
}

void Layout::SetSize(Vector2 size)
{
    const Rect parent = ParentRect();
    // Size() turned round: under a parent 1080 wide with anchors 0 and 1, a width of 1000 is
    // stored as -80. Parts that fit the size still have the last word when it is read.
    sizeDelta = size - Vector2{parent.width, parent.height} * (anchorMax - anchorMin);
}

Rect Layout::LocalRect() const
{
    const Vector2 size = Size();
    return {-size.x * pivot.x, -size.y * pivot.y, size.x, size.y};
}

void Layout::SetOffsets(Vector2 lowerLeft, Vector2 upperRight)
{
    sizeDelta = upperRight - lowerLeft;
    // For a margin of 10 on both sides the offsets are 10 and -10: the size delta becomes -20, and
    // with pivot 0.5 the position is 10 - 20 * 0.5 = 0.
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
    return AnchorPoint(ParentRect()) + m_AnchoredPosition;
}

void Layout::SetLocalPosition(Vector2 position)
{
    m_AnchoredPosition = position - AnchorPoint(ParentRect());
}
