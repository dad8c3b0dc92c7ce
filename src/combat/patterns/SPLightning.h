// Lightning hurts at once.
#pragma once

#include "combat/ITakenDamage.h"
#include "combat/ShootPattern.h"
#include "engine/physics/Physics.h"

// A bolt along a line, until it meets something. Its gun draws it between the two marks.
class SPLightningLine : public ShootPattern
{
public:
    static constexpr int kPlayers = 1 << 8 | 1 << 13;                  // the layers of his ships
    void SetLayerMask(int layers) { m_LaserMaskLayer = layers; }       // what it may meet
    void SetHoldDirection(bool holds) { IsHoldFireDirection = holds; } // keeps pointing at the end mark
    void SetLength(float length) { m_Length = length; }
    void LaserFire();

    void Shoot() override { LaserFire(); }
    void Describe(Fields& fields) override; // "Start", "End"

    Ref<Object> m_Start, m_End;
    int m_LaserMaskLayer = Physics::kAllLayers;
    bool IsHoldFireDirection = false;

private:
    float m_Length = 30.f;
};

// A chain: the first target takes all of the damage, each further one a part of what the one before took.
class SPLightningShoot : public ShootPattern
{
public:
    void AddTarget(Ref<ITakenDamage> target) { m_Targets.push_back(target); }
    void ClearTargets() { m_Targets.clear(); }

    void Shoot() override;

    int m_KeptByJump = 50; // percent of the damage

private:
    Routine Rest();
    std::vector<Ref<ITakenDamage>> m_Targets;
};
