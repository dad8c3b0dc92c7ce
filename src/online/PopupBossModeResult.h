// The end of a flight against the boss of all players. Still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupBossModeResult : public UICanvas
{
public:
    void Setup(bool /*isWin*/, int /*reward*/) {}
};
