/*
 * Moves content under a finger and lets it glide on afterwards. Drag events shift the content at
 * once and add up the way in m_Moved; OnFrame turns that into m_Speed while dragging, and after
 * the release uses the speed to glide while WayBack pulls the content to its ends. PageScroller
 * keeps the dragging but replaces the gliding: on release it picks a page, and its own OnFrame
 * brings that page to the middle of the view.
 */
#include "engine/ui/ScrollRect.h"

#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(ScrollRect);
REGISTER_COMPONENT(PageScroller);

namespace {
constexpr float kSlowing = 2.f;    // the larger, the sooner it comes to rest
constexpr float kSwingBack = 14.f; // the larger, the harder the ends pull
constexpr float kAtRest = 4.f;     // UI units a second
constexpr float kFlick = 500.f;    // a page is turned by such a speed

// Content that the finger pulls beyond its end by `way` follows less and less, never as far as the view is
// long.
float Resisted(float way, float view)
{
    // With a view of 400, a pull of 200 beyond the end shows as about 86.
    const float length = std::abs(way);
    return std::copysign((1.f - 1.f / (length * 0.55f / view + 1.f)) * view, way);
}
} // namespace

void ScrollRect::Describe(Fields& fields)
{
    fields("Content", m_Content)("Horizontal", m_Horizontal)("Vertical", m_Vertical);
}

Rect ScrollRect::ContentRect() const
{
    const Layout& layout = *m_Content->GetLayout();
    const Vector2 place = layout.LocalPosition(), scale = m_Content->LocalScale().XY();
    const Rect own = layout.LocalRect();
    return {place.x + own.x * scale.x, place.y + own.y * scale.y, own.width * scale.x, own.height * scale.y};
}

void ScrollRect::ToStart()
{
    Stop();
    if (!m_Content || !m_Content->GetLayout())
        return;
    const Rect view = GetObject().GetLayout()->LocalRect(), content = ContentRect();
    MoveBy({m_Horizontal ? view.x - content.x : 0.f, m_Vertical ? view.Top() - content.Top() : 0.f});
}

Vector2 ScrollRect::WayBack() const
{
    if (!m_Content || !m_Content->GetLayout())
        return {};
    const Rect view = GetObject().GetLayout()->LocalRect(), content = ContentRect();
    Vector2 way;
    // What is smaller than the view keeps to its beginning: the left, the top.
    if (m_Horizontal)
        way.x = content.x > view.x || content.width <= view.width
                    ? view.x - content.x
                    : std::max(0.f, view.Right() - content.Right());
    if (m_Vertical)
        way.y = content.Top() < view.Top() || content.height <= view.height
                    ? view.Top() - content.Top()
                    : std::min(0.f, view.y - content.y);
    return way;
}

void ScrollRect::MoveBy(Vector2 way)
{
    if (m_Content && m_Content->GetLayout())
        m_Content->GetLayout()->SetAnchoredPosition(m_Content->GetLayout()->AnchoredPosition() + way);
}

Vector2 ScrollRect::GlideSpeed() const
{
    return m_Speed + WayBack() * kSwingBack;
}

bool ScrollRect::TakesPress() const
{
    constexpr float kTooFastToTap = 200.f;
    // The pull of the ends counts as speed: content at rest 20 units beyond its end has 20 * 14 =
    // 280, so a press is taken there too.
    return GlideSpeed().Length() > kTooFastToTap;
}

void ScrollRect::OnPressInside(const Touch&)
{
    Stop();
}

bool ScrollRect::TakesDrag(const Touch& touch) const
{
    const bool sideways = std::abs(touch.way.x) > std::abs(touch.way.y);
    return sideways ? m_Horizontal : m_Vertical;
}

void ScrollRect::OnDragStart(const Touch&)
{
    Stop();
    m_Dragging = true;
    m_Dragged = m_Moved = {};
}

void ScrollRect::OnDrag(const Touch& touch)
{
    if (!m_Content)
        return;
    const Vector2 step{m_Horizontal ? touch.step.x : 0.f, m_Vertical ? touch.step.y : 0.f};
    // Take back the pull of the ends, move, and let them pull anew.
    MoveBy(m_Dragged + step);
    // In a view of 400, content dragged 200 too far has a way back of -200 and is set to 86, a
    // pull of -114. m_Dragged keeps 114, so the next step starts again from the full 200. Without
    // that the resistance would be applied to its own result.
    const Vector2 back = WayBack(), view = GetObject().GetLayout()->Size();
    const Vector2 pulled{back.x + Resisted(-back.x, view.x), back.y + Resisted(-back.y, view.y)};
    MoveBy(pulled);
    m_Dragged = -pulled;
    m_Moved += step;
}

