// A hovering ship with an eye that burns. It turns the eye to the player, which takes two seconds, and sweeps sideways while
// the beam lasts. It never leaves in the middle of a beam.
//
// Bosses carry some as eyes of their own ("IsBossPart"): those stay where they are, and sleep until they are woken.
#pragma once

#include "levels/Enemy.h"

class Enemy121 : public Enemy
{
public:
    // --- For the boss that carries it.

    void Sleep(); // harmless, and can't be hit
    void WakeUp();
    void SpeedUp(); // half the time to reload
    bool IsFinishedShoot() const;

    void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level) override;
    void InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel,
                           int level) override;
    void Battlecry() override;
    void OnRunning() override;
    void OnStartHover() override;
    void OnStartRotate() override;
    void OnRotating() override;
    void OnWeaponRunning() override;
    void Fire() override;
    void StopFire() override;
    void ResumeFire() override;
    void OnChangeEnragePoint(int point) override;
    void MoveOut() override;
    void OnStartDead() override;
    void Describe(Fields& fields) override; // the names below without m_

    float m_SweepAngle = 20.f, m_SweepSpeed = 15.f; // while the beam lasts: degrees, and degrees a second
    bool m_FacesItsWay = true;                      // in hovering
    Vector2 m_HoverBand{3.f, 5.f};                  // above the camera

private:
    void Rouse();
    void Sweep();
    void EndSweep();
    bool IsBurning() const;  // or charging
    float m_SweepLeft = 0.f; // degrees still to turn, counter-clockwise
    bool IsSleeping = false, IsPauseGun = false;
    bool m_LeavesNext = false; // when its beam is done
};

// Quicker sweeps over a wider angle, from further up. When its time is over it breaks off and leaves.
class Enemy123 : public Enemy121
{
public:
    Enemy123();
    void OnChangeEnragePoint(int point) override { Enemy::OnChangeEnragePoint(point); }
};
