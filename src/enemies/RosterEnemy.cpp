#include "enemies/RosterEnemy.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "combat/PartSprite.h"
#include "combat/ShootPattern.h"
#include "combat/Turning.h"
#include "enemies/WeaponEnemyShield.h"
#include "engine/anim/Path.h"
#include "engine/core/Random.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/Utilss.h"

REGISTER_COMPONENT(RosterEnemy);

namespace {
constexpr int kShieldID = 31; // in the table "Main"
constexpr float kBrakesBelow = 11.f, kBrakedSpeed = 3.f, kBrakedAcceleration = 1.f;
constexpr float kSweepX = 3.3f, kSweepLow = 4.f, kSweepHigh = 6.f;
} // namespace

// --- Set-up.

void RosterEnemy::FindParts()
{
    Enemy::FindParts();
    std::erase_if(m_MainParts, [this](const Ref<MainPart>& part) { return part.Get() == m_Shield.Get(); });
    for (PartSprite* picture : GetObject().GetAllInChildren<PartSprite>())
        if (!_GunAnim && picture != m_Image.Get() && picture->m_SkeletonAnim)
            _GunAnim = picture;
}

void RosterEnemy::OnStart()
{
    TakeWaitTimes(false);
}

void RosterEnemy::TakeWaitTimes(bool isSpawn)
{
    for (RosterWait& wait : _TimeAttack)
        if (const MainPart* gun = Gun(wait.gun); gun && (!isSpawn || wait.isEachSpawn))
            wait.seconds = gun->GetAttackSpeed();
}

void RosterEnemy::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    Enemy::InitWeaponPart(partInfos, level);
    TakeWaitTimes(true);
    const Ref<PartSprite>& barrels = _GunAnim ? _GunAnim : m_Image;
    for (const Ref<MainPart>& gun : m_MainParts)
        if (gun && gun->m_ShootPattern && barrels)
            gun->m_ShootPattern->onBulletAppearCallback.Add(
                this, [&barrels, &shot = *gun->m_ShootPattern] { barrels->Recoil(shot.LastMuzzle()); });
    for (const RosterHook& hook : m_Hooks) {
        MainPart* gun = Gun(hook.gun);
        if (!gun)
            continue;
        auto& event =
            hook.on == RosterHook::Moment::StartShoot ? gun->onStartShootEvent : gun->onShootDoneEvent;
        event.Add(this, [this, &hook] { DoNow(hook.steps); });
    }
}

void RosterEnemy::InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel,
                                    int level)
{
    Enemy::InitSpecification(maxHp, damage, speed, maxSpeed, accel, level);
    if (!m_Shield)
        return;
    m_Shield->init(kShieldID, level, 1, 0.f, 0.f, this, true);
    m_Shield->SetSize(2);
    m_Shield->onDestroyEvent.Add(this, [this] { OnBreakShield(); });
    IsHideOnRadar = true; // whoever aims finds the shield
    if (m_Collider)
        m_Collider->SetEnabled(false);
}

void RosterEnemy::OnBreakShield()
{
    IsHideOnRadar = false;
    if (m_Collider)
        m_Collider->SetEnabled(true);
}

void RosterEnemy::Reset()
{
    Enemy::Reset();
    if (m_Shield)
        m_Shield->Withdraw();
}

// --- The entry.

void RosterEnemy::Battlecry()
{
    Enemy::Battlecry();
    _enableShot = true;
    if (m_ShotBehaviour.choice == ShotProgram::Choice::AlternateFromFirst)
        _type = -1;
    FollowCamera(m_IsCarried);
    GetObject().SetLocalScale({m_EntryScale, m_EntryScale, 1.f});
    if (m_IsTurned)
        GetObject().SetLocalAngle(180.f);
    if (m_Image)
        m_Image->SetColor({1.f, 1.f, 1.f, m_EntryAlpha});
    if (_GunAnim)
        _GunAnim->Init();
    _IsZoom = m_ZoomsIn;
    if (m_ZoomsIn && m_Collider)
        m_Collider->SetEnabled(false);
    if (m_Shield) {
        m_Shield->AttachHpBar(CharacterSize::SMALL);
        m_Shield->ActiveStandalone(m_MaxHp / 2);
    }
    if (m_ShootsAtOnce)
        StartRoutine(ShotBehaviour());
    Enter();
}

