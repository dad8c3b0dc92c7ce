// How bullets are launched, and how each kind of flight goes on from frame to frame.
#include "combat/Battle.h"
#include "combat/IngameEntityManager.h"
#include "combat/Turning.h"
#include "combat/bullets/BulletStates.h"
#include "engine/core/Random.h"
#include "engine/scene/GameTime.h"
#include "framework/Utilss.h"

namespace {
// Both in units: the first bounds the search for a homing target, the second the search for the
// weakest enemy.
constexpr float kSearchRange = 16.f, kWeakestRange = 10.f;
constexpr float kBounceWay = 8.f, kBounceEnd = 0.3f; // out; radius at which the circling ends
constexpr float kBounceTurn = 180.f;                 // degrees a second around the centre
constexpr float kArcTurn = 20.f;
// Of the turns towards its target, a second. At an even rate it would circle around small ships for ever.
constexpr float kGrowingKeenness = 40.f;
constexpr float kFacesTarget = 2.f; // degrees off
} // namespace

// --- Steps that the flights share.

void Bullet::Accelerate(float lowest)
{
    // The upper bound is raised to the lower one where needed, because std::clamp is undefined
    // when they cross. With a lowest of 5 and a maximum of 3, the speed is held at 5.
    m_Speed = std::clamp(m_Speed + GameTime::Delta() * m_Accel, lowest, std::max(lowest, m_MaxSpeed));
}

// The speed changes first, so this frame's step already uses the new one.
void Bullet::Advance()
{
    Accelerate(m_MinSpeed);
    m_Position += m_Direction * (m_Speed * GameTime::Delta());
}

// Tells whether it has landed on the point, which the path and the bounce take as the sign for
// their next leg. The test is exact equality, so it relies on MoveTowards ending on the point
// itself once the step can reach it.
bool Bullet::MoveToPoint(Vector3 point)
{
    m_Direction = (point - m_Position).Normalized();
    Accelerate(m_MinSpeed);
    m_Position = MoveTowards(m_Position, point, m_Speed * GameTime::Delta());
    return m_Position == point;
}

// At 0 degrees this is straight up, and angles grow counter-clockwise: 90 gives (-1, 0), which is
// left.
Vector3 Bullet::Up() const
{
    return {-std::sin(m_Angle * kDegToRad), std::cos(m_Angle * kDegToRad)};
}

// Follows m_Angle, where Advance follows m_Direction. It does not accelerate, so the flights that
// use it see to m_Speed themselves.
void Bullet::AdvanceUp()
{
    m_Position += Up() * (m_Speed * GameTime::Delta());
}

void Bullet::TurnTo(Vector3 direction)
{
    // m_RotateSpeed is an easing rate here, not degrees a second: at 3 and a frame of 0.02
    // seconds, the amount passed is 0.06.
    m_Angle = EaseAngle(m_Angle, AngleFacing(direction), GameTime::Delta() * m_RotateSpeed);
}

void Bullet::UpdateFacing()
{
    // A spinning picture is left alone, since a heading written here would undo its spin.
    if (!IsRotate)
        m_ImageAngle = AngleFacing(m_Direction);
}

// --- Straight on. With a target x it bends towards that line until it is there.

void Bullet::FireTowardTarget(Vector3 target)
{
    // The target gives the direction and is then forgotten, so the bullet flies on past that
    // point.
    m_Direction = (target - m_Position).Normalized();
    UpdateFacing();
    m_StateMachine.ChangeState<BulletMoveFowardState>();
}

void Bullet::OnStartMoveFoward()
{
    m_Speed = m_BaseSpeed;
}

void Bullet::OnMovingFoward()
{
    if (IsUseTargetX) {
        // The aim is the x that lies one direction vector ahead. With the bullet at x 0 heading
        // straight up, a target x of 1 and a frame of 0.02 seconds, the aim is 0 and the direction
        // gains 0.02 to the right before it is normalized again.
        const float shift = GameTime::Delta(), aim = m_Position.x + m_Direction.x;
        const float bend = m_TargetX > aim ? shift : -shift;
        // Once the aim is within one frame's shift the bending ends, after a last bend below.
        // Without this tolerance the direction would flicker from side to side around the line.
        IsUseTargetX = std::abs(m_TargetX - aim) > shift;
        m_Direction = (m_Direction + Vector3{bend, 0.f}).Normalized();
        UpdateFacing();
    }
    Advance();
}

