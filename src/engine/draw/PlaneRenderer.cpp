#include "engine/draw/PlaneRenderer.h"

#include "engine/scene/Object.h"

REGISTER_COMPONENT(PlaneRenderer);

void PlaneRenderer::Describe(Fields& fields)
{
    Renderer::Describe(fields);
    fields("Size", m_Size)("Repeats", m_Repeats)("Color", m_Color);
    m_Cover.Describe(fields);
}

void PlaneRenderer::Draw(DrawList& list)
{
    if (!m_Cover.Shows() || m_Color.a <= 0.f)
        return;
    const Affine placing = GetObject().WorldPlacing();
    const Pixel color = m_Color * m_Cover.Tint();
    const Vector2 half = m_Size / 2.f;
    DrawVertex corners[] = {{placing.Apply({-half.x, -half.y}), {0.f, m_Repeats.y}, color},
                            {placing.Apply({half.x, -half.y}), m_Repeats, color},
                            {placing.Apply(half), {m_Repeats.x, 0.f}, color},
                            {placing.Apply({-half.x, half.y}), {}, color}};
    constexpr std::uint16_t kTriangles[] = {0, 1, 2, 0, 2, 3};
    m_Cover.AddMesh(list, corners, kTriangles);
}
