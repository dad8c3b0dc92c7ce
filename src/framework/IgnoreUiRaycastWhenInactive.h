// Lets an element and all below it be touched only while its object is active with all its parents.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

class IgnoreUiRaycastWhenInactive : public Component, public LayoutPart
{
public:
    bool IsRaycastLocationValid() const { return GetObject().IsActiveInScene(); }
    bool LetsTouchThrough(Vector2 /*world*/) const override { return IsRaycastLocationValid(); }
};
