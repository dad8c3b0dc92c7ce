// What a line of keys moves: an object's place, angle, scale or active flag, or any field of its components
// that data files can name.
#pragma once

#include "engine/anim/Keys.h"

#include <functional>
#include <string>
#include <string_view>

class Object;

// Shows the moment `time` of the keys. A weight below 1 leaves the rest to what the field shows already.
using AnimatedField = std::function<void(float time, float weight)>;

// `field` is "At", "Angle", "Scale", "Active", or a component's field: "Alpha", "Picture.Color". The keys
// must outlive the result. Empty when the object has no such field for values of this kind.
AnimatedField BindField(Object& object, std::string_view field, const Keys& keys);
