// The rectangle of a UI element: where it hangs on its parent's rectangle and how large it is, in UI units
// (1080 across the screen). Everything is worked out when asked, so what is read is always right.
#pragma once

#include "engine/core/Vector.h"

#include <vector>

class ChildArranger;
class Component;
class DrawList;
class LayoutPart;
class LayoutRoot;
class Object;
struct ElementFrame;

class Layout
{
public:
    explicit Layout(Object& object) : m_Object(object) {}
    void CopyFrom(const Layout& other);

    // Two points on the parent's rectangle, from (0, 0) lower left to (1, 1) upper right. Where they differ,
    // the element stretches with its parent.
    Vector2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};
    // The element's own point that is placed, and about which it turns and scales.
    Vector2 pivot{0.5f, 0.5f};
    // The size, or what it has more than the space between its anchors.
    Vector2 sizeDelta{100.f, 100.f};

    // From the anchors to the pivot.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position) { m_AnchoredPosition = position; }

    Vector2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    // Keeps the anchors.
    void SetSize(Vector2 size);
    // In the element's own frame, whose origin is the pivot.
    Rect LocalRect() const;
    // From the lower anchor to the lower left corner, and from the upper anchor to the upper right one.
    void SetOffsets(Vector2 lowerLeft, Vector2 upperRight);
    // Covers the parent's rectangle.
    void Fill();

    // The pivot's place in the parent's frame.
    Vector2 LocalPosition() const;
    void SetLocalPosition(Vector2 position);

    // --- For those who walk a whole tree from the top, once a frame.

    // The size and the pivot's place when the parent's rectangle is known and its children are arranged.
    void PlaceIn(const Rect& parent, Vector2& size, Vector2& position) const;
    // Lets the object's own arranger, if it has one, place its children.
    void Arrange() const;
    // The object's components that take part, in their order.
    struct Part
    {
        LayoutPart* part;
        const Component* component;
    };
    const std::vector<Part>& Parts() const { return m_Parts; }
    // A canvas that stands under no other.
    bool IsTop() const;

private:
    friend class Object;
    void AddPart(LayoutPart& part, const Component& component);
    void RemovePart(const Component& component);
    void LetParentArrange() const;
    Vector2 Fitted(Vector2 size) const;
    Rect ParentRect() const;
    Vector2 AnchorPoint(const Rect& parent) const;

    Object& m_Object;
    Vector2 m_AnchoredPosition;
    std::vector<Part> m_Parts;
    LayoutRoot* m_Root = nullptr;        // the object's canvas component, if it has one
    ChildArranger* m_Arranger = nullptr; // the component that places the object's children
    mutable bool m_Fitting = false;
};

// A component that has a say in how its element is sized, drawn or touched. An object that carries one has a
// Layout.
class LayoutPart
{
public:
    virtual ~LayoutPart() = default;
    // For elements as large as what they hold: the size in place of the one that the anchors give.
    virtual Vector2 FitSize(Vector2 size) const { return size; }
    // Changes what holds for the element and all below it: opacity, clipping, sorting.
    virtual void Frame(ElementFrame& /*frame*/) {}
    virtual void Paint(DrawList& /*list*/, const ElementFrame& /*frame*/) {}
    // Whether its element stops a touch in its rectangle.
    virtual bool CatchesTouches() const { return false; }
    // A filter: false keeps touches at this point of the world from the element and all below it.
    virtual bool LetsTouchThrough(Vector2 /*world*/) const { return true; }
};

// What stands at the top of a tree of UI elements and tells its size and place: a canvas.
class LayoutRoot : public LayoutPart
{
public:
    virtual Vector2 RootSize() const = 0;
    virtual Affine RootPlacing() const = 0;
};

// A component that places its object's children itself (a row, a column, a grid). It is asked whenever one of
// them is read, so it only sets what is not right yet.
class ChildArranger : public LayoutPart
{
public:
    virtual void ArrangeChildren() = 0;
    bool isArranging = false;
};