// --- Homing.

void Bullet::ChaseToTarget(IngameObject* target)
{
    // A homing bullet may leave the borders on its way round, so neither the top wall nor
    // OnWallLeft may end it. Reset takes the flag back from the template.
    IsAffectByBorder = false;
    m_ChasingTarget = target;
    m_StateMachine.ChangeState<BulletChasingState>();
}

// May leave no target at all. OnChasing then flies straight on and does not search again.
void Bullet::FindNewTarget()
{
    ++m_FindTime;
    m_ChasingTarget =
        IngameEntityManager::Instance().GetRandomObjectInRanger(m_Position, m_TargetType, kSearchRange);
}

void Bullet::OnStartChase()
{
    m_Speed = m_BaseSpeed;
    // With a target given, the direction and the time to fly straight stay as they were before.
    if (m_ChasingTarget)
        return;
    FindNewTarget();
    // Without a side it leaves upwards; with one it leaves to that side and downwards. The y is at
    // least 0.1 away from zero, so the vector always has a length to normalize.
    if (m_Side == 0)
        m_Direction = {static_cast<float>(Random::Range(-1, 1)), Random::Range(0.1f, 1.f)};
    else
        m_Direction = {static_cast<float>(m_Side) * Random::Range(0.1f, 1.f), Random::Range(-1.f, -0.1f)};
    m_Direction = m_Direction.Normalized();
    // A dummy keeps the flight turning when nobody is in range, and OnChasing goes on looking for
    // a real target meanwhile.
    if (!m_ChasingTarget)
        m_ChasingTarget =
            IngameEntityManager::Instance().GetNearestObject(m_Position, IngameType::DUMMY_TARGET);
    m_CurrentChasingTime = m_StartChasingTime;
}

void Bullet::OnChasing()
{
    // It gets clear of its gun before it starts to turn.
    if (m_CurrentChasingTime > 0.f) {
        m_CurrentChasingTime -= GameTime::Delta();
        Advance();
        UpdateFacing();
        return;
    }
    const IngameObject* target = m_ChasingTarget;
    if (!target) {
        Advance();
        return;
    }
    // The new target is steered at from the next frame; this one is flown straight, because the
    // search may have found nobody.
    if (!target->GetObject().IsActiveInScene() || target->IsDead()) {
        FindNewTarget();
        Advance();
        return;
    }
    // A dummy is given up as soon as somebody real is in range. The search overwrites
    // m_ChasingTarget, so the dummy has to be put back when nothing was found.
    if (target->GetIngameType() == IngameType::DUMMY_TARGET) {
        FindNewTarget();
        if (!m_ChasingTarget)
            m_ChasingTarget = const_cast<IngameObject*>(target);
        target = m_ChasingTarget;
    }
    const Vector3 way = (target->Position() - m_Position).Normalized();
    // Counter-clockwise; exactly behind counts as that.
    const float turn =
        std::atan2(m_Direction.x * way.y - m_Direction.y * way.x, m_Direction.Dot(way)) * kRadToDeg;
    // Here m_RotateSpeed is in degrees a second.
    const float step = GameTime::Delta() * m_RotateSpeed;
    // RotateVector turns clockwise for positive angles, hence the opposite sign. Heading (0, 1)
    // with the target at (-1, 0), turn is 90 and the vector is rotated by -step. Within one step
    // it takes the exact way, so that it does not swing over the line.
    m_Direction = std::abs(turn) <= step ? way : Utilss::RotateVector(m_Direction, turn > 0.f ? -step : step);
    Advance();
    UpdateFacing();
}

// --- Half chase: turns towards its target for a second at most.

