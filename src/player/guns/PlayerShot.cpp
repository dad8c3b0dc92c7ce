#include "player/guns/PlayerShot.h"

#include "combat/MainPart.h"
#include "config/MachinePart.h"
#include "framework/SoundManager.h"

namespace {
constexpr int kLevelsOfTier = 10;
} // namespace

Bullet* PlayerShot::MakeBullet(int percent, Vector3 at, std::string_view templateName)
{
    // Shots overlap and the gun's bullets share one configuration, so it is said anew for each.
    m_BulletInfo->SetDivideDamage(percent);
    Bullet* bullet = ShootPattern::MakeBullet(at, templateName);
    if (bullet)
        bullet->SetSortingOrder("PlayerBullet");
    return bullet;
}

int PlayerShot::ShareOf(int percent) const
{
    return percent / std::max(GetBulletAmount(), 1);
}

int PlayerShot::GunLevel() const
{
    const MainPart* gun = GetWeapon();
    return gun ? gun->Level() : 1;
}

int PlayerShot::Tier() const
{
    return MachinePart::StageOf(GunLevel());
}

int PlayerShot::Step() const
{
    return GunLevel() % kLevelsOfTier / 2;
}

std::vector<float> PlayerShot::AnglesOfCone(int count, float width) const
{
    const float center = AngleOf(GetFireDirection());
    if (count < 2)
        return std::vector<float>(std::max(count, 0), center);
    std::vector<float> angles;
    for (int way = 0; way < count; ++way)
        angles.push_back(center - width / 2.f +
                         width / static_cast<float>(count - 1) * static_cast<float>(way));
    return angles;
}

void PlayerShot::FireAlong(Bullet& bullet, float angle)
{
    bullet.FireTowardTarget(bullet.Position() + DirectionOf(angle));
}

void PlayerShot::PlayHit(int mainShipID)
{
    if (SoundManager::Instance)
        SoundManager::Instance->PlayShootingSound(mainShipID);
}
