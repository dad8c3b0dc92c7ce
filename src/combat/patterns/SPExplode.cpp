/*
 * A stream whose bullets are set up as bursting shells on launch. The constructor picks the
 * stream's defaults, the template may change what Describe lists, and Launch hands the burst
 * values to each shell.
 */
#include "combat/patterns/SPExplode.h"

#include "engine/core/Random.h"

REGISTER_COMPONENT(SPExplode);

SPExplode::SPExplode()
{
    m_CountsOnce = true;
    m_BulletTemplate = "BulletExplode";
    m_Aim = Aim::Point;
    m_Flight = Flight::Turn;
    m_TurnSpread = {0.3f, 0.f};
    m_Homing = {0.2f, 0.8f};
}

void SPExplode::Launch(Bullet& bullet, int muzzle)
{
    // The stream launches the bullet first; a bullet of another class then simply flies on as the
    // stream sent it.
    StreamPattern::Launch(bullet, muzzle);
    auto* shell = dynamic_cast<BulletExplode*>(&bullet);
    if (!shell)
        return;
    shell->SetColor(_BulletColor);
    shell->SetNewConfig(_damageRate, _speed, _minSpeed, _maxSpeed, _accelSpeed);
    // The burst time is drawn for each shell, so shells of one shot burst at different moments.
    shell->SetupBulletExplode(_ExplodeAmountClone, _ExplodeType, m_BurstTemplate, m_BurstSprite,
                              Random::Range(m_BurstTime.x, m_BurstTime.y), m_HasNewConfig);
}

void SPExplode::Describe(Fields& fields)
{
    StreamPattern::Describe(fields);
    fields("ExplodeType", _ExplodeType)("ExplodeAmountClone", _ExplodeAmountClone)("BulletColor",
                                                                                   _BulletColor);
    fields("BurstTemplate", m_BurstTemplate)("BurstSprite", m_BurstSprite)("BurstTime", m_BurstTime);
    fields("HasNewConfig", m_HasNewConfig)("damageRate", _damageRate)("speed", _speed)("minSpeed", _minSpeed);
    fields("maxSpeed", _maxSpeed)("accelSpeed", _accelSpeed);
}
