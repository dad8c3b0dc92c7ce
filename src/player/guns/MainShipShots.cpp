#include "player/guns/MainShipShots.h"

#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/Effect.h"
#include "combat/MainPart.h"
#include "combat/PartSprite.h"
#include "config/GameData.h"
#include "engine/scene/GameTime.h"
#include "framework/SoundManager.h"
#include "framework/Utilss.h"
#include "player/ShipEffects.h"

#include <array>

REGISTER_COMPONENT(SPMainShipShoot1);
REGISTER_COMPONENT(SPMainShipShoot2);
REGISTER_COMPONENT(SPMainShipShoot3);
REGISTER_COMPONENT(SPMainShipShoot4);
REGISTER_COMPONENT(SPMainShip5Shoot);

namespace {
constexpr int kPowerLevels = Character::kSuperPower + 1;

// By power level; outside of it as at level 0.
using Amounts = std::array<int, kPowerLevels>;
constexpr Amounts kRow{2, 3, 3, 4, 4, 5, 5, 6}, kFan{2, 3, 3, 3, 4, 4, 4, 5}, kStream{1, 2, 2, 3, 3, 4, 4, 6};

int At(const Amounts& amounts, int booster)
{
    return amounts[booster >= 0 && booster < static_cast<int>(amounts.size()) ? booster : 0];
}

// Percent of the gun's damage that special shots do, by the level of the skill.
using Percents = std::array<int, 5>;
constexpr Percents kSpecialBullet{50, 64, 78, 92, 106}, kSpecialLaser{150, 170, 190, 209, 230},
    kSpecialStream{100, 110, 120, 130, 140};
constexpr int kSpecialFan = 500;

int At(const Percents& percents, int level)
{
    return percents[std::clamp(level, 1, static_cast<int>(percents.size())) - 1];
}

// By power level. Bullets pulse by a tenth, so a level that brings no further one makes them larger by a quarter.
using Sizes = std::array<float, kPowerLevels>;
constexpr Sizes kSizes{0.8f, 0.92f, 1.22f, 1.3f, 1.65f, 1.72f, 2.15f, 2.2f},
    kDartSizes{1.3f, 1.4f, 1.7f, 2.05f, 2.1f, 2.45f, 2.8f, 2.8f};

constexpr const char* kSpecialEnd = "SpecialExplosionFx";
constexpr float kAngleOfBullet = 2.5f; // that each one adds to a cone
} // namespace

float MainShipShot::SizeOfPower() const
{
    const MainPart* gun = GetWeapon();
    const int power = gun && gun->Owner() ? gun->Owner()->GetCurrentBooster() : 0;
    return SizeAt(std::clamp(power, 0, static_cast<int>(kSizes.size()) - 1));
}

float MainShipShot::SizeAt(int power) const
{
    return kSizes[power];
}

Bullet* MainShipShot::MakeBullet(int percent, Vector3 at, std::string_view templateName)
{
    Bullet* bullet = PlayerShot::MakeBullet(percent, at, templateName);
    if (bullet) {
        const float size = SizeOfPower();
        // It grows broader than longer, or its tail would hide the ship.
        bullet->SetLocalScale({size, std::min(size, 1.f + 0.7f * (size - 1.f)), 1.f});
        bullet->SetColliderSize(1.f / size);
    }
    return bullet;
}

void MainShipShot::LookLikeGun(Bullet& bullet) const
{
    bullet.SetSprite(m_BulletInfo->bulletSpriteName + "_" + std::to_string(Tier()) + "_" +
                     std::to_string(Step()));
}

// --- Main ship 1.

int SPMainShipShoot1::CountingBulletAmountByBooster(int booster, const PartInfo&) const
{
    return At(kRow, booster);
}

Routine SPMainShipShoot1::Shot()
{
    constexpr int kComets = 6;
    constexpr float kGap = 0.3f, kWidest = 2.f, kBow = 0.5f, kCometSpeed = 0.3f;
    OnStartShoot();
    const bool isSpecial = IsSpecialShoot();
    const int count = isSpecial ? kComets : GetBulletAmount();
    const int percent = isSpecial ? At(kSpecialBullet, m_SpecialShootLevel) : ShareOf();
    const float gap = std::min(kGap, kWidest / static_cast<float>(std::max(count, 1)));
    for (int i = 0; i < count; ++i) {
        const float last = static_cast<float>(count - 1), place = static_cast<float>(i);
        const float lead = count > 1 ? kBow * std::sin(kPi * place / last) : 0.f;
        Bullet* bullet = MakeBullet(percent, GetGunPos() + Vector3{gap * (place - last / 2.f), lead},
                                    isSpecial ? "Bullet_9" : m_BulletInfo->bulletName);
        if (!bullet)
            break;
        LookLikeGun(*bullet);
        bullet->FireTowardTarget(bullet->Position() + GetFireDirection());
        if (isSpecial) {
            bullet->SetEndEffect(kSpecialEnd);
            bullet->SetMaxSpeed(bullet->m_MaxSpeed * kCometSpeed);
        }
        OnBulletAppear();
    }
    co_await EndOfFrame();
    OnShotDone();
}

