#include "screens/menu/upgrade/CardElement.h"

#include "config/CardInfo.h"
#include "engine/core/Text.h"
#include "engine/ui/Text.h"
#include "profile/ProfileManager.h"
#include "screens/menu/upgrade/UICard.h"

REGISTER_COMPONENT(CardElement);

void CardElement::Describe(Fields& fields)
{
    fields("MyCards", m_MyCards)("txtName", _txtName)("txtDes", _txtDes)("txtTotal", _txtTotal);
}

void CardElement::Setup(const CardInfo& kind)
{
    m_Kind = &kind;
    UpdateContent();
}

void CardElement::UpdateContent()
{
    _txtName->m_Text = m_Kind->GetTitle();
    _txtDes->m_Text = m_Kind->GetDescription();
    _txtTotal->m_Text = ValueOf(*m_Kind, Profile().GetTotalValueByCardID(m_Kind->id));
    for (int i = 0; i < static_cast<int>(m_MyCards.size()); ++i)
        m_MyCards[i]->Setup(*m_Kind, i + 1);
}

std::string CardElement::ValueOf(const CardInfo& kind, float value)
{
    constexpr int kMagnet = 1;
    return ToText(kind.id == kMagnet ? value * 10.f : value) + kind.GetAttributeString();
}
