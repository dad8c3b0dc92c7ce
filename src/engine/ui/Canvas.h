// The plane on which UI stands: 1080 units wide, as high as the screen asks, always right before the main
// camera, so that its elements share the world's coordinates. All below it is drawn in the order of the tree,
// as one piece of the sorting order.
//
// A canvas below another one is an ordinary element. With `OwnSorting` it and all below it leave the outer
// canvas's place in the sorting order and take their own.
#pragma once

#include "engine/draw/Renderer.h"
#include "engine/ui/ElementFrame.h"

class Canvas : public Renderer, public LayoutRoot
{
public:
    // Units across the screen, whatever its shape.
    static constexpr float kWidth = 1080.f;

    Canvas() { SetSorting("UI", 0); }

    void Draw(DrawList& list) override;
    void Describe(Fields& fields) override; // the renderer's, and "OwnSorting"
    Vector2 RootSize() const override;
    Affine RootPlacing() const override;
    void Frame(ElementFrame& frame) override;

    bool m_OwnSorting = false;
};

// Opacity and touches of an element and all below it. A group that can't be seen still catches touches.
class CanvasGroup : public Component, public LayoutPart
{
public:
    bool IsUnread() const;

    void OnEnable() override;
    void Frame(ElementFrame& frame) override;
    void Describe(Fields& fields) override;

    float m_Alpha = 1.f;
    bool m_BlocksTouches = true; // false: they pass through to what lies below
    bool m_Interactable = true;  // false: they end here and do nothing
    float m_UnreadFor = 0.f;     // seconds after it came up in which no tap on it may begin

private:
    double m_CameAt = 0.; // in real time
};

// Shows what is below an element only inside its rectangle; touches outside miss it too.
class ClipArea : public Component, public LayoutPart
{
public:
    void Frame(ElementFrame& frame) override { frame.ClipTo(frame.WorldBounds()); }
};
