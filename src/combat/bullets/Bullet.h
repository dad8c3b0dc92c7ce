// A bullet: it flies, hits and ends. Thousands may fly, so it is a plain thing with a place, an angle and a picture,
// which Bullets.h keeps, moves, draws and lets touch others. Its kind is a template like any other:
//
//     { "Name": "Bullet_1", "Bullet": { "Sprite": "bullet_enemy_1", "Radius": 0.12 } }
//
// Only a kind with more than that in its template, such as particles or a trail, brings its object to life, and the
// object then follows the bullet.
//
// Who fires one takes it from its pool, places, registers, configures and launches it; ShootPattern::MakeBullet does all
// but the launch. InitBullet comes before the other setters, because it puts many of them back.
#pragma once

#include "combat/Callback.h"
#include "combat/IngameObject.h"
#include "combat/bullets/BulletInfo.h"
#include "engine/draw/DrawList.h"
#include "framework/StateMachine.h"

class Bullet;
class ParticleSystem;
struct BulletStock;
// Called with the bullet when it ends: read its place, keep nothing.
using OnBrokenDelegate = Callback<Bullet&>;

class Bullet : public IngameObject
{
public:
    Bullet();

    // --- Set-up.

    virtual void InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel,
                            BulletType type, IngameType targetType, const std::string& spriteName, int side,
                            int criticalChance);
    virtual void SetBulletShape(BulletShape /*shape*/) {}
    void SetBulletInfo(std::shared_ptr<const BulletInfo> info) { m_BulletInfo = std::move(info); }
    void ApplyEffect(const BuffInfo& buff) { m_BuffInfo = buff; }
    void SetEndEffect(const std::string& name) { m_EndEffectName = name; }
    void SetExplosionColor(BulletExplosionColor color) { m_ExplosionColor = color; }
    void SetRotate(bool spins) { IsRotate = spins; }
    void SetShakeCamBullet(bool shakes) { IsShakeCam = shakes; }
    void SetAffectByBorder(bool affected) { IsAffectByBorder = affected; }
    void FollowCamera(bool follow) { IsFollowCamera = follow; }
    void SetSide(int side) { m_Side = side; }
    void SetMaxLifeTime2(float seconds) { m_MaxLifeTime2 = seconds; }
    void SetMaxSpeed(float speed) { m_MaxSpeed = speed; }
    void SetTargetX(float x);            // it bends towards this line
    void SetAoeDamage(float percentage); // 0 is no blast
    void SetExecuteCallback(OnBrokenDelegate callback) { m_ExecuteCallback = std::move(callback); }
    void SetImpactCallback(Callback<> callback) { m_ImpactCallback = std::move(callback); } // hit, not killed
    void SetSize(float size);                                                               // picture
    void SetColliderSize(float size); // in parts of the template's
    void SetSortingOrder(std::string_view layer);
    void SetSprite(const std::string& name); // an unknown name changes nothing
    void UpdateImage(const std::string& name) { SetSprite(name); }
    void SetGlowParticleColor(Color color);
    void SetBullet12Color(int level);

    // --- Launches. Each replaces the flight before.

    void FireTowardTarget(Vector3 target);    // straight on
    void ChaseToTarget(IngameObject* target); // homing; with none it looks for one itself
    // Turns towards him for a second at most (degrees a second), then flies straight.
    void FireHalfChaseTarget(IngameObject* target, float rotateHalfChaseSpeed);
    void FireArcFoward(Vector3 firstDirection, int side); // 1 clockwise, -1 counter-clockwise, 0 by chance
    void FireMix(Object* target);                         // straight, curling up, then to the target
    void FireBouncingType(Vector3 target, Vector3 centerPoint,
                          float range); // out, back, and around the centre
    void ShotWave(float angle, float waveSpeed, float waveRangeSize);
    // Leaves along a direction and eases to directBegin + range; in the window (seconds of flight) to the player.
    void OnMoveRotate(Vector3 directBegin, Vector3 range);
    void SetFollowMoveRotate(float timeStart, float timeEnd);
    void OnBulletMovePathSetup(std::shared_ptr<const std::vector<Vector3>> points);
    void OnPaintSetup(float angleStart);      // counter-clockwise from up, as the next two
    void OnBulletMainShip4Setup(float angle); // to the weakest enemy near
    void OnBulletMainShip5Setup(float angle); // at angle 0 it passes through whom it hits

    // --- Ends.

    void Execute();              // hit, or flown long enough: blast or end effect
    void Execute2();             // the second lifetime is over
    void Explode();              // with a blast
    void Destroy();              // without a word
    void DestroyByClearBullet(); // only hostile ones go
    void Reset() override;

    // --- Asking.

    IngameType GetTargetType() const { return m_TargetType; }
    StateMachine<Bullet>& GetFSM() { return m_StateMachine; }
    bool IsInsideCamera() const;                 // and not at its upper edge, where hits don't count yet
    bool IsFlying() const { return m_IsFlying; } // false once it is back in its pool

    // --- Its place, which is its own and not an object's. Angles are counter-clockwise from up.

    Vector3 Position() const { return m_Position; }
    void SetPosition(Vector3 position) { m_Position = position; }
    float Angle() const { return m_Angle; }
    void SetAngle(float degrees) { m_Angle = WrapDegrees(degrees); }
    Vector3 LocalScale() const { return m_Scale; }
    void SetLocalScale(Vector3 scale) { m_Scale = scale; }
    Vector3 Up() const;

    // --- For Bullets.h and the states.

    // Begins to touch someone or something; what it may hurt, wipe out or end at is decided here.
    void OnContactEnter(Collider& other) override;
    void OnWallLeft();
    virtual void OnRunning(); // every frame: spin, growth, lifetimes
    virtual void OnStartHalfChase();
    virtual void OnHalfChasing();
    void OnStartMoveFoward();
    void OnMovingFoward();
    void OnStartChase();
    void OnChasing();
    void OnStartArcMove();
    void OnArcMoving();
    void OnStartFireMix();
    void OnFireMixing();
    void OnStartBouncingType();
    void OnDoingBouncingType();
    void OnWaveStart();
    void OnWaveRunning();
    void OnMoveRotateRunning();
    void OnBulletMovePathRunning();
    void OnPaintRunning();
    void OnBulletMainShip4Running();
    void OnBulletMainShip5Running();
    // "Sprite", "Radius", "HalfWidth", "GlowParticles", "AccelTurn", "IsClearBullet", "IsDestroyImmediateByWall",
    // "IsPanting"
    void Describe(Fields& fields) override;

