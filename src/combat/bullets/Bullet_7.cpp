/*
 * Gives a bullet its shape's picture and its size. The collider radius is remembered at creation
 * and each scale is taken from that, so scaling twice does not add up. Reset brings the size back
 * to 1 for the next use.
 */
#include "combat/bullets/Bullet_7.h"

#include "engine/draw/ParticleGroup.h"
#include "engine/draw/ParticleSystem.h"

REGISTER_COMPONENT(Bullet_7);

void Bullet_7::OnCreate()
{
    Bullet::OnCreate();
    m_PrimeColliderRadius = m_Radius;
}

void Bullet_7::SetBulletShape(BulletShape shape)
{
    const auto index = static_cast<std::size_t>(shape);
    // A shape without a texture leaves the present picture.
    if (m_ShapeParticleRenderer && index < m_ShapeTexture2Ds.size())
        m_ShapeParticleRenderer->m_Cover.sprite = m_ShapeTexture2Ds[index];
}

void Bullet_7::SetScaleSize(float scale)
{
    m_Radius = m_PrimeColliderRadius * scale;
    if (m_Particles)
        m_Particles->SetScale(scale);
}

void Bullet_7::Reset()
{
    Bullet::Reset();
    SetScaleSize(1.f);
}

void Bullet_7::Describe(Fields& fields)
{
    Bullet::Describe(fields);
    fields("ShapeTextures", m_ShapeTexture2Ds)("ShapeParticles", m_ShapeParticleRenderer)("Particles",
                                                                                          m_Particles);
}
