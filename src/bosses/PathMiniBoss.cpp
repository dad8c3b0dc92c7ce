/*
 * Fires a mini boss's guns in a repeating list of steps on a single clock. Battlecry sets the
 * first wait, Arrive advances the clock by the priming, and AttackBehavior then counts up, fires
 * the current step and moves on to the next.
 */
#include "bosses/PathMiniBoss.h"

#include "bosses/BossWeapon.h"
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
    // With a priming of 0.8 and a wait of 5 the clock starts at 4, so the first step comes after 1
    // second.
    _CountDownTime = m_Priming * _TimeAttack;
}

void PathMiniBoss::AttackBehavior()
{
    if (IsDead() || m_Steps.empty())
        return;
    _CountDownTime += GameTime::Delta();
    const std::vector<int>& step = m_Steps[_IndexAttack];
    Announce(step);
    if (_CountDownTime < _TimeAttack)
        return;
    _CountDownTime = 0.f;
    for (const int gun : step)
        if (gun < static_cast<int>(m_MainParts.size()) && m_MainParts[gun])
            m_MainParts[gun]->Fire();
    _TimeAttack = IntervalOf(step);
    _IndexAttack = (_IndexAttack + 1) % static_cast<int>(m_Steps.size());
}

// Guns that shoot with the order glow before it.
void PathMiniBoss::Announce(const std::vector<int>& step) const
{
    for (const int number : step)
        if (auto* gun = dynamic_cast<BossWeapon*>(Gun(number)))
            gun->ShootsIn(_TimeAttack - _CountDownTime);
}

float PathMiniBoss::IntervalOf(const std::vector<int>& step) const
{
    // An empty step gets an index past the end, and so an interval of 0.
    const std::size_t gun = step.empty() ? m_MainParts.size() : step.front();
    return gun < m_MainParts.size() && m_MainParts[gun] ? m_MainParts[gun]->GetAttackSpeed() : 0.f;
}

void PathMiniBoss::Describe(Fields& fields)
{
    PatrolBoss::Describe(fields);
    fields("Steps", m_Steps)("Priming", m_Priming);
}
