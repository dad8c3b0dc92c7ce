// An eye that burns: it glows for a second, then a beam leaves it for two, straight down from its ship.
#pragma once

#include "combat/MainPart.h"

class LaserController;
class ParticleSystem;
class SPLightningLine;

class WeaponEyeLaser : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void Fire() override;     // nothing while it charges or burns
    void StopFire() override; // at once; counts as a shot that is done
    void Reset() override;
    Vector3 GetFireDirection() const override;
    bool IsReadyForNextShot() const { return IsReadyNextShoot; }
    void Describe(Fields& fields) override; // the names below without m_

    Ref<ParticleSystem> m_Tail; // glows between the shots
    Ref<LaserController> m_LaserController;

private:
    Routine Shot();
    void TurnOff();
    Ref<SPLightningLine> m_SPLightingLine; // its pattern: what hurts
    bool IsReadyNextShoot = true;
    RoutineHandle m_Shooting;
};
