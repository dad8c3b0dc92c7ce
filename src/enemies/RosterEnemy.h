// Most members of the enemy roster: one class, and a row of values for each in its template. The row says how it enters
// and moves, and which guns it fires when. A new enemy is a new template:
//
//     {
//         "Name": "Enemy107", "Base": "Gunship",
//         "RosterEnemy": {
//             "Entry": "PathOrApproach", "Paths": ["@Path_Eight", "@Path_Arch"], "ZoomsIn": true,
//             "Approach": { "Y": [3, 5], "MaxSpeed": [5, 7] },
//             "TimeAttack": [{ "Gun": 0 }, { "Gun": 1 }],
//             "Gate": { "IsZoomDone": true, "Height": 8.5 },
//             "ShotBehaviour": { "Choice": "FirstInNormal", "OneOf": ["fire 0, wait T1", "fire 1+2, wait T2"] }
//         },
//         "Children": [ ... picture and guns, in the order of the table's weapon ids ... ]
//     }
//
// Without a ShotBehaviour its guns fire whenever they have reloaded. A member with a habit of its own is a class that
// overrides one operation; its row stays in the template.
#pragma once

#include "enemies/ShotBehaviour.h"
#include "levels/Enemy.h"

class Path;
class WeaponEnemyShield;

// How it comes into play, and what it does then.
enum class RosterEntry
{
    PathOrApproach,    // by chance; then it patrols one of its paths with the camera
    HoverOrApproach,   // by chance; then it hovers
    ApproachThenPath,  // first down to the upper edge where it came, then as the first
    ApproachThenHover, // flies to its place on the screen
    ApproachThenSweep, // ... and moves between the corners of a box there
    Hover,
    Descend,  // drives down the track
    Stay,     // where it was put, on the screen if it is carried, else on the ground
    WorldPath // passes one of its paths once, in the world
};

struct RosterApproach
{
    RandomNumber x{-3.f, 2.f, true}, y{3.f, 5.f, true}; // its place, from the camera
    RandomNumber maxSpeed{5.f, 7.f, true};              // of the last stretch
    bool slowsDown = true; // for the last stretch; otherwise it flies at its own speed
    void Describe(Fields& fields) { fields("X", x)("Y", y)("MaxSpeed", maxSpeed)("SlowsDown", slowsDown); }
};

// A pause in its shots: so many seconds, or as long as a gun needs to reload.
struct RosterWait
{
    float seconds = 3.f;
    int gun = -1;
    bool isEachSpawn = false; // taken anew with each life's level, not from the first one for good
    void Describe(Fields& fields) { fields("Seconds", seconds)("Gun", gun)("EachSpawn", isEachSpawn); }
};

// All of these must hold before a cycle of shots begins.
struct RosterGate
{
    bool isZoomDone = false;
    float height = 1000.f; // above the camera at most
    bool isNear = false;   // the player within 19 units
    bool isReady = false;  // ... and it has been seen
    void Describe(Fields& fields)
    {
        fields("IsZoomDone", isZoomDone)("Height", height);
        fields("IsNear", isNear)("IsReady", isReady);
    }
};

// Steps, without waits, at every beginning or end of a gun's shot.
struct RosterHook
{
    enum class Moment
    {
        StartShoot,
        ShotDone
    };
    int gun = 0;
    Moment on = Moment::ShotDone;
    ShotSteps steps;
    void Describe(Fields& fields) { fields("Gun", gun)("On", on)("Do", steps); }
};

// Something of it looks at the player.
struct RosterAim
{
    Ref<Object> turns;           // none: it doesn't aim
    float rate = 0.f;            // part of the way in a second; 0 is at once
    int holdsWhileGunFires = -1; // stands still during this gun's shots
    void Describe(Fields& fields)
    {
        fields("Turns", turns)("Rate", rate)("HoldsWhileGunFires", holdsWhileGunFires);
    }
};

class RosterEnemy : public Enemy
{
public:
    void FindParts() override;
    void OnStart() override;
    void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level) override;
    void InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel,
                           int level) override;
    void Battlecry() override;
    void Reset() override;

    void OnRunning() override;
    void OnWeaponRunning() override;
    void OnFacingGunToPlayer() override;
    void OnStartAppear() override;
    void OnAppearing() override;
    void OnTransforming() override;
    void OnMovePathRunning() override;
    void OnStartDead() override;
    void OnBreakShield(); // from now on the ship itself can be hit

    void Describe(Fields& fields) override; // the row: the names below without m_

    // --- The row.
    RosterEntry m_Entry = RosterEntry::Stay;
    bool m_IsCarried = true; // with the camera
    std::vector<Ref<Path>> paths;
    RosterApproach m_Approach;
    bool m_ZoomsIn = false; // small and harmless at first
    float m_EntryScale = 1.f, m_EntryAlpha = 1.f;
    bool m_IsTurned = false; // by half a turn
    Ref<WeaponEnemyShield> m_Shield;
    std::vector<RosterWait> _TimeAttack;
    float _FireRate = 0.f, _delay = 0.f; // seconds
    bool m_DelaysOnce = false;           // only before its very first cycle
    RosterGate m_Gate;
    ShotProgram m_ShotBehaviour;
    bool m_ShootsAtOnce = false; // the first cycle begins with the entry, whatever the gate
    std::vector<RosterHook> m_Hooks;
    bool m_HaltsToFire = false; // stands still on its path while a gun shoots
    RosterAim m_Aim;
    ShotSteps m_DeathSteps;
    float m_DeathShake = 0.075f; // of the camera

protected:
    bool IsGateOpen() const;
    Routine ShotBehaviour(); // one cycle
    float SecondsOf(const ShotStep& wait) override;

    bool _enableShot = true; // no cycle is under way
    int _type = -1;          // of the cycle's alternatives

private:
    const ShotSteps* Choose();
    void TakeWaitTimes(bool isSpawn);
    void SetupPath(bool isFollowed);
    void Enter();
    void Arrive();
    bool _IsChangeSpeed = false; // of this approach
};

template <>
struct FieldNames<RosterEntry>
{
    using E = RosterEntry;
    static constexpr std::pair<std::string_view, E> kNames[] = {{"PathOrApproach", E::PathOrApproach},
                                                                {"HoverOrApproach", E::HoverOrApproach},
                                                                {"ApproachThenPath", E::ApproachThenPath},
                                                                {"ApproachThenHover", E::ApproachThenHover},
                                                                {"ApproachThenSweep", E::ApproachThenSweep},
                                                                {"Hover", E::Hover},
                                                                {"Descend", E::Descend},
                                                                {"Stay", E::Stay},
                                                                {"WorldPath", E::WorldPath}};
};
template <>
struct FieldNames<RosterHook::Moment>
{
    using M = RosterHook::Moment;
    static constexpr std::pair<std::string_view, M> kNames[] = {{"StartShoot", M::StartShoot},
                                                                {"ShotDone", M::ShotDone}};
};
