// The shape of one shot: how many bullets, from where, whereto and at what pace. It sits on a gun's template; the gun
// wires it up and calls Shoot each time it has reloaded. A shot reads like stage directions:
//
//     Routine RingThenAim::Shot()
//     {
//         OnStartShoot();
//         for (int ring = 0; ring < m_Rings; ++ring) {
//             for (float angle : AnglesAround(GetBulletAmount()))
//                 FireAt(angle);
//             co_await Seconds(m_FireRate);
//         }
//         FireAtPoint(PlayerPosition());
//         OnShotDone();
//     }
//
// Angles are clockwise from the screen's up: 0 up, 90 right, 180 down. StreamPattern and FanPattern are the two shapes
// that most shots have; look there first, many a pattern is only a set of their values.
//
// A shot stands still while the match is paused, as bullets do. A second one may begin before the first has ended: keep
// what belongs to one shot in the routine.
#pragma once

#include "combat/Callback.h"
#include "combat/IWeaponInterface.h"
#include "combat/bullets/Bullets.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "framework/MatchPause.h"

#include <vector>

class MainPart;

class ShootPattern : public Component
{
public:
    // --- What patterns override.

    virtual void init() {}
    virtual void Shoot() { StartRoutine(Shot()); }
    virtual void SetSpecialCallback(Callback<> callback) { m_SpecialCallback = std::move(callback); }
    // The standard set-up of a bullet. Call it first, then add to it.
    virtual void ConfigBullet(Bullet& bullet);
    virtual Vector3 GetGunPos() const;
    virtual Vector3 GetFireDirection() const;
    virtual void Reset() {} // the gun was set up anew
    // Cuts the shot off and puts out whatever of it still shines. No shot-done comes.
    virtual void StopAll() { StopAllRoutines(); }

    // --- How a shot reports itself: it starts, a bullet appears, and so on, it is done.

    void OnStartShoot() { onStartShootCallback.Raise(); }
    void OnBulletAppear() { onBulletAppearCallback.Raise(); }
    void OnShotDone() { onShotDoneCallback.Raise(); }
    void OnPreFireDone() { onPreFireDoneCallback.Raise(); }
    Event<> onStartShootCallback, onBulletAppearCallback, onShotDoneCallback, onPreFireDoneCallback;
    void ClearAllEvent(); // but the last

    // --- Set by the gun.

    void SetBulletInfo(std::shared_ptr<BulletInfo> info) { m_BulletInfo = std::move(info); }
    void SetWeaponInterface(Ref<IWeaponInterface> weapon) { m_WeaponInterface = weapon; }
    void SetFireRate(float seconds) { m_FireRate = seconds; }
    void SetFixedFireDirection(Vector3 direction);
    void SetBulletImpactCallback(Callback<> callback) { m_BulletImpactCallback = std::move(callback); }

    int GetBulletAmount() const; // of one shot
    int GetDamage();             // of one bullet, as the gun is now
    MainPart* GetWeapon() const;
    // Where its last bullet left: the barrel there kicks.
    Vector3 LastMuzzle() const { return m_LastMuzzle ? m_LastMuzzle->Position() : GetGunPos(); }

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void Describe(Fields& fields) override; // "FireRate"

    std::shared_ptr<BulletInfo> m_BulletInfo;
    float m_FireRate = 0.2f; // seconds between bullets or volleys
    bool IsFixFireDirection = false;
    Vector3 m_FixedFireDirection;

protected:
    // --- For writing shots.

    virtual Routine Shot() { return {}; }

    // A bullet of this gun, placed, in play and configured, to be launched as you like; then call OnBulletAppear. None
    // when its template is missing: end the shot.
    Bullet* MakeBullet(Vector3 at) { return MakeBullet(at, m_BulletInfo->bulletName); }
    Bullet* MakeBullet(Vector3 at, std::string_view templateName);
    // A bullet that flies straight, from the muzzle unless told otherwise. False when there is none to be had.
    bool FireAt(float angle) { return FireAt(angle, GetGunPos()); }
    bool FireAt(float angle, Vector3 from);
    bool FireAtPoint(Vector3 target) { return FireAtPoint(target, GetGunPos()); }
    bool FireAtPoint(Vector3 target, Vector3 from);

    static Vector3 PlayerPosition();
    static Vector3 DirectionOf(float angle);
    static float AngleOf(Vector3 direction); // 0 up to 360

    // `count` angles evenly all around, the first at `start`.
    static std::vector<float> AnglesAround(int count, float start = 0.f);
    // The angles of a fan around its centre, from the middle outwards: 180, 190, 170, 200, 160.
    static std::vector<float> AnglesOfFan(int ways, float center, float between);
    static float AngleOfWay(int way, int ways, float center, float between);

    Ref<IWeaponInterface> m_WeaponInterface;
    Ref<Object> m_LastMuzzle; // one of the pattern's own; none: the gun's
    Callback<> m_SpecialCallback, m_BulletImpactCallback;
};
