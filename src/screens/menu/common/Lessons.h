// How a screen teaches the player one of its buttons.
#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Vector.h"

#include <functional>

class Component;
class Object;

namespace Lessons {

// Somebody says this text, then all is dark but the control. `learnt` runs when the player taps there: it does what the
// control would have done. Nothing comes after `teacher` is gone.
void Teach(Component& teacher, int text, Ref<Object> control, std::function<void()> learnt);

// Seen from `frame`: all that an element covers, however it is turned and scaled.
Rect CoveredBy(const Object& element, const Object& frame);

} // namespace Lessons
