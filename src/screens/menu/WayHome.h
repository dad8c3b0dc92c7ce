// The button that leads out of a match scene whose matches are still to come.
#pragma once

#include "engine/scene/Component.h"

class WayHome : public Component
{
public:
    void OnStart() override;
};
