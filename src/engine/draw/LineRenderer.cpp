#include "engine/draw/LineRenderer.h"

#include "engine/draw/Ribbon.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(LineRenderer);

void LineRenderer::Describe(Fields& fields)
{
    Renderer::Describe(fields);
    fields("Points", m_Points)("World", m_World)("StartWidth", m_StartWidth)("EndWidth", m_EndWidth);
    fields("StartColor", m_StartColor)("EndColor", m_EndColor)("PictureLength", m_PictureLength);
    m_Cover.Describe(fields);
}

void LineRenderer::SetPoint(int index, Vector3 point)
{
    if (index >= static_cast<int>(m_Points.size()))
        m_Points.resize(static_cast<std::size_t>(index) + 1, point);
    m_Points[static_cast<std::size_t>(index)] = point;
}

float LineRenderer::Length() const
{
    float length = 0.f;
    for (std::size_t i = 1; i < m_Points.size(); ++i)
        length += (m_Points[i] - m_Points[i - 1]).XY().Length();
    return length;
}

void LineRenderer::Draw(DrawList& list)
{
    const float length = Length();
    if (length <= 0.f)
        return;
    const Affine placing = m_World ? Affine{} : GetObject().WorldPlacing();
    const float scale = placing.yAxis.Length();
    std::vector<RibbonPoint> ribbon;
    float passed = 0.f;
    for (std::size_t i = 0; i < m_Points.size(); ++i) {
        if (i > 0)
            passed += (m_Points[i] - m_Points[i - 1]).XY().Length();
        const float part = passed / length;
        ribbon.push_back({placing.Apply(m_Points[i].XY()), Lerp(m_StartWidth, m_EndWidth, part) * scale,
                          Lerp(m_StartColor, m_EndColor, part),
                          m_PictureLength > 0.f ? passed / m_PictureLength : part});
    }
    DrawRibbon(list, ribbon, m_Cover);
}
