// The gifts of the days on which the player comes. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupDailyGift : public UICanvas
{
public:
    void Setup(bool /*enableClaim*/, std::function<void()> /*onClosed*/) {} // before it is shown
};