void Bullet::FireHalfChaseTarget(IngameObject* target, float rotateHalfChaseSpeed)
{
    m_HalfChasingTargetTime = 1.f;
    m_ChasingTarget = target;
    m_RotatingHalfChasingSpeed = rotateHalfChaseSpeed;
    m_StateMachine.ChangeState<BulletHalfChaseState>();
}

void Bullet::OnStartHalfChase()
{
    // State 0 is turning, 1 is straight on for the rest of the flight.
    m_ChaseState = 0;
}

void Bullet::OnHalfChasing()
{
    if (m_ChaseState == 0) {
        m_HalfChasingTargetTime -= GameTime::Delta();
        float left = 0.f;
        if (m_ChasingTarget) {
            // At 90 degrees a second and a frame of 0.02 seconds the step is 1.8, so a turn of 30
            // leaves 28.2. When the step covers the whole turn, left is zero or negative, which
            // also counts as facing the target.
            const float turn = TurnBetween(m_Angle, AngleFacing(m_ChasingTarget->Position() - m_Position));
            const float step = GameTime::Delta() * m_RotatingHalfChasingSpeed;
            m_Angle = WrapDegrees(m_Angle + std::clamp(turn, -step, step));
            left = std::abs(turn) - step;
        }
        // Without a target left is still 0, so the bullet goes straight at once.
        if (left < kFacesTarget || m_HalfChasingTargetTime <= 0.f)
            m_ChaseState = 1;
    }
    // The turning is done on m_Angle, but Advance moves along m_Direction, so the one must be
    // copied to the other before it.
    m_Direction = Up();
    Advance();
}

// --- An arc to one side.

void Bullet::FireArcFoward(Vector3 firstDirection, int side)
{
    m_ArcSide = side;
    m_Direction = firstDirection.Normalized();
    UpdateFacing();
    m_StateMachine.ChangeState<BulletArcMoveState>();
}

void Bullet::OnStartArcMove()
{
    // Side 0 leaves the choice to chance: a drawn 0 becomes -1 and a drawn 1 stays 1.
    m_Side = m_ArcSide != 0 ? m_ArcSide : Random::Range(0, 2) * 2 - 1;
    m_RotateSpeed = kArcTurn;
}

void Bullet::OnArcMoving()
{
    const float turn = m_RotateSpeed * GameTime::Delta();
    // Side 1 curves clockwise, any other counter-clockwise. At 20 degrees a second a quarter
    // circle takes 4.5 seconds.
    m_Direction = Utilss::RotateVector(m_Direction, m_Side == 1 ? turn : -turn);
    Advance();
    UpdateFacing();
}

// --- Mixed: straight, then nearly upwards, then to the target, then straight again.

void Bullet::FireMix(Object* target)
{
    m_RotateSpeed = 3.f;
    _targetMix = target;
    IsAffectByBorder = false;
    // The angle that it curls to, within a few degrees of straight up. The flight starts along the
    // angle that the bullet already has.
    _angleZ = static_cast<float>(Random::Range(-3, 3));
    m_StateMachine.ChangeState<BulletMixState>();
}

void Bullet::OnStartFireMix()
{
    // Both times count from the launch, so the curl between them lasts from 0.2 to 0.8 seconds.
    _timeRunNormal = Random::Range(0.2f, 0.3f);
    _timeRunCircle = Random::Range(0.5f, 1.f);
    _timerun = 0.f;
}

void Bullet::OnFireMixing()
{
    constexpr float kChaseEnd = 2.2f;
    _timerun += GameTime::Delta();
    const bool curlsUp = _timerun > _timeRunNormal && _timerun <= _timeRunCircle;
    const bool chases = _timerun > _timeRunCircle && _timerun <= kChaseEnd;
    // Taken before the bullet moves. Without a target the way is its own heading, which asks for
    // no turn.
    const Vector3 way = chases && _targetMix ? _targetMix->Position() - m_Position : Up();
    if (curlsUp)
        m_Angle = EaseAngle(m_Angle, _angleZ, GameTime::Delta() * m_RotateSpeed);
    // The speed stands still during the chase. The lowest is 0 here, so the bullet's own minimum
    // does not apply.
    if (!chases)
        Accelerate(0.f);
    AdvanceUp();
    if (chases)
        TurnTo(way);
}

