// What choosing other ships costs. Still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupAskReselect : public UICanvas
{
public:
    void Show() {} // before it is shown
};
