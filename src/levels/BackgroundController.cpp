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

void BackgroundController::OnBackgroundMoving(float speed)
{
    if (m_BackgroundPlane)
        m_BackgroundPlane->m_Cover.offset.y -= GameTime::Delta() * speed * m_Pace;
}

void BackgroundController::Describe(Fields& fields)
{
    fields("BlendColors", m_BlendColors)("BlendCloudColors", m_BlendCloudColors);
    fields("BackgroundPlane", m_BackgroundPlane)("Pace", m_Pace);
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
