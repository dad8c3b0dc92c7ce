// The one that fights: the player's ship and its wing ships, every enemy and every boss. It has statistics that buffs
// change, guns that fire by themselves, a picture, a hit-point bar, and one state at a time that moves it. Families
// override the operations below; a state (CharacterStates.h) only calls them.
//
// Bringing one into play, in this order:
//
//     ship.InitCharacterInfo(info);
//     ship.InitWeaponPart(guns, level);
//     ship.InitSpecification(hp, damage, speed, maxSpeed, acceleration, level);
//     ship.InitWeaponBulletInfo();
//     ship.InitDrop(info.deadDropRate, info.damagedDropRate, info.goldEarn);
//     ship.RegisterInScene();
//     ship.Battlecry();
//
// Reset takes it out again. The operations stand in three source files: Character.cpp, CharacterMovement.cpp and
// CharacterBuffs.cpp.
#pragma once

#include "combat/BuffInfo.h"
#include "combat/Callback.h"
#include "combat/IngameObject.h"
#include "config/CharacterInfo.h"
#include "framework/ChanceTable.h"
#include "framework/StateMachine.h"

#include <span>

class BezierSpline;
class CharacterPart;
class Collider;
class HPBar;
class MainPart;
class PartSprite;
struct PartInfo;

class Character : public IngameObject
{
public:
    using IngameObject::OnHit;

    // --- In and out of play.

    void Init() override;
    bool HandleMessage(const Telegram& telegram) override;
    void Reset() override;
    bool IsDead() const override { return IsDeactive || m_HP < 1; }
    void OnHit(int damage, Vector3 hitPos) override;

