// The back key for a scene that the screen manager doesn't serve: it closes the top popup whatever that popup or
// anybody else says, and without one asks whether to leave the game. Beside a living GUIManager each press would count
// twice, so no scene of the game carries it.
#pragma once

#include "engine/scene/Component.h"

class BackKeyManagerMain : public Component
{
public:
    void OnFrame() override;
};