// --- Bouncing: out, back along the same line, then around a centre ever closer.

void Bullet::FireBouncingType(Vector3 target, Vector3 centerPoint, float range)
{
    m_CenterPoint = centerPoint;
    m_Direction = (target - m_Position).Normalized();
    // Both points lie on the line of fire. From (0, 0) straight up with a range of 3, it flies out
    // to (0, 8) and comes back to (0, 3).
    m_FarthesPoint = m_Position + m_Direction * kBounceWay;
    m_StartPoint = m_Position + m_Direction * range;
    // The circling begins where the way back ends, so there is no jump between the two.
    m_RangeVector = m_StartPoint - m_CenterPoint;
    UpdateFacing();
    m_StateMachine.ChangeState<BulletBouncingType>();
}

void Bullet::OnStartBouncingType()
{
    m_StateIndex = 0;
    m_Speed = m_BaseSpeed;
}

void Bullet::OnDoingBouncingType()
{
    // The checks follow one another without else, so an arrival starts the next leg in the same
    // frame.
    if (m_StateIndex == 0 && MoveToPoint(m_FarthesPoint)) {
        m_StateIndex = 1;
        m_Speed = m_BaseSpeed;
    }
    if (m_StateIndex == 1 && MoveToPoint(m_StartPoint))
        m_StateIndex = 2;
    if (m_StateIndex < 2) {
        UpdateFacing();
        return;
    }
    m_RangeVector = Utilss::RotateVector(m_RangeVector, -kBounceTurn * GameTime::Delta());
    m_Position = m_CenterPoint + m_RangeVector;
    // The radius loses its share of the frame's time, so it shrinks by about 63 percent a second.
    // From 3 units it falls to the end radius in some 2.3 seconds, a little more than one turn.
    m_RangeVector -= m_RangeVector * GameTime::Delta();
    if (m_RangeVector.Length() <= kBounceEnd)
        Destroy();
}

// --- Wave. The swing is counted in frames.

void Bullet::ShotWave(float angle, float waveSpeed, float waveRangeSize)
{
    _angleZ = angle;
    _waveSpeed = waveSpeed;
    _waveRangeSize = waveRangeSize;
    m_StateMachine.ChangeState<BulletWaveState>();
}

void Bullet::OnWaveStart()
{
    _selfFrameCnt = 0.f;
    SetAngle(_angleZ);
}

void Bullet::OnWaveRunning()
{
    _angleZ += GameTime::Delta() * m_AccelTurn;
    float swing = 0.f;
    // The range is the full width in degrees: 60 swings 30 to each side. With a wave speed of 10
    // the sine moves 0.1 radians a frame, so one swing there and back takes about 63 frames. At 0
    // or less there is no swing.
    if (_waveSpeed > 0.f)
        swing = _waveRangeSize * 0.5f * std::sin(_waveSpeed * _selfFrameCnt / 100.f);
    SetAngle(_angleZ + swing);
    _selfFrameCnt += GameTime::Delta() * GameTime::kFramesPerSecond; // it swings no faster in slow time
    // Added directly, without the minimum and maximum that Accelerate would apply.
    m_Speed += GameTime::Delta() * m_Accel;
    AdvanceUp();
}

// --- Move and turn.

void Bullet::OnMoveRotate(Vector3 directBegin, Vector3 range)
{
    m_StateMachine.ChangeState<BulletMoveRotateState>();
    m_RotateSpeed = 3.f;
    SetAngle(AngleFacing(directBegin));
    _DirectMoveStart = directBegin;
    // The end is a sum of directions, not a place: (0, 1) with a range of (1, 0) gives (1, 1),
    // halfway to the right. dir starts with it, so there is a heading even if no frame falls into
    // the time of following.
    _DirectMoveEnd = dir = directBegin + range;
}

void Bullet::SetFollowMoveRotate(float timeStart, float timeEnd)
{
    _isFollow = true;
    _TimeFollowStart = timeStart;
    _TimeFollowEnd = timeEnd;
    // Both times count from this call.
    _timerun = 0.f;
}

