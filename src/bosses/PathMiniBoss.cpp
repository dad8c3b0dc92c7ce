#include "bosses/PathMiniBoss.h"

#include "combat/MainPart.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(PathMiniBoss);

void PathMiniBoss::ResetFight()
{
    _IndexAttack = 0;
    _CountDownTime = 0.f;
}

void PathMiniBoss::Battlecry()
{
    _TimeAttack = IntervalOf(0);
    PatrolBoss::Battlecry();
}

void PathMiniBoss::Arrive()
{
    PatrolBoss::Arrive();
    _CountDownTime = m_Priming * _TimeAttack;
}

void PathMiniBoss::AttackBehavior()
{
    if (IsDead() || m_Steps.empty())
        return;
    _CountDownTime += GameTime::Delta();
    if (_CountDownTime < _TimeAttack)
        return;
    _CountDownTime = 0.f;
    for (const int gun : m_Steps[_IndexAttack])
        if (gun < static_cast<int>(m_MainParts.size()) && m_MainParts[gun])
            m_MainParts[gun]->Fire();
    _TimeAttack = IntervalOf(_IndexAttack);
    _IndexAttack = (_IndexAttack + 1) % static_cast<int>(m_Steps.size());
}

float PathMiniBoss::IntervalOf(int step) const
{
    if (m_Steps.empty() || m_Steps[step].empty())
        return 0.f;
    const std::size_t gun = m_Steps[step].front();
    return gun < m_MainParts.size() && m_MainParts[gun] ? m_MainParts[gun]->GetAttackSpeed() : 0.f;
}

void PathMiniBoss::Describe(Fields& fields)
{
    PatrolBoss::Describe(fields);
    fields("Steps", m_Steps)("Priming", m_Priming);
}
