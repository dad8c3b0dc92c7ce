#include "shop/UIPreBooster.h"

#include "engine/anim/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(UIPreBooster);

void UIPreBooster::Describe(Fields& fields)
{
    fields("Image", m_Image)("Selected", m_Selected)("Plus", m_Plus);
    fields("LabelAmount", m_LabelAmount)("DisableColor", m_DisableColor);
}

void UIPreBooster::SetState(int state)
{
    constexpr float kTakenScale = 1.2f, kSeconds = 0.2f;
    const bool isTaken = state == 1;
    m_Image->m_Color = state == -1 ? m_DisableColor : Color{};
    Tween::Scale(m_Image->GetObject(), isTaken ? kTakenScale : 1.f, kSeconds).With(Ease::OutBack);
    m_Selected->SetActive(isTaken);
}

void UIPreBooster::SetAmount(int amount)
{
    m_LabelAmount->m_Text = std::to_string(amount);
    m_LabelAmount->GetObject().SetActive(amount > 0);
    m_Plus->SetActive(amount <= 0);
}