private:
    friend class BulletField;
    struct Touch
    {
        std::uint64_t turn; // of the collider
        bool isWall;
    };

    // --- Read every frame; they lie side by side, because thousands are read.

    bool m_IsFlying = false;
    BulletStock* m_Stock = nullptr;
    std::vector<Touch> m_Touched; // right now
    StateMachine<Bullet> m_StateMachine{*this};

public:
    Vector3 m_Position, m_Scale{1.f, 1.f, 1.f};
    float m_Angle = 0.f;
    Vector3 m_Direction; // of the flights that don't turn the bullet itself
    float m_Speed = 0.f, m_MaxSpeed = 0.f, m_MinSpeed = 0.f, m_Accel = 0.f; // units a second
    float m_RotateSpeed = 720.f;
    float m_LifeTime = 0.f, m_LifeTime2 = 0.f, m_MaxLifeTime2 = 6.f; // seconds flown
    float m_Size = 1.f, m_ImageScale = 1.f, m_ImageAngle = 0.f;
    float maxScale = 1.1f, minScale = 1.f, pantingSpeed = 30.f; // of the pulse
    SpriteRef m_Sprite;
    SortingPlace m_Place;
    // What touches is a circle, or with a half width a bar across the flight.
    float m_Radius = 0.1f, m_HalfWidth = 0.f, m_ColliderSize = 1.f;
    IngameType m_TargetType =
        IngameType::ALLIANCE; // whom it hurts: ENEMY, or MAIN_FIGHTER for hostile bullets
    bool IsRotate = false, IsFollowCamera = false;
    bool IsScaling = false; // the picture grows in
    bool IsPanting = true;  // it pulses once grown in
    bool IsAffectByBorder = true;
    bool IsDestroyImmediateByWall = false;
    bool IsClearBullet = false; // wipes out hostile bullets, and flies on after a hit
    bool IsAoeExplode = false, IsShakeCam = false;
    bool IsImpactBullet = false; // no end effect
    bool IsBulletMainShip5 = false;
    bool IsUseTargetX = false;
    bool _isFollow = false;

    // --- Set-up and the single flights.

    float m_BaseSpeed = 0.f, m_BaseMaxSpeed = 0.f, m_BaseMinSpeed = 0.f;
    float m_AccelTurn = 0.f;              // of the wave flight, degrees a second
    Ref<ParticleSystem> m_ParticleSystem; // glow
    int m_Damage = 0, m_CriticalChance = 0, m_Side = 0;
    float m_AoeDamage = 0.f; // percent of the damage
    BulletType m_BulletType = BulletType::STRAIGHT;
    BulletExplosionColor m_ExplosionColor = BulletExplosionColor::NORMAL;
    BuffInfo m_BuffInfo;
    std::string m_SpriteName, m_EndEffectName;
    std::shared_ptr<const BulletInfo> m_BulletInfo;
    OnBrokenDelegate m_ExecuteCallback;
    Callback<> m_ImpactCallback;
    Ref<IngameObject> m_HitObject; // hit last
    int countRs = 0;               // hits of the piercing bullet

    Ref<IngameObject> m_ChasingTarget, _TargetBulletMS4;
    int m_FindTime = 0; // searches made
    Ref<Object> _targetMix;
    float m_StartChasingTime = 0.35f, m_CurrentChasingTime = 0.f;
    int m_ArcSide = 0, m_ChaseState = 0, m_StateIndex = 0;
    float m_HalfChasingTargetTime = 1.f, m_RotatingHalfChasingSpeed = 120.f;
    float m_TargetX = 0.f;
    float _timerun = 0.f, _timeRunNormal = 0.f, _timeRunCircle = 0.f, _timeBeforeFollow = 0.f;
    float _TimeFollowStart = 0.f, _TimeFollowEnd = 0.f;
    float _angleZ = 0.f, _selfFrameCnt = 0.f, _waveSpeed = 0.f, _waveRangeSize = 0.f;
    Vector3 _DirectMoveStart, _DirectMoveEnd, dir;
    Vector3 m_CenterPoint, m_StartPoint, m_FarthesPoint, m_RangeVector;
    std::shared_ptr<const std::vector<Vector3>> _TargetPositions;
    Vector3 TargetMove;
    int IndexInPath = 0;

protected:
    // The angle at which a bullet that turns itself, or its picture, faces this way.
    static float AngleFacing(Vector3 direction) { return std::atan2(-direction.x, direction.y) * kRadToDeg; }

private:
    void HitEnemy(Collider& other);
    void HitPlayer(Collider& other);
    int PiercingDamage(std::initializer_list<int> percents);
    void GiveBuff(IngameObject& target) const;
    void PutEndEffect() const;
    void FindNewTarget();

    void Accelerate(float lowest);
    void Advance();                  // along m_Direction
    bool MoveToPoint(Vector3 point); // true on arrival
    void AdvanceUp();                // along its own up
    void TurnTo(Vector3 direction);  // eases there at m_RotateSpeed
    void UpdateFacing();

    std::vector<float> m_HitsToCount; // of the piercing bullet, seconds left
};
