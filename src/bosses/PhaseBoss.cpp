/*
 * Plays a boss fight as a row of phases inside one routine. For each phase, Fight transforms the
 * boss, opens the targets, starts the attacks as routines of their own, and waits until IsOver
 * holds before it stops them. Hits come in from outside the routine through OnHit and Damaged,
 * which set m_IsHurt and the hit points that IsOver reads. m_EnragePoint links both sides: Fight
 * sets it, and LeastHp uses it to keep the boss alive until the last phase.
 */
#include "bosses/PhaseBoss.h"

#include "combat/CharacterStates.h"
#include "engine/anim/Path.h"

REGISTER_COMPONENT(PhaseBoss);

namespace {
void SetActive(const std::vector<Ref<Object>>& objects, bool isActive)
{
    for (const Ref<Object>& object : objects)
        if (object)
            object->SetActive(isActive);
}
} // namespace

// What a phase shows is hidden until then.
void PhaseBoss::ResetFight()
{
    for (const BossPhase& phase : m_Phases)
        SetActive(phase.shows, false);
}

void PhaseBoss::Battlecry()
{
    PatrolBoss::Battlecry();
    if (m_Phases.empty() || !m_Phases.front().opensEarly)
        return;
    // This has to follow the base call, which switches the collider off. Fight doesn't open the
    // first phase's early targets again.
    OpenAll(m_Phases.front());
    SetTarget(m_Phases.front().until >= 0.f);
}

Routine PhaseBoss::Fight()
{
    for (std::size_t i = 0; i < m_Phases.size(); ++i) {
        const BossPhase& phase = m_Phases[i];
        m_EnragePoint = static_cast<int>(i);
        if (phase.transforms > 0.f) {
            SetTarget(false);
            GetFSM().ChangeState<CharacterWaitState>();
        }
        while (phase.glidesTo > 0.f && !GlideTo(phase.glidesTo))
            co_await NextFrame();
        Begin(phase);
        if (phase.opensEarly && i > 0) // the first ones are open
            OpenAll(phase);
        if (phase.transforms > 0.f)
            co_await Seconds(phase.transforms);
        if (!phase.opensEarly)
            co_await OpenInTurn(phase);
        GoOn(phase);
        // Hits taken during the transformation don't count towards the new phase.
        m_IsHurt = false;
        OnPhaseBegun();
        // The handles are kept so that only these attacks stop with the phase; StopAllRoutines
        // would end Fight as well.
        std::vector<RoutineHandle> attacks;
        for (const ShotSteps& attack : phase.attacks)
            attacks.push_back(StartRoutine(Repeat(attack, phase.lull)));
        while (!IsOver(phase))
            co_await NextFrame();
        for (const RoutineHandle& attack : attacks)
            StopRoutine(attack);
    }
    GetFSM().ChangeState<CharacterDeadState>();
}

void PhaseBoss::Begin(const BossPhase& phase)
{
    for (const Ref<MainPart>& part : phase.wrecks)
        if (part)
            part->Destroy();
    for (const Ref<MainPart>& part : phase.quenches)
        if (part)
            part->ShowDeadEffect(false);
    SetActive(phase.shows, true);
    DoNow(phase.begins);
    MoveHull(phase.moves, {});
}

void PhaseBoss::Open(const PhaseTarget& target)
{
    // Guns with a share of 0 or less just open, and IsOver doesn't wait for them.
    for (const Ref<BossWeapon>& weapon : target.weapons)
        if (weapon && target.share <= 0.f)
            weapon->Open();
        else if (weapon)
            OpenWeapon(
                *weapon, HpShare(target.share), [] {}, [] {});
}

Routine PhaseBoss::OpenInTurn(const BossPhase& phase)
{
    for (const PhaseTarget& target : phase.targets) {
        // The delays add up: three targets with 0, 1 and 1 open at 0, 1 and 2 seconds, and the
        // attacks start after the last.
        if (target.after > 0.f)
            co_await Seconds(target.after);
        Open(target);
    }
}

void PhaseBoss::OpenAll(const BossPhase& phase)
{
    for (const PhaseTarget& target : phase.targets)
        Open(target);
}

void PhaseBoss::GoOn(const BossPhase& phase)
{
    SetTarget(phase.until >= 0.f);
    MoveHull("", phase.idles);
    if (phase.path)
        TakePath(*phase.path);
    if (IsMovePath && phase.transforms > 0.f)
        GetFSM().ChangeState<CharacterMovePathState>();
}

bool PhaseBoss::IsOver(const BossPhase& phase) const
{
    // Without m_IsHurt, one hit from 60 down to 20 percent would also end a following phase with
    // an Until of 30.
    if (phase.until >= 0.f)
        return m_IsHurt && GetCurrentHpPercentage() <= phase.until;
    for (const PhaseTarget& target : phase.targets)
        for (const Ref<BossWeapon>& weapon : target.weapons)
            if (target.share > 0.f && weapon && !weapon->IsDestroyed())
                return false;
    return true;
}

Routine PhaseBoss::Repeat(const ShotSteps& attack, float lull)
{
    const bool hasWait = std::ranges::any_of(
        attack.steps, [](const ShotStep& step) { return step.kind == ShotStep::Kind::Wait; });
    if (lull > 0.f)
        co_await Seconds(lull);
    do // without one it would never end
        co_await Do(attack);
    while (hasWait);
}

// All of it flinches, and it may lose something.
void PhaseBoss::OnHit(int damage, Vector3 hitPos)
{
    Enemy::OnHit(damage, hitPos);
    m_IsHurt = true;
    if (IsInSideCamera)
        FlashAll();
}

// What would kill it before its last chapter only ends the running one.
void PhaseBoss::Damaged(int damage)
{
    // A hit that would go below the floor is cut: with 50 hit points, a floor of 1 and 80 damage
    // taken, 1 is left. The min below keeps a boss that is already under the floor from gaining
    // hit points.
    const int least = LeastHp();
    if (least == 0 || m_HP - CountTakenDamage(damage) >= least) {
        PatrolBoss::Damaged(damage);
        return;
    }
    SetHp(std::min(m_HP, least));
    ShowHpBar(true);
}

int PhaseBoss::LeastHp() const
{
    if (IsHoldingFire && !m_Phases.empty()) { // coming in
        // The floor is Until plus a part of what lies above it: with an Until of 50, a
        // kLeftOnArrival of 0.4 would give 70 percent. A negative Until counts as 0.
        const float until = std::max(m_Phases.front().until, 0.f);
        return HpShare(until + (100.f - until) * BossWeapon::kLeftOnArrival);
    }
    // With three phases the floor is 1 in the first two and 0 in the last.
    return m_EnragePoint + 1 < static_cast<int>(m_Phases.size()) ? 1 : 0;
}

void BossPhase::Describe(Fields& fields)
{
    fields("Transforms", transforms)("GlidesTo", glidesTo)("Begins", begins)("Wrecks", wrecks)("Shows",
                                                                                               shows);
    fields("Quenches", quenches)("Moves", moves)("Idles", idles);
    fields("Path", path)("Targets", targets)("Until", until)("Lull", lull)("Attacks", attacks);
    fields("OpensEarly", opensEarly);
}

void PhaseBoss::Describe(Fields& fields)
{
    PatrolBoss::Describe(fields);
    fields("Phases", m_Phases);
}
