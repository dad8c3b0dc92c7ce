#include "framework/widgets/UIProgressBar.h"

#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(UIProgressBar);

void UIProgressBar::Describe(Fields& fields)
{
    fields("FullProgressBar", m_FullProgressBar)("ProgressBar", m_ProgressBar)("TextProgress",
                                                                               m_TextProgress);
}

// All of the filling lies there and is shown in part: squeezed, its corners would leave the bar's.
void UIProgressBar::SetProgress(float share)
{
    m_CurrentProgress = std::min(share, 1.f);
    Layout& fill = *m_ProgressBar->GetObject().GetLayout();
    fill.SetSize({m_FullProgressBar->GetLayout()->Width(), fill.Height()});
    m_ProgressBar->m_Fill = Fill::FromLeft;
    m_ProgressBar->m_FillAmount = m_CurrentProgress;
}

void UIProgressBar::SetTextProgress(const std::string& text)
{
    if (m_TextProgress)
        m_TextProgress->m_Text = text;
}
