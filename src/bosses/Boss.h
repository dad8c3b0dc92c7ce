// What all bosses share. One comes in through the top of the screen while everybody else leaves, rides with the camera,
// and keeps the level from being won until it is dead. Its death takes four seconds of explosions; then its gold falls
// and the level's end is placed before the camera.
//
// How it fights is its own class's matter. Most are one of three kinds, and then a template with a table:
//
//     OpenWeaponBoss   its guns open group by group, and each is a target of its own
//     PhaseBoss        it fights in chapters, each with other targets and other attacks
//     PathMiniBoss     a target itself, that fires its guns in fixed steps
#pragma once

#include "levels/Enemy.h"

class BossWeapon;
class MovingHull;
class Path;

class Boss : public Enemy
{
public:
    Boss();

    void Init() override;
    void InitCharacterInfo(const CharacterInfo& info) override;
    virtual void FlashAll();                                                 // itself and all its guns
    bool IsInFight() const override { return _IsDie || Enemy::IsInFight(); } // until it has left its gold
    void Reset() override;

    // --- Death.
    void OnStartDead() override;
    void OnDying() override;
    void OnDrop() override;

    void Describe(Fields& fields) override; // the names below without m_

    Ref<Object> m_BossBody;                // what rams the player's ship
    Ref<Object> m_ExplosionPositionParent; // its children explode one after the other
    Ref<Object> m_DyingEffect;             // shown meanwhile
    std::vector<Ref<Path>> paths;          // it patrols one of them: x, and height above the camera
    float m_EndAbove = -1.f;               // where it leaves the level's end, above the camera

protected:
    // --- For writing bosses.

    // Before each fight, in the first as in those after it has come back from its pool: forget the last one.
    virtual void ResetFight() {}
    // A frame's step towards a place so high above the camera, while all others are told to leave. True once it is there.
    bool GlideTo(float height);
    void TakePath(const Path& path);
    void TakeRandomPath();
    // Its plates, if they move: what they do once and keep, and how they idle from then on.
    void MoveHull(const std::string& transformation, const std::vector<std::string>& idles);
    // Percent of its hit points, for a gun; at least 1.
    int HpShare(float percent) const;
    // The gun opens and becomes a target with a bar of its own. `destroyed` runs within the hit.
    void OpenWeapon(BossWeapon& weapon, int hp, std::function<void()> opened,
                    std::function<void()> destroyed);

    bool _IsDie = false;  // from the beginning of its death
    float m_Beside = 0.f; // so far right of the middle it was placed, and fights: two can share the sky

private:
    Routine OnExploding();
    float m_DyingTime = 0.f; // seconds left
    std::vector<Ref<Object>> m_ExplosionPositions;
    std::vector<Ref<MovingHull>> m_Hulls; // below its guns, and above them
};

// The smaller ones leave the level's end further up.
class MiniBoss : public Boss
{
public:
    MiniBoss() { m_EndAbove = 4.f; }
};
