// Argus, whose guns fire whenever they have reloaded, until a launcher has: then all others fall silent, it glows for three
// seconds, and missiles rain. Without the great eye the crescents are twice as quick, and the launchers in the second chapter.
#include "bosses/PhaseBoss.h"

#include "combat/CharacterStates.h"
#include "combat/MainPart.h"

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
        RightLauncher
    };

    void ResetFight() override
    {
        PhaseBoss::ResetFight();
        m_IsRaining = false;
    }
    void AttackBehavior() override
    {
        if (Gun(Eye)->IsDestroyed())
            Hurry({LeftCrescent, RightCrescent});
        if (m_EnragePoint == 1)
            Hurry({LeftLauncher, RightLauncher});
        for (const Guns gun : {Eye, LeftCrescent, RightCrescent, LeftLauncher, RightLauncher})
            Gun(gun)->OnReloading();
        if (m_IsRaining)
            return;
        if (Gun(LeftLauncher)->IsReadyToShoot() || Gun(RightLauncher)->IsReadyToShoot())
            StartRoutine(Rain());
        else
            for (const Guns gun : {Eye, LeftCrescent, RightCrescent})
                if (Gun(gun)->IsReadyToShoot())
                    Shoot(gun);
    }

private:
    Routine Rain()
    {
        constexpr float kGlowing = 3.f, kRaining = 2.f; // seconds
        m_IsRaining = true;
        GetFSM().ChangeState<CharacterWaitState>();
        for (const Guns launcher : {LeftLauncher, RightLauncher})
            Gun(launcher)->PlayPrefireEffect();
        co_await Seconds(kGlowing);
        for (const Guns launcher : {LeftLauncher, RightLauncher})
            Shoot(launcher);
        co_await Seconds(kRaining);
        m_IsRaining = false;
        GetFSM().ChangeState<CharacterMovePathState>();
    }
    void Shoot(Guns gun)
    {
        Gun(gun)->Reload();
        Gun(gun)->Fire();
    }
    void Hurry(std::initializer_list<Guns> guns)
    {
        for (const Guns gun : guns)
            Gun(gun)->ChangeReloadTime(Gun(gun)->GetAttackSpeed() / 2.f);
    }

    bool m_IsRaining = false;
};
REGISTER_COMPONENT(Boss3);
} // namespace
