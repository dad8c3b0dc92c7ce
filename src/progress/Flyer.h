// An icon on its way to a counter: a sprite of the world that lies over all screens. It flies on when the screen that sent
// it is gone. When it has arrived, or is taken away before, it goes back to its pool and calls back, in any case once.
#pragma once

#include "engine/scene/Component.h"

class Flyer : public Component
{
public:
    // Wanders off to one side, then goes to the target.
    void FlyToTargetOneSide(Vector3 target, std::function<void()> callback);

    void OnDisable() override;

private:
    Routine OneSide(Vector3 target);
    std::function<void()> m_Callback;
};
