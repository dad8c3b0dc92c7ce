/*
 * Remembers where the object was and draws a ribbon through those places. OnFrame drops what has
 * expired and adds the present place; Draw goes from the object back to the oldest; OnDisable
 * forgets the way.
 */
#include "engine/draw/TrailRenderer.h"

#include "engine/draw/Ribbon.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(TrailRenderer);

namespace {
constexpr float kShortestStep = 0.05f; // units of the world
}

void TrailRenderer::Describe(Fields& fields)
{
    Renderer::Describe(fields);
    fields("Time", m_Time)("StartWidth", m_StartWidth)("EndWidth", m_EndWidth);
    fields("StartColor", m_StartColor)("EndColor", m_EndColor);
    m_Cover.Describe(fields);
}

void TrailRenderer::OnDisable()
{
    Renderer::OnDisable();
    Clear();
}

void TrailRenderer::OnFrame()
{
    const double now = GameTime::Now();
    while (!m_Way.empty() && now - m_Way.front().since > m_Time)
        m_Way.pop_front();
    const Vector2 here = GetObject().Position().XY();
    // An object that rests adds nothing until its last place has expired; then the empty way takes
    // one again.
    if (m_Way.empty() || (here - m_Way.back().at).Length() >= kShortestStep)
        m_Way.push_back({here, now});
}

void TrailRenderer::Draw(DrawList& list)
{
    if (m_Way.empty() || m_Time <= 0.f)
        return;
    const double now = GameTime::Now();
    const float scale = GetObject().WorldPlacing().yAxis.Length();
    std::vector<RibbonPoint> ribbon;
    const auto add = [&](Vector2 at, double since) {
        // Age runs from 0 to 1: with m_Time 0.5, a place 0.25 seconds old has age 0.5, and widths
        // of 0.2 and 0 give 0.1 before the scale.
        const float age = std::min(1.f, static_cast<float>(now - since) / m_Time);
        ribbon.push_back(
            {at, Lerp(m_StartWidth, m_EndWidth, age) * scale, Lerp(m_StartColor, m_EndColor, age), age});
    };
    add(GetObject().Position().XY(), now);
    for (auto place = m_Way.rbegin(); place != m_Way.rend(); ++place)
        if ((place->at - ribbon.back().at).LengthSquared() > kSamePlace)
            add(place->at, place->since);
    DrawRibbon(list, ribbon, m_Cover);
}