// --- Main ship 2.

int SPMainShipShoot2::CountingBulletAmountByBooster(int booster, const PartInfo& gun) const
{
    return gun.bulletAmount + gun.GetIncreaseBulletAmount() * (booster + 1) / 2;
}

Routine SPMainShipShoot2::Shot()
{
    OnStartShoot();
    if (IsSpecialShoot())
        co_await SpecialCone(At(kSpecialBullet, m_SpecialShootLevel));
    else
        co_await Cone(GetBulletAmount(), ShareOf());
    OnShotDone();
}

Routine SPMainShipShoot2::Cone(int count, int percent)
{
    constexpr float kWidest = 15.f;
    std::vector<float> angles =
        AnglesOfCone(count, std::min(kAngleOfBullet * static_cast<float>(count), kWidest));
    Utilss::Shuffle(angles);
    for (const float angle : angles) {
        Bullet* bullet = MakeBullet(percent, GetGunPos(), m_BulletInfo->bulletName);
        if (!bullet)
            break;
        LookLikeGun(*bullet);
        FireAlong(*bullet, angle);
        OnBulletAppear();
        co_await NextFrame();
    }
}

Routine SPMainShipShoot2::SpecialCone(int percent)
{
    constexpr int kBullets = 12;
    const std::vector<float> angles = AnglesOfCone(kBullets, kAngleOfBullet * kBullets);
    for (int pair = kBullets / 2; pair < kBullets; ++pair) {
        for (const int way : {pair, kBullets - 1 - pair}) {
            Bullet* bullet = MakeBullet(percent, GetGunPos(), "Bullet_10");
            if (!bullet)
                co_return;
            LookLikeGun(*bullet);
            FireAlong(*bullet, angles[way]);
            bullet->SetEndEffect(kSpecialEnd);
            OnBulletAppear();
        }
        co_await NextFrame();
    }
}

// --- Main ship 3.

int SPMainShipShoot3::CountingBulletAmountByBooster(int, const PartInfo& gun) const
{
    return gun.bulletAmount + gun.GetIncreaseBulletAmount() * (GunLevel() / 10);
}

void SPMainShipShoot3::SetSpecialShoot(bool isSpecial)
{
    if (isSpecial)
        m_SpecialTime = kSpecialSeconds;
}

void SPMainShipShoot3::OnFrame()
{
    if (m_SpecialTime > 0.f && !IsHeld())
        m_SpecialTime -= GameTime::Delta();
}

int SPMainShipShoot3::GetSpecialDamage()
{
    return static_cast<int>(static_cast<std::int64_t>(GetDamage()) * At(kSpecialLaser, m_SpecialShootLevel) /
                            100);
}

void SPMainShipShoot3::Shoot()
{
    constexpr float kReach = 50.f;
    const Vector3 from = GetObject().Position();
    const Vector2 way = GetFireDirection().XY();
    if (!IsSpecialShoot()) {
        if (SoundManager* sounds = SoundManager::Instance)
            sounds->PlayLaser(from);
        const auto hit = Physics::CastRay(from.XY(), way, kReach, m_LaserMaskLayer);
        if (ITakenDamage* target = hit ? ITakenDamage::Behind(*hit->collider) : nullptr)
            target->OnHit(GetDamage(), hit->point);
        return;
    }
    // Somebody who is hit may take others with him.
    struct Struck
    {
        Ref<Collider> collider;
        Vector2 point;
    };
    std::vector<Struck> struck;
    for (const RayHit& hit : Physics::CastRayAll(from.XY(), way, kReach, m_LaserMaskLayer))
        struck.push_back({hit.collider, hit.point});
    for (const Struck& hit : struck) {
        ITakenDamage* target =
            hit.collider && hit.collider->IsAtWork() ? ITakenDamage::Behind(*hit.collider) : nullptr;
        if (!target)
            continue;
        const Vector3 place = hit.collider->GetObject().Position();
        target->OnHit(GetSpecialDamage(), hit.point);
        if (Object* spark = Battle::Get().PutEffect("EffectSpark2", place))
            if (Effect* effect = spark->Get<Effect>())
                effect->SetColor(GameData::GetExplosionColor(BulletExplosionColor::BLUE));
    }
}

// --- Main ship 4.

