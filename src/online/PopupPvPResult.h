// The end of a player-versus-player match. Still to come.
#pragma once

#include "framework/UICanvas.h"

class PopupPvPResult : public UICanvas
{
public:
    void Setup(bool /*isWin*/, int /*reward*/) {}
};
