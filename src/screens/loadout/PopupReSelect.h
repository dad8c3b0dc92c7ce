// Chooses the ships and the core for the next match. Still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupReSelect : public UICanvas
{
public:
    void Setup() {} // before it is shown
};
