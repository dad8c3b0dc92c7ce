// How a change over time speeds up and slows down. Back swings beyond its end, Elastic and Bounce play around
// it.
#pragma once

#include "engine/data/Fields.h"

enum class Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce,
    Step, // stands at its start and jumps at the end
};

// The way done, 0 to 1 or a little beyond, after `t` from 0 to 1 of the time.
float Eased(Ease ease, float t);

template <>
struct FieldNames<Ease>
{
    static constexpr std::pair<std::string_view, Ease> kNames[] = {{"Linear", Ease::Linear},
                                                                   {"InSine", Ease::InSine},
                                                                   {"OutSine", Ease::OutSine},
                                                                   {"InOutSine", Ease::InOutSine},
                                                                   {"InQuad", Ease::InQuad},
                                                                   {"OutQuad", Ease::OutQuad},
                                                                   {"InOutQuad", Ease::InOutQuad},
                                                                   {"InCubic", Ease::InCubic},
                                                                   {"OutCubic", Ease::OutCubic},
                                                                   {"InOutCubic", Ease::InOutCubic},
                                                                   {"InCirc", Ease::InCirc},
                                                                   {"OutCirc", Ease::OutCirc},
                                                                   {"InOutCirc", Ease::InOutCirc},
                                                                   {"InBack", Ease::InBack},
                                                                   {"OutBack", Ease::OutBack},
                                                                   {"InOutBack", Ease::InOutBack},
                                                                   {"OutElastic", Ease::OutElastic},
                                                                   {"OutBounce", Ease::OutBounce},
                                                                   {"Step", Ease::Step}};
};
