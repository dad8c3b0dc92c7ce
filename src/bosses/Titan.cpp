// Titan, who wakes his heart when one of his three batteries is silent. Two of the batteries take turns: neither fires while the
// other still does.
#include "bosses/OpenWeaponBoss.h"

#include "combat/LaserTakeDamage.h"
#include "combat/ShootPattern.h"
#include "engine/core/Random.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/GameTime.h"

class Titan : public OpenWeaponBoss
{
protected:
    enum Groups // of its table
    {
        Heart,
        Chain,
        Claws,
        Wings
    };

    bool IsGoodToAttack(const WeaponGroup& group) const override
    {
        return !(&group == &m_Groups[Chain] && IsFiring(m_Groups[Claws])) &&
               !(&group == &m_Groups[Claws] && IsFiring(m_Groups[Chain]));
    }
    void OnWeaponDestroyed(WeaponGroup& group, BossWeapon& /*weapon*/) override
    {
        if (std::ranges::all_of(group.weapons, [](const Ref<BossWeapon>& gun) { return gun->IsDestroyed(); }))
            OpenGroup(m_Groups[Heart]);
    }

private:
    static bool IsFiring(const WeaponGroup& group)
    {
        return std::ranges::any_of(group.weapons, [](const Ref<BossWeapon>& gun) { return gun->IsFiring(); });
    }
};
REGISTER_COMPONENT(Titan);

// Three beams: one burns straight down, and the two beside it open or close like a fan, which chance decides.
class Boss8ShotPattern1 : public ShootPattern
{
public:
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("Lasers", m_Lasers)("PrefireEffect", m_PrefireEffect);
    }
    void OnStart() override
    {
        for (const Ref<LaserTakeDamage>& laser : m_Lasers)
            laser->Setup(GetDamage(), kWidening);
    }
    void Reset() override { StopAll(); } // it may have left in the middle of a shot
    void StopAll() override
    {
        StopAllRoutines();
        TurnOff();
    }

protected:
    Routine Shot() override
    {
        constexpr float kGlow = 1.5f, kBurning = 3.f, kSweep = 1.4f;
        // Degrees from the middle. Further out they would miss the screen from so high above.
        constexpr float kNarrow = 14.f, kWide = 38.f;
        OnStartShoot();
        m_PrefireEffect->GetObject().SetActive(true);
        m_PrefireEffect->Play(false);
        const bool opens = Random::Range(0, 2) == 0;
        const float from = opens ? kNarrow : kWide, to = opens ? kWide : kNarrow;
        m_Lasers[1]->GetObject().SetLocalAngle(from);
        m_Lasers[2]->GetObject().SetLocalAngle(-from);
        co_await Seconds(kGlow / 2.f);
        for (const Ref<LaserTakeDamage>& laser : m_Lasers) {
            laser->GetObject().SetActive(true);
            laser->PreFire();
        }
        co_await Seconds(kGlow / 2.f);
        for (const Ref<LaserTakeDamage>& laser : m_Lasers)
            laser->Fire();
        co_await Seconds(kWidening);
        for (float time = 0.f; time < kSweep;) {
            time += GameTime::Delta();
            const float angle = Lerp(from, to, std::min(time / kSweep, 1.f));
            m_Lasers[1]->GetObject().SetLocalAngle(angle);
            m_Lasers[2]->GetObject().SetLocalAngle(-angle);
            co_await NextFrame();
        }
        co_await Seconds(kBurning - kSweep);
        OnShotDone();
        TurnOff();
    }

private:
    static constexpr float kWidening = 0.5f; // seconds

    void TurnOff()
    {
        m_PrefireEffect->Stop();
        m_PrefireEffect->GetObject().SetActive(false);
        for (const Ref<LaserTakeDamage>& laser : m_Lasers)
            laser->StopFire();
    }

    std::vector<Ref<LaserTakeDamage>> m_Lasers; // the middle one first
    Ref<ParticleSystem> m_PrefireEffect;
};
REGISTER_COMPONENT(Boss8ShotPattern1);
