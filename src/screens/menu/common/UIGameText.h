// Puts a text of the tables on the label beside it, in the player's language, and again when he changes that.
#pragma once

#include "engine/scene/Component.h"

class UIGameText : public Component
{
public:
    void UpdateText();

    void OnCreate() override;
    void Describe(Fields& fields) override;

    int id = 0; // 0 leaves the label as it is
    bool IsUppercase = false;
    bool IsAutoWrap = false; // Chinese only: lines of so many characters
    int AutoWrapLen = 0;
};
