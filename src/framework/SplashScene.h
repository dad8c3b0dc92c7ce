// The first thing on the screen: the studio's sign, for a second. Then the managers' scene follows.
#pragma once

#include "engine/scene/Component.h"

class SplashScene : public Component
{
public:
    void OnStart() override;

private:
    Routine LeadOn();
};
