// Behemoth, who never lets his mortars fire while his beams burn: nobody could read both.
#include "bosses/AimDown.h"
#include "bosses/OpenWeaponBoss.h"
#include "bosses/SightLine.h"

#include "combat/LaserTakeDamage.h"
#include "combat/ShootPattern.h"

class Behemoth : public OpenWeaponBoss
{
public:
    void Describe(Fields& fields) override
    {
        OpenWeaponBoss::Describe(fields);
        fields("Beams", m_Beams)("WaitForBeams", m_WaitForBeams);
    }

protected:
    bool IsGoodToAttack(const WeaponGroup& group) const override
    {
        const auto isOneOfThem = [this](const Ref<BossWeapon>& weapon) {
            return std::ranges::find(m_WaitForBeams, weapon) != m_WaitForBeams.end();
        };
        return std::ranges::none_of(group.weapons, isOneOfThem) ||
               std::ranges::all_of(m_Beams,
                                   [](const Ref<BossWeapon>& beam) { return !beam || !beam->IsFiring(); });
    }

private:
    std::vector<Ref<BossWeapon>> m_Beams, m_WaitForBeams;
};
REGISTER_COMPONENT(Behemoth);

// His horns: two guns that follow the player with a broad, faint line, which narrows. Then they hold their aim, with a sharp
// line, and then they burn where he was.
class Boss6_ShotPaternWeapon3 : public ShootPattern
{
public:
    void Describe(Fields& fields) override
    {
        ShootPattern::Describe(fields);
        fields("Guns", m_Guns)("SightLines", m_SightLines)("Lasers", m_Lasers);
    }
    void OnStart() override
    {
        for (const Ref<LaserTakeDamage>& laser : m_Lasers)
            laser->Setup(GetDamage(), kWidening);
    }
    void OnFrame() override
    {
        constexpr float kTurnRate = 3.f;
        for (const Ref<Object>& gun : m_Guns)
            if (_EnableRotateGun && gun->IsActive() && !IsHeld())
                AimDown(*gun, Target(*gun), kTurnRate);
    }
    void Reset() override { StopAll(); } // it may have left in the middle of a shot
    void StopAll() override
    {
        StopAllRoutines();
        TurnOff();
        for (const Ref<Object>& gun : m_Guns)
            gun->SetActive(false);
    }

protected:
    Routine Shot() override
    {
        constexpr float kFollowing = 0.7f, kHolding = 0.8f, kBurning = 2.f;
        OnStartShoot();
        for (const Ref<Object>& gun : m_Guns)
            gun->SetActive(true);
        for (const Ref<SightLine>& line : m_SightLines)
            line->Show();
        co_await Seconds(kFollowing);
        _EnableRotateGun = false;
        for (const Ref<LaserTakeDamage>& laser : m_Lasers)
            laser->PreFire();
        co_await Seconds(kHolding);
        for (const Ref<LaserTakeDamage>& laser : m_Lasers)
            laser->Fire();
        co_await Seconds(kBurning);
        TurnOff();
        OnShotDone();
    }

private:
    static constexpr float kWidening = 0.2f; // seconds

    // Nobody is shot at from below.
    static Vector3 Target(const Object& gun)
    {
        const Vector3 player = PlayerPosition();
        return player.y < gun.Position().y ? player : gun.Position() + Vector3{0.f, -1.f};
    }
    void TurnOff()
    {
        for (const Ref<LaserTakeDamage>& laser : m_Lasers)
            laser->StopFire();
        _EnableRotateGun = true;
    }

    std::vector<Ref<Object>> m_Guns;
    std::vector<Ref<SightLine>> m_SightLines; // one each, as the next
    std::vector<Ref<LaserTakeDamage>> m_Lasers;
    bool _EnableRotateGun = true;
};
REGISTER_COMPONENT(Boss6_ShotPaternWeapon3);
