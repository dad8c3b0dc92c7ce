// A gun. It counts its reload time down, fires its shot pattern, and tells the pattern where it stands, where to shoot,
// how many bullets and how hard they hit. Its owner drives it: a gun reloads and fires only while the owner's weapon
// step runs. Bosses make some of their guns targets of their own, with hit points, a bar and a wreck (ActiveStandalone).
#pragma once

#include "combat/BuffInfo.h"
#include "combat/CharacterPart.h"
#include "combat/IWeaponInterface.h"
#include "combat/bullets/BulletInfo.h"
#include "engine/core/Event.h"

class Animator;
class Collider;
class HPBar;
class ParticleGroup;
class ShootPattern;
class SpriteRenderer;
struct AnimationEnd;
struct AnimationEvent;

class MainPart : public CharacterPart, public IWeaponInterface
{
public:
    using IngameObject::OnHit;

    bool IsDead() const override { return IsStandalone ? m_HP < 1 : IsDead2; }
    void OnHit(int damage, Vector3 hitPos) override;
    // Forgets all listeners; subscribe afterwards.
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;

    // --- What kinds of guns override.

    virtual void OnRunning(); // every frame, while ready and alive
    virtual void OnReloading();
    virtual void StopFire() { IsHoldingFire = true; }
    virtual void ResumeFire() { IsHoldingFire = false; }
    virtual void OnFacingToTarget();
    virtual void ActiveStandalone(int maxHP);
    virtual void Destroy();
    virtual void Fire(); // at once, ready or not
    virtual void PlayFireEffect();
    virtual void PlayAnimFire(std::function<void(const AnimationEnd&)> completed = {});
    virtual float GetAttackSpeed() const; // seconds, by its row
    Vector3 GetFireDirection() const override { return m_FireDirection.Normalized(); }
    int GetDamage() const override;
    int GetBulletAmount() const override;
    virtual float GetReloadTime() const { return m_ReloadTime; }
    virtual bool IsReadyToShoot() const;
    virtual bool IsFiring() const { return !IsDead() && !IsFinishedShoot; }
    Vector3 GetGunPos() const override; // the owner's place when it has no muzzle
    virtual void ConfigBulletInfo();

    // --- Reloading and aiming.

    void initReloadTime(float seconds) { m_ReloadTime = m_CurrentReloadTime = seconds; }
    void ChangeReloadTime(float seconds);
    void SetCurrentReloadTime(float seconds) { m_CurrentReloadTime = seconds; }
    void Reload() { m_CurrentReloadTime = GetReloadTime(); }
    void SetReadyFight(bool ready) { IsReady = ready; }
    bool IsReadyFight() const { return IsReady; }
    void SetFireDirection(Vector3 direction) { m_FireDirection = direction; }
    void SetFixedFireDirection(Vector3 direction); // for good, whatever the owner aims at
    void FaceToTarget(Object* target);

    // --- Damage.

    virtual void Damaged(int damage);
    void Flash();   // its picture, or its wreck
    void ShowHit(); // and sound it
    bool IsDestroyed() const { return IsDead(); }
    // Out of play without a word: no target, no bar, no explosion. Its owner left.
    void Withdraw();
    // A bar from the match's stock, showing how it stands.
    void AttachHpBar(CharacterSize size);
    void SetHpBar(float percent);

    // --- Picture and effects; whatever the template lacks is passed over.

    void UpdateImage();
    Object& GetGunSprite() const;
    void SetSize(int size) { m_Size = size; }
    void SetBulletExplodeEffectColor(BulletExplosionColor color) { m_BulletExplosionColor = color; }
    virtual void PlayPrefireEffect();
    void StopPrefireEffect();
    void PlayFireEffect(std::string_view trigger);
    void PlayHeadGunEffect();
    void StopHeadGunEffect();
    void PlayGunAnim(std::string_view animName, bool isLoop,
                     std::function<void(const AnimationEnd&)> completed = {},
                     std::function<void(const AnimationEvent&)> event = {});
    void ShowDeadEffect(bool isShow);
    void SetActiveDeadImage(bool isActive);
    void ActiveHpBar(bool isActive);
    void ActiveCollider(bool isActive);

    // --- What it gives its bullets.

    float GetMainBuff() const;
    void ApplyWeaponEffect();
    // Bullets of a weakened ship are slower.
    float RecountBulletSpeed(float speed) const;

    // --- Events. Each is emptied by init.

    Event<> onDestroyEvent, onStartShootEvent, onShootDoneEvent;
    Event<> _OpenWeaponDone; // for guns that open; not emptied
    void DoStartShootEvent() { onStartShootEvent.Raise(); }
    void DoShootDoneEvent() { onShootDoneEvent.Raise(); }
    void ClearShootDoneEvent() { onShootDoneEvent.Clear(); }

    void OnCreate() override;
    void OnFrame() override;
    void OnDisable() override;
    void Describe(Fields& fields) override; // template settings, by their names without m_

    // --- Template.

    Ref<ShootPattern> m_ShootPattern;
    Ref<Object> m_GunPos;  // muzzle
    Ref<Object> m_DeadPos; // of the explosion
    Ref<SpriteRenderer> m_DeadImage;
    std::string m_DeadSpriteName;
    Ref<Object> m_DeadEffect; // smoke, fire
    Ref<Animator> m_FireEffect;
    Ref<ParticleGroup> m_PrefireEffect;
    std::vector<Ref<ParticleGroup>> m_HeadGunEffects;
    Ref<HPBar> m_HpBar;
    Vector3 m_HpBarOffset{0.f, 1.f, 0.f};
    Ref<Collider> m_Collider; // at work only while it is a target
    std::string m_ShootAnimName = "ban";
    int m_Size = 1;                    // of its explosion
    float m_OffsetAngleRotation = 0.f; // added when it faces a target
    float m_RotationSpeed = 1.f;       // part of the way that it turns in a second

    // --- State.

    float m_ReloadTime = 0.f, m_CurrentReloadTime = 0.f; // seconds
    Vector3 m_FireDirection{0.f, 1.f, 0.f};
    Ref<Object> m_Target;
    int m_FireType = 0, m_Side = 0;
    BulletType m_BulletType = BulletType::STRAIGHT;
    BulletExplosionColor m_BulletExplosionColor = BulletExplosionColor::NORMAL;
    BuffInfo m_BuffInfo; // that its bullets carry
    // Shared with the pattern and the bullets in flight.
    std::shared_ptr<BulletInfo> m_BulletInfo = std::make_shared<BulletInfo>();
    bool IsReady = false;
    bool IsFinishedShoot = true; // not while its pattern shoots
    bool IsHoldingFire = false;
    bool IsDivideDamage = false;
    bool IsStandalone = false; // a target with its own hit points
    bool IsDead2 = false;      // destroyed
    bool IsHasExplosionEffect = true;
    bool IsFacingToTarget = false;
    bool IsFixedPosition = false;
    bool IsLaserOn = false, IsRotateBullet = false; // for beams and spinning shots
    bool isBossMode = false; // the boss event: hits count for all players and hurt nobody

private:
    Routine FlashWreck();
    void PlaceHpBar();
    void GiveBackHpBar();
    bool isRunningFlashOut = false;
};

// A piece of a boss that only holds others together.
class WeaponConnector : public MainPart
{
};
