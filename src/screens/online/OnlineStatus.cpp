#include "screens/online/OnlineStatus.h"

#include "config/GameText.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(OnlineStatus);

void OnlineStatus::Describe(Fields& fields)
{
    fields("Spinner", m_Spinner)("Retry", m_Retry)("Words", m_Words);
}

void OnlineStatus::Show(int text, bool isProblem)
{
    GetObject().SetActive(true);
    m_Words->m_Text = GameText(text);
    m_Spinner->SetActive(!isProblem);
    m_Retry->SetActive(isProblem);
}

void OnlineStatus::Hide()
{
    GetObject().SetActive(false);
}
