// The button that leads out of a match scene, for as long as no match can be played to its end.
#pragma once

#include "engine/scene/Component.h"

class WayHome : public Component
{
public:
    void OnStart() override;
};
