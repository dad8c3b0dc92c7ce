// A view on something larger that the finger pulls along. It goes on by itself when let go and swings back
// from beyond its ends. What lies outside the view is hidden by a ClipArea on the same object. A press on one that glides
// fast only stops it: nobody means to tap what passes by.
#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Touch.h"

class ScrollRect : public Component, public TouchTarget
{
public:
    // What is moved, a child. Code may place it too, or put another in its stead.
    Ref<Object> m_Content;
    bool m_Horizontal = false, m_Vertical = true;

    void Stop() { m_Speed = {}; }
    void ToStart(); // the left, the top

    void OnFrame() override;
    void OnDisable() override;
    bool TakesPress() const override;
    void OnPressInside(const Touch& touch) override;
    bool TakesDrag(const Touch& touch) const override;
    void OnDragStart(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd(const Touch& touch) override;
    void Describe(Fields& fields) override;

protected:
    // How fast it moves by itself, in UI units a second.
    virtual Vector2 GlideSpeed() const;
    // How far the content must move for its edges to lie at the view's or beyond.
    Vector2 WayBack() const;
    void MoveBy(Vector2 way);
    Vector2 m_Speed; // UI units a second

private:
    Rect ContentRect() const; // as the view sees it
    Vector2 m_Dragged;        // what the finger asked for, without the pull at the ends
    Vector2 m_Moved;          // since the last frame
    bool m_Dragging = false;
};

// A ScrollRect that comes to rest on one page at a time: each child of the content is one.
class PageScroller : public ScrollRect
{
public:
    PageScroller()
    {
        m_Horizontal = true;
        m_Vertical = false;
    }
    int Page() const { return m_Page; }
    // Counted from 0. Listeners hear of every change, whoever makes it.
    void SetPage(int page, bool atOnce = false);
    Event<int> m_PageChanged;

    void OnEnable() override;
    void OnFrame() override;
    void OnDragEnd(const Touch& touch) override;
    void OnDragStart(const Touch& touch) override;
    void Describe(Fields& fields) override;

protected:
    Vector2 GlideSpeed() const override;

private:
    // From where the page is to the middle of the view.
    Vector2 WayTo(int page) const;
    int m_Page = 0, m_PageAtStart = 0;
    bool m_Held = false;
};
