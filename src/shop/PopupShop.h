// The shop for gold and boosters. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupShop : public UICanvas
{
public:
    void Setup() {} // before it is shown
    void OpenTabGold() {}
};
