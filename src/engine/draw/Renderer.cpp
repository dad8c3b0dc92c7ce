#include "engine/draw/Renderer.h"

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(SpriteRenderer);

namespace {
std::vector<Renderer*> s_AtWork;
std::vector<const Object*> s_Windows;

bool IsBelow(const Renderer& renderer, const Object& window)
{
    for (const Object* above = &renderer.GetObject(); above; above = above->Parent())
        if (above == &window)
            return true;
    return false;
}
} // namespace

void Renderer::SetSorting(std::string_view layer, int order)
{
    m_Place = {SortingLayer(layer), order};
}

void Renderer::SetSortingLayer(std::string_view layer)
{
    m_Place.layer = SortingLayer(layer);
}

void Renderer::OnEnable()
{
    s_AtWork.push_back(this);
}

void Renderer::OnDisable()
{
    std::erase(s_AtWork, this);
}

void Renderer::Describe(Fields& fields)
{
    fields("SortingLayer", m_Place.layer)("SortingOrder", m_Place.order);
}

void Renderer::DrawAll(DrawList& list)
{
    for (Renderer* renderer : s_AtWork) {
        if (std::any_of(s_Windows.begin(), s_Windows.end(),
                        [renderer](const Object* window) { return IsBelow(*renderer, *window); }))
            continue;
        list.SetPlace(renderer->m_Place);
        renderer->Draw(list);
    }
}

void Renderer::AddWindow(const Object& window)
{
    s_Windows.push_back(&window);
}

void Renderer::RemoveWindow(const Object& window)
{
    std::erase(s_Windows, &window);
}

void Renderer::DrawBelow(const Object& window, DrawList& list, SortingPlace place)
{
    std::vector<Renderer*> below;
    for (Renderer* renderer : s_AtWork)
        if (IsBelow(*renderer, window))
            below.push_back(renderer);
    std::stable_sort(below.begin(), below.end(), [](const Renderer* a, const Renderer* b) {
        return std::pair(a->m_Place.layer.value, a->m_Place.order) <
               std::pair(b->m_Place.layer.value, b->m_Place.order);
    });
    list.SetPlace(place);
    for (Renderer* renderer : below)
        renderer->Draw(list);
}

void SpriteRenderer::Draw(DrawList& list)
{
    const Sprite* sprite = m_Sprite;
    if (!sprite || m_Color.a <= 0.f)
        return;
    Affine placing = GetObject().WorldPlacing();
    if (m_FlipX)
        placing.xAxis = -placing.xAxis;
    list.Add(*sprite, placing, m_Color, m_Flash, m_Blend);
}

void SpriteRenderer::Describe(Fields& fields)
{
    Renderer::Describe(fields);
    fields("Sprite", m_Sprite)("Color", m_Color)("FlipX", m_FlipX)("Flash", m_Flash)("Blend", m_Blend);
}
