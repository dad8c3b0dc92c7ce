// Tells in a player-versus-player match that one of the players waits for his win. Still to come.
#pragma once

#include "engine/scene/Component.h"

class UIPvPWarning : public Component
{
public:
    void Setup(bool /*isWin*/) {} // whether it is this player
};
