/*
 * Two kinds of lightning that hurt without flying bullets. One casts a ray and hits or marks what
 * it meets; the other walks a list of targets with falling damage and leaves the pause to a
 * routine.
 */
#include "combat/patterns/SPLightning.h"

#include "combat/Character.h"
#include "combat/MainPart.h"

REGISTER_COMPONENT(SPLightningLine);
REGISTER_COMPONENT(SPLightningShoot);

void SPLightningLine::LaserFire()
{
    if (!m_Start || !m_End)
        return;
    const Vector3 muzzle = GetGunPos();
    m_Start->SetPosition(muzzle);
    const Vector3 way = IsHoldFireDirection ? m_End->Position() - muzzle : GetFireDirection();
    const auto hit = Physics::CastRay(muzzle.XY(), way.XY(), m_Length, m_LaserMaskLayer);
    IngameObject* target = hit ? IngameObject::Behind(*hit->collider) : nullptr;
    // A miss leaves target null, both casts fail, and the end mark goes to the full length.
    if (dynamic_cast<Character*>(target))
        target->OnHit(GetDamage(), hit->point);
    else if (dynamic_cast<MainPart*>(target))
        target->OnHit(m_BulletInfo->GetDamage(), hit->point);
    else
        m_End->SetPosition(hit ? Vector3(hit->point) : muzzle + Vector3(way.XY().Normalized()) * m_Length);
}

void SPLightningLine::Describe(Fields& fields)
{
    ShootPattern::Describe(fields);
    fields("Start", m_Start)("End", m_End);
}

void SPLightningShoot::Shoot()
{
    OnStartShoot();
    StartRoutine(Rest());
    int damage = GetDamage();
    // Adding or clearing targets during a hit would otherwise break the loop.
    const auto targets = m_Targets; // they may be changed by who is hit
    for (const Ref<ITakenDamage>& target : targets) {
        if (target)
            target->OnHit(damage, GetObject().Position());
        // Whole numbers, rounded down: 100, 50, 25, 12. An empty place in the list costs a step as
        // well.
        damage = damage * m_KeptByJump / 100;
    }
}

Routine SPLightningShoot::Rest()
{
    co_await Seconds(m_FireRate);
    OnShotDone();
}