    // To the player when the game steers it, else up.
    virtual Vector3 GetFireDirection() const;
    virtual int GetCurrentBooster() const { return m_CurrentBooster; }
    virtual void InitStateMachine();
    virtual void SetHPBar(float percent);
    // One row for each gun, in the guns' order.
    virtual void InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level);
    virtual void InitShieldPart(int id, int level, int rank, float value1, float value2);
    virtual void InitSubPart(int id, int level, int rank, float value1, float value2);
    virtual void InitCharacterInfo(const CharacterInfo& info);
    virtual void InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel,
                                   int level);
    virtual void InitWeaponBulletInfo();
    virtual void Battlecry() {} // the spawner's last word: choose how to enter

    // --- Every frame, whatever the state. OnRunning is the whole of it.

    virtual void OnReregenary();
    virtual void OnWeaponRunning();
    virtual void OnShowingHpBar();

    // --- What the states call: on entering, every frame, on leaving.

    virtual void OnStartMove();
    virtual void OnMoving();
    virtual void OnStartChase() {}
    virtual void OnChasing() {}
    virtual void OnStartFollow();
    virtual void OnFollowingTarget();
    virtual void OnRunning();
    virtual void OnStartWait() {}
    virtual void OnWaiting() {}
    virtual void OnStartDead();
    virtual void OnDying() {}
    virtual void OnStartTransform() {}
    virtual void OnTransforming() {}
    virtual void OnExitTransform() {}
    virtual void OnStartRotate() {}
    virtual void OnRotating();
    virtual void OnExitRotate() {}
    virtual void OnStartMoveByOrbits() {}
    virtual void OnMovingByOrbits();
    virtual void OnStartMoveBySplineOrbit();
    virtual void OnMovingBySplineOrbit();
    virtual void OnEndMoveBySplineOrbit() {}
    // Points are x and height above the camera. Followed, they are passed once, from where the camera is now; otherwise
    // the ship patrols them for ever. Change to CharacterMovePathState afterwards.
    virtual void OnMovePathSetup(float YBegin, std::vector<Vector3> positions, bool IsFollowPath);
    virtual void OnMovePathStart() {}
    virtual void OnMovePathRunning();
    virtual void OnMeteoriteSetup(float angle, float scaleSize);
    virtual void OnMeteoriteStart() {}
    virtual void OnMeteoriteRunning();
    virtual void OnFollowPlayerStart() {}
    virtual void OnFollowPlayerRunning();
    virtual void OnStartHover();
    virtual void OnHovering();
    virtual void OnExitHover() {}
    virtual void OnStartMoveOut() {}
    virtual void OnMovingOut() {}
    virtual void OnExitMoveOut() {}
    virtual void OnStartAppear();
    virtual void OnAppearing();
    virtual void OnExitAppear() {}

    // --- Power level, from 0: boosters raise it to the highest, super mode lies one above.

    static constexpr int kHighestPower = 6, kSuperPower = kHighestPower + 1;
    virtual void AddBooster(int amount);

    // --- Picture and guns.

    virtual void UpdateImage();
    virtual void UpdateSuperImage() {}
    virtual void Fire(); // every gun that is ready
    virtual void StopFire();
    virtual void ResumeFire();

    // --- Orders to move.

    virtual void MoveToTarget(Vector3 targetPos); // aims and turns; the state stays
    virtual void FollowTarget(Object* target, Vector3 followingOffset);
    virtual void ChaseToTarget(Object* target);
    virtual void UpdateFacing();

    // --- Hurt and killed.

    virtual void Damaged(int damage);
    virtual void Dead();
    virtual void Execute() {} // removed without a fight
    // What it costs the player's ship to ram it.
    virtual int GetImpactDamage() const { return 0; }

    // Both end in CharacterWaitState and call back.
    virtual void MoveByOrbits(std::vector<Ref<Object>> orbits, Callback<> done);
    virtual void MoveBySplineOrbit(BezierSpline* spline, Callback<> done);
    virtual Vector3 FindNewHoveringPosition();
    // This frame's step towards a point, never past it. Add it to the position.
    virtual Vector3 moveToTarget(Vector3 target);
    virtual void Regen();
    // The id of the buff. A second one of the same kind from the same giver only renews the first one's time.
    virtual int AddBuff(const BuffInfo& buff);
    virtual bool IsGoodToDeadDrop();

    // --- Asking.

    StateMachine<Character>& GetFSM() { return m_StateMachine; }
    const CharacterInfo* GetCharacterInfo() const { return m_CharacterInfo; }
    PartSprite* GetImageController() const { return m_Image; }
    Vector3 GetDirection() const { return m_Direction; }
    float GetSpeed() const { return m_Speed; }
    float GetSlowRate() const { return m_SlowRate; }
    int GetPreviousBooster() const { return m_PreviousBooster; }
    int GetHP() const { return m_HP; }
    int GetMaxHp() const { return m_MaxHp; }
    float GetSuperTime() const { return m_SuperTime; }
    float GetBaseSuperTime() const { return static_cast<float>(m_BaseSuperTime); }
    int GetBaseDamage() const { return m_BaseDamage; }
    float GetIncreaseSubShipDamage() const { return m_IncreaseSubShipDamage; }
    int GetEarningGold() const; // drawn anew each time
    // What its strength makes of a blow that it deals, and of one that it takes.
    int CountDamage(int damage) const;
    int CountTakenDamage(int damage) const;
    IngameType GetEnemyType() const { return m_TargetType; }
    void SetEnemyType(IngameType type) { m_TargetType = type; }
    int Side() const { return m_Side; }
    void SetSide(int side) { m_Side = side; }

    // --- Hit points and their bar.

    void SetHp(int hp);
    void AddHp(int hp);
    void AddPerHp(int percent);
    void AddPermanentPercentHp(double percent); // the maximum grows too
    void UpdateHpBar() { SetHPBar(GetCurrentHpPercentage()); }
    void ShowHpBar(bool isActive); // for two seconds
    void ActiveHpBar(bool isActive);
    void InVisibleHpBar() { IsShowHpBar = false; }

    // --- Speed, place and turning.

    void SetCollider(float size);
    void SetConstantSpeed(float speed) { m_Speed = m_BaseSpeed = m_MaxSpeed = speed; }
    void ResetSpeed() { m_Speed = m_BaseSpeed; }
    void SetMovingTarget(Vector3 target) { m_MovingTargetPos = target; }
    void FollowCamera(bool follow) { IsFollowCamera = follow; }
    void SetMovePath(bool) { IsMovePath = true; } // a path awaits it after the entry
    void SetFacingTo(Vector3 direction);
    // Between two corners of a rectangle around the camera, always another one.
    void OnSetupHoziontalMove(float minX, float maxX, float minY, float maxY);
    void OnHoziontalMoving();
    // Towards a direction, for so long at most; then it calls back every frame until the state changes.
    void RotateTo(Vector3 targetDirection, float limitedTime, Callback<> done);
    // Towards an angle (clockwise from up), beside whatever else it does.
    void RotateSameTime(float angle);

    // --- Power level, guns, drops.

    void SetCurrentBooster(int level) { m_CurrentBooster = level; }
    void SubtractBooster(int amount);
    void ChangeToSuper();
    void ReloadAll();
    // Chances in percent.
    void InitDrop(float deadDropRate, float damagedDropRate, int goldEarn);
    bool IsGoodToDamageDrop() { return m_DamagedDropChanceTable.GetRandomItem(); }
    void SetDeadCallback(Callback<> callback) { m_DeadCallback = std::move(callback); }
    void SetImageLocalScale(Vector3 scale);

    // --- Buffs, and plain changes of a statistic.

    void ReExecuteAllBuff(); // from the base statistics up
    void RemoveBuff(int buffID);
    float GetAllHpBuff() const;
    void AddRegen(int amount) { m_Regeneration += amount; }
    void ResetRegen() { m_Regeneration = m_BaseRegeneration; }
    void AddTakenDamage(int amount) { m_TakenDamage += static_cast<float>(amount); }
    void AddDecreaseDamage(int amount) { m_DecreaseDamage += static_cast<float>(amount); }
    void AddIncreaseDamage(int amount) { m_IncreaseDamage += static_cast<float>(amount); }
    void SubtractIncreaseDamage(int amount) { m_IncreaseDamage -= static_cast<float>(amount); }
    void AddIncreaseSubShipDamage(int amount) { m_IncreaseSubShipDamage += static_cast<float>(amount); }
    void AddSlowRate(int amount) { m_SlowRate += static_cast<float>(amount); }
    void AddBlockChance(int amount);
    void RemoveBlockChance();
    void AddSlashChance(int amount);
    void RemoveSlashChance();

    void OnFrame() override { m_StateMachine.Update(); }
    void Describe(Fields& fields) override;

    // --- Statistics: as set up, and as they are now. Percentages unless said otherwise.

    int m_BaseMaxHp = 0, m_BaseRegeneration = 0, m_BaseDamage = 0;
    int m_BaseSuperTime = 0; // seconds
    int m_BaseGoldEarn = 0;
    float m_BaseMaxSpeed = 0.f, m_BaseSpeed = 0.f, m_BaseAccelerationSpeed = 0.f; // units a second
    int m_Level = 0, m_Damage = 0;
    int m_Regeneration = 0; // of the maximum, a second
    float m_MaxSpeed = 0.f, m_Speed = 0.f, m_Acceleration = 0.f;
    float m_TakenDamage = 0.f, m_DecreaseDamage = 0.f, m_IncreaseDamage = 0.f;
    float m_IncreaseSubShipDamage = 0.f; // passed on to the wing ships
    float m_SlowRate = 0.f;              // of its bullets
    float m_BlockChance = 0.f, m_SlashChance = 0.f;
    float m_SuperTime = 0.f;      // seconds left
    float m_MaxAttackSpeed = 0.f; // the shortest time in which an enemy's guns reload
    int m_CurrentBooster = 0, m_PreviousBooster = 0;
    std::vector<BuffInfo> m_AddedBuffes;
    ChanceTable<int> m_BlockChanceTable, m_SlashChanceTable; // 0: it happens
    ChanceTable<bool> m_DeadDropChanceTable, m_DamagedDropChanceTable;

    // --- Who it is and what it is made of.

    const CharacterInfo* m_CharacterInfo = nullptr; // a row of the tables, which stay
    int m_CharacterInfoID = -1;
    int m_DropMatchID = 0; // the spawner that sent it
    int m_Side = 0;        // of its bullets: -1 left, 1 right
    IngameType m_TargetType = IngameType::ALLIANCE;
    Ref<Character> m_Owner; // a wing ship's main ship
    std::vector<Ref<MainPart>> m_MainParts;
    Ref<CharacterPart> m_CorePart, m_SubPart;
    Ref<PartSprite> m_Image;
    Ref<Collider> m_Collider;
    Ref<HPBar> m_HpBar;
    float m_HpBarOffset = 1.f; // above the ship
    float m_HpBarShowTime = 2.f, m_CurrentHpBarShowTime = 2.f;
    bool IsDeactive = true; // out of play
    bool IsAI = false;      // the game steers it
    bool IsSub = false;     // a wing ship
    bool IsHoldingFire = false;
    bool IsFollowCamera = false;
    bool IsShowHpBar = true;
    bool IsSpecialCollider = false; // the circle is as large as the tables say

    // --- Movement.

    Vector3 m_Direction;          // of the last step
    Vector3 m_MovingTargetPos;    // where it heads for
    Vector3 m_AppearingOffsetPos; // where it enters, from the camera
    Vector3 m_FollowingOffset;
    Ref<Object> m_FollowingTarget, m_ChasingTarget;
    int accelDirection = 1; // -1 brakes

    std::vector<Ref<Object>> m_Orbits; // still to pass
    Ref<BezierSpline> m_Spline;
    float m_CurrentMovedLength = 0.f; // along the spline
    Callback<> m_DoneOrbitCallback, m_DeadCallback, m_RotateDoneCallback;

    std::vector<Vector3> PathPositions;
    Vector3 TargetMove; // the point of the path that it heads for
    int IndexInPath = 0;
    bool IsClosePath = false, IsMovePath = false, IsMoveBack = false, _IsFollowPath = false;
    float YBeginPath = 0.f, _SpeedCurrent = 0.f, _MaxSpeedCurrent = 0.f; // when the path was set up

    Vector3 m_HoveringPosition;
    float m_HoverOffsetX = 5.f, m_HoverOffsetY = 8.f; // half the width; the most height to draw
    float m_HoverOffsetCameraY = 5.f, m_HoverMinOffsetCameraY = 4.f, m_HoverMaxOffsetCameraY = 8.f;
    float m_OffsetMovingHover = 0.f; // drift
    bool IsUsingFacingMoveInHover = false;

    bool IsRotating = false; // by RotateSameTime
    float m_RotateSpeed = 360.f, m_EndRotatingAngle = 0.f;
    float m_LimitedRotatingTime = 1.f;
    Vector3 m_TargetDirection;

protected:
    // The turn about z that brings it nearer to an angle (clockwise from up) in this frame.
    float rotateToTarget(float angle) const;

private:
    void ExecuteBuff(const BuffInfo& buff);
    void CountDownBuffs();
    void PlaceHpBar();
    void GiveBackHpBar();
    void FinishOrbit();
    void MoveAlongPatrol();
    void MoveAlongPathOnce();

    StateMachine<Character> m_StateMachine{*this};
    float m_CurrentRegenTime = 0.f;
    int m_BuffedIncrease = 0, m_BuffedDecrease = 0; // what buffs have put into the damage percentages
    float _minHoziontalX = 0.f, _maxHoziontalX = 0.f, _minHoziontalY = 0.f, _maxHoziontalY = 0.f;
    bool _IsGetHoziontalMove = false;
    Vector3 _TargetHoziontalMove;
    float _TimeNextMove = 0.f;
    int _indexHoziontalPosition = 0;
};