void RosterEnemy::Enter()
{
    const bool isCoin = Random::Range(0, 2) == 1;
    switch (m_Entry) {
    case RosterEntry::PathOrApproach:
        SetupPath(false);
        if (isCoin)
            GetFSM().ChangeState<CharacterMovePathState>();
        else
            GetFSM().ChangeState<CharacterAppearState>();
        break;
    case RosterEntry::HoverOrApproach:
        if (isCoin)
            GetFSM().ChangeState<CharacterHoverState>();
        else
            GetFSM().ChangeState<CharacterAppearState>();
        break;
    case RosterEntry::ApproachThenPath:
        SetupPath(false);
        GetFSM().ChangeState<CharacterAppearState>();
        break;
    case RosterEntry::ApproachThenHover:
    case RosterEntry::ApproachThenSweep:
        GetFSM().ChangeState<CharacterAppearState>();
        break;
    case RosterEntry::Hover:
        GetFSM().ChangeState<CharacterHoverState>();
        break;
    case RosterEntry::Descend:
        GetFSM().ChangeState<CharacterTransformState>();
        break;
    case RosterEntry::Stay:
        GetFSM().ChangeState<CharacterWaitState>();
        break;
    case RosterEntry::WorldPath:
        SetupPath(true);
        GetFSM().ChangeState<CharacterMovePathState>();
        break;
    }
}

void RosterEnemy::SetupPath(bool isFollowed)
{
    SetMovePath(true);
    std::vector<Vector3> points;
    if (!paths.empty())
        if (const Path* path = paths[Random::Range(0, static_cast<int>(paths.size()))])
            points = path->SampleAt(path->GetObject().LocalPosition());
    OnMovePathSetup(Battle::Get().CameraPosition().y, std::move(points), isFollowed);
}

void RosterEnemy::OnStartAppear()
{
    Enemy::OnStartAppear();
    if (m_Entry != RosterEntry::ApproachThenPath) // it keeps its x
        m_AppearingOffsetPos = {m_Approach.x.Get(), m_Approach.y.Get()};
    _IsChangeSpeed = false;
}

void RosterEnemy::OnAppearing()
{
    const Vector3 camera = Battle::Get().CameraPosition();
    if (m_Approach.slowsDown) {
        Enemy::OnAppearing(); // it makes two steps a frame: this one, and its own below
        if (!_IsChangeSpeed && Position().y < camera.y + kBrakesBelow) {
            m_Speed = kBrakedSpeed;
            m_Acceleration = kBrakedAcceleration;
            m_MaxSpeed = m_Approach.maxSpeed.Get();
            _IsChangeSpeed = true;
        }
    }
    m_MovingTargetPos = {camera.x + m_AppearingOffsetPos.x, camera.y + m_AppearingOffsetPos.y};
    GetObject().SetPosition(Position() + moveToTarget(m_MovingTargetPos));
    if (Position() == m_MovingTargetPos)
        Arrive();
}

void RosterEnemy::Arrive()
{
    IsHoldingFire = false;
    m_Speed = m_BaseSpeed;
    m_MaxSpeed = m_BaseMaxSpeed;
    m_Acceleration = m_BaseAccelerationSpeed;
    if (m_Entry == RosterEntry::PathOrApproach || m_Entry == RosterEntry::ApproachThenPath)
        GetFSM().ChangeState<CharacterMovePathState>();
    else if (m_Entry == RosterEntry::ApproachThenSweep)
        OnSetupHoziontalMove(-kSweepX, kSweepX, kSweepLow, kSweepHigh);
    else
        GetFSM().ChangeState<CharacterHoverState>();
}

void RosterEnemy::OnTransforming()
{
    m_Speed = std::min(std::max(m_Speed + m_Acceleration * GameTime::Delta(), m_BaseSpeed), m_MaxSpeed);
    GetObject().SetPosition(Position() - Vector3{0.f, m_Speed * GameTime::Delta()});
}

void RosterEnemy::OnMovePathRunning()
{
    const auto shoots = [](const Ref<MainPart>& gun) { return gun && !gun->IsFinishedShoot; };
    if (!m_HaltsToFire || std::ranges::none_of(m_MainParts, shoots))
        Enemy::OnMovePathRunning();
}

// --- Every frame.

void RosterEnemy::OnRunning()
{
    Enemy::OnRunning();
    if (IsDeactive) // it has just left
        return;
    Zoom();
    OnFacingGunToPlayer();
}

