// The main gun of the player's ship. Which of the five guns it is follows the id of its part: 1, 2, 3, 73 or 96.
#pragma once

#include "combat/MainPart.h"

class WeaponMainPlayer : public MainPart
{
public:
    // --- What the ship tells it.

    void OnStartSuper() { IsSuper = true; }
    void OnExitSuper() { IsSuper = false; }
    void OnUpdateBooster(); // the power level has changed
    void SetLaserWidth(float size);

    bool IsSuper = false;
};