void Bullet::OnMoveRotateRunning()
{
    _timerun += GameTime::Delta();
    Accelerate(m_MinSpeed);
    // Until the start it turns to the end direction, then after the player; when the time is over
    // it keeps the last way it measured.
    const bool follows = _isFollow && _timerun >= _TimeFollowStart;
    if (follows && _timerun <= _TimeFollowEnd)
        dir = Battle::Get().PlayerPosition() - m_Position;
    AdvanceUp();
    TurnTo(follows ? dir : _DirectMoveEnd);
}

// --- From point to point.

void Bullet::OnBulletMovePathSetup(std::shared_ptr<const std::vector<Vector3>> points)
{
    IndexInPath = 0;
    _TargetPositions = std::move(points);
    // The path must hold at least one point, because front() of an empty vector is undefined.
    TargetMove = _TargetPositions->front();
    m_StateMachine.ChangeState<BulletMoveByPath>();
}

void Bullet::OnBulletMovePathRunning()
{
    if (!MoveToPoint(TargetMove))
        return;
    // The index stops at the last point, where the bullet then stays: three points give 0, 1, 2,
    // 2.
    IndexInPath = std::min(IndexInPath + 1, static_cast<int>(_TargetPositions->size()) - 1);
    TargetMove = (*_TargetPositions)[IndexInPath];
}

// --- As a part of a picture.

void Bullet::OnPaintSetup(float angleStart)
{
    SetAngle(angleStart);
    m_StateMachine.ChangeState<BulletPaintState>();
}

void Bullet::OnPaintRunning()
{
    _timerun += GameTime::Delta();
    Accelerate(m_MinSpeed);
    AdvanceUp();
}

// --- The fourth main gun's: ahead for a moment, then after the weakest enemy near.

void Bullet::OnBulletMainShip4Setup(float angle)
{
    m_StateMachine.ChangeState<BulletMainShip4State>();
    SetAngle(angle);
    _timerun = 0.f;
    _timeBeforeFollow = Random::Range(0.25f, 0.4f);
    _isFollow = false;
    m_RotateSpeed = 10.f;
    _TargetBulletMS4 = nullptr;
}

void Bullet::OnBulletMainShip4Running()
{
    _timerun += GameTime::Delta();
    Accelerate(m_MinSpeed);
    // A dead target is dropped before it is used. _isFollow stays set, so there is no second
    // search and the bullet goes straight on.
    if (_TargetBulletMS4 && _TargetBulletMS4->IsDead())
        _TargetBulletMS4 = nullptr;
    const Vector3 before = m_Position;
    AdvanceUp();
    if (_TargetBulletMS4) {
        dir = _TargetBulletMS4->Position() - before;
        TurnTo(dir);
        // The easing rate starts at 10 and gains 40 a second, so after half a second of chasing it
        // is 30.
        m_RotateSpeed += kGrowingKeenness * GameTime::Delta();
    } else if (!_isFollow && _timerun > _timeBeforeFollow) {
        _isFollow = true;
        _timerun = 0.f;
        _TargetBulletMS4 = IngameEntityManager::Instance().GetRandomWeakestObjectInRanger(
            m_Position, IngameType::ENEMY, kWeakestRange);
    }
}

// --- The fifth main gun's: grows while it flies; the middle one pierces.

void Bullet::OnBulletMainShip5Setup(float angle)
{
    m_StateMachine.ChangeState<BulletMainShip5State>();
    // The middle one is known by its angle of exactly 0. Its count of hits starts anew, so the
    // first hit does full damage.
    if (angle == 0.f) {
        IsBulletMainShip5 = true;
        countRs = 0;
    }
    SetAngle(angle);
}

void Bullet::OnBulletMainShip5Running()
{
    _timerun += GameTime::Delta();
    Accelerate(m_MinSpeed);
    AdvanceUp();
    // Grows by 1 a second up to full size: from 0.4 it takes 0.6 seconds.
    if (m_Scale.x < 1.f)
        m_Scale = {std::min(m_Scale.x + GameTime::Delta(), 1.f), std::min(m_Scale.y + GameTime::Delta(), 1.f),
                   1.f};
}
