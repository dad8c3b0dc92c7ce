// A mini boss with two clocks: its broadside keeps one pace, its wing guns fire in pairs at another. With less than 70 % of
// its hit points it raises a rack of four more guns from behind its hull.
#include "bosses/PatrolBoss.h"

#include "combat/MainPart.h"
#include "engine/scene/GameTime.h"

namespace {
constexpr float kRackHeight = 3.f, kRackSpeed = 2.f, kRackBelowHp = 0.7f;
} // namespace

class Ironclad : public PatrolBoss
{
public:
    void Describe(Fields& fields) override
    {
        PatrolBoss::Describe(fields);
        fields("Rack", m_Rack);
    }
    void OnCreate() override
    {
        PatrolBoss::OnCreate();
        m_Stowed = m_Rack->LocalPosition();
    }

protected:
    using Guns = std::vector<int>; // numbers of its guns: broadside 0 and 1, wings 2 to 5, rack 6 to 9

    void ResetFight() override
    {
        m_Rack->SetLocalPosition(m_Stowed);
        m_IsRackOut = false;
        m_Step = 0;
        m_BroadsideClock = m_WingClock = 0.f;
    }
    void Arrive() override
    {
        PatrolBoss::Arrive();
        m_WingWait = IntervalOf(4);
        m_WingClock = 0.8f * m_WingWait;
    }
    void AttackBehavior() override
    {
        if (IsDead())
            return;
        m_BroadsideClock += GameTime::Delta();
        m_WingClock += GameTime::Delta();
        if (m_BroadsideClock >= IntervalOf(0)) {
            m_BroadsideClock = 0.f;
            FireGuns({0, 1});
        }
        if (m_WingClock >= m_WingWait) {
            const std::vector<Guns> steps = m_IsRackOut ? std::vector<Guns>{{2, 5}, {7, 8}, {3, 4}, {6, 9}}
                                                        : std::vector<Guns>{{2, 5}, {3, 4}};
            const Guns& step = steps[m_Step];
            m_Step = (m_Step + 1) % steps.size();
            m_WingClock = 0.f;
            m_WingWait = IntervalOf(step.front());
            FireGuns(step);
        }
        if (!m_IsRackOut && static_cast<float>(m_HP) <= kRackBelowHp * static_cast<float>(m_MaxHp))
            RaiseRack();
    }

private:
    void RaiseRack()
    {
        Vector3 at = m_Rack->LocalPosition();
        at.y = std::min(at.y + kRackSpeed * GameTime::Delta(), kRackHeight);
        m_Rack->SetLocalPosition(at);
        m_IsRackOut = at.y >= kRackHeight;
    }
    void FireGuns(const Guns& guns)
    {
        for (const int gun : guns)
            m_MainParts[gun]->Fire();
    }
    float IntervalOf(int gun) const { return m_MainParts[gun]->GetAttackSpeed(); }

    Ref<Object> m_Rack;
    Vector3 m_Stowed;
    bool m_IsRackOut = false;
    std::size_t m_Step = 0;
    float m_BroadsideClock = 0.f, m_WingClock = 0.f, m_WingWait = 0.f; // seconds
};
REGISTER_COMPONENT(Ironclad);
