// The offer of the day, on the main menu's panel. It is still to come.
#pragma once

#include "engine/scene/Component.h"

class DailySaleMananager : public Component
{
public:
    void ShowPack() {} // opens what is on offer, if there is anything
};
