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
    _TimeAttack = m_Steps.empty() ? 0.f : IntervalOf(m_Steps.front());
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
    const std::vector<int>& step = m_Steps[_IndexAttack];
    for (const int gun : step)
        if (gun < static_cast<int>(m_MainParts.size()) && m_MainParts[gun])
            m_MainParts[gun]->Fire();
    _TimeAttack = IntervalOf(step);
    _IndexAttack = (_IndexAttack + 1) % static_cast<int>(m_Steps.size());
}

float PathMiniBoss::IntervalOf(const std::vector<int>& step) const
{
    const std::size_t gun = step.empty() ? m_MainParts.size() : step.front();
    return gun < m_MainParts.size() && m_MainParts[gun] ? m_MainParts[gun]->GetAttackSpeed() : 0.f;
}

void PathMiniBoss::Describe(Fields& fields)
{
    PatrolBoss::Describe(fields);
    fields("Steps", m_Steps)("Priming", m_Priming);
}
