// Colossus. Each of his guns fires by its own time to reload; a searchlight ends its sweep first. Every few seconds his prow
// charges and burns a beam; until that is over, no other gun goes on loading.
#include "bosses/PhaseBoss.h"
#include "engine/app/Input.h"
#include "engine/scene/GameTime.h"
#include "framework/GameBasics.h"

namespace {
// As his guns stand in the table "Enemy".
enum Guns
{
    RightSmall,
    LeftSmall,
    RightBig,
    LeftBig,
    Prow,
    LeftSide1,
    RightSide1 = LeftSide1 + 3,
    Cross = RightSide1 + 3,
    Beam
};
constexpr float kFollowsFor = 1.4f; // seconds of the two in which the beam charges; then its aim stands

class Boss5 : public PhaseBoss
{
public:
    void OnRunning() override
    {
        PhaseBoss::OnRunning();
        const GameBasics* game = GameBasics::Instance;
        if (m_EnragePoint == 0 && Input::WentDown(Key::M) && game && game->IsInGodMode())
            m_IsForced = true;
    }

protected:
    void ResetFight() override
    {
        PhaseBoss::ResetFight();
        m_IsForced = m_HasBurnt = false;
        m_BeamSeconds = 0.f;
    }

    bool IsOver(const BossPhase& phase) const override
    {
        return PhaseBoss::IsOver(phase) || (m_IsForced && m_EnragePoint == 0);
    }

    // Broadsides roll from the outside in; below deck the small guns answer the big ones.
    void OnPhaseBegun() override
    {
        const auto load = [this](int gun, float parts, float sooner) {
            Gun(gun)->SetCurrentReloadTime(Gun(gun)->GetReloadTime() * parts - sooner);
        };
        if (m_EnragePoint == 0) {
            for (int k = 0; k < 3; ++k)
                for (int side : {LeftSide1, RightSide1})
                    load(side + k, 1.f, 0.3f * static_cast<float>(k));
            load(Prow, 1.f, 0.f);
            return;
        }
        for (int gun : {RightBig, LeftBig})
            load(gun, 1.f, 0.f);
        for (int gun : {RightSmall, LeftSmall})
            load(gun, 1.5f, 0.f);
        load(Cross, 0.f, 0.f);
    }

    void AttackBehavior() override
    {
        auto& prow = static_cast<BossWeapon&>(*Gun(Prow));
        MainPart& beam = *Gun(Beam);
        const bool burns = prow.IsStandalone && !prow.IsDestroyed() && !beam.IsFinishedShoot;
        m_BeamSeconds = burns ? m_BeamSeconds + GameTime::Delta() : 0.f;
        prow.m_Aims = m_BeamSeconds < kFollowsFor ? BossWeapon::Aims::WhenOpen : BossWeapon::Aims::Never;
        if (burns)
            return;
        if (std::exchange(m_HasBurnt, false))
            prow.Reload();
        if (prow.IsStandalone && !prow.IsDestroyed() && IsLoaded(beam)) {
            beam.Fire();
            m_HasBurnt = true;
            return;
        }
        for (int gun = 0; gun < Beam; ++gun)
            if (Gun(gun)->IsStandalone && IsLoaded(*Gun(gun)) &&
                (gun > LeftBig || Gun(gun)->IsFinishedShoot)) {
                Gun(gun)->Reload();
                Gun(gun)->Fire();
            }
    }

private:
    static bool IsLoaded(MainPart& gun)
    {
        gun.OnReloading();
        return gun.IsReadyToShoot();
    }

    bool m_IsForced = false;   // a developer is in a hurry
    float m_BeamSeconds = 0.f; // since it began to charge
    bool m_HasBurnt = false;   // and the prow hasn't loaded since
};
REGISTER_COMPONENT(Boss5);
} // namespace
