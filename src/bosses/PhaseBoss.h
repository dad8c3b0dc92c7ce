// A boss whose fight has chapters. In each it shows other targets and fights in other ways; when the chapter's targets
// are wrecks, or its own hit points are down to "Until" percent, it transforms and the next one begins. After the last
// it dies. The whole fight is a table in its template:
//
//     "PhaseBoss": {
//         "Phases": [
//             { "Until": 50, "Attacks": ["fire 1+2, wait gun 1, pre 0, wait 0.5, fire 0, wait gun 0"] },
//             {
//                 "Transforms": 2, "Moves": "open", "Idles": ["open1", "open2"], "Wrecks": ["SmallGun"],
//                 "Targets": [{ "Weapons": ["Left", "Right"], "Share": 30 }],
//                 "Attacks": ["fire 3, wait gun 3", "wait 1.5, fire 4, wait gun 4"]
//             }
//         ]
//     }
//
// Attacks run side by side, each over and over.
#pragma once

#include "bosses/BossWeapon.h"
#include "bosses/PatrolBoss.h"
#include "levels/ShotSteps.h"

struct PhaseTarget
{
    std::vector<Ref<BossWeapon>> weapons;
    float share = 10.f; // of the boss's hit points in percent, each; 0: they only open
    float after = 0.f;  // seconds, after the targets before it
    void Describe(Fields& fields) { fields("Weapons", weapons)("Share", share)("After", after); }
};

struct BossPhase
{
    float transforms = 0.f;         // seconds, in which it neither moves nor fires
    bool opensEarly = false;        // its targets can be hit meanwhile; those of the first, while it comes in
    float glidesTo = 0.f;           // first it comes so near, above the camera
    ShotSteps begins;               // done when they begin
    std::string moves;              // what its hull does meanwhile, and keeps (see MovingHull.h)
    std::vector<std::string> idles; // how it moves from then on; none: as before
    std::vector<Ref<MainPart>> wrecks;   // explode then
    std::vector<Ref<MainPart>> quenches; // wrecks whose fire goes out then
    std::vector<Ref<Object>> shows;      // then, too
    Ref<Path> path;                      // its patrol from then on; none: the old one
    std::vector<PhaseTarget> targets;
    float until = -1.f; // percent of its own hit points; below 0 it can't be hurt, and its targets decide
    float lull = 0.f;   // seconds until its attacks begin
    std::vector<ShotSteps> attacks;
    void Describe(Fields& fields); // the names above
};

class PhaseBoss : public PatrolBoss
{
public:
    using PatrolBoss::OnHit;
    void OnHit(int damage, Vector3 hitPos) override;
    void Damaged(int damage) override;
    void Battlecry() override;
    void Describe(Fields& fields) override; // "Phases"

    std::vector<BossPhase> m_Phases; // m_EnragePoint is the number of the running one

protected:
    void ResetFight() override;
    Routine Fight() override;
    virtual bool IsOver(const BossPhase& phase) const;
    virtual void OnPhaseBegun() {} // its targets are open

private:
    void Begin(const BossPhase& phase); // its transformation
    void Open(const PhaseTarget& target);
    void OpenAll(const BossPhase& phase);
    Routine OpenInTurn(const BossPhase& phase);
    void GoOn(const BossPhase& phase); // it moves on, and may be a target
    Routine Repeat(const ShotSteps& attack, float lull);
    int LeastHp() const;   // whatever hits it now
    bool m_IsHurt = false; // since the running phase began: one hit ends one phase
};
