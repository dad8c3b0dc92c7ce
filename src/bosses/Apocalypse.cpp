// Apocalypse, a gate with two doors. They open when its heart or both of its turrets are wrecks, and the last guns wake one by
// one. Many players fight it together in the boss event: there its guns can't be destroyed, and the match ends it.
#include "bosses/OpenWeaponBoss.h"

#include "combat/patterns/SPExplode.h"
#include "engine/anim/Tween.h"

class Apocalypse : public OpenWeaponBoss
{
public:
    void Describe(Fields& fields) override
    {
        OpenWeaponBoss::Describe(fields);
        fields("Covers", m_Covers);
    }
    void OnCreate() override
    {
        for (const Ref<Object>& cover : m_Covers)
            m_Closed.push_back(cover->LocalPosition());
        OpenWeaponBoss::OnCreate();
    }

protected:
    enum Groups // of its table
    {
        Heart,
        Battery,
        LeftTurret,
        RightTurret,
        Last
    };

    void ResetFight() override
    {
        OpenWeaponBoss::ResetFight();
        m_IsUncovered = false;
        for (std::size_t i = 0; i < m_Closed.size(); ++i)
            m_Covers[i]->SetLocalPosition(m_Closed[i]);
    }
    void OnWeaponDestroyed(WeaponGroup& group, BossWeapon& /*weapon*/) override
    {
        const bool isBlind = IsWrecked(LeftTurret) && IsWrecked(RightTurret);
        if (isBlind && (&group == &m_Groups[LeftTurret] || &group == &m_Groups[RightTurret]))
            m_Groups[Battery].period *= kBlindHurry;
        if (!m_IsUncovered && (IsWrecked(Heart) || isBlind))
            Uncover();
    }

private:
    static constexpr float kBlindHurry = 0.7f; // the battery's, once both turrets are gone

    bool IsWrecked(Groups group) const { return m_Groups[group].weapons.front()->IsDestroyed(); }
    // The doors slide up, out of the guns' way.
    void Uncover()
    {
        constexpr Vector3 kWay{0.f, 0.84f};
        constexpr float kSeconds = 0.9f;
        m_IsUncovered = true;
        for (std::size_t i = 0; i < m_Covers.size(); ++i)
            Tween::MoveLocal(*m_Covers[i], m_Closed[i] + kWay, kSeconds);
        CallLater(kSeconds, [this] {
            if (!IsDead())
                OpenGroup(m_Groups[Last]);
        });
    }

    std::vector<Ref<Object>> m_Covers;
    std::vector<Vector3> m_Closed; // where they lie then
    bool m_IsUncovered = false;
};
REGISTER_COMPONENT(Apocalypse);

// Its right turret's shells: one opens into a ring, the next one winds out in four arms, and so on from shot to shot.
class Boss9ShotPattern3_2 : public SPExplode
{
protected:
    void Launch(Bullet& bullet, int muzzle) override
    {
        const bool isRing = _IndexType == 0;
        _ExplodeType = isRing ? BulletExplodeType::CircleExplode : BulletExplodeType::SpiralMultiExplode;
        _ExplodeAmountClone = isRing ? 18 : 30;
        m_BurstTemplate = isRing ? "Bullet_1" : "Bullet_5";
        m_BurstTime = {0.3f, isRing ? 1.1f : 1.f};
        if (auto* shell = dynamic_cast<BulletExplode*>(&bullet))
            shell->SetupSpiralMultiExplode(4, 12.f, 0.24f);
        SPExplode::Launch(bullet, muzzle);
        _IndexType = 1 - _IndexType;
    }

private:
    int _IndexType = 0; // of the next one
};
REGISTER_COMPONENT(Boss9ShotPattern3_2);
