/*
 * Ties the particles of a shield to its life: they start in init and are stopped and cleared in
 * Destroy, where the break effect takes their place. Either effect may be unset.
 */
#include "enemies/WeaponEnemyShield.h"

#include "engine/draw/ParticleGroup.h"

REGISTER_COMPONENT(WeaponEnemyShield);

void WeaponEnemyShield::init(int id, int level, int rank, float value1, float value2, Character* owner,
                             bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    if (m_ShieldParticles)
        m_ShieldParticles->Play();
    // Set again at each init, after the base class has done its part.
    IsHasExplosionEffect = false;
}

void WeaponEnemyShield::Destroy()
{
    MainPart::Destroy();
    if (m_ShieldParticles) {
        m_ShieldParticles->Stop();
        m_ShieldParticles->Clear();
    }
    if (m_ShieldBreakEffect)
        m_ShieldBreakEffect->Play();
}

void WeaponEnemyShield::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("ShieldParticles", m_ShieldParticles)("ShieldBreakEffect", m_ShieldBreakEffect);
}
