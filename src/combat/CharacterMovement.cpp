// How a character moves: what the states of CharacterStates.h call.
#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "combat/Turning.h"
#include "engine/core/Random.h"
#include "engine/scene/GameTime.h"
#include "framework/BezierSpline.h"
#include "framework/Utilss.h"

namespace {
constexpr Vector3 kUp{0.f, 1.f};
constexpr float kEntryHeight = 8.f; // above the camera
constexpr float kLowestHover = 2.f; // of the height drawn
constexpr float kBrakingWay = 0.3f; // when following
constexpr int kMostHoverDraws = 16;
constexpr int kCorners = 4;

// Clockwise from up, as aims are measured.
float AimOf(Vector3 direction)
{
    return Utilss::AngleBetweenVectors(kUp.XY(), direction.XY());
}
// Local angles grow counterclockwise and aims clockwise, hence the sign.
float ClockwiseAngle(const Object& object)
{
    return WrapDegrees(-object.LocalAngle());
}
} // namespace

// True means that the order was taken. Follow and chase change the state, while a plain move only
// sets the goal and the facing.
bool CharacterWaitState::OnMessage(Character& character, const Telegram& telegram)
{
    switch (telegram.Msg) {
    case MessageTypes::Msg_Follow:
        character.FollowTarget(telegram.ExtraObject, telegram.ExtraVector);
        return true;
    case MessageTypes::Msg_Chase:
        character.ChaseToTarget(telegram.ExtraObject);
        return true;
    case MessageTypes::Msg_MoveToTarget:
        character.MoveToTarget(telegram.ExtraVector);
        return true;
    default:
        return false;
    }
}

// Redirects a move under way: the next OnMoving heads for the new goal, and the speed is kept
// because the state is not entered again.
bool CharacterMoveState::OnMessage(Character& character, const Telegram& telegram)
{
    if (telegram.Msg == MessageTypes::Msg_MoveToTarget)
        character.m_MovingTargetPos = telegram.ExtraVector;
    return false;
}

// --- Steps, facing and turning.

Vector3 Character::moveToTarget(Vector3 target)
{
    // The result is a movement for the caller to add to the position, but m_Direction and m_Speed
    // are changed here already.
    const Vector3 way = target - Position();
    m_Direction = way.Normalized();
    m_Speed = std::clamp(m_Speed + GameTime::Delta() * m_Acceleration, 0.f, m_MaxSpeed);
    const float step = GameTime::Delta() * m_Speed;
    // A step that would pass the target is cut to what is left: with 0.5 to go and a step of 0.8,
    // it returns the 0.5. Callers that compare the position with their goal depend on this.
    return step >= way.Length() ? way : m_Direction * step;
}

void Character::SetFacingTo(Vector3 direction)
{
    GetObject().SetLocalAngle(-AimOf(direction));
}

void Character::UpdateFacing()
{
    SetFacingTo(m_Direction);
}

// Gives the change for the local angle, never more than the angle left. A clockwise way is
// positive but lowers the local angle: from 0 towards an aim of 90 with a step of 5, it returns
// -5.
float Character::rotateToTarget(float angle) const
{
    const float way = angle - ClockwiseAngle(GetObject());
    const float step = std::min(m_RotateSpeed * GameTime::Delta(), std::abs(way));
    return way > 0.f ? -step : step;
}

// Only notes the end angle and raises the flag; while that is up, RotateTo turns requests away.
void Character::RotateSameTime(float angle)
{
    m_EndRotatingAngle = angle;
    IsRotating = true;
}

void Character::RotateTo(Vector3 targetDirection, float limitedTime, Callback<> done)
{
    // A request during another turn is dropped together with its callback, which will then not be
    // called.
    if (IsRotating)
        return;
    // Everything is stored before the state changes, so the state's operations find it in place.
    m_RotateDoneCallback = std::move(done);
    m_LimitedRotatingTime = limitedTime;
    m_TargetDirection = targetDirection;
    m_StateMachine.ChangeState<CharacterRotatingState>();
}

