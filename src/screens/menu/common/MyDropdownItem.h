// A language in the list.
#pragma once

#include "engine/scene/Component.h"

class MyDropDown;
class Text;
class Toggle;
struct LanguageInfo;

class MyDropdownItem : public Component
{
public:
    void SetValue(bool isOn, const LanguageInfo& languageInfo);
    void ValueChange(); // it was tapped

    void Describe(Fields& fields) override;

private:
    Ref<Text> _Text;
    Ref<Toggle> _Toggle;
    Ref<MyDropDown> _MyDropDown;
    const LanguageInfo* _LanguageInfo = nullptr; // lives as long as the game
};
