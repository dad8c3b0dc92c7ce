// The ways in which a bullet can fly. Each state only calls the bullet's operations of the same name.
#pragma once

#include "combat/MethodState.h"
#include "combat/bullets/Bullet.h"

// The first operation runs on entering the state, the second while it lasts. A nullptr stands for
// nothing to do.
template <auto kEnter, auto kExecute = nullptr>
using BulletState = MethodState<Bullet, kEnter, kExecute>;

// Runs beside every other state.
struct BulletGlobalState : BulletState<nullptr, &Bullet::OnRunning>
{
};
// Does nothing at all. Bullet::Reset enters it, so a bullet that has ended no longer moves by its
// last flight.
struct BulletWaitingState : BulletState<nullptr>
{
};
struct BulletMoveFowardState : BulletState<&Bullet::OnStartMoveFoward, &Bullet::OnMovingFoward>
{
};
struct BulletChasingState : BulletState<&Bullet::OnStartChase, &Bullet::OnChasing>
{
};
struct BulletHalfChaseState : BulletState<&Bullet::OnStartHalfChase, &Bullet::OnHalfChasing>
{
};
struct BulletArcMoveState : BulletState<&Bullet::OnStartArcMove, &Bullet::OnArcMoving>
{
};
struct BulletMixState : BulletState<&Bullet::OnStartFireMix, &Bullet::OnFireMixing>
{
};
struct BulletBouncingType : BulletState<&Bullet::OnStartBouncingType, &Bullet::OnDoingBouncingType>
{
};
struct BulletWaveState : BulletState<&Bullet::OnWaveStart, &Bullet::OnWaveRunning>
{
};
// No operation on entering: Bullet::OnMoveRotate sets the fields itself, around its change of
// state. The path, the picture and the two main guns' bullets below do the same in their setups.
struct BulletMoveRotateState : BulletState<nullptr, &Bullet::OnMoveRotateRunning>
{
};
struct BulletMoveByPath : BulletState<nullptr, &Bullet::OnBulletMovePathRunning>
{
};
struct BulletPaintState : BulletState<nullptr, &Bullet::OnPaintRunning>
{
};
struct BulletMainShip4State : BulletState<nullptr, &Bullet::OnBulletMainShip4Running>
{
};
struct BulletMainShip5State : BulletState<nullptr, &Bullet::OnBulletMainShip5Running>
{
};
