// A picture with two states: its first child lies over it while it is on.
#pragma once

#include "engine/scene/Component.h"

class UIImageState : public Component
{
public:
    void Turn(bool isOn);
    void Show(bool isShow); // the whole of it
};
