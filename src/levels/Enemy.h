// Everything hostile that flies, crawls or stands: the numbered roster, meteorites and bosses. A spawner takes one from
// its pool, sets it up and lets it enter. It fires only while it can be seen and the player is near, grows impatient
// after 15 seconds, and leaves after 20, when the player has left it behind, or when the level is won. Killed, it pays:
// score, kills for the quests, gold, perhaps an item.
//
// Kinds override the operations below; most of them are rows of values (enemies/RosterEnemy.h).
#pragma once

#include "combat/Character.h"
#include "levels/ShotSteps.h"

class Enemy : public Character
{
public:
    using Character::OnHit;
    Enemy();

    // --- Set-up.

    void Init() override;
    // Its guns with their shots, its picture and its collider, as far as the template doesn't name them: all that are
    // there, in their order.
    virtual void FindParts();
    void InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel,
                           int level) override;
    void Reset() override;
    // For the one that stands in two places: after the set-up, before Battlecry.
    virtual void SetHeadPoints(Vector3 /*headPoint1*/, Vector3 /*headPoint2*/) {}

    // --- Every frame.

    void OnRunning() override;
    // Time runs: at 15 seconds of life it is offered point 1, then at 20 seconds point 2. Only medium ones care: they
    // fire twice as fast, then leave. To all others point 1 is offered in every frame.
    virtual void OnChangeEnragePoint(int point);
    void OnWeaponRunning() override;
    virtual bool IsReadyToShoot() const; // it has been seen, and the player is near
    bool IsPlayerNear() const;           // within 19 units
    virtual void OnFacingGunToPlayer();  // every gun's picture
    // Grows to full size once it has come near, and can be hit from then on. For kinds that call it.
    virtual void Zoom();

    // --- Hit, rammed, killed.

    void OnHit(int damage, Vector3 hitPos) override; // nothing before it has been seen
    void OnHit(int damage) override;
    int GetImpactDamage() const; // to the player's ship that it rams
    void OnStartDead() override;
    virtual void OnDrop();
    bool IsGoodToDeadDrop() override;

    // --- Leaving.

    void Execute() override; // gone without a word: no score, no drop
    bool HandleMessage(const Telegram& telegram) override;
    virtual void MoveOut();
    void OnStartMoveOut() override;
    void OnMovingOut() override;

    // --- Movement.

    void OnExitAppear() override;
    void OnMovingBySplineOrbit() override;
    // Makes room for another one at v.
    Vector3 FindOtherHoveringPosition(Vector3 v);

    bool IsTower() const override { return m_EnemyType == EnemyType::TOWER; }
    void OnContactEnter(Collider& other) override;
    void OnContactExit(Collider& other) override;
    void Describe(Fields& fields) override; // "EnemyType", "GunAnim"

    EnemyType m_EnemyType = EnemyType::SMALL;
    bool IsLastEnemy = false;      // its death starts the win; it never leaves
    bool IsBossPart = false;       // counts for no kill
    bool _IsZoom = false;          // still growing
    float m_MinLifeTime = 2.f;     // seconds after entering the screen before it may leave it
    float m_CurrentLifeTime = 0.f; // seconds
    int m_EnragePoint = 0;
    Vector3 m_OutPosition;
    // What it is worth in online play, in percent: the sooner killed, the more.
    float m_LifeTime = 100.f, m_LifeTimeSpeed = 2.f;
    Ref<PartSprite> _GunAnim; // a gun that is a skeleton of its own

protected:
    // --- For writing attacks.

    // Stage directions as in ShotSteps.h, one after the other: `co_await Do("fire 0+1, wait 2")`.
    Routine Do(std::string_view steps);
    Routine Do(const ShotSteps& steps) { return Run(steps); }
    void DoNow(const ShotSteps& steps); // passes waits over
    virtual float SecondsOf(const ShotStep& wait);
    bool IsAnyFiring(const std::vector<int>& guns) const;
    MainPart* Gun(int index) const; // or none

private:
    Routine Run(ShotSteps steps);
    void DoNow(const ShotStep& step);
};

template <>
struct FieldNames<EnemyType>
{
    static constexpr std::pair<std::string_view, EnemyType> kNames[] = {{"SMALL", EnemyType::SMALL},
                                                                        {"TOWER", EnemyType::TOWER},
                                                                        {"MEDIUM", EnemyType::MEDIUM},
                                                                        {"BOSS", EnemyType::BOSS},
                                                                        {"METEORITE", EnemyType::METEORITE}};
};
