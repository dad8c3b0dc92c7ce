/*
 * Shows progress by making the fill a share of the full bar's width, with a text if there is a
 * label.
 */
#include "screens/menu/common/UIProgressBar.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(UIProgressBar);

void UIProgressBar::Describe(Fields& fields)
{
    fields("FullProgressBar", m_FullProgressBar)("ProgressBar", m_ProgressBar)("TextProgress",
                                                                               m_TextProgress);
}

void UIProgressBar::SetProgress(float share)
{
    // A negative share is stored as it is but drawn with width 0. On a bar 300 wide, 0.25 gives 75
    // and 1.4 gives 300.
    m_CurrentProgress = std::min(share, 1.f);
    Layout& fill = *m_ProgressBar->GetLayout();
    fill.SetSize({m_FullProgressBar->GetLayout()->Width() * std::max(m_CurrentProgress, 0.f), fill.Height()});
    m_ProgressBar->SetActive(m_CurrentProgress > 0.f);
}

void UIProgressBar::SetTextProgress(const std::string& text)
{
    if (m_TextProgress)
        m_TextProgress->m_Text = text;
}
