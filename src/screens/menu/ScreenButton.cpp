#include "screens/menu/ScreenButton.h"

#include "framework/GUIManager.h"

REGISTER_COMPONENT(ScreenButton);

void ScreenButton::Describe(Fields& fields)
{
    Button::Describe(fields);
    fields("Screen", m_Screen)("Badge", m_Badge)("Lock", m_Lock);
}

void ScreenButton::OnEnable()
{
    // Without a template the question makes no screen: it stands in the scene, or there is none.
    m_IsOpen = GUIManager::GetPrefab(m_Screen) || GUIManager::Instance->GetUICanvasByID(m_Screen);
    if (m_Lock)
        m_Lock->SetActive(!m_IsOpen);
    if (!m_IsOpen)
        ShowBadge(false);
}

void ScreenButton::ShowBadge(bool show)
{
    if (m_Badge)
        m_Badge->SetActive(show && m_IsOpen);
}

void ScreenButton::Frame(ElementFrame& frame)
{
    constexpr Color kQuiet{0.5f, 0.53f, 0.62f, 1.f};
    Button::Frame(frame);
    if (!m_IsOpen)
        frame.tint = frame.tint * kQuiet;
}
