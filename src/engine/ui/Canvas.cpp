#include "engine/ui/Canvas.h"

#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Elements.h"

REGISTER_COMPONENT(Canvas);
REGISTER_COMPONENT(CanvasGroup);
REGISTER_COMPONENT(ClipArea);

void Canvas::Describe(Fields& fields)
{
    Renderer::Describe(fields);
    fields("OwnSorting", m_OwnSorting);
}

Vector2 Canvas::RootSize() const
{
    const Rect view = Camera::View();
    return {kWidth, kWidth * view.height / view.width};
}

Affine Canvas::RootPlacing() const
{
    const Rect view = Camera::View();
    const float scale = view.width / kWidth;
    return {{scale, 0.f}, {0.f, scale}, view.Center()};
}

void Canvas::Frame(ElementFrame& frame)
{
    if (m_OwnSorting || GetObject().GetLayout()->IsTop())
        frame.place = Place();
}

void Canvas::Draw(DrawList& list)
{
    if (!GetObject().GetLayout()->IsTop())
        return; // the outer canvas draws it in its turn
    SortingPlace place = Place();
    Rect clip;
    bool clipped = false;
    list.SetPlace(place);
    Elements::Walk(GetObject(), ElementFrame::OfTop(GetObject()),
                   [&](Object& object, const ElementFrame& frame) {
                       if (frame.clipped && (frame.clip.width <= 0.f || frame.clip.height <= 0.f))
                           return false;
                       if (frame.tint.a <= 0.f || frame.IsFlat())
                           return false;
                       const Layout* layout = object.GetLayout();
                       if (!layout || layout->Parts().empty())
                           return true;
                       if (!(frame.place == place)) {
                           place = frame.place;
                           list.SetPlace(place);
                       }
                       if (frame.clipped != clipped || (clipped && !(frame.clip == clip))) {
                           if (clipped)
                               list.PopClip();
                           clipped = frame.clipped;
                           clip = frame.clip;
                           if (clipped)
                               list.PushClip(clip);
                       }
                       for (const Layout::Part& part : layout->Parts())
                           if (part.component->IsAtWork())
                               part.part->Paint(list, frame);
                       return true;
                   });
    if (clipped)
        list.PopClip();
}

std::vector<Object*> Elements::TopCanvases()
{
    std::vector<Object*> canvases;
    World::Get().ForEach(
        [&canvases](Object& object) {
            if (object.GetLayout() && object.GetLayout()->IsTop())
                canvases.push_back(&object);
        },
        false);
    return canvases;
}

bool CanvasGroup::IsUnread() const
{
    return GameTime::RealNow() < m_CameAt + m_UnreadFor;
}

void CanvasGroup::OnEnable()
{
    m_CameAt = GameTime::RealNow();
}

void CanvasGroup::Frame(ElementFrame& frame)
{
    frame.tint.a *= std::clamp(m_Alpha, 0.f, 1.f);
    frame.touchable = frame.touchable && m_BlocksTouches;
}

void CanvasGroup::Describe(Fields& fields)
{
    fields("Alpha", m_Alpha)("BlocksTouches", m_BlocksTouches)("Interactable", m_Interactable);
    fields("UnreadFor", m_UnreadFor);
}
