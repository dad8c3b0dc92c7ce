// Apocalypse, a gate with two doors. They open when its heart or both of its turrets are wrecks, and the last guns wake one by
// one. Many players fight it together in the boss event: there its guns can't be destroyed, and the match ends it.
#include "bosses/OpenWeaponBoss.h"

#include "combat/patterns/SPExplode.h"
#include "engine/anim/SkeletonAnimation.h"

class Apocalypse : public OpenWeaponBoss
{
public:
    void Describe(Fields& fields) override
    {
        OpenWeaponBoss::Describe(fields);
        fields("Covers", m_Covers);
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
        for (const Ref<SkeletonAnimation>& cover : m_Covers)
            cover->ClearTracks();
    }
    void OnWeaponDestroyed(WeaponGroup& group, BossWeapon& /*weapon*/) override
    {
        if (&group == &m_Groups[Last])
            group.isRunning = true; // while the next one opens, too
        const bool isBlind = IsWrecked(LeftTurret) && IsWrecked(RightTurret);
        if (isBlind && (&group == &m_Groups[LeftTurret] || &group == &m_Groups[RightTurret]))
            m_Groups[Battery].period *= kBlindHurry;
        if (!m_IsUncovered && (IsWrecked(Heart) || isBlind))
            Uncover();
    }

private:
    static constexpr float kBlindHurry = 0.7f; // the battery's, once both turrets are gone

    bool IsWrecked(Groups group) const { return m_Groups[group].weapons.front()->IsDestroyed(); }
    void Uncover()
    {
        m_IsUncovered = true;
        for (const Ref<SkeletonAnimation>& cover : m_Covers) {
            cover->SetAnimation(0, "open", false, [this](const AnimationEnd&) {
                if (!IsDead())
                    OpenGroup(m_Groups[Last]); // once, whichever door is the first
            });
            cover->AddAnimation(0, "idle2", true);
        }
    }

    std::vector<Ref<SkeletonAnimation>> m_Covers;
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
