// The running sale. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupSpecialOffer : public UICanvas
{
public:
    void LoadPack() {} // before it is shown
};
