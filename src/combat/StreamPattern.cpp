#include "combat/StreamPattern.h"

#include "combat/Battle.h"
#include "engine/core/Random.h"
#include "engine/draw/ParticleGroup.h"

REGISTER_COMPONENT(StreamPattern);

namespace {
constexpr Vector3 kDown{0.f, -1.f};

Vector3 Drawn(Vector2 spread)
{
    return {Random::Range(-spread.x, spread.x), Random::Range(-spread.y, spread.y)};
}
} // namespace

void StreamPattern::OnStart()
{
    m_Count = GetBulletAmount();
}

Routine StreamPattern::Shot()
{
    if (m_SaysStart)
        OnStartShoot();
    const int amount = m_CountsOnce && m_Count > 0 ? m_Count : GetBulletAmount();
    const int muzzles = std::max(static_cast<int>(m_Muzzles.size()), 1);
    const bool isVolley = m_Muzzle == Muzzle::Together;
    const int shot = m_Muzzle == Muzzle::ShotByShot ? m_NextMuzzle++ : 0;
    std::vector<Vector3> places;
    for (int muzzle = 0; muzzle < muzzles; ++muzzle)
        places.push_back(PlaceOf(muzzle));

    for (int i = 0; i < amount; ++i) {
        int first = 0;
        if (m_Muzzle == Muzzle::Random)
            first = Random::Range(0, muzzles);
        else if (m_Muzzle == Muzzle::InTurn)
            first = m_NextMuzzle++ % muzzles;
        else if (m_Muzzle == Muzzle::ShotByShot)
            first = shot % muzzles;
        const int end = isVolley ? muzzles : first + 1;
        if (!isVolley && !m_Muzzles.empty())
            m_LastMuzzle = m_Muzzles[first];
        m_DrawnTurn = Drawn(m_TurnSpread);
        for (int muzzle = first; muzzle < end; ++muzzle) {
            const Vector3 place = m_MuzzleStays ? places[muzzle] : PlaceOf(muzzle);
            Bullet* bullet =
                MakeBullet(place + Drawn(m_MuzzleSpread),
                           m_BulletTemplate.empty() ? m_BulletInfo->bulletName : m_BulletTemplate);
            if (!bullet) {
                OnShotDone();
                co_return;
            }
            bullet->SetLocalScale(m_BulletScale);
            Launch(*bullet, muzzle);
            bullet->FollowCamera(m_Ride == Ride::Always ||
                                 (m_Ride == Ride::AsBulletSays && m_BulletInfo->isFollowingCamera));
            if (ParticleGroup* effect = EffectOf(muzzle))
                effect->Play();
        }
        OnBulletAppear();
        co_await Seconds(m_FireRate);
        for (int muzzle = first; muzzle < end; ++muzzle)
            if (ParticleGroup* effect = EffectOf(muzzle))
                effect->Stop();
    }
    OnShotDone();
}

void StreamPattern::Launch(Bullet& bullet, int muzzle)
{
    const Vector3 spread = Drawn(m_AimSpread); // before AimPoint, which may draw as well: a sum has no order
    const Vector3 from = bullet.Position(), target = AimPoint(from, muzzle) + spread;
    switch (m_Flight) {
    case Flight::Straight:
        bullet.FireTowardTarget(target);
        break;
    case Flight::Turn:
        bullet.OnMoveRotate(target - from,
                            Vector3{muzzle % 2 == 0 ? -m_Turn.x : m_Turn.x, m_Turn.y} + m_DrawnTurn);
        if (m_Homing.y > 0.f)
            bullet.SetFollowMoveRotate(m_Homing.x, m_Homing.y);
        break;
    case Flight::HalfChase:
        bullet.SetAngle(-AngleOf(target - from));
        bullet.FireHalfChaseTarget(Battle::Get().Player(), m_ChaseSpeed);
        break;
    }
}

Vector3 StreamPattern::AimPoint(Vector3 from, int muzzle) const
{
    switch (m_Aim) {
    case Aim::Down:
        return from + kDown;
    case Aim::Barrel:
        return from + (from - GetObject().Position());
    case Aim::Ahead:
        return from - DirectionOf(-GetObject().Angle());
    case Aim::Player:
        return PlayerPosition();
    case Aim::Point:
        if (!m_AimPoints.empty())
            if (const Object* point = m_AimPoints[std::min<std::size_t>(muzzle, m_AimPoints.size() - 1)])
                return point->Position();
        [[fallthrough]];
    default:
        return from + GetFireDirection();
    }
}

Vector3 StreamPattern::PlaceOf(int muzzle) const
{
    if (m_Muzzle == Muzzle::Self)
        return GetObject().Position();
    if (m_Muzzle != Muzzle::Gun && muzzle < static_cast<int>(m_Muzzles.size()) && m_Muzzles[muzzle])
        return m_Muzzles[muzzle]->Position();
    return GetGunPos();
}

void StreamPattern::StopAll()
{
    ShootPattern::StopAll();
    for (const Ref<ParticleGroup>& effect : m_MuzzleEffects)
        if (effect)
            effect->Stop();
}

ParticleGroup* StreamPattern::EffectOf(int muzzle) const
{
    return muzzle < static_cast<int>(m_MuzzleEffects.size()) ? m_MuzzleEffects[muzzle].Get() : nullptr;
}

void StreamPattern::Describe(Fields& fields)
{
    ShootPattern::Describe(fields);
    fields("CountsOnce", m_CountsOnce)("Muzzle", m_Muzzle)("Muzzles", m_Muzzles)(
        "MuzzleEffects", m_MuzzleEffects)("MuzzleStays", m_MuzzleStays);
    fields("MuzzleSpread", m_MuzzleSpread)("Aim", m_Aim)("AimPoints", m_AimPoints)("AimSpread", m_AimSpread);
    fields("Flight", m_Flight)("Turn", m_Turn)("TurnSpread", m_TurnSpread)("Homing", m_Homing)("ChaseSpeed",
                                                                                               m_ChaseSpeed);
    fields("Ride", m_Ride)("BulletTemplate", m_BulletTemplate)("BulletScale", m_BulletScale)("SaysStart",
                                                                                             m_SaysStart);
}
