// A boss whose hull can't be hurt. Its guns can, once they have opened: some when it arrives, others when those before
// them have fallen. Each group of guns fires by a clock of its own, which runs from the moment when its first gun is
// open, or sooner if it "IsPrompt", and when all guns are wrecks the boss dies. The whole fight is a table in its template:
//
//     "Boss10": {
//         "AppearHeight": 6.5, "Paths": ["@JuggernautSway"],
//         "Groups": [
//             { "Weapons": ["Cannon"], "Share": 30, "Priming": 0.5, "OpensAfter": ["Pod"] },
//             { "Weapons": ["Pod"], "Share": 25 },
//             { "Weapons": ["Left", "Right"], "Share": 20, "QuickenedBy": ["Left", "Right"], "Quickening": 0.8 }
//         ]
//     }
#pragma once

#include "bosses/BossWeapon.h"
#include "bosses/PatrolBoss.h"

struct WeaponGroup
{
    // --- The row.
    std::vector<Ref<BossWeapon>> weapons;
    bool isOneByOne = false; // the next one opens when the one before has fallen, and brings its own interval
    float share = 10.f;      // of the boss's hit points in percent, each
    // Opens when all of these are wrecks; without any, when the boss arrives.
    std::vector<Ref<MainPart>> opensAfter;
    Ref<BossWeapon> opensWith; // ... or when this gun's lid is up
    bool isOnCall = false;     // ... or only when the boss's class says so
    // The seconds between two attacks are this gun's time to reload, or the first weapon's. Where companions shoot in turn
    // with their weapons, it is always that of the gun that has just fired.
    Ref<MainPart> pace;
    float priming = 0.f;        // the part of its first interval that has passed when it opens
    float primingSeconds = 0.f; // ... and so many seconds
    bool isPrompt = false;      // its clock doesn't wait for a lid
    // Each of these that falls makes the interval shorter by this factor.
    std::vector<Ref<MainPart>> quickenedBy;
    float quickening = 1.f;
    bool isAway = false;           // its guns aren't there before they open
    void Describe(Fields& fields); // the names above

    // --- Now.
    float period = 0.f, elapsed = 0.f; // seconds
    bool hasOpened = false, isRunning = false;
    int turn = 0; // 0 the weapons, then their companions
};

class OpenWeaponBoss : public PatrolBoss
{
public:
    void Battlecry() override;
    void Describe(Fields& fields) override; // "Groups"

    std::vector<WeaponGroup> m_Groups;

protected:
    void ResetFight() override;
    void Arrive() override;
    void AttackBehavior() override;

    void OpenGroup(WeaponGroup& group);
    // --- What bosses with a habit of their own override.
    virtual bool IsGoodToAttack(const WeaponGroup& /*group*/) const { return true; }
    virtual void OnGroupOpened(WeaponGroup& /*group*/) {} // its first lid is up: it fires from now on
    virtual void OnWeaponDestroyed(WeaponGroup& /*group*/, BossWeapon& /*weapon*/) {}
    virtual bool IsBeaten() const; // asked after each kill

private:
    void OpenWeaponOf(WeaponGroup& group, BossWeapon& weapon);
    void WeaponOpened(WeaponGroup& group, BossWeapon& weapon);
    void Announce(const WeaponGroup& group) const;
    void Attack(WeaponGroup& group);
    void WeaponDestroyed(WeaponGroup& group, BossWeapon& weapon);
};

// Juggernaut.
class Boss10 : public OpenWeaponBoss
{
};
