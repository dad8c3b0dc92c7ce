// A bullet with a tail. Its particles play only while it is on the screen.
#pragma once

#include "combat/bullets/Bullet.h"

class ParticleGroup;
class TrailRenderer;

class Bullet_9 : public Bullet
{
public:
    void OnRunning() override;
    void InitBullet(int damage, float speed, float maxSpeed, float minSpeed, float accel, BulletType type,
                    IngameType targetType, const std::string& spriteName, int side,
                    int criticalChance) override;
    void Reset() override;
    void Describe(Fields& fields) override; // "Particle", "Tails", "ParticleSystems"

    Ref<Object> m_Particle; // shown while it flies
    std::vector<Ref<TrailRenderer>> m_Tails;
    Ref<ParticleGroup> m_ParticleSystems;
    bool isPlayingParticle = false;
};
