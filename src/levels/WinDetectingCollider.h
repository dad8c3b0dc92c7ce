// Where a level ends. When the camera reaches the normal one, the match is won as soon as nobody is left; the forced
// one, which the match places when that is so, wins it at once.
#pragma once

#include "engine/scene/Component.h"

class WinDetectingCollider : public Component
{
public:
    void OnCreate() override;
    void OnContactEnter(Collider& other) override;
    void Describe(Fields& fields) override; // "IsForeWin"

    bool IsForeWin = false;
};
