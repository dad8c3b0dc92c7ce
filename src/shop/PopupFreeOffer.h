// A gift for new players. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupFreeOffer : public UICanvas
{
public:
    // Before it is shown. The player may claim it once.
    void Setup(int /*gold*/, int /*superShields*/, int /*superBombs*/, std::function<void()> /*onClaim*/) {}
};
