/*
 * Shows a particle object while the bullet is in use and plays its particle group while it is
 * within the view's height. InitBullet shows the object, OnRunning follows the bullet in and out
 * of view, and Reset hides the object and empties the tails.
 */
#include "combat/bullets/Bullet_9.h"

#include "engine/draw/Camera.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/draw/TrailRenderer.h"

REGISTER_COMPONENT(Bullet_9);

void Bullet_9::InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel,
                          BulletType type, IngameType targetType, const std::string& spriteName, int side,
                          int criticalChance)
{
    Bullet::InitBullet(damage, speed, maxSpeed, minSpeed, accel, type, targetType, spriteName, side,
                       criticalChance);
    if (m_Particle)
        m_Particle->SetActive(true);
    isPlayingParticle = false;
}

void Bullet_9::Reset()
{
    Bullet::Reset();
    if (m_Particle)
        m_Particle->SetActive(false);
    // A tail left over would reappear with the next flight.
    for (const Ref<TrailRenderer>& tail : m_Tails)
        if (tail)
            tail->Clear();
}

void Bullet_9::OnRunning()
{
    Bullet::OnRunning();
    const float height = Camera::WorldToView(Position()).y;
    const bool isSeen = height > 0.f && height < 1.f;
    // Acts on a change alone, so Play is not called again in each frame. The base's step may have
    // ended the bullet, hence the question whether it still flies.
    if (!m_ParticleSystems || !IsFlying() || isSeen == isPlayingParticle)
        return;
    isPlayingParticle = isSeen;
    if (isSeen)
        m_ParticleSystems->Play();
    else
        m_ParticleSystems->Stop();
}

void Bullet_9::Describe(Fields& fields)
{
    Bullet::Describe(fields);
    fields("Particle", m_Particle)("Tails", m_Tails)("ParticleSystems", m_ParticleSystems);
}
