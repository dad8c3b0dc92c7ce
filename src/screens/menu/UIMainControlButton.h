// The main menu's button bar. Still to come.
#pragma once

#include "engine/scene/Component.h"

class UIMainControlButton : public Component
{
public:
    void OnSelectUpgrade(int /*tab*/) {} // 1 main ships, 2 wing ships, 3 power cores
};
