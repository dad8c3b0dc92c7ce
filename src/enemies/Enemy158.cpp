#include "enemies/Enemy158.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"

REGISTER_COMPONENT(Enemy158);

void Enemy158::OnFacingGunToPlayer()
{
    if (!GetFSM().IsInState<CharacterMoveOutState>())
        RosterEnemy::OnFacingGunToPlayer();
}

void Enemy158::OnStartMoveOut()
{
    constexpr float kFarBehindHim = 20.f;
    RosterEnemy::OnStartMoveOut();
    _enableShot = false;
    m_MaxSpeed = 15.f;
    m_Acceleration = 30.f;
    m_Speed *= 1.5f;
    const Vector3 way = Battle::Get().PlayerPosition() - Position();
    m_OutPosition = Position() + Vector3{way.x, way.y}.Normalized() * kFarBehindHim;
}
