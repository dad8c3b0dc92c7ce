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
    const int shot = m_Shots++;
    const int amount = m_CountsOnce && m_Count > 0 ? m_Count : GetBulletAmount();
    std::vector<Vector3> places;
    for (int muzzle = 0; muzzle < MuzzleCount(); ++muzzle)
        places.push_back(PlaceOf(muzzle));

    for (int i = 0; i < amount; ++i) {
        const int first = FirstMuzzle(shot, i);
        const int end = m_Muzzle == Muzzle::Together ? MuzzleCount() : first + 1;
        m_DrawnTurn = Drawn(m_TurnSpread);
        for (int muzzle = first; muzzle < end; ++muzzle)
            if (!Fire(muzzle, m_MuzzleStays ? places[muzzle] : PlaceOf(muzzle))) {
                OnShotDone();
                co_return;
            }
        OnBulletAppear();
        co_await Seconds(m_FireRate);
        for (int muzzle = first; muzzle < end; ++muzzle)
            if (ParticleGroup* effect = EffectOf(muzzle))
                effect->Stop();
    }
    OnShotDone();
}

int StreamPattern::MuzzleCount() const
{
    return std::max(static_cast<int>(m_Muzzles.size()), 1);
}

int StreamPattern::FirstMuzzle(int shot, int bullet) const
{
    switch (m_Muzzle) {
    case Muzzle::InTurn:
        return bullet % MuzzleCount();
    case Muzzle::ShotByShot:
        return shot % MuzzleCount();
    case Muzzle::Random:
        return Random::Range(0, MuzzleCount());
    default:
        return 0;
    }
}

bool StreamPattern::Fire(int muzzle, Vector3 place)
{
    if (m_Muzzle != Muzzle::Together && !m_Muzzles.empty())
        m_LastMuzzle = m_Muzzles[muzzle];
    Bullet* bullet = MakeBullet(place + Drawn(m_MuzzleSpread),
                                m_BulletTemplate.empty() ? m_BulletInfo->bulletName : m_BulletTemplate);
    if (!bullet)
        return false;
    bullet->SetLocalScale(m_BulletScale);
    Launch(*bullet, muzzle);
    bullet->FollowCamera(m_Ride == Ride::Always ||
                         (m_Ride == Ride::AsBulletSays && m_BulletInfo->isFollowingCamera));
    if (ParticleGroup* effect = EffectOf(muzzle))
        effect->Play();
    return true;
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
