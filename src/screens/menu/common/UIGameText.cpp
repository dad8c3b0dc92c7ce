/*
 * Writes a text, chosen by id, on the label of its own object, at creation and whenever
 * "UpdateText" is raised. Other code may set the id and call UpdateText itself, as PopupSettings
 * does.
 */
#include "screens/menu/common/UIGameText.h"

#include "config/GameText.h"
#include "config/LanguageId.h"
#include "engine/core/Text.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/Utilss.h"

REGISTER_COMPONENT(UIGameText);

void UIGameText::Describe(Fields& fields)
{
    fields("Id", id)("IsUppercase", IsUppercase)("IsAutoWrap", IsAutoWrap)("AutoWrapLen", AutoWrapLen);
}

void UIGameText::OnCreate()
{
    UpdateText();
    EventManager::StartListening("UpdateText", this, &UIGameText::UpdateText);
}

void UIGameText::UpdateText()
{
    if (id == 0)
        return;
    std::string text = GameText(id);
    if (IsUppercase)
        text = ToUpper(text);
    // Comes last, so that the wrapping works on the text as it is shown.
    if (IsAutoWrap)
        text = Utilss::WrapWithoutSpaces(text, AutoWrapLen);
    GetObject().Get<Text>()->m_Text = text;
}
