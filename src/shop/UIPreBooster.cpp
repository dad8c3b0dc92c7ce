#include "shop/UIPreBooster.h"

#include "engine/anim/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(UIPreBooster);

void UIPreBooster::Describe(Fields& fields)
{
    fields("Image", m_Image)("ImageAdd", m_ImageAdd)("Selected", m_Selected)("Plus", m_Plus);
    fields("LabelAmount", m_LabelAmount)("ButtonAddSprites", m_ButtonAddSprites);
    fields("DisableColor", m_DisableColor);
}

void UIPreBooster::SetState(int state)
{
    constexpr float kTakenScale = 1.2f, kSeconds = 0.2f;
    const bool isTaken = state == 1, isMissing = state == -1;
    m_Image->m_Color = isMissing ? m_DisableColor : Color{};
    Tween::Scale(m_Image->GetObject(), isTaken ? kTakenScale : 1.f, kSeconds).With(Ease::OutBack);
    m_Selected->SetActive(isTaken);
    m_Plus->SetActive(isMissing);
    m_LabelAmount->GetObject().SetActive(!isMissing);
    m_ImageAdd->m_Sprite = m_ButtonAddSprites[isMissing];
}

void UIPreBooster::SetAmount(int amount)
{
    m_LabelAmount->m_Text = std::to_string(amount);
}
