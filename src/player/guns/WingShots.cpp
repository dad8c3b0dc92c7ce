/*
 * Fires what the wing guns shoot: bombs, shells, streams, bursts and a beam. A shot either does
 * its work at once in Shoot or runs as the routine Shot, which waits between bullets; both report
 * their end with OnShotDone, on which the gun can build. When no bullet can be made, the loops
 * stop early but still report it. The beam is different: its routine only switches it on and off,
 * while OnFrame stretches it and deals its damage as long as IsLaserFire is set.
 */
#include "player/guns/WingShots.h"

#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/MainPart.h"
#include "engine/core/Random.h"
#include "engine/draw/LineRenderer.h"
#include "engine/scene/World.h"
#include "framework/MatchPause.h"
#include "framework/Utilss.h"
#include "player/guns/WingGuns.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(SPSubShipShoot1);
REGISTER_COMPONENT(SPSubShipShoot2);
REGISTER_COMPONENT(SPSubShipShoot3);
REGISTER_COMPONENT(SPSubShipShoot4);
REGISTER_COMPONENT(SPSubShipShoot5);

namespace {
constexpr float kShortLife = 3.f; // seconds
} // namespace

// --- Wing ship 1.

void SPSubShipShoot1::Shoot()
{
    constexpr float kGap = 0.5f, kSize = 0.8f;
    OnStartShoot();
    const int count = GetBulletAmount();
    // Two bombs have 80 percent each, three 75 and four 70, so each bomb is weaker but the row is
    // stronger: 160, 225 and 280 percent together.
    const int percent = count >= 2 && count <= 4 ? 90 - 5 * count : 100;
    // The half of the count is a whole number: three bombs stand at -0.5, 0 and 0.5, four at -1,
    // -0.5, 0 and 0.5.
    for (int i = 0; i < count; ++i) {
        Bullet* bomb =
            MakeBullet(percent, GetGunPos() + Vector3{kGap * static_cast<float>(i - count / 2), 0.f});
        if (!bomb)
            break;
        bomb->SetSide(m_BulletInfo->bulletSide);
        bomb->SetSize(kSize);
        bomb->ChaseToTarget(nullptr);
        bomb->SetMaxLifeTime2(kShortLife);
    }
    OnShotDone();
}

// --- Wing ship 2.

Routine SPSubShipShoot2::Shot()
{
    constexpr int kPercents[] = {100, 100, 75, 70, 60, 60};
    constexpr int kTiers = 6;
    constexpr float kSpecialSize = 1.2f;
    const int count = GetBulletAmount();
    // The count is the index, so the first entry is never read. Two shells have 75 percent each,
    // five have 60, together 300.
    const int percent = count > 0 && count < static_cast<int>(std::size(kPercents)) ? kPercents[count] : 100;
    // Every ten levels bring another picture, up to the sixth: levels 1 to 10 give ".1", level 25
    // gives ".3", and from 51 on it stays ".6". The name is kept in a field because the quills use
    // it after the shell has ended.
    const int level = ProfileManager::Instance ? Profile().GetCurrentPartLevel(PartType::SUB) : GunLevel();
    m_BulletSpriteName =
        m_BulletInfo->bulletSpriteName + "." + std::to_string(std::clamp((level - 1) / 10 + 1, 1, kTiers));
    for (int left = count; left > 0; --left) {
        Bullet* shell = MakeBullet(percent, GetGunPos());
        if (!shell)
            break;
        shell->UpdateImage(m_BulletSpriteName);
        if (IsSpecialShoot()) {
            shell->SetExecuteCallback({this, [this](Bullet& ended) { OnBroken(ended); }});
            shell->SetSize(kSpecialSize);
        }
        // The mark is just ahead of the shell itself, so it flies the way the gun points.
        shell->FireTowardTarget(shell->Position() + GetFireDirection());
        OnBulletAppear();
        // The wait follows the last shell, too, so OnShotDone comes one such pause after it.
        co_await Seconds(m_FireRate);
    }
    OnShotDone();
}

void SPSubShipShoot2::OnBroken(const Bullet& shell)
{
    constexpr float kSlower = 2.f / 3.f, kBraking = -5.f, kLowestSpeed = 5.f;
    // Multiplying before dividing keeps the loss below one point: a shell of 50 with 30 percent
    // gives quills of 15. This value replaces the damage that MakeBullet set.
    const int quillDamage = shell.m_Damage * m_SpecialShootDamagePercentage / 100;
    for (const float angle : AnglesAround(4, 45.f)) {
        Bullet* quill = MakeBullet(100, shell.Position());
        if (!quill)
            return;
        quill->m_Damage = quillDamage;
        quill->m_Accel = kBraking;
        // Starting speed and limit shrink alike, so a base speed of 15 becomes 10; the negative
        // acceleration then slows the quill, with 5 as its lowest speed.
        quill->m_Speed = quill->m_BaseSpeed * kSlower;
        quill->m_MaxSpeed *= kSlower;
        quill->m_MinSpeed = kLowestSpeed;
        quill->UpdateImage(m_BulletSpriteName);
        FireAlong(*quill, angle);
    }
}

// --- The plain stream.

