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
    const auto& steps = StepsNow();
    if (IsDead() || steps.empty())
        return;
    _CountDownTime += GameTime::Delta();
    if (_CountDownTime < _TimeAttack)
        return;
    _CountDownTime = 0.f;
    const std::vector<int>& step = steps[_IndexAttack % steps.size()];
    for (const int gun : step)
        if (gun < static_cast<int>(m_MainParts.size()) && m_MainParts[gun])
            m_MainParts[gun]->Fire();
    _TimeAttack = IntervalOf(step) * (IsLate() ? m_Hurry : 1.f);
    _IndexAttack = (_IndexAttack + 1) % static_cast<int>(steps.size());
}

const std::vector<std::vector<int>>& PathMiniBoss::StepsNow() const
{
    return IsLate() && !m_LateSteps.empty() ? m_LateSteps : m_Steps;
}

float PathMiniBoss::IntervalOf(const std::vector<int>& step) const
{
    const std::size_t gun = step.empty() ? m_MainParts.size() : step.front();
    return gun < m_MainParts.size() && m_MainParts[gun] ? m_MainParts[gun]->GetAttackSpeed() : 0.f;
}

void PathMiniBoss::Describe(Fields& fields)
{
    PatrolBoss::Describe(fields);
    fields("Steps", m_Steps)("LateSteps", m_LateSteps)("Hurry", m_Hurry)("Priming", m_Priming);
}
