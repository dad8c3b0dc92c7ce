// Kraken, whose arms hold their breath while its young swim out: until they are on their way, no other gun fires, no clock runs.
// They leave from the first moment on, but nobody can hurt their nests before the arms and the crown are wrecks.
#include "bosses/OpenWeaponBoss.h"

#include "combat/ShootPattern.h"
#include "engine/scene/GameTime.h"

class Kraken : public OpenWeaponBoss
{
public:
    void Describe(Fields& fields) override
    {
        OpenWeaponBoss::Describe(fields);
        fields("Rage", m_Rage);
    }

protected:
    enum Groups // of its table
    {
        Arms,
        Crown,
        Beams,
        Maw,
        Brood
    };

    void ResetFight() override
    {
        OpenWeaponBoss::ResetFight();
        m_Hold = m_BroodClock = 0.f;
        m_Rage->SetActive(false);
    }
    void Arrive() override
    {
        OpenWeaponBoss::Arrive();
        m_BroodPeriod = m_Groups[Brood].weapons.front()->GetAttackSpeed();
        for (const Ref<BossWeapon>& nest : m_Groups[Brood].weapons) {
            nest->Open();
            nest->onShootDoneEvent.Add(this, [this] { m_Hold = kBreath; });
        }
    }
    void AttackBehavior() override
    {
        if (m_Hold > 0.f) {
            m_Hold -= GameTime::Delta();
            return;
        }
        OpenWeaponBoss::AttackBehavior();
        m_BroodClock += GameTime::Delta();
        if (m_BroodClock >= m_BroodPeriod)
            ReleaseBrood();
    }
    bool IsGoodToAttack(const WeaponGroup& group) const override { return &group != &m_Groups[Brood]; }

    void OnGroupOpened(WeaponGroup& group) override
    {
        if (&group != &m_Groups[Brood])
            return;
        m_BroodClock = 0.f;
        m_Rage->SetActive(true);
    }
    void OnWeaponDestroyed(WeaponGroup& group, BossWeapon& /*weapon*/) override
    {
        const bool isLate = m_Groups[Beams].hasOpened;
        if (!isLate && &group == &m_Groups[Arms] && CountWrecks(Arms) == 2)
            m_Groups[Crown].period *= 0.5f;
        // Without a beam it gets nervous, and more so with each loss.
        if (isLate && CountWrecks(Beams) > 0) {
            m_Groups[Maw].period *= 0.6f;
            m_BroodPeriod *= 0.7f;
        }
    }

private:
    static constexpr float kLongestHold = 5.f; // seconds; all of them when no nest is left
    static constexpr float kBreath = 0.5f;     // after the last one has left

    void ReleaseBrood()
    {
        m_BroodClock = 0.f;
        m_Hold = kLongestHold;
        for (const Ref<BossWeapon>& beam : m_Groups[Beams].weapons)
            if (beam->m_ShootPattern && !beam->IsFinishedShoot) {
                beam->m_ShootPattern->StopAll();
                beam->m_ShootPattern->OnShotDone();
            }
        for (const Ref<BossWeapon>& nest : m_Groups[Brood].weapons)
            nest->Fire();
    }
    int CountWrecks(Groups group) const
    {
        return static_cast<int>(std::ranges::count_if(
            m_Groups[group].weapons, [](const Ref<BossWeapon>& gun) { return gun->IsDestroyed(); }));
    }

    Ref<Object> m_Rage;                                          // shown in the second half
    float m_Hold = 0.f, m_BroodClock = 0.f, m_BroodPeriod = 0.f; // seconds
};
REGISTER_COMPONENT(Kraken);
