/*
 * Runs a beam weapon as one routine: charge, burn, then TurnOff. The laser controller gives the
 * looks, and the lightning pattern is shot again and again to do the harm. TurnOff is shared by
 * init, the end of a shot, StopFire and Reset, so each of them leaves the same state behind.
 */
#include "enemies/WeaponEyeLaser.h"

#include "combat/BeamHits.h"
#include "combat/Character.h"
#include "combat/LaserController.h"
#include "combat/PartSprite.h"
#include "combat/patterns/SPLightning.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/GameTime.h"
#include "framework/Utilss.h"

REGISTER_COMPONENT(WeaponEyeLaser);

namespace {
// The harmless time is part of the beam's own, so about 1.7 of its 2 seconds can hurt.
constexpr float kChargeSeconds = 1.f, kBeamSeconds = 2.f, kHarmlessSeconds = 0.3f;
}

void WeaponEyeLaser::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    // Null when the pattern is of another kind; the beam then burns without shooting anything.
    m_SPLightingLine = dynamic_cast<SPLightningLine*>(m_ShootPattern.Get());
    if (m_SPLightingLine)
        m_SPLightingLine->SetLayerMask(SPLightningLine::kPlayers);
    TurnOff();
}

void WeaponEyeLaser::Fire()
{
    if (IsReadyNextShoot && !IsHoldingFire && !IsDead())
        m_Shooting = StartRoutine(Shot());
}

Routine WeaponEyeLaser::Shot()
{
    // Cleared before the charge, so that a Fire during it starts no second routine;
    // IsFinishedShoot follows when the beam begins.
    IsReadyNextShoot = false;
    if (m_Tail)
        m_Tail->Stop();
    if (m_LaserController)
        m_LaserController->PlayPreCharge();
    co_await Seconds(kChargeSeconds);
    IsFinishedShoot = false;
    DoStartShootEvent();
    if (m_LaserController)
        m_LaserController->PlayLaser();
    BeamHits hits;
    for (float burning = 0.f; burning < kBeamSeconds; burning += GameTime::Delta()) {
        // More than one hit can be due in a frame, hence the inner loop.
        if (burning > kHarmlessSeconds && m_SPLightingLine)
            for (int due = hits.Due(); due > 0; --due)
                m_SPLightingLine->Shoot();
        co_await NextFrame();
    }
    // Before the event, so that its listeners find the weapon ready.
    TurnOff();
    DoShootDoneEvent();
}

void WeaponEyeLaser::TurnOff()
{
    IsFinishedShoot = IsReadyNextShoot = true;
    Reload();
    if (m_LaserController) {
        m_LaserController->StopPreCharge();
        m_LaserController->StopLaser();
        m_LaserController->ResetLaser(); // at once: its ship may turn away now
    }
    if (m_Tail)
        m_Tail->Play();
}

void WeaponEyeLaser::StopFire()
{
    MainPart::StopFire();
    // Must come before TurnOff: a routine left waiting would go on and light the laser again.
    StopRoutine(m_Shooting);
    TurnOff();
    DoShootDoneEvent();
}

void WeaponEyeLaser::Reset()
{
    MainPart::Reset();
    StopRoutine(m_Shooting);
    TurnOff();
}

Vector3 WeaponEyeLaser::GetFireDirection() const
{
    // Without an owner the beam points straight down.
    const float turn = m_Owner ? m_Owner->GetObject().LocalAngle() : 0.f;
    return Utilss::RotateVector({0.f, -1.f}, -turn);
}

void WeaponEyeLaser::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("Tail", m_Tail)("LaserController", m_LaserController);
}
