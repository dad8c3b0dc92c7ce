// A button that leads to another screen, with a badge while something is to be had there.
#pragma once

#include "engine/ui/Button.h"

class ScreenButton : public Button
{
public:
    void ShowBadge(bool show);

    void Describe(Fields& fields) override; // the button's, and "Badge"

private:
    Ref<Object> m_Badge; // there may be none
};
