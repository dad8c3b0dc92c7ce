/*
 * Lets other code set the caption and the colour of a language button; it keeps no language and
 * handles no taps itself.
 */
#include "screens/menu/common/UILanguageButton.h"

#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

REGISTER_COMPONENT(UILanguageButton);

void UILanguageButton::Describe(Fields& fields)
{
    fields("LabelLanguageName", m_LabelLanguageName)("ButtonImage", m_ButtonImage);
}

void UILanguageButton::SetLanguageName(const std::string& name)
{
    m_LabelLanguageName->m_Text = name;
}

void UILanguageButton::SetButtonImageColor(Color color)
{
    m_ButtonImage->m_Color = color;
}
