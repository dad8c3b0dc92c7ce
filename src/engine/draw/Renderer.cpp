#include "engine/draw/Renderer.h"

#include "engine/data/Fields.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(SpriteRenderer);

namespace {
std::vector<Renderer*> s_AtWork;
}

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
        list.SetPlace(renderer->m_Place);
        renderer->Draw(list);
    }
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
