#include "player/guns/WeaponMainPlayer.h"

#include "combat/LaserController.h"
#include "config/GameData.h"
#include "engine/anim/Animator.h"
#include "framework/MatchPause.h"
#include "player/Fighter.h"
#include "player/guns/MainShipShots.h"

REGISTER_COMPONENT(WeaponMainPlayer);

namespace {
constexpr int kLaser = 3;
constexpr int kPlayers = 1 << 8, kEnemies = 1 << 9, kWalls = 1 << 10;
constexpr int kMostOwnPicture = 4; // power level; above it the gun keeps its picture at a swap
} // namespace

// --- Set-up.

void WeaponMainPlayer::init(int id, int level, int rank, float value1, float value2, Character* owner,
                            bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    IsSuper = false;
    const bool isEnemy = owner && owner->GetIngameType() == IngameType::ENEMY;
    m_LaserLayerMask = (isEnemy ? kPlayers : kEnemies) | kWalls;
    m_SpecialLaserLayerMask = kWalls;
    ConnectShots();
    ShowLaserOfPart();
    InitSkill();
}

void WeaponMainPlayer::ConnectShots()
{
    for (MainShipShot* shot : GetObject().GetAllInChildren<MainShipShot>()) {
        shot->ClearAllEvent();
        shot->SetWeaponInterface(this);
        shot->SetBulletInfo(m_BulletInfo);
        shot->onBulletAppearCallback.Add(this, [this] { PlayFireEffect(); });
        shot->SetBulletImpactCallback({this, [this] { OnBulletImpactCallback(); }});
        shot->Reset();
    }
    if (m_MainShip3ShootPattern)
        m_MainShip3ShootPattern->SetLayerMask(m_LaserLayerMask);
}

void WeaponMainPlayer::ChangePart(int id, int level, int rank, float value1, float value2)
{
    // What the old gun has still to fire would come out as the new one's.
    if (MainShipShot* shot = ShotOf(m_ID))
        shot->StopAllRoutines();
    MainPart::ChangePart(id, level, rank, value1, value2);
    if (m_Owner && m_Owner->GetCurrentBooster() <= kMostOwnPicture)
        UpdateImage();
    ShowLaserOfPart();
    IsFinishedShoot = true;
    m_FireType = m_PartInfo ? m_PartInfo->shootType : 0;
    ApplyWeaponEffect();
    ConfigBulletInfo();
    InitSkill();
}

void WeaponMainPlayer::ConfigBulletInfo()
{
    MainPart::ConfigBulletInfo();
    m_BulletInfo->glowColor = GameData::GetExplosionColor(m_BulletInfo->explosionColor);
}

MainShipShot* WeaponMainPlayer::ShotOf(int gun) const
{
    switch (gun) {
    case 1:
        return m_MainShip1ShootPattern;
    case 2:
        return m_MainShip2ShootPattern;
    case kLaser:
        return m_MainShip3ShootPattern;
    case 73:
        return m_MainShip4ShootPattern;
    case 96:
        return m_MainShip5ShootPattern;
    default:
        return nullptr;
    }
}

Fighter* WeaponMainPlayer::GetFighter() const
{
    return dynamic_cast<Fighter*>(m_Owner.Get());
}

// --- Firing.

void WeaponMainPlayer::Fire()
{
    Reload();
    MainShipShot* shot = ShotOf(m_ID);
    if (!shot)
        return;
    MainWeaponSkillCooldown& skill = m_MainWeaponSkillCooldown;
    const bool isSpecial = skill.IsGoodToDoSkill();
    shot->SetSpecialShoot(isSpecial);
    shot->SetSpecialShootLevel(skill.level);
    shot->Shoot();
    if (!isSpecial)
        return;
    skill.Reload();
    skill.m_SkillState = SkillState::COOLDOWN;
    if (Fighter* ship = GetFighter())
        ship->StopSkillChargeEffect();
}

void WeaponMainPlayer::StopFire()
{
    MainPart::StopFire();
    SetActiveLaser(false);
}

int WeaponMainPlayer::GetBulletAmount() const
{
    const MainShipShot* shot = ShotOf(m_ID);
    return shot && m_PartInfo && m_Owner
               ? shot->CountingBulletAmountByBooster(m_Owner->GetCurrentBooster(), *m_PartInfo)
               : 0;
}

float WeaponMainPlayer::GetReloadTime() const
{
    const bool isQuicker = IsSuper && (m_ID == 1 || m_ID == 2 || m_ID == 73);
    return isQuicker ? m_ReloadTime * 0.5f : m_ReloadTime;
}

