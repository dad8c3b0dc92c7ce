/*
 * Runs a boss fight from a table of weapon groups, each with its own clock. Arrival opens the
 * groups that wait for nothing; from then on the callbacks given to OpenWeapon drive the rest, as
 * a lid that opens or a gun that falls can open further groups. AttackBehavior advances the clocks
 * in every frame and fires the groups that are due. The callbacks hold references into m_Groups,
 * so the vector must not grow or shrink during a fight.
 */
#include "bosses/OpenWeaponBoss.h"

#include "combat/CharacterStates.h"
#include "engine/anim/Tween.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(OpenWeaponBoss);
REGISTER_COMPONENT(Boss10);

namespace {
bool IsWreck(const Ref<MainPart>& part)
{
    return !part || part->IsDestroyed();
}

bool Has(const std::vector<Ref<MainPart>>& parts, const MainPart& part)
{
    return std::ranges::any_of(parts, [&](const Ref<MainPart>& one) { return one.Get() == &part; });
}

// Out of the hull.
void Rise(const WeaponGroup& group)
{
    constexpr float kSeconds = 0.5f;
    for (const Ref<BossWeapon>& weapon : group.weapons)
        if (weapon) {
            Object& gun = weapon->GetObject();
            gun.SetActive(true);
            gun.SetLocalScale({0.f, 0.f, 1.f});
            Tween::Scale(gun, 1.f, kSeconds).With(Ease::OutBack);
        }
}

float PeriodOf(const WeaponGroup& group, BossWeapon* weapon)
{
    const MainPart* pace = group.pace ? group.pace.Get() : weapon;
    return pace ? pace->GetAttackSpeed() : 0.f;
}
} // namespace

void OpenWeaponBoss::ResetFight()
{
    for (WeaponGroup& group : m_Groups) {
        group.elapsed = 0.f;
        group.hasOpened = group.isRunning = false;
        group.turn = 0;
        for (const Ref<BossWeapon>& weapon : group.weapons)
            if (group.isAway && weapon)
                weapon->GetObject().SetActive(false);
    }
}

void OpenWeaponBoss::Battlecry()
{
    // The periods must be set before the base call: without an appear height it arrives at once,
    // and OpenGroup primes the clocks from them.
    for (WeaponGroup& group : m_Groups)
        if (!group.weapons.empty())
            group.period = PeriodOf(group, group.weapons.front());
    PatrolBoss::Battlecry();
}

void OpenWeaponBoss::Arrive()
{
    PatrolBoss::Arrive();
    for (WeaponGroup& group : m_Groups)
        if (!group.isOnCall && !group.opensWith && group.opensAfter.empty())
            OpenGroup(group);
}

// --- Opening.

void OpenWeaponBoss::OpenGroup(WeaponGroup& group)
{
    // Several kills or lids may ask for the same group, so only the first call counts until
    // ResetFight.
    if (std::exchange(group.hasOpened, true))
        return;
    // With a period of 4, a priming of 0.5 and 1 priming second the clock starts at 3, which
    // leaves 1 second to the first shot.
    group.elapsed = group.primingSeconds + group.priming * group.period;
    if (group.isAway)
        Rise(group);
    for (const Ref<BossWeapon>& weapon : group.weapons) {
        if (weapon)
            OpenWeaponOf(group, *weapon);
        if (group.isOneByOne)
            break;
    }
}

void OpenWeaponBoss::OpenWeaponOf(WeaponGroup& group, BossWeapon& weapon)
{
    OpenWeapon(
        weapon, HpShare(group.share), [this, &group, &weapon] { WeaponOpened(group, weapon); },
        [this, &group, &weapon] { WeaponDestroyed(group, weapon); });
}

void OpenWeaponBoss::WeaponOpened(WeaponGroup& group, BossWeapon& weapon)
{
    // Lids of one group can open one after another; the first starts the clock and reports the
    // group.
    if (!std::exchange(group.isRunning, true))
        OnGroupOpened(group);
    for (WeaponGroup& other : m_Groups)
        if (other.opensWith == &weapon)
            OpenGroup(other);
}

// --- Attacks.

