// A ship in the loadout popup's window. As long as it is at work it fires for show, one volley after the other; its class
// says how, its template how many and how often. The templates are called "UIMainShip1" and so on, "UISubShip1" and so on.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <vector>

class Animator;
class UIBullet;

class UIShip : public Component
{
public:
    // Its looks at a level and rank: the hull and what it fires.
    virtual void Setup(int level, int rank);
    virtual void Shoot() = 0; // one volley

    void OnStart() override;
    void OnFrame() override;
    void OnDisable() override { StopAllRoutines(); }
    void Describe(Fields& fields) override; // the names below without m_

protected:
    // At this place beside its muzzle, in the sky that the ship stands in.
    UIBullet* MakeBullet(Vector2 beside = {});
    SpriteRef PictureOf(int stage) const; // the last one if there is none

    float m_FireRate = 1.f;                 // seconds between volleys
    int m_BulletAmount = 3;                 // of one
    std::vector<SpriteRef> m_BulletSprites; // by stage
    float m_BulletSize = 1.f;
    bool m_HasTrail = false;
    Ref<Object> m_Bullet; // the template; its name is also its pool's
    int m_Pooled = 30;
    Ref<Object> m_Muzzle;
    Ref<Animator> m_FireEffect;

private:
    float m_CurrentTime = 0.f; // since the last volley
    int m_Level = 1;
};

// Side by side, the middle ahead.
class UIRowShip : public UIShip
{
public:
    void Shoot() override;
};

// A cone that opens upwards: frame by frame in any order, or at once when they turn back on their way.
class UIConeShip : public UIShip
{
public:
    void Shoot() override { StartRoutine(Cone()); }
    void Describe(Fields& fields) override;

private:
    Routine Cone();
    float m_AngleOfBullet = 2.5f; // degrees that each one adds to the cone
    float m_WidestAngle = 15.f;   // at most
    bool m_IsTurning = false;
};

// One after the other.
class UIStreamShip : public UIShip
{
public:
    void Shoot() override { StartRoutine(Stream()); }
    void Describe(Fields& fields) override;

private:
    Routine Stream();
    float m_Pause = 0.f; // seconds between two; 0: as between volleys
};

// No bullets: a beam or a bolt that burns for a while, or all the time.
class UILightShip : public UIShip
{
public:
    void Setup(int level, int rank) override;
    void Shoot() override;
    void OnDisable() override;
    void Describe(Fields& fields) override;

private:
    Ref<Object> m_Light;
    float m_Burning = 1.f; // seconds
};
