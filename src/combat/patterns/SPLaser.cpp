/*
 * Runs a beam as one routine: effect on, turn to the starting angle, thin line, burn while
 * swinging, then off. The normal end and StopAll both go through TurnOff, so the effect and the
 * beam are stopped either way.
 */
#include "combat/patterns/SPLaser.h"

#include "combat/LaserTakeDamage.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(SPLaser);

// The beam hurts for good as hard as its gun does now.
void SPLaser::OnStart()
{
    if (_Laser)
        _Laser->Setup(GetDamage(), _TimeAppear);
}

Routine SPLaser::Shot()
{
    OnStartShoot();
    if (_FireEffect) {
        _FireEffect->GetObject().SetActive(true);
        _FireEffect->Play(false);
    }
    if (m_Swings.empty())
        co_await Seconds(_PrefireTime / 2.f);
    else // it may have been stopped anywhere
        co_await TurnTo(m_Swings.back(), _PrefireTime / 2.f);
    if (_Laser) {
        _Laser->GetObject().SetActive(true);
        _Laser->PreFire();
    }
    co_await Seconds(_PrefireTime / 2.f);
    if (_Laser)
        _Laser->Fire();
    // Each swing gets an equal share: 4.5 seconds and three angles make 1.5 seconds each.
    for (const float angle : m_Swings)
        co_await TurnTo(angle, _ShootTime / static_cast<float>(m_Swings.size()));
    if (m_Swings.empty())
        co_await Seconds(_ShootTime);
    OnShotDone();
    TurnOff();
}

Routine SPLaser::TurnTo(float angle, float seconds)
{
    // The remainder picks the shorter way round: from 350 to 10 it is 20 degrees, not -340.
    const float from = GetObject().LocalAngle(), way = std::remainder(angle - from, 360.f);
    for (float time = 0.f; time < seconds;) {
        time += GameTime::Delta();
        // The cap lets the last frame land on the angle however long it was.
        GetObject().SetLocalAngle(from + way * std::min(time / seconds, 1.f));
        co_await NextFrame();
    }
}

void SPLaser::StopAll()
{
    // The routines go first, or a waiting shot could light the beam again after TurnOff.
    StopAllRoutines();
    TurnOff();
}

void SPLaser::TurnOff()
{
    if (_FireEffect) {
        _FireEffect->Stop();
        _FireEffect->GetObject().SetActive(false);
    }
    if (_Laser)
        _Laser->StopFire();
}

void SPLaser::Describe(Fields& fields)
{
    ShootPattern::Describe(fields);
    fields("Laser", _Laser)("FireEffect", _FireEffect)("PrefireTime", _PrefireTime)("ShootTime", _ShootTime);
    fields("TimeAppear", _TimeAppear)("Swings", m_Swings);
}
