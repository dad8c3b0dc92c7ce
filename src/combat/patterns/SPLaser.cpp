#include "combat/patterns/SPLaser.h"

#include "combat/LaserTakeDamage.h"
#include "engine/draw/ParticleSystem.h"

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
    co_await Seconds(_PrefireTime / 2.f);
    if (_Laser) {
        _Laser->GetObject().SetActive(true);
        _Laser->PreFire();
    }
    co_await Seconds(_PrefireTime / 2.f);
    if (_Laser)
        _Laser->Fire();
    co_await Seconds(_ShootTime);
    OnShotDone();
    TurnOff();
}

void SPLaser::StopAll()
{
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
    fields("TimeAppear", _TimeAppear);
}
