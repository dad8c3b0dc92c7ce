// The end of an endless flight. Still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupResultEndless : public UICanvas
{
public:
    void Setup() {}
};
