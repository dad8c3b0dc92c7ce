#include "levels/BackgroundController.h"

#include "engine/draw/PlaneRenderer.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(BackgroundController);
REGISTER_COMPONENT(BackgroundPlane);

namespace {
Color ColorAt(const std::vector<Color>& colors, int index)
{
    return index >= 0 && index < static_cast<int>(colors.size()) ? colors[index] : Color{};
}
} // namespace

void BackgroundController::InitColor(int mapColorIndex)
{
    if (m_BackgroundPlane && mapColorIndex < static_cast<int>(m_BlendColors.size()))
        m_BackgroundPlane->m_Color = GetColorIndex(mapColorIndex);
}

Color BackgroundController::GetColorIndex(int mapColorIndex) const
{
    return ColorAt(m_BlendColors, mapColorIndex);
}

Color BackgroundController::GetCloudColor(int mapColorIndex) const
{
    return ColorAt(m_BlendCloudColors, mapColorIndex);
}

float BackgroundController::PictureHeight() const
{
    return m_BackgroundPlane ? m_BackgroundPlane->m_Size.y / m_BackgroundPlane->m_Repeats.y : 0.f;
}

void BackgroundController::OnBackgroundMoving(float speed)
{
    const float pictures = GameTime::Delta() * speed;
    if (m_BackgroundPlane)
        m_BackgroundPlane->m_Cover.offset.y -= pictures * m_Pace;
    for (const Layer& layer : m_Layers)
        if (layer.plane)
            layer.plane->m_Cover.offset.y -=
                pictures * PictureHeight() * layer.pace * layer.plane->m_Repeats.y / layer.plane->m_Size.y;
}

void BackgroundController::Layer::Describe(Fields& fields)
{
    fields("Plane", plane)("Pace", pace);
}

void BackgroundController::Describe(Fields& fields)
{
    fields("BlendColors", m_BlendColors)("BlendCloudColors", m_BlendCloudColors);
    fields("BackgroundPlane", m_BackgroundPlane)("Pace", m_Pace)("Layers", m_Layers);
}

void BackgroundPlane::OnFrame()
{
    if (m_BackgroundMesh)
        m_BackgroundMesh->m_Cover.offset.y += GameTime::Delta() * m_BackgroundSpeed;
}

void BackgroundPlane::Describe(Fields& fields)
{
    fields("BackgroundMesh", m_BackgroundMesh)("BackgroundSpeed", m_BackgroundSpeed);
}
