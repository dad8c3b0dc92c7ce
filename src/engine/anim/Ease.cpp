/*
 * Turns the share of time that has passed into the share of the way that is done, by a switch over
 * the curves. Both ends are settled before the switch, so no curve is asked about a time at or
 * beyond them.
 */
#include "engine/anim/Ease.h"

#include <tweeny/easing.h>

namespace {
template <class Curve>
float Along(const Curve& curve, float t)
{
    return curve.run(t, 0.f, 1.f);
}
} // namespace

float Eased(Ease ease, float t)
{
    using namespace tweeny;
    // This keeps the ends exact whatever a curve's rounding gives there. Step reaches 1 through
    // the second check alone, as its own case gives 0.
    if (t <= 0.f)
        return 0.f;
    if (t >= 1.f)
        return 1.f;
    switch (ease) {
    case Ease::Linear:
        return t;
    case Ease::InSine:
        return Along(easing::sinusoidalIn, t);
    case Ease::OutSine:
        return Along(easing::sinusoidalOut, t);
    case Ease::InOutSine:
        return Along(easing::sinusoidalInOut, t);
    case Ease::InQuad:
        return t * t;
    case Ease::OutQuad:
        // Half the time gives 0.5 * 1.5 = 0.75 of the way.
        return t * (2.f - t);
    case Ease::InOutQuad:
        return Along(easing::quadraticInOut, t);
    case Ease::InCubic:
        return Along(easing::cubicIn, t);
    case Ease::OutCubic:
        return Along(easing::cubicOut, t);
    case Ease::InOutCubic:
        return Along(easing::cubicInOut, t);
    case Ease::InCirc:
        return Along(easing::circularIn, t);
    case Ease::OutCirc:
        return Along(easing::circularOut, t);
    case Ease::InOutCirc:
        return Along(easing::circularInOut, t);
    case Ease::InBack:
        return Along(easing::backIn, t);
    case Ease::OutBack:
        return Along(easing::backOut, t);
    case Ease::InOutBack:
        return Along(easing::backInOut, t);
    case Ease::OutElastic:
        return Along(easing::elasticOut, t);
    case Ease::OutBounce:
        return Along(easing::bounceOut, t);
    case Ease::Step:
        return 0.f;
    }
    // Only for a value outside the enum's names: it moves evenly.
    return t;
}
