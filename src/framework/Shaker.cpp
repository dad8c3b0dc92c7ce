/*
 * Two movements work against each other: each shake runs a routine that pushes the object at
 * random, while OnFrame keeps drawing it back to where it stood when created.
 */
#include "framework/Shaker.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(Shaker);

void Shaker::Parameters::Describe(Fields& fields)
{
    fields("Force", force)("Duration", duration)("Damper", damper);
}

void Shaker::Describe(Fields& fields)
{
    fields("ReturnSpeed", returnToNormalSpeed);
}

void Shaker::OnCreate()
{
    startPosition = GetObject().LocalPosition();
}

void Shaker::OnFrame()
{
    // Capped at 1 so that a long frame doesn't overshoot: at speed 8, 0.2 seconds would give 1.6.
    const float step = std::min(GameTime::Delta() * returnToNormalSpeed, 1.f);
    GetObject().SetLocalPosition(Lerp(GetObject().LocalPosition(), startPosition, step));
}

void Shaker::shake(float force, float duration, float damper)
{
    shake({force, duration, damper});
}

void Shaker::shake(const Parameters& parameters)
{
    StartRoutine(Jolt(parameters));
}

Routine Shaker::Jolt(Parameters parameters)
{
    float force = parameters.force;
    // A duration of 0 still jolts once. The damper works per frame, not per second: 0.98 leaves
    // about 0.55 after 30 frames.
    for (float time = 0.f; time <= parameters.duration; time += GameTime::Delta()) {
        const float x = Random::Range(-force, force), y = Random::Range(-force, force);
        GetObject().SetLocalPosition(GetObject().LocalPosition() + Vector3(x, y));
        force *= parameters.damper;
        co_await NextFrame();
    }
}
