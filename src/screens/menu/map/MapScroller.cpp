#include "screens/menu/map/MapScroller.h"

#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(MapScroller);

namespace {
constexpr float kGlide = 3.5f; // the larger, the quicker
}

void MapScroller::GlideTo(float x, float rest)
{
    Stop();
    m_Goal = x;
    m_Rest = rest;
    m_Gliding = true;
}

float MapScroller::WayToGoal() const
{
    return m_Goal - m_Content->GetLayout()->AnchoredPosition().x;
}

Vector2 MapScroller::GlideSpeed() const
{
    return m_Gliding && m_Rest <= 0.f ? Vector2{WayToGoal() * kGlide, 0.f} : ScrollRect::GlideSpeed();
}

void MapScroller::OnPressInside(const Touch& touch)
{
    m_Gliding = false;
    ScrollRect::OnPressInside(touch);
}

void MapScroller::OnFrame()
{
    if (m_Gliding && m_Rest > 0.f)
        m_Rest -= GameTime::RealDelta();
    if (!m_Gliding || m_Rest > 0.f) {
        ScrollRect::OnFrame();
        return;
    }
    const float way = WayToGoal();
    m_Gliding = std::abs(way) > 0.5f;
    MoveBy({m_Gliding ? way * (1.f - std::exp(-kGlide * GameTime::RealDelta())) : way, 0.f});
}