void Character::OnRotating()
{
    m_LimitedRotatingTime -= GameTime::Delta();
    GetObject().SetLocalAngle(GetObject().LocalAngle() + rotateToTarget(AimOf(m_TargetDirection)));
    // Time ends the turn, not the angle: the callback comes when the limit has run out, even if
    // the target direction has not been reached.
    if (m_LimitedRotatingTime <= 0.f)
        m_RotateDoneCallback();
}

// --- Straight on, after somebody, after the player.

void Character::MoveToTarget(Vector3 targetPos)
{
    m_MovingTargetPos = targetPos;
    UpdateFacing();
}

void Character::OnStartMove()
{
    // Without acceleration moveToTarget holds the speed that ResetSpeed leaves, as far as
    // m_MaxSpeed allows it.
    m_Acceleration = 0.f;
    ResetSpeed();
}

void Character::OnMoving()
{
    GetObject().SetPosition(Position() + moveToTarget(m_MovingTargetPos));
}

void Character::FollowTarget(Object* target, Vector3 followingOffset)
{
    m_StateMachine.ChangeState<CharacterFollowState>();
    m_FollowingTarget = target;
    m_FollowingOffset = followingOffset;
}

void Character::ChaseToTarget(Object* /*target*/)
{
    m_StateMachine.ChangeState<CharacterChasingState>();
}

void Character::OnStartFollow()
{
    ResetSpeed();
}

void Character::OnFollowingTarget()
{
    // Without a target the character stays where it is but remains in this state.
    if (!m_FollowingTarget)
        return;
    m_MovingTargetPos = m_FollowingTarget->Position() + m_FollowingOffset;
    const Vector3 way = m_MovingTargetPos - Position();
    m_Direction = way.Normalized();
    const float change = GameTime::Delta() * m_Acceleration * static_cast<float>(accelDirection);
    // The upper bound is at least the base speed, because std::clamp is undefined when its bounds
    // are crossed.
    m_Speed = std::clamp(m_Speed + change, m_BaseSpeed, std::max(m_BaseSpeed, m_MaxSpeed));
    GetObject().SetPosition(MoveTowards(Position(), m_MovingTargetPos, GameTime::Delta() * m_Speed));
    // Takes effect in the next frame: closer than kBrakingWay the speed falls, though not below
    // the base speed, and farther away it rises again.
    accelDirection = (m_MovingTargetPos - Position()).Length() < kBrakingWay ? -1 : 1;
}

void Character::OnFollowPlayerRunning()
{
    m_Speed = std::clamp(m_Speed + m_Acceleration * GameTime::Delta(), 0.f, m_MaxSpeed);
    Object& object = GetObject();
    const Vector3 way = Battle::Get().PlayerPosition() - object.Position();
    // It flies along its own nose and not straight at the player, so the turn below is the only
    // steering and shows in the path from the next frame on.
    object.SetPosition(object.Position() - object.Up() * (m_Speed * GameTime::Delta()));
    // Its nose points down.
    const float wanted = Utilss::AngleBetweenVectors(way.XY(), {0.f, -1.f});
    object.SetAngle(EaseAngle(object.Angle(), wanted, m_RotateSpeed * GameTime::Delta()));
}

// --- Along waypoints and splines.

void Character::MoveByOrbits(std::vector<Ref<Object>> orbits, Callback<> done)
{
    m_DoneOrbitCallback = std::move(done);
    m_Orbits = std::move(orbits);
    m_StateMachine.ChangeState<CharacterMoveByOrbits>();
}

void Character::FinishOrbit()
{
    // Waiting comes first, so that a callback which starts another move is not overruled by this
    // change of state.
    m_StateMachine.ChangeState<CharacterWaitState>();
    m_DoneOrbitCallback();
}

