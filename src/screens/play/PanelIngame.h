// The panel over a running match. Its screen is still to come.
#pragma once

#include "framework/UICanvas.h"

class PanelIngame : public UICanvas
{
public:
    // Moves the camera's left and right borders to the screen's edges.
    void UpdateBorder() {}

    // --- What the player's ship tells it.

    void SetCurrentHpBar(float /*percent*/) {}
    void UpdateBoosterBar(int /*powerLevel*/) {}
    void ChangeBoosterMode(int /*mode*/) {} // 1 levels, 2 the running super time
    void ActiveShieldTime(bool /*isActive*/) {}
    void SetShieldTimePer(int /*percent*/) {}
    void SetSkillCooldownTime(float /*share*/) {} // 1 is all of it, 0 ready
    // Time slows down, and the buttons gather around the ship.
    void ActiveSlowMode(bool /*isActive*/) {}

    Ref<Object> m_HUDInfo; // hit points, score and the like
};