void ScrollRect::OnDragEnd(const Touch&)
{
    m_Dragging = false;
}

void ScrollRect::OnDisable()
{
    m_Dragging = false;
    Stop();
}

void ScrollRect::OnFrame()
{
    const float delta = GameTime::RealDelta();
    // This also guards the division below. m_Moved isn't cleared here, so the way is counted in
    // the next frame that has a length.
    if (delta <= 0.f)
        return;
    if (m_Dragging) {
        // A little behind, so that the last frame before the release doesn't decide alone.
        m_Speed = m_Speed + (m_Moved / delta - m_Speed) * 0.35f;
        m_Moved = {};
        return;
    }
    const Vector2 back = WayBack();
    const bool beyond = std::abs(back.x) > 0.01f || std::abs(back.y) > 0.01f;
    if (!beyond && m_Speed.x == 0.f && m_Speed.y == 0.f)
        return;
    // The axes slow down separately: one that is beyond its end brakes with the stronger constant,
    // while the other glides on.
    const Vector2 slowing{std::exp(-(back.x != 0.f ? kSwingBack : kSlowing) * delta),
                          std::exp(-(back.y != 0.f ? kSwingBack : kSlowing) * delta)};
    m_Speed = m_Speed * slowing;
    if (m_Speed.Length() < kAtRest)
        m_Speed = {};
    // The exponential makes the swing independent of the frame rate: at 60 frames a second about
    // 21 percent of the way is covered in each. The last half unit is taken whole, so that it does
    // arrive.
    const float share = back.Length() < 0.5f ? 1.f : 1.f - std::exp(-kSwingBack * delta);
    MoveBy(m_Speed * delta + back * share);
}

// --- Pages.

void PageScroller::Describe(Fields& fields)
{
    ScrollRect::Describe(fields);
    fields("Page", m_Page);
}

// Zero also stands for a page that has no child or no layout, so that moving by the result does
// nothing.
Vector2 PageScroller::WayTo(int page) const
{
    const Object* child = m_Content ? m_Content->Child(page) : nullptr;
    if (!child || !child->GetLayout())
        return {};
    const Layout& content = *m_Content->GetLayout();
    const Vector2 scale = m_Content->LocalScale().XY();
    const Vector2 middle = child->GetLayout()->LocalPosition() + child->GetLayout()->LocalRect().Center();
    const Vector2 way =
        GetObject().GetLayout()->LocalRect().Center() - content.LocalPosition() - middle * scale;
    return {m_Horizontal ? way.x : 0.f, m_Vertical ? way.y : 0.f};
}

Vector2 PageScroller::GlideSpeed() const
{
    // TakesPress of the base asks this, so a press is taken while a page is still far from its
    // place.
    return WayTo(m_Page) * kSwingBack;
}

void PageScroller::SetPage(int page, bool atOnce)
{
    page = std::clamp(page, 0, std::max(0, m_Content ? m_Content->ChildCount() - 1 : 0));
    const bool changed = page != m_Page;
    // Stored before the event is raised, so listeners that ask Page() get the new one. Page 9 of
    // three becomes 2, and no event comes if that was the page already. Without a jump here,
    // OnFrame does the moving.
    m_Page = page;
    if (atOnce || !IsAtWork())
        MoveBy(WayTo(page));
    if (changed)
        m_PageChanged.Raise(page);
}

void PageScroller::OnEnable()
{
    MoveBy(WayTo(m_Page));
}

void PageScroller::OnDragStart(const Touch& touch)
{
    ScrollRect::OnDragStart(touch);
    m_Held = true;
    m_PageAtStart = m_Page;
}

void PageScroller::OnDragEnd(const Touch& touch)
{
    ScrollRect::OnDragEnd(touch);
    m_Held = false;
    int nearest = m_Page;
    for (int i = 0; m_Content && i < m_Content->ChildCount(); ++i)
        if (WayTo(i).Length() < WayTo(nearest).Length())
            nearest = i;
    // A flick turns the page even when it was short.
    const float speed = m_Horizontal ? -m_Speed.x : m_Speed.y;
    if (nearest == m_PageAtStart && std::abs(speed) > kFlick)
        nearest += speed > 0.f ? 1 : -1;
    Stop();
    SetPage(nearest);
}

void PageScroller::OnFrame()
{
    if (m_Held) {
        // While held, the base's OnFrame does nothing but measure the finger's speed, which
        // OnDragEnd needs for the flick.
        ScrollRect::OnFrame();
        return;
    }
    const Vector2 way = WayTo(m_Page);
    MoveBy(way.Length() < 0.5f ? way : way * (1.f - std::exp(-kSwingBack * GameTime::RealDelta())));
}
