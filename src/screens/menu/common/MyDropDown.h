// The field with the player's language, and the list that opens from it. A tap beside the open list closes it.
#pragma once

#include "engine/scene/Component.h"

class Button;
class MyDropdownItem;
class Text;
struct LanguageInfo;

class MyDropDown : public Component
{
public:
    void ShowDropdownList();
    void ValueChange(const LanguageInfo& newValue); // the whole game speaks it from now on
    void Hide();

    void OnStart() override;
    void OnDisable() override { Hide(); }
    void Describe(Fields& fields) override;

private:
    void CreateBlocker(Object& rootCanvas);
    void MarkCurrent();

    Ref<Button> _Arrow;
    Ref<Object> _DropdownList;         // has a canvas of its own, above the screen
    Ref<MyDropdownItem> _DropdownItem; // the first entry; the others are copies
    Ref<Text> _selectedCurrent;
    Ref<Object> _blocker; // catches the taps beside the open list
};
