/*
 * Shows one language as a toggle and hands a tap on to the drop-down. SetValue must have run
 * before the first tap, because ValueChange follows the pointer stored there. The list closes
 * whether or not the language changes.
 */
#include "screens/menu/common/MyDropdownItem.h"

#include "config/GameData.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/SoundManager.h"
#include "screens/menu/common/MyDropDown.h"

REGISTER_COMPONENT(MyDropdownItem);

void MyDropdownItem::Describe(Fields& fields)
{
    fields("Text", _Text)("Toggle", _Toggle)("MyDropDown", _MyDropDown);
    fields.Operation<&MyDropdownItem::ValueChange>("ValueChange", this);
}

void MyDropdownItem::SetValue(bool isOn, const LanguageInfo& languageInfo)
{
    _Toggle->Show(isOn);
    _LanguageInfo = &languageInfo;
    _Text->m_Text = languageInfo.name;
}

void MyDropdownItem::ValueChange()
{
    SoundManager::Instance->PlayButtonClick();
    // The toggle has flipped by now: on means another language was tapped, off means the current
    // one was.
    if (_Toggle->IsOn())
        _MyDropDown->ValueChange(*_LanguageInfo);
    else
        _Toggle->Show(true); // it is spoken already
    _MyDropDown->Hide();
}
