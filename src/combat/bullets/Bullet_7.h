// A heavy bullet, round or square, which can be fired in any size.
#pragma once

#include "combat/bullets/Bullet.h"

class ParticleGroup;

class Bullet_7 : public Bullet
{
public:
    void SetBulletShape(BulletShape shape) override;
    void SetScaleSize(float scale); // 1 is the template's

    void OnCreate() override;
    void Reset() override;
    void Describe(Fields& fields) override; // "ShapeTextures", "ShapeParticles", "Particles"

    std::vector<SpriteRef> m_ShapeTexture2Ds; // by BulletShape
    Ref<ParticleSystem> m_ShapeParticleRenderer;
    Ref<ParticleGroup> m_Particles;
    float m_PrimeColliderRadius = 0.f;
};
