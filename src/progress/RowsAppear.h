// The rows of a list grow to their size, one shortly after the other.
#pragma once

#include "engine/anim/Tween.h"
#include "engine/scene/Object.h"

inline void LetRowsAppear(const Object& rows, float pause = 0.05f)
{
    constexpr float kSeconds = 0.3f;
    float delay = 0.f;
    for (Object* row : rows.Children()) {
        row->SetLocalScale(0.f);
        Tween::Scale(*row, Vector3{1.f, 1.f, 1.f}, kSeconds).Delay(delay).RealTime();
        delay += pause;
    }
}
