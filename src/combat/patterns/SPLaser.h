// A beam: it glows, aims with a thin line, then burns whoever stands in it. Its gun may swing it to and fro meanwhile:
//
//     "SPLaser": { "Laser": "Beam", "ShootTime": 4.5, "Swings": [20, -10, 0] }
#pragma once

#include "combat/ShootPattern.h"

class LaserTakeDamage;
class ParticleSystem;

class SPLaser : public ShootPattern
{
public:
    void OnStart() override;
    void Reset() override { StopAll(); } // it may have left in the middle of a shot
    void StopAll() override;
    void Describe(Fields& fields) override; // the names below without _

    Ref<LaserTakeDamage> _Laser;
    Ref<ParticleSystem> _FireEffect;
    float _PrefireTime = 1.2f; // seconds, half of them with the thin line
    float _ShootTime = 0.f, _TimeAppear = 1.f;
    // Degrees to which the gun turns, one after the other, while it burns. The last one is where it begins.
    std::vector<float> m_Swings;

protected:
    Routine Shot() override;

private:
    Routine TurnTo(float angle, float seconds);
    void TurnOff();
};
