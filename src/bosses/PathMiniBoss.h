// A mini boss that can be hit itself; its guns can't. It fires them in fixed steps, over and over: the guns of a step
// together, then as long a wait as the step's first gun needs to reload.
//
//     "PathMiniBoss": { "AppearHeight": 5, "SilentAbove": 7.5, "Priming": 0.8, "Steps": [[0], [1], [2, 3]] }
#pragma once

#include "bosses/PatrolBoss.h"

class PathMiniBoss : public PatrolBoss
{
public:
    PathMiniBoss()
    {
        m_EndAbove = 4.f;
        m_IsTarget = true;
    }

    void Battlecry() override;
    void Describe(Fields& fields) override; // the names below without m_

    std::vector<std::vector<int>> m_Steps; // numbers of its guns
    float m_Priming = 0.f;                 // the part of the first wait that has passed when it arrives

protected:
    void ResetFight() override;
    void Arrive() override;
    void AttackBehavior() override;

private:
    void Announce(const std::vector<int>& step) const;
    float IntervalOf(const std::vector<int>& step) const;
    int _IndexAttack = 0; // the next step
    float _TimeAttack = 0.f, _CountDownTime = 0.f;
};