int SPMainShipShoot4::CountingBulletAmountByBooster(int booster, const PartInfo&) const
{
    return At(kFan, booster);
}

float SPMainShipShoot4::SizeAt(int power) const
{
    return kDartSizes[power];
}

Routine SPMainShipShoot4::Shot()
{
    OnStartShoot();
    const int percent = IsSpecialShoot() ? kSpecialFan : ShareOf();
    for (const float angle : AnglesOfFan(GetBulletAmount(), _CenterAngle, _BetweenAngle)) {
        Bullet* bullet =
            MakeDart(percent, _GunPos ? _GunPos->Position() : GetGunPos(), m_BulletInfo->bulletName);
        if (!bullet)
            break;
        bullet->OnBulletMainShip4Setup(angle);
        OnBulletAppear();
    }
    if (IsSpecialShoot())
        FireSideGuns(percent);
    co_await Seconds(m_FireRate);
    OnShotDone();
}

Bullet* SPMainShipShoot4::MakeDart(int percent, Vector3 at, std::string_view templateName)
{
    constexpr float kSize = 0.6f, kGrowth = 0.1f;
    Bullet* bullet = MakeBullet(percent, at, templateName);
    if (bullet) {
        bullet->SetSprite("bullet_4_" + std::to_string(Tier()) + "_0");
        bullet->SetSize(kSize + kGrowth * static_cast<float>(Step()));
    }
    return bullet;
}

void SPMainShipShoot4::FireSideGuns(int percent)
{
    constexpr float kSize = 1.3f;
    const MainPart* gun = GetWeapon();
    const PartSprite* picture = gun && gun->Owner() ? gun->Owner()->GetImageController() : nullptr;
    const Object* image = picture ? picture->GetImageObj() : nullptr;
    const auto* guns = image ? image->Get<MainSpine4Controller>() : nullptr;
    if (!guns)
        return;
    for (const Vector3 muzzle : {guns->GetGunLeftPos(), guns->GetGunRightPos()}) {
        Bullet* bullet = MakeDart(percent, muzzle, "Bullet_11");
        if (!bullet)
            return;
        bullet->SetSize(kSize);
        bullet->SetEndEffect(kSpecialEnd);
        FireAlong(*bullet, 0.f);
    }
}

void SPMainShipShoot4::Describe(Fields& fields)
{
    MainShipShot::Describe(fields);
    fields("GunPos", _GunPos)("CenterAngle", _CenterAngle)("BetweenAngle", _BetweenAngle);
}

// --- Main ship 5.

int SPMainShip5Shoot::CountingBulletAmountByBooster(int booster, const PartInfo&) const
{
    return At(kStream, booster);
}

void SPMainShip5Shoot::Shoot()
{
    OnStartShoot();
    const int percent = ShareOf(IsSpecialShoot() ? At(kSpecialStream, m_SpecialShootLevel) : 100);
    StartRoutine(Stream(percent));
    if (IsSpecialShoot())
        StartRoutine(Cone(percent));
}

Routine SPMainShip5Shoot::Stream(int percent)
{
    constexpr float kPause = 0.033f;
    constexpr Vector3 kScale{0.2f, 0.2f, 1.f}; // it grows on its way
    for (int left = GetBulletAmount(); left > 0; --left) {
        Bullet* blade = MakeBullet(percent, _GunPos ? _GunPos->Position() : GetGunPos(), bulletPrefabName);
        if (!blade)
            break;
        blade->SetLocalScale(kScale);
        blade->SetColliderSize(1.f);
        blade->SetSize(SizeOfPower());
        blade->SetBullet12Color(Tier());
        blade->OnBulletMainShip5Setup(0.f);
        co_await Seconds(kPause);
    }
    OnShotDone();
}

Routine SPMainShip5Shoot::Cone(int percent)
{
    std::vector<float> angles =
        AnglesOfCone(_bulletNumMini, kAngleOfBullet * static_cast<float>(_bulletNumMini));
    Utilss::Shuffle(angles);
    for (const float angle : angles) {
        Bullet* bullet = MakeBullet(percent, GetGunPos(), bulletMiniPrefabName);
        if (!bullet)
            break;
        bullet->SetSprite("bullet_44");
        FireAlong(*bullet, angle);
        bullet->SetEndEffect(kSpecialEnd);
        OnBulletAppear();
        co_await NextFrame();
    }
}

void SPMainShip5Shoot::Describe(Fields& fields)
{
    MainShipShot::Describe(fields);
    fields("GunPos", _GunPos)("bulletNumMini", _bulletNumMini)("bulletPrefabName", bulletPrefabName);
    fields("bulletMiniPrefabName", bulletMiniPrefabName);
}