void Character::OnMovingByOrbits()
{
    // The route ends when its points are used up, and also when the next waypoint no longer
    // exists.
    if (m_Orbits.empty() || !m_Orbits.front()) {
        FinishOrbit();
        return;
    }
    // Waypoints count only in x and y; the character keeps its own depth, or it could not match
    // the point exactly.
    const auto pointOf = [z = Position().z](const Object& waypoint) {
        return Vector3{waypoint.Position().x, waypoint.Position().y, z};
    };
    m_MovingTargetPos = pointOf(*m_Orbits.front());
    const Vector3 way = m_MovingTargetPos - Position();
    m_Direction = way.Normalized();
    m_Speed = std::clamp(m_Speed + m_Acceleration * GameTime::Delta(), 0.f, m_MaxSpeed);
    const float step = m_Speed * GameTime::Delta();
    // Carries the step around the corner, so that speed does not drop at waypoints. With 0.2 to go
    // and a step of 0.5, the remaining 0.3 leads towards the next point. If there is no next one,
    // the other branch stops at this point.
    if (way.Length() < step && m_Orbits.size() > 1 && m_Orbits[1]) {
        // What is left of the step leads on towards the next one.
        m_Direction = (pointOf(*m_Orbits[1]) - m_MovingTargetPos).Normalized();
        GetObject().SetPosition(m_MovingTargetPos + m_Direction * (step - way.Length()));
        m_Orbits.erase(m_Orbits.begin());
    } else {
        GetObject().SetPosition(MoveTowards(Position(), m_MovingTargetPos, step));
        // Once the last point is erased the list is empty, and the next frame finishes the route.
        if (Position() == m_MovingTargetPos)
            m_Orbits.erase(m_Orbits.begin());
    }
    UpdateFacing();
}

void Character::MoveBySplineOrbit(BezierSpline* spline, Callback<> done)
{
    m_DoneOrbitCallback = std::move(done);
    m_Spline = spline;
    m_StateMachine.ChangeState<CharacterMoveBySplineOrbits>();
}

void Character::OnStartMoveBySplineOrbit()
{
    // A route starts at the beginning of the spline, wherever an earlier one stopped.
    m_CurrentMovedLength = 0.f;
    ResetSpeed();
}

void Character::OnMovingBySplineOrbit()
{
    // No spline counts as length 0, which ends the route at once and also keeps the division below
    // from a zero length.
    const float length = m_Spline ? m_Spline->Length() : 0.f;
    if (m_CurrentMovedLength >= length) {
        FinishOrbit();
        return;
    }
    m_Speed = std::clamp(m_Speed + GameTime::Delta() * m_Acceleration, 0.f, m_MaxSpeed);
    m_CurrentMovedLength = std::clamp(m_CurrentMovedLength + GameTime::Delta() * m_Speed, 0.f, length);
    // Turns the distance covered into a share of the curve: 3 of a length of 12 gives 0.25. The
    // character is then set on that point, wherever it was before.
    m_MovingTargetPos = m_Spline->GetPointRuntime(m_CurrentMovedLength / length);
    const Vector3 way = m_MovingTargetPos - Position();
    GetObject().SetPosition(m_MovingTargetPos);
    // Without movement there is no direction, so the facing stays as it is.
    if (way == Vector3{})
        return;
    m_Direction = way.Normalized();
    const float wanted = -AimOf(m_Direction);
    // The remainder folds the difference into -180 to 180, so 359.5 and 0 count as half a degree
    // apart. Differences of up to one degree are ignored.
    if (std::abs(std::remainder(wanted - GetObject().LocalAngle(), 360.f)) > 1.f)
        GetObject().SetLocalAngle(wanted);
}

// --- Into the screen, and hovering there.

void Character::OnStartAppear()
{
    IsHoldingFire = true;
    // Its x becomes an offset from the camera, so the place it enters at is relative to the view.
    m_AppearingOffsetPos = {Position().x, kEntryHeight};
}

void Character::OnAppearing()
{
    // Worked out anew each frame, so the goal moves along with the camera.
    m_MovingTargetPos = Battle::Get().CameraPosition() + m_AppearingOffsetPos;
    m_MovingTargetPos.z = 0.f;
    GetObject().SetPosition(Position() + moveToTarget(m_MovingTargetPos));
    if (Position() != m_MovingTargetPos)
        return;
    // Fire is held until the goal is reached; then IsMovePath decides between a path and hovering.
    IsHoldingFire = false;
    if (IsMovePath)
        m_StateMachine.ChangeState<CharacterMovePathState>();
    else
        m_StateMachine.ChangeState<CharacterHoverState>();
}