void OpenWeaponBoss::AttackBehavior()
{
    for (WeaponGroup& group : m_Groups)
        if (group.isRunning || (group.isPrompt && group.hasOpened))
            group.elapsed += GameTime::Delta();
    for (WeaponGroup& group : m_Groups) {
        if (!group.hasOpened) // a group that is due fires even while it still opens
            continue;
        Announce(group);
        if (group.period <= group.elapsed && IsGoodToAttack(group))
            Attack(group);
    }
}

// Guns that shoot with the order glow before it.
void OpenWeaponBoss::Announce(const WeaponGroup& group) const
{
    for (const Ref<BossWeapon>& weapon : group.weapons)
        if (group.turn == 0 && weapon && weapon->IsStandalone)
            weapon->ShootsIn(group.period - group.elapsed);
}

void OpenWeaponBoss::Attack(WeaponGroup& group)
{
    group.elapsed = 0.f;
    // The longest row of companions sets the cycle: with two of them turns is 3, and group.turn
    // goes 0, 1, 2, 0.
    std::size_t turns = 1;
    for (const Ref<BossWeapon>& weapon : group.weapons)
        if (weapon)
            turns = std::max(turns, weapon->m_Companions.size() + 1);
    const int turn = std::exchange(group.turn, (group.turn + 1) % static_cast<int>(turns));
    for (const Ref<BossWeapon>& weapon : group.weapons)
        if (weapon && weapon->IsStandalone && !weapon->IsDestroyed())
            if (MainPart* gun = weapon->GunOfTurn(turn))
                gun->Fire();
    // An empty group leaves turns at 1, so front() is not reached for it.
    if (turns > 1 && group.weapons.front())
        if (const MainPart* gun = group.weapons.front()->GunOfTurn(turn))
            group.period = gun->GetAttackSpeed();
}

// --- Kills, within the hit.

void OpenWeaponBoss::WeaponDestroyed(WeaponGroup& group, BossWeapon& weapon)
{
    // A gun may quicken its own group: at a quickening of 0.8 a period of 5 drops to 4 with the
    // first loss and to 3.2 with the second.
    for (WeaponGroup& other : m_Groups)
        if (Has(other.quickenedBy, weapon))
            other.period *= other.quickening;

    if (group.isOneByOne) {
        // With isRunning cleared, the next lid counts as a first one again and calls OnGroupOpened
        // once more; until then the clock stands, unless the group is prompt.
        group.isRunning = false;
        const auto next = std::ranges::find_if(
            group.weapons, [](const Ref<BossWeapon>& one) { return one && !one->IsStandalone; });
        if (next != group.weapons.end()) {
            group.period = PeriodOf(group, *next);
            group.elapsed = group.primingSeconds + group.priming * group.period;
            OpenWeaponOf(group, **next);
        }
    }
    // all_of is true for an empty list, so groups without opensAfter have to be left out, or any
    // kill would open them.
    for (WeaponGroup& other : m_Groups)
        if (!other.isOnCall && !other.opensAfter.empty() && std::ranges::all_of(other.opensAfter, IsWreck))
            OpenGroup(other);

    // The hook runs before the check, so what it changes can still decide IsBeaten.
    OnWeaponDestroyed(group, weapon);
    if (!_IsDie && IsBeaten())
        GetFSM().ChangeState<CharacterDeadState>();
}

bool OpenWeaponBoss::IsBeaten() const
{
    // Missing weapons and groups without any count as beaten, so they can't keep the boss alive.
    return std::ranges::all_of(m_Groups, [](const WeaponGroup& group) {
        return std::ranges::all_of(
            group.weapons, [](const Ref<BossWeapon>& weapon) { return !weapon || weapon->IsDestroyed(); });
    });
}

void WeaponGroup::Describe(Fields& fields)
{
    fields("Weapons", weapons)("IsOneByOne", isOneByOne)("Share", share)("OpensAfter",
                                                                         opensAfter)("OpensWith", opensWith);
    fields("IsOnCall", isOnCall)("Pace", pace)("Priming", priming)("PrimingSeconds",
                                                                   primingSeconds)("IsPrompt", isPrompt);
    fields("QuickenedBy", quickenedBy)("Quickening", quickening)("IsAway", isAway);
}

void OpenWeaponBoss::Describe(Fields& fields)
{
    PatrolBoss::Describe(fields);
    fields("Groups", m_Groups);
}
