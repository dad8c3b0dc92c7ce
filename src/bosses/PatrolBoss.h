// A boss that glides to its place above the player, then patrols one of its paths and fires by clocks of its own.
#pragma once

#include "bosses/Boss.h"

class PatrolBoss : public Boss
{
public:
    void Battlecry() override;
    void OnAppearing() override;
    void OnWeaponRunning() override;
    void Describe(Fields& fields) override; // the names below without m_

    float m_AppearHeight = 6.f; // above the camera, where it arrives
    float m_SilentAbove = 8.5f; // above the camera, there it holds its fire and its clocks
    float m_Scale = 1.f;

protected:
    virtual void Arrive();             // it fires from now on; without a path it stays there
    virtual void AttackBehavior() = 0; // a frame of its clocks
};
