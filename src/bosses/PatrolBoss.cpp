/*
 * Takes a boss from its entrance to its patrol. Battlecry makes it hold its fire with its collider
 * off, and OnAppearing glides it to its height until Arrive lifts the hold, restores the speed,
 * starts Fight and may make it a target. OnWeaponRunning steps the clocks only after that, and
 * OnStartDead stops the routines.
 */
#include "bosses/PatrolBoss.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "engine/physics/Collider.h"

REGISTER_COMPONENT(PatrolBoss);

void PatrolBoss::Battlecry()
{
    Boss::Battlecry();
    IsHoldingFire = true;
    GetObject().SetLocalScale({m_Scale, m_Scale, 1.f});
    m_Beside = Position().x;
    if (m_AppearSpeed > 0.f)
        m_Speed = m_MaxSpeed = m_AppearSpeed;
    TakeRandomPath();
    if (m_Collider)
        m_Collider->SetEnabled(false);
    if (m_AppearHeight > 0.f)
        GetFSM().ChangeState<CharacterAppearState>();
    else
        Arrive();
}

void PatrolBoss::OnAppearing()
{
    // The base Arrive clears IsHoldingFire, so further frames of this state don't start a second
    // Fight.
    if (GlideTo(m_AppearHeight) && IsHoldingFire)
        Arrive();
}

void PatrolBoss::Arrive()
{
    IsHoldingFire = false;
    if (m_AppearSpeed > 0.f)
        m_Speed = m_MaxSpeed = m_BaseSpeed;
    if (IsMovePath)
        GetFSM().ChangeState<CharacterMovePathState>();
    else
        GetFSM().ChangeState<CharacterWaitState>();
    if (m_IsTarget)
        SetTarget(true);
    StartRoutine(Fight());
}

void PatrolBoss::OnWeaponRunning()
{
    // Skipping the step also stops the clocks, so no shots pile up while it is too high.
    if (!IsHoldingFire && Position().y <= Battle::Get().CameraPosition().y + m_SilentAbove)
        AttackBehavior();
}

void PatrolBoss::SetTarget(bool isTarget)
{
    // IsInSideCamera doubles as the flag by which OnHit decides whether damage counts.
    IsInSideCamera = isTarget;
    IsHideOnRadar = !isTarget;
    ActiveHpBar(isTarget);
    if (m_Collider)
        m_Collider->SetEnabled(isTarget);
}

void PatrolBoss::OnHit(int damage, Vector3 /*hitPos*/)
{
    if (IsInSideCamera)
        Damaged(damage);
}

void PatrolBoss::OnStartDead()
{
    StopAllRoutines();
    Boss::OnStartDead();
}

void PatrolBoss::Describe(Fields& fields)
{
    Boss::Describe(fields);
    fields("AppearSpeed", m_AppearSpeed);
    fields("AppearHeight", m_AppearHeight)("SilentAbove", m_SilentAbove)("Scale", m_Scale)("IsTarget",
                                                                                           m_IsTarget);
}
