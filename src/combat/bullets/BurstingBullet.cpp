/*
 * Counts a bullet down to its burst and gives the kinds that burst the means to make and fire
 * fragments. OnRunning calls Boom when the time is over; Boom can then build fragments with
 * MakeFragment and launch them with FireAt.
 */
#include "combat/bullets/BurstingBullet.h"

#include "combat/bullets/Bullets.h"
#include "engine/scene/GameTime.h"
#include "framework/Utilss.h"

void BurstingBullet::OnRunning()
{
    Bullet::OnRunning();
    // At 0 or less no burst is pending, so one countdown gives one Boom.
    if (!IsFlying() || m_CountdownTime <= 0.f)
        return;
    m_CountdownTime -= GameTime::Delta();
    if (m_CountdownTime <= 0.f)
        Boom();
}

BurstingBullet::Speeds BurstingBullet::OwnSpeeds() const
{
    // Without the gun's data it falls back on its own base values.
    if (!m_BulletInfo)
        return {m_BaseSpeed, m_BaseMaxSpeed, m_BaseMinSpeed, m_Accel};
    const BulletInfo& info = *m_BulletInfo;
    return {info.bulletSpeed, info.bulletMaxSpeed, info.bulletMinSpeed, info.bulletAccel};
}

// The fragment comes back configured but not launched, so the caller has to fire it.
Bullet* BurstingBullet::MakeFragment(const std::string& templateName, const std::string& sprite, Vector3 at,
                                     int damage, Speeds speeds)
{
    Bullet* fragment = Bullets::Spawn(templateName, at);
    if (!fragment)
        return nullptr;
    fragment->RegisterInScene();
    fragment->InitBullet(damage, speeds.speed, speeds.max, speeds.min, speeds.accel, m_BulletType,
                         m_TargetType, sprite, 0, m_CriticalChance);
    if (m_BulletInfo) {
        const BulletInfo& info = *m_BulletInfo;
        fragment->ApplyEffect(info.buffInfo);
        fragment->SetRotate(info.isRotate);
        fragment->SetEndEffect(info.endEffectName);
        fragment->SetExplosionColor(info.explosionColor);
        fragment->SetShakeCamBullet(info.isShakeCam);
        fragment->SetGlowParticleColor(info.glowColor);
        fragment->SetBulletShape(info.bulletShape);
    }
    fragment->FollowCamera(true);
    return fragment;
}

void BurstingBullet::FireAt(Bullet& fragment, float angle)
{
    // The target is a point one unit away: an angle of 90 gives (1, 0), to the right.
    fragment.FireTowardTarget(fragment.Position() + Utilss::RotateVector({0.f, 1.f}, angle));
}