void WeaponMainPlayer::OnBulletImpactCallback()
{
    if (const Fighter* ship = GetFighter())
        PlayerShot::PlayHit(ship->GetCharacterInfo()->id);
}

// --- Every frame.

void WeaponMainPlayer::OnRunning()
{
    MainPart::OnRunning();
    if (IsLaserOn)
        DrawLaser();
    if (!MatchPause::IsOn())
        OnUpdateAbilityPower();
}

// --- The laser's picture. Its shot does the damage.

void WeaponMainPlayer::DrawLaser()
{
    constexpr float kReach = 50.f, kSwelling = 1.2f, kWidening = 0.07f;
    if (!m_LaserController)
        return;
    const bool isSpecial = m_MainShip3ShootPattern && m_MainShip3ShootPattern->IsSpecialShoot();
    // A piercing beam swells with its power and sinks back.
    const float power =
        isSpecial ? m_MainShip3ShootPattern->m_SpecialTime / SPMainShipShoot3::kSpecialSeconds : 0.f;
    // Its picture widens more with each power level than with the last.
    const float width =
        m_LaserWidth * (1.f + kWidening * static_cast<float>(m_Owner ? m_Owner->GetCurrentBooster() : 0)) +
        kSwelling * power;
    if (width != std::exchange(m_ShownLaserWidth, width))
        m_LaserController->SetSize(width);
    const Vector3 from = Position();
    const auto hit = Physics::CastRay(from.XY(), GetFireDirection().XY(), kReach,
                                      isSpecial ? m_SpecialLaserLayerMask : m_LaserLayerMask);
    if (!hit)
        return;
    const Vector3 end = hit->point;
    m_LaserController->SetPosition({}, end - from, end);
    m_LaserController->SetActiveHitPoint(!hit->collider->HasTag("BorderWall") &&
                                         !hit->collider->HasTag("TopBorderWall"));
}

void WeaponMainPlayer::ShowLaserOfPart()
{
    IsLaserOn = m_LaserController && m_ID == kLaser;
    if (IsLaserOn)
        m_LaserController->SetupLaserImage();
    SetActiveLaser(IsLaserOn);
}

void WeaponMainPlayer::OnUpdateBooster()
{
    constexpr float kFlash = 0.9f, kFlashPerLevel = 0.2f;
    if (m_FireEffect && m_Owner)
        m_FireEffect->GetObject().SetLocalScale(
            kFlash + kFlashPerLevel * static_cast<float>(m_Owner->GetCurrentBooster()));
    // The ship's picture is built anew, and a charged one has to glow again.
    m_MainWeaponSkillCooldown.m_SkillState = SkillState::COOLDOWN;
    if (m_ID == kLaser)
        SetActiveLaser(true);
}

void WeaponMainPlayer::SetLaserWidth(float size)
{
    m_LaserWidth = size;
}

void WeaponMainPlayer::SetActiveLaser(bool isActive)
{
    if (m_LaserController)
        m_LaserController->SetActive(isActive && !IsHoldingFire);
}

// --- The special skill.

void WeaponMainPlayer::InitSkill()
{
    const Fighter* ship = GetFighter();
    const Skill* skill = ship && ship->GetCharacterInfo()
                             ? ship->GetSpecialSkillByMainShipID(ship->GetCharacterInfo()->id)
                             : nullptr;
    if (skill)
        m_MainWeaponSkillCooldown.Setup(skill->GetValue(), skill->level);
    else
        m_MainWeaponSkillCooldown.IsHasActiveSkill = false;
}

void WeaponMainPlayer::OnUpdateAbilityPower()
{
    MainWeaponSkillCooldown& skill = m_MainWeaponSkillCooldown;
    if (skill.IsHasActiveSkill)
        skill.UpdateCooldown();
    if (!skill.IsGoodToStartEffect())
        return;
    skill.m_SkillState = SkillState::CHARGE;
    if (Fighter* ship = GetFighter())
        ship->PlaySkillChargeEffect();
}

void WeaponMainPlayer::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("MainShip1ShootPattern", m_MainShip1ShootPattern);
    fields("MainShip2ShootPattern", m_MainShip2ShootPattern);
    fields("MainShip3ShootPattern", m_MainShip3ShootPattern);
    fields("MainShip4ShootPattern", m_MainShip4ShootPattern);
    fields("MainShip5ShootPattern", m_MainShip5ShootPattern);
    fields("LaserController", m_LaserController);
}
