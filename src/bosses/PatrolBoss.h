// A boss that glides to its place above the player, then patrols one of its paths and fights. How, its kind tells in one
// of two ways: as a routine, or as a step in every frame for those whose guns have clocks of their own.
//
//     Routine Boss99::Fight()
//     {
//         while (GetCurrentHpPercentage() > 50.f) {
//             m_MainParts[0]->Fire();
//             co_await Seconds(2.f);
//         }
//     }
#pragma once

#include "bosses/Boss.h"

class PatrolBoss : public Boss
{
public:
    void Battlecry() override;
    void OnAppearing() override;
    void OnWeaponRunning() override;
    using Boss::OnHit;
    void OnHit(int damage, Vector3 hitPos) override;
    void OnStartDead() override;
    void Describe(Fields& fields) override; // the names below without m_

    float m_AppearHeight = 6.f; // above the camera, where it arrives; 0: it fights where it was put
    float m_AppearSpeed = 0.f;  // units a second on its way there; 0 is its own
    float m_SilentAbove = 8.5f; // above the camera, there it holds its fire and its clocks
    float m_Scale = 1.f;
    bool m_IsTarget = false; // once it is there, it can be hit itself

protected:
    virtual void Arrive();                 // it fires from now on; without a path it stays there
    virtual Routine Fight() { return {}; } // from its arrival to its death
    virtual void AttackBehavior() {}       // a frame of its clocks
    void SetTarget(bool isTarget);         // itself
};