Vector3 Character::FindNewHoveringPosition()
{
    // Resets the speed first because the drift below is drawn from its range.
    ResetSpeed();
    const Vector3 last = m_HoveringPosition;
    // The draws are limited, as an area less than one unit wide might never yield a point far
    // enough from the last.
    for (int draws = 0; draws < kMostHoverDraws; ++draws) {
        // A negative draw is raised to 0 by the next OnHovering and so gives no drift.
        m_OffsetMovingHover = Random::Range(-m_Speed, m_Speed);
        m_HoverOffsetCameraY = Random::Range(kLowestHover, m_HoverOffsetY);
        m_HoveringPosition = {Random::Range(-m_HoverOffsetX, m_HoverOffsetX), Position().y};
        if ((m_HoveringPosition - last).Length() >= 1.f)
            return m_HoveringPosition;
    }
    // The area is too narrow to get away from the last point by chance.
    m_HoveringPosition.x = last.x > 0.f ? -m_HoverOffsetX : m_HoverOffsetX;
    return m_HoveringPosition;
}

void Character::OnStartHover()
{
    FindNewHoveringPosition();
}

void Character::OnHovering()
{
    // Replaces the drawn y with a height above the camera, kept within both limits; should they
    // cross, the upper one wins.
    if (IsFollowCamera)
        m_HoveringPosition.y =
            Battle::Get().CameraPosition().y +
            std::min(std::max(m_HoverOffsetCameraY, m_HoverMinOffsetCameraY), m_HoverMaxOffsetCameraY);
    // The drift loses one unit a second and stops at 0.
    m_OffsetMovingHover = std::max(m_OffsetMovingHover - GameTime::Delta(), 0.f);
    m_HoveringPosition.z = Position().z;
    const float drift = GameTime::Delta() * m_OffsetMovingHover;
    // Drift comes on top of the step and pushes it off the goal, so as a rule a new point is
    // chosen only after the drift has died down.
    const Vector3 movement = moveToTarget(m_HoveringPosition) + Vector3{drift, drift};
    GetObject().SetPosition(Position() + movement);
    if (IsUsingFacingMoveInHover)
        SetFacingTo(movement.Normalized());
    if (Position() == m_HoveringPosition)
        FindNewHoveringPosition();
}

// --- Paths.

void Character::OnMovePathSetup(float YBegin, std::vector<Vector3> positions, bool IsFollowPath)
{
    PathPositions = std::move(positions);
    _IsFollowPath = IsFollowPath;
    IsMoveBack = false;
    IndexInPath = 0;
    // A path to follow is fixed in the world here, once, by adding the camera's height. Patrol
    // points stay relative, and MoveAlongPatrol adds the camera's height in every frame.
    if (IsFollowPath) {
        IsClosePath = false;
        for (Vector3& point : PathPositions)
            point.y += Battle::Get().CameraPosition().y;
    } else {
        // A patrol tosses a coin between running in a circle and going back and forth, and starts
        // at a random point.
        IsClosePath = Random::Range(0, 2) == 0;
        IndexInPath = Random::Range(0, static_cast<int>(PathPositions.size()));
    }
    YBeginPath = YBegin;
    TargetMove = PathPositions.empty() ? Position() : PathPositions[IndexInPath];
    // Kept as the middle ground for the speeds that MoveAlongPathOnce draws.
    _SpeedCurrent = m_Speed;
    _MaxSpeedCurrent = m_MaxSpeed;
}

void Character::OnMovePathRunning()
{
    if (PathPositions.empty())
        return;
    if (_IsFollowPath)
        MoveAlongPathOnce();
    else
        MoveAlongPatrol();
}

