#include "match/PopupLoading.h"

#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(PopupLoading);

void PopupLoading::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("TextTip", m_TextTip)("ImageLoading", m_ImageLoading);
}

void PopupLoading::OnCreate()
{
    Init(true);
    IsAvoidBackKey = true;
}

void PopupLoading::SetTip(const std::string& tip)
{
    m_TextTip->m_Text = tip;
}

void PopupLoading::OnFrame()
{
    constexpr float kStep = 0.01f;
    m_Fill += kStep;
    if (m_Fill > 1.f - kStep / 2.f) // never the full ring
        m_Fill = kFillStart;
    m_ImageLoading->m_FillAmount = m_Fill;
}