void RosterEnemy::OnFacingGunToPlayer()
{
    const MainPart* heldBy = Gun(m_Aim.holdsWhileGunFires);
    if (!m_Aim.turns || (heldBy && !heldBy->IsFinishedShoot))
        return;
    Object& turning = *m_Aim.turns;
    Vector3 way = Battle::Get().PlayerPosition() - turning.Position();
    way.z = 0.f;
    m_Direction = way.Normalized();
    const float angle = Utilss::AngleBetweenVectors(m_Direction.XY(), {0.f, -1.f});
    if (m_Aim.rate > 0.f)
        turning.SetAngle(EaseAngle(turning.Angle(), angle, m_Aim.rate * GameTime::Delta()));
    else
        turning.SetLocalAngle(angle);
}

// --- Shots.

bool RosterEnemy::IsGateOpen() const
{
    const Battle& battle = Battle::Get();
    return _enableShot && !(m_Gate.isZoomDone && _IsZoom) &&
           Position().y <= battle.CameraPosition().y + m_Gate.height && (!m_Gate.isNear || IsPlayerNear()) &&
           (!m_Gate.isReady || IsReadyToShoot());
}

void RosterEnemy::OnWeaponRunning()
{
    if (m_ShotBehaviour.IsEmpty())
        Enemy::OnWeaponRunning();
    else if (!IsHoldingFire && IsGateOpen())
        StartRoutine(ShotBehaviour());
}

Routine RosterEnemy::ShotBehaviour()
{
    _enableShot = false;
    co_await Do(m_ShotBehaviour.first);
    if (const ShotSteps* chosen = Choose())
        co_await Do(*chosen);
    co_await Do(m_ShotBehaviour.last);
    _enableShot = true;
}

const ShotSteps* RosterEnemy::Choose()
{
    const int count = static_cast<int>(m_ShotBehaviour.oneOf.size());
    const bool isNormal = Battle::Get().GetDifficulty() == GameMode::NORMAL;
    if (count == 0)
        return nullptr;
    switch (m_ShotBehaviour.choice) {
    case ShotProgram::Choice::Alternate:
    case ShotProgram::Choice::AlternateFromFirst:
        _type = (_type + 1) % count;
        break;
    case ShotProgram::Choice::OnlyWhenHard:
        if (isNormal)
            return nullptr;
        _type = Random::Range(0, count);
        break;
    case ShotProgram::Choice::FirstInNormal:
        if (Battle::Get().IsGentle()) {
            _type = 0;
            break;
        }
        [[fallthrough]];
    case ShotProgram::Choice::Random:
        _type = Random::Range(0, count);
        break;
    }
    return &m_ShotBehaviour.oneOf[_type];
}

float RosterEnemy::SecondsOf(const ShotStep& wait)
{
    if (wait.isDelay)
        return m_DelaysOnce ? std::exchange(_delay, 0.f) : _delay;
    if (wait.timeAttack == 0)
        return Enemy::SecondsOf(wait);
    const std::size_t index = wait.timeAttack - 1;
    return (index < _TimeAttack.size() ? _TimeAttack[index].seconds : 0.f) +
           (wait.addsFireRate ? _FireRate : 0.f);
}

// --- Death.

void RosterEnemy::OnStartDead()
{
    DoNow(m_DeathSteps);
    Enemy::OnStartDead();
    if (m_DeathShake > 0.f)
        Battle::Get().ShakeCamera(m_DeathShake);
}

void RosterEnemy::Describe(Fields& fields)
{
    Enemy::Describe(fields);
    fields("Entry", m_Entry)("IsCarried", m_IsCarried)("Paths", paths)("Approach", m_Approach);
    fields("ZoomsIn", m_ZoomsIn)("EntryScale", m_EntryScale)("EntryAlpha", m_EntryAlpha)("IsTurned",
                                                                                         m_IsTurned);
    fields("Shield", m_Shield)("TimeAttack", _TimeAttack)("FireRate", _FireRate)("Delay", _delay);
    fields("DelaysOnce", m_DelaysOnce)("Gate", m_Gate)("ShotBehaviour", m_ShotBehaviour);
    fields("ShootsAtOnce", m_ShootsAtOnce)("Hooks", m_Hooks)("HaltsToFire", m_HaltsToFire)("Aim", m_Aim);
    fields("DeathSteps", m_DeathSteps)("DeathShake", m_DeathShake);
}