void Character::MoveAlongPatrol()
{
    const Vector3 goal{TargetMove.x, Battle::Get().CameraPosition().y + TargetMove.y, TargetMove.z};
    GetObject().SetPosition(Position() + moveToTarget(goal));
    if (Position() != goal)
        return;
    const int points = static_cast<int>(PathPositions.size());
    // With four points a closed path runs 0 1 2 3 0, an open one 0 1 2 3 2 1 0 and out again.
    // Turning back skips the end point just reached, hence points - 2; the max covers a path of a
    // single point.
    IndexInPath += IsMoveBack ? -1 : 1;
    if (IndexInPath >= points) {
        IsMoveBack = !IsClosePath;
        IndexInPath = IsClosePath ? 0 : std::max(points - 2, 0);
    } else if (IndexInPath < 0) {
        IsMoveBack = false;
        IndexInPath = 0;
    }
    TargetMove = PathPositions[IndexInPath];
}

void Character::MoveAlongPathOnce()
{
    GetObject().SetPosition(Position() + moveToTarget(TargetMove));
    // At the last point it stays put, with no change of state.
    if (Position() != TargetMove || IndexInPath + 1 >= static_cast<int>(PathPositions.size()))
        return;
    // Each leg draws its speeds from the stored values and not from the last draw, so they cannot
    // wander off: a stored 5 gives 4 to 7.
    m_Speed = Random::Range(_SpeedCurrent - 1.f, _SpeedCurrent + 2.f);
    m_MaxSpeed = Random::Range(_MaxSpeedCurrent, _MaxSpeedCurrent + 2.f);
    TargetMove = PathPositions[++IndexInPath];
}

// --- From corner to corner.

void Character::OnSetupHoziontalMove(float minX, float maxX, float minY, float maxY)
{
    m_StateMachine.ChangeState<CharacterHorizontalState>();
    _minHoziontalX = minX;
    _maxHoziontalX = maxX;
    _minHoziontalY = minY;
    _maxHoziontalY = maxY;
    // Makes the first frame draw a corner and a time.
    _IsGetHoziontalMove = false;
}

void Character::OnHoziontalMoving()
{
    if (!_IsGetHoziontalMove) {
        const int last = _indexHoziontalPosition;
        // Draws until the corner differs from the last one, so it does not pick the same corner
        // twice in a row.
        while (_indexHoziontalPosition == last)
            _indexHoziontalPosition = Random::Range(1, kCorners + 1);
        // Corners 1 and 2 lie at the smallest x, 3 and 4 at the largest; odd ones take the
        // smallest y, even ones the largest.
        _TargetHoziontalMove = {_indexHoziontalPosition <= 2 ? _minHoziontalX : _maxHoziontalX,
                                _indexHoziontalPosition % 2 == 1 ? _minHoziontalY : _maxHoziontalY};
        _TimeNextMove = Random::Range(2.f, 3.f);
        _IsGetHoziontalMove = true;
    }
    _TimeNextMove -= GameTime::Delta();
    // Time and not arrival ends a leg, so a slow character may turn off before it reaches the
    // corner. The next frame draws the new one.
    if (_TimeNextMove <= 0.f)
        _IsGetHoziontalMove = false;
    m_Speed += m_Acceleration * GameTime::Delta();
    const Vector3 camera = Battle::Get().CameraPosition();
    GetObject().SetPosition(MoveTowards(Position(), Vector3{camera.x, camera.y} + _TargetHoziontalMove,
                                        m_Speed * 0.5f * GameTime::Delta()));
}

// --- Falling.

void Character::OnMeteoriteSetup(float angle, float scaleSize)
{
    GetObject().SetLocalScale({scaleSize, scaleSize, 1.f});
    GetObject().SetLocalAngle(angle);
}

void Character::OnMeteoriteRunning()
{
    m_Speed = std::clamp(m_Speed + m_Acceleration * GameTime::Delta(), 0.f, m_MaxSpeed);
    // Falls against its own up, so the angle from the setup sets the course; at angle 0 it goes
    // straight down.
    GetObject().SetPosition(Position() - GetObject().Up().Normalized() * (m_Speed * GameTime::Delta()));
}