Routine SPSubShipShoot3::Shot()
{
    // The amount is read once, so a change of power level in the middle of a stream counts only
    // from the next shot.
    for (int left = GetBulletAmount(); left > 0; --left) {
        Bullet* bullet = MakeBullet(ShareOf(), GetGunPos());
        if (!bullet)
            break;
        bullet->FireTowardTarget(bullet->Position() + GetFireDirection());
        OnBulletAppear();
        co_await Seconds(m_FireRate);
    }
    OnShotDone();
}

// --- Wing ship 4.

Routine SPSubShipShoot4::Shot()
{
    constexpr float kPause = 0.02f, kSpray = 0.01f;
    constexpr int kPercentPerBooster = 5;
    OnStartShoot();
    const MainPart* gun = GetWeapon();
    const int booster = gun && gun->Owner() ? gun->Owner()->GetCurrentBooster() : 0;
    const Skill* skill = IsSpecialShoot() ? WingGuns::PlayerSkill(WingGuns::kFrenzy) : nullptr;
    // A share of 40 at power level 4 with skill level 3 gives 40 + 20 + 3 = 63 percent. Without an
    // owner the power level adds nothing.
    const int percent = ShareOf() + kPercentPerBooster * booster + (skill ? skill->level : 0);
    for (int left = GetBulletAmount(); left > 0; --left) {
        Bullet* bullet = MakeBullet(percent, GetGunPos());
        if (!bullet)
            break;
        bullet->SetSide(m_BulletInfo->bulletSide);
        // The mark is read anew for each bullet, so a ship that turns during the burst bends it.
        // Without a mark the bullets go straight ahead.
        const Vector3 mark = Dir ? Dir->Position() : bullet->Position() + GetFireDirection();
        bullet->FireTowardTarget(mark + Vector3{Random::Range(-kSpray, kSpray), 0.f});
        bullet->SetMaxLifeTime2(kShortLife);
        co_await Seconds(kPause);
    }
    OnShotDone();
}

void SPSubShipShoot4::Describe(Fields& fields)
{
    PlayerShot::Describe(fields);
    fields("Dir", Dir);
}

// --- The beam.

void SPSubShipShoot5::OnStart()
{
    damage = GetDamage();
    // This is the beam's upper end. Without such an object OnFrame returns early and the beam
    // burns nobody.
    TopTransform = FindObjectWithTag("TopBorderWall");
}

void SPSubShipShoot5::Shoot()
{
    if (IsSpecialShoot())
        ShotSpecial();
    PlayerShot::Shoot();
}

void SPSubShipShoot5::ShotSpecial()
{
    constexpr int kHeavy = 10;
    if (!StartPoint)
        return;
    if (Bullet* bullet = MakeBullet(100, StartPoint->Position(), "Bullet_6")) {
        bullet->m_Damage *= kHeavy;
        bullet->OnBulletMainShip4Setup(0.f);
    }
}

Routine SPSubShipShoot5::Shot()
{
    constexpr float kBurning = 1.5f;
    OnStartShoot();
    if (Laser) {
        Laser->GetObject().SetActive(true);
        Laser->SetWidth(laserWidth);
    }
    IsLaserFire = true;
    m_Hits.Restart();
    // The beam burns for 1.5 seconds, then the fire rate passes before the shot counts as done.
    co_await Seconds(kBurning);
    StopFire();
    co_await Seconds(m_FireRate);
    OnShotDone();
}

void SPSubShipShoot5::StopFire()
{
    // The flag ends the damage, the rest only the picture. The routine isn't stopped here, so this
    // can run again at its end and changes nothing more.
    IsLaserFire = false;
    if (Laser) {
        Laser->SetWidth(0.f);
        Laser->GetObject().SetActive(false);
    }
}

void SPSubShipShoot5::OnDisable()
{
    StopFire();
}

void SPSubShipShoot5::OnFrame()
{
    if (!IsLaserFire || !StartPoint || !TopTransform)
        return;
    // The beam is upright whatever the ship's angle: from a start at height -6 to a wall at 9 it
    // is 15 long.
    const Vector3 from = StartPoint->Position(), end{from.x, TopTransform->Position().y};
    if (Laser)
        Laser->SetPoint(1, {0.f, (end - from).Length()});
    // The check stands after the drawing, so the beam keeps its length in a pause but hits nobody.
    if (MatchPause::IsOn())
        return;
    // More than one hit can be due in a long frame; each casts its own ray, since the one before
    // may have removed a target.
    for (int due = m_Hits.Due(); due > 0; --due)
        CheckRaycast(from, end);
}

void SPSubShipShoot5::CheckRaycast(Vector3 BeginPoint, Vector3 EndPoint)
{
    constexpr float kReach = 90.f;
    // Targets are gathered before any is hit, because OnHit may remove objects that the ray's
    // results still point to. A reference that has become empty, or had no target from the start,
    // is skipped below.
    std::vector<std::pair<Ref<IngameObject>, Vector2>> burnt;
    for (const RayHit& hit :
         Physics::CastRayAll(BeginPoint.XY(), (EndPoint - BeginPoint).XY(), kReach, m_LaserMaskLayer))
        burnt.emplace_back(IngameObject::Behind(*hit.collider), hit.point);
    for (const auto& [target, point] : burnt)
        if (target)
            target->OnHit(damage, point);
}

void SPSubShipShoot5::Describe(Fields& fields)
{
    PlayerShot::Describe(fields);
    fields("Laser", Laser)("StartPoint", StartPoint)("LaserMaskLayer", m_LaserMaskLayer)("laserWidth",
                                                                                         laserWidth);
}
