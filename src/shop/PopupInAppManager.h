// The shop for packs and gems. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupInAppManager : public UICanvas
{
public:
    void Setup() {} // before it is shown
    void OpenTabGem() {}
    void OpenTabGold() {}
    void OpenTabPack() {}
};
