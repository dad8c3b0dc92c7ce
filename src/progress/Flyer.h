// An icon on its way to a counter: a sprite of the world that lies over all screens. It flies on when the screen that sent
// it is gone. When it has arrived, or is taken away before, it goes back to its pool and calls back, in any case once.
#pragma once

#include "engine/scene/Component.h"

class Flyer : public Component
{
public:
    using FlyerCallback = std::function<void()>;

    // Wanders off to some side, then goes to the target.
    void FlyToTargetOneSide(Vector3 target, FlyerCallback callback);
    // Draws back before it rises or falls to the target's height, while it hurries to it sideways.
    void FlyToTargetType1(Vector3 target, FlyerCallback callback);
    // Scatters within this range at this speed, hangs there a moment, turning if wanted, and shoots to the target.
    void FlyToTargetEXP(Vector3 target, FlyerCallback callback, bool rotate, float range, float speed);
    // Along a winding way, with one turn about itself.
    void FlyToTarget(Vector3 target, FlyerCallback callback);
    // In an arc, in so many seconds.
    void FlyToBottle(Vector3 target, float seconds);

    void OnDisable() override;

private:
    void Fly(Routine flight, FlyerCallback callback);
    // Off to somewhere near; gives the seconds that it takes.
    float Scatter(float range, float speed);
    Routine OneSide(Vector3 target);
    Routine Type1(Vector3 target);
    Routine EXP(Vector3 target, bool rotate, float range, float speed);
    Routine Winding(Vector3 target);
    Routine Arc(Vector3 target, float seconds);
    FlyerCallback m_Callback;
};
