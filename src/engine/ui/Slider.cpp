/*
 * Turns a touch into a value and the value into anchors. Press and drag both go through Follow,
 * then Set, which ignores an unchanged value, and otherwise moves the children before it tells the
 * listeners.
 */
#include "engine/ui/Slider.h"

#include "engine/data/Fields.h"

REGISTER_COMPONENT(Slider);

void Slider::Describe(Fields& fields)
{
    fields("Value", m_Value)("Least", m_Least)("Most", m_Most)("WholeNumbers", m_WholeNumbers);
    fields("Interactable", m_Interactable)("Bar", m_Bar)("Handle", m_Handle);
}

void Slider::Set(float value)
{
    // Rounding comes first, so the ends hold even if they aren't whole: with a most of 2.5, 2.6
    // becomes 3 and then 2.5.
    value = std::max(m_Least, std::min(m_Most, m_WholeNumbers ? std::round(value) : value));
    if (value == m_Value)
        return;
    m_Value = value;
    ShowValue();
    m_Changed.Raise(value);
}

void Slider::Follow(const Touch& touch)
{
    const Rect rect = GetObject().GetLayout()->LocalRect();
    const float along = (GetObject().ToLocal(touch.world).x - rect.x) / std::max(1.f, rect.width);
    if (m_Interactable)
        Set(Lerp(m_Least, m_Most, std::clamp(along, 0.f, 1.f)));
}

void Slider::ShowValue()
{
    const float along = m_Most > m_Least ? (m_Value - m_Least) / (m_Most - m_Least) : 0.f;
    if (m_Bar)
        m_Bar->MakeLayout().anchorMax.x = along;
    if (m_Handle)
        m_Handle->MakeLayout().anchorMin.x = m_Handle->MakeLayout().anchorMax.x = along;
}
