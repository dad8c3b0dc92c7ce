// What a character can be doing. Each state only calls the character's operations of the same name, so families change
// a state by overriding these, and add states of their own in the same way:
//
//     struct MeteoriteState : CharacterState<&Enemy::OnMeteoriteStart, &Enemy::OnMeteoriteRunning> {};
//     ...
//     GetFSM().ChangeState<MeteoriteState>();
#pragma once

#include "combat/Character.h"
#include "combat/MethodState.h"

// Operations for entering, for every frame and for leaving; nullptr for none.
template <auto kEnter, auto kExecute = nullptr, auto kExit = nullptr>
using CharacterState = MethodState<Character, kEnter, kExecute, kExit>;

// Runs beside every other state.
struct CharacterGlobalState : CharacterState<nullptr, &Character::OnRunning>
{
};
// Hears the orders to follow, to chase and to go somewhere.
struct CharacterWaitState : CharacterState<&Character::OnStartWait, &Character::OnWaiting>
{
    bool OnMessage(Character& character, const Telegram& telegram) override;
};
struct CharacterMoveState : CharacterState<&Character::OnStartMove, &Character::OnMoving>
{
    bool OnMessage(Character& character, const Telegram& telegram) override;
};
struct CharacterChasingState : CharacterState<&Character::OnStartChase, &Character::OnChasing>
{
};
struct CharacterFollowState : CharacterState<&Character::OnStartFollow, &Character::OnFollowingTarget>
{
};
struct CharacterDeadState : CharacterState<&Character::OnStartDead, &Character::OnDying>
{
};
struct CharacterMoveByOrbits : CharacterState<&Character::OnStartMoveByOrbits, &Character::OnMovingByOrbits>
{
};
struct CharacterMoveBySplineOrbits
    : CharacterState<&Character::OnStartMoveBySplineOrbit, &Character::OnMovingBySplineOrbit,
                     &Character::OnEndMoveBySplineOrbit>
{
};
struct CharacterMovePathState : CharacterState<&Character::OnMovePathStart, &Character::OnMovePathRunning>
{
};
struct CharacterHoverState
    : CharacterState<&Character::OnStartHover, &Character::OnHovering, &Character::OnExitHover>
{
};
struct CharacterRotatingState
    : CharacterState<&Character::OnStartRotate, &Character::OnRotating, &Character::OnExitRotate>
{
};
struct CharacterTransformState
    : CharacterState<&Character::OnStartTransform, &Character::OnTransforming, &Character::OnExitTransform>
{
};
struct CharacterAppearState
    : CharacterState<&Character::OnStartAppear, &Character::OnAppearing, &Character::OnExitAppear>
{
};
struct CharacterMoveOutState
    : CharacterState<&Character::OnStartMoveOut, &Character::OnMovingOut, &Character::OnExitMoveOut>
{
};
struct CharacterHorizontalState : CharacterState<nullptr, &Character::OnHoziontalMoving>
{
};
struct FollowPlayerState : CharacterState<&Character::OnFollowPlayerStart, &Character::OnFollowPlayerRunning>
{
};
