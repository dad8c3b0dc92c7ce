#include "bosses/SightLine.h"

#include "engine/data/Fields.h"
#include "engine/draw/LineRenderer.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"

REGISTER_COMPONENT(SightLine);

void SightLine::OnCreate()
{
    m_Line = GetObject().Get<LineRenderer>();
    Hide();
}

void SightLine::Show()
{
    SetWidth(m_Width);
}

void SightLine::Hide()
{
    SetWidth(0.f);
}

void SightLine::OnFrame()
{
    if (m_CurrentWidth > 0.f && !IsHeld())
        SetWidth(m_CurrentWidth - GameTime::Delta());
}

void SightLine::SetWidth(float width)
{
    m_CurrentWidth = std::max(width, 0.f);
    if (!m_Line)
        return;
    m_Line->SetWidth(m_CurrentWidth);
    m_Line->SetEnabled(m_CurrentWidth > 0.f);
}

void SightLine::Describe(Fields& fields)
{
    fields("Width", m_Width);
}
