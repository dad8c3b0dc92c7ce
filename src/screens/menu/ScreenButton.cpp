#include "screens/menu/ScreenButton.h"

REGISTER_COMPONENT(ScreenButton);

void ScreenButton::Describe(Fields& fields)
{
    Button::Describe(fields);
    fields("Badge", m_Badge);
}

void ScreenButton::ShowBadge(bool show)
{
    if (m_Badge)
        m_Badge->SetActive(show);
}
