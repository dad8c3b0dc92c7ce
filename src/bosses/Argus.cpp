// Argus, whose guns fire whenever they have reloaded, until a launcher has: then all others fall silent, it glows for three
// seconds, and missiles rain. Without the great eye the crescents are twice as quick, and the launchers in the second chapter.
// Then the eyes on his horns burn, too; while they do, nothing else fires or reloads.
#include "bosses/PhaseBoss.h"

#include "combat/CharacterStates.h"
#include "combat/ShootPattern.h"

namespace {
class Boss3 : public PhaseBoss
{
protected:
    enum Guns // in their order
    {
        Eye,
        LeftCrescent,
        RightCrescent,
        LeftLauncher,
        RightLauncher,
        LeftHorn,
        RightHorn,
        End
    };

    void Arrive() override
    {
        constexpr float kDrifting = 0.5f; // units a second
        PhaseBoss::Arrive();
        m_Speed = m_MaxSpeed = kDrifting;
    }
    void AttackBehavior() override
    {
        if (Gun(LeftHorn)->IsFiring() || Gun(RightHorn)->IsFiring())
            return;
        if (Gun(Eye)->IsDestroyed())
            Hurry({LeftCrescent, RightCrescent});
        if (m_EnragePoint == 1)
            Hurry({LeftLauncher, RightLauncher});
        for (int gun = Eye; gun < (m_EnragePoint == 1 ? End : LeftHorn); ++gun) {
            Gun(gun)->OnReloading();
            if (!Gun(gun)->IsReadyToShoot())
                continue;
            if (gun == LeftLauncher || gun == RightLauncher)
                StartRoutine(Rain());
            else
                Shoot(gun);
        }
    }

private:
    Routine Rain()
    {
        constexpr float kGlowing = 3.f, kRaining = 2.f, kWarning = 1.f; // seconds
        GetFSM().ChangeState<CharacterWaitState>();
        StopFire();
        for (const int launcher : {LeftLauncher, RightLauncher})
            Gun(launcher)->PlayPrefireEffect();
        co_await Seconds(kGlowing);
        for (const int launcher : {LeftLauncher, RightLauncher}) {
            Gun(launcher)->ResumeFire();
            Shoot(launcher);
        }
        co_await Seconds(kRaining - kWarning);
        for (const int gun : {Eye, LeftCrescent, RightCrescent}) // they are loaded by now
            Gun(gun)->PlayPrefireEffect();
        co_await Seconds(kWarning);
        ResumeFire();
        GetFSM().ChangeState<CharacterMovePathState>();
    }
    void Shoot(int gun)
    {
        Gun(gun)->Reload();
        Gun(gun)->Fire();
    }
    void Hurry(std::initializer_list<Guns> guns)
    {
        for (const Guns gun : guns)
            Gun(gun)->ChangeReloadTime(Gun(gun)->GetAttackSpeed() / 2.f);
    }
};
REGISTER_COMPONENT(Boss3);
} // namespace
