// Tells a player that his ships are too weak for a level. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupUpgradeRemind : public UICanvas
{
public:
    void Setup(int /*level*/) {} // before it is shown
};
