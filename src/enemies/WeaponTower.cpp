/*
 * Adds two effects to a gun: sparkles, played by a callback whenever its pattern reports a bullet,
 * and a warning shown once as the reload time falls past m_PreEffectTime.
 */
#include "enemies/WeaponTower.h"

#include "combat/ShootPattern.h"
#include "engine/draw/ParticleGroup.h"

REGISTER_COMPONENT(WeaponTower);

void WeaponTower::init(int id, int level, int rank, float value1, float value2, Character* owner,
                       bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    if (m_ShootPattern && m_FireSparklesEffect)
        m_ShootPattern->onBulletAppearCallback.Add(this, [this] { m_FireSparklesEffect->Play(); });
}

void WeaponTower::OnReloading()
{
    const float before = m_CurrentReloadTime;
    MainPart::OnReloading();
    // Compares the time before and after the base class has changed it, so one frame alone
    // matches: with 0.7, a step from 0.71 to 0.69 plays the effect, the next one from 0.69
    // doesn't.
    if (before > m_PreEffectTime && m_CurrentReloadTime <= m_PreEffectTime)
        PlayPrefireEffect();
}

void WeaponTower::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("PreEffectTime", m_PreEffectTime)("FireSparklesEffect", m_FireSparklesEffect);
}
