#include "combat/MainPart.h"

#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/HPBar.h"
#include "combat/PartSprite.h"
#include "combat/Percent.h"
#include "combat/ShootPattern.h"
#include "combat/Turning.h"
#include "engine/anim/Animator.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(MainPart);
REGISTER_COMPONENT(WeaponConnector);

namespace {
constexpr float kFastestEnemy = 0.2f; // seconds to reload
constexpr int kLeastMainGrowth = -25; // of the main gun's damage
} // namespace

void MainPart::OnCreate()
{
    CharacterPart::OnCreate();
    isBossMode = Battle::Get().IsBossShared();
}

void MainPart::init(int id, int level, int rank, float value1, float value2, Character* owner,
                    bool isFixedPosition)
{
    Withdraw();
    m_PartType = PartType::MAIN;
    IsDead2 = IsHoldingFire = false;
    IsFixedPosition = isFixedPosition;
    CharacterPart::init(id, level, rank, value1, value2, owner, false);
    const Character* giver = owner && owner->IsSub && owner->m_Owner ? owner->m_Owner.Get() : owner;
    m_BuffInfo.m_OwnerID = giver ? giver->ID() : 0;
    UpdateImage();
    IsReady = IsFinishedShoot = true;
    m_FireType = m_PartInfo ? m_PartInfo->shootType : 0;
    ApplyWeaponEffect();

    if (m_PartSprite)
        m_PartSprite->SetActiveImage(true);
    SetActiveDeadImage(false);
    ShowDeadEffect(false);

    onDestroyEvent.Clear();
    onStartShootEvent.Clear();
    onShootDoneEvent.Clear();
    if (!m_ShootPattern)
        return;
    ShootPattern& pattern = *m_ShootPattern;
    pattern.ClearAllEvent();
    pattern.SetBulletInfo(m_BulletInfo);
    pattern.SetWeaponInterface(this);
    // In the object's name, so that kinds of guns may add and remove listeners in their own.
    Object* const self = &GetObject();
    pattern.onBulletAppearCallback.Add(self, [this] { PlayFireEffect(); });
    pattern.onStartShootCallback.Add(self, [this] { IsFinishedShoot = false; });
    pattern.onShotDoneCallback.Add(self, [this] {
        IsFinishedShoot = true;
        DoShootDoneEvent();
    });
    pattern.Reset();
}

// --- Every frame.

void MainPart::OnFrame()
{
    PlaceHpBar();
    if (IsReady && !IsDead())
        OnRunning();
}

void MainPart::OnRunning()
{
    if (IsFacingToTarget)
        OnFacingToTarget();
}

void MainPart::OnFacingToTarget()
{
    if (!m_Target)
        return;
    const Vector3 way = m_Target->Position() - Position();
    const float aim = std::atan2(way.y, way.x) * kRadToDeg + m_OffsetAngleRotation;
    GetObject().SetAngle(EaseAngle(GetObject().Angle(), aim, GameTime::Delta() * m_RotationSpeed));
}

void MainPart::FaceToTarget(Object* target)
{
    IsFacingToTarget = true;
    m_Target = target;
}

// --- Reloading and firing.

void MainPart::OnReloading()
{
    if (m_CurrentReloadTime > 0.f)
        m_CurrentReloadTime -= GameTime::Delta();
}

void MainPart::ChangeReloadTime(float seconds)
{
    m_ReloadTime = seconds;
    m_CurrentReloadTime = std::min(m_CurrentReloadTime, seconds);
}

bool MainPart::IsReadyToShoot() const
{
    return m_CurrentReloadTime <= 0.f && !IsDead() && IsReady && !IsHoldingFire;
}

void MainPart::Fire()
{
    if (IsDead())
        return;
    Reload();
    DoStartShootEvent();
    StopPrefireEffect();
    if (m_ShootPattern)
        m_ShootPattern->Shoot();
}

void MainPart::SetFixedFireDirection(Vector3 direction)
{
    if (m_ShootPattern)
        m_ShootPattern->SetFixedFireDirection(direction);
}

Vector3 MainPart::GetGunPos() const
{
    if (m_GunPos)
        return m_GunPos->Position();
    return m_Owner ? m_Owner->Position() : Position();
}

float MainPart::GetAttackSpeed() const
{
    const IngameType type = m_Owner ? m_Owner->GetIngameType() : m_IngameType;
    return m_PartInfo ? m_PartInfo->GetAttackSpeedByLevel(m_Level, type, kFastestEnemy) : m_ReloadTime;
}

int MainPart::GetDamage() const
{
    if (!m_PartInfo)
        return 0;
    const int growth = Truncated(m_PartInfo->increaseDamage * static_cast<float>(m_Level - 1));
    if (!m_Owner)
        return m_PartInfo->damage + growth;
    const bool isMainShip = m_Owner->GetIngameType() == IngameType::MAIN_FIGHTER;
    int damage = m_PartInfo->damage + (isMainShip ? std::max(growth, kLeastMainGrowth) : growth);
    // The player's ships have a damage of their own, in percent.
    if (isMainShip || m_Owner->IsSub)
        damage = static_cast<int>(static_cast<std::int64_t>(damage) * m_Owner->GetBaseDamage() / 100);
    return m_Owner->CountDamage(damage);
}

int MainPart::GetBulletAmount() const
{
    if (!m_PartInfo)
        return 0;
    if (!m_Owner)
        return m_PartInfo->bulletAmount;
    if (m_Owner->GetIngameType() == IngameType::ENEMY)
        return m_PartInfo->GetBulletAmountByLevel(m_Level, IngameType::ENEMY);
    const int booster = m_Owner->IsSub && m_Owner->m_Owner ? m_Owner->m_Owner->GetCurrentBooster() / 2
                                                           : m_Owner->GetCurrentBooster();
    return m_PartInfo->bulletAmount + booster * m_PartInfo->GetIncreaseBulletAmount();
}

// --- What it gives its bullets.

float MainPart::RecountBulletSpeed(float speed) const
{
    if (!m_Owner)
        return speed;
    const Character& ship = m_Owner->IsSub && m_Owner->m_Owner ? *m_Owner->m_Owner : *m_Owner;
    return speed * (1.f - ship.GetSlowRate() / 100.f);
}

float MainPart::GetMainBuff() const
{
    return m_PartInfo ? m_PartInfo->GetValue1(m_Level) : 0.f;
}

void MainPart::ApplyWeaponEffect()
{
    m_BuffInfo.Init(BuffTypeID::NONE, m_PartInfo ? m_PartInfo->GetValue2(m_Level) : 0.f, false);
}

void MainPart::ConfigBulletInfo()
{
    if (!m_PartInfo)
        return;
    const PartInfo& row = *m_PartInfo;
    BulletInfo& bullet = *m_BulletInfo;
    IsDivideDamage = false;
    m_BulletType = BulletType::STRAIGHT;

    bullet.bulletName = row.bulletName;
    bullet.bulletSpriteName = row.bulletAssetName;
    bullet.bulletMaxSpeed = RecountBulletSpeed(row.bulletMaxSpeed);
    bullet.bulletMinSpeed = RecountBulletSpeed(row.bulletMinSpeed);
    bullet.bulletSpeed =
        RecountBulletSpeed(row.bulletSpeed + row.bulletIncreaseSpeed * static_cast<float>(m_Level));
    bullet.bulletAccel = RecountBulletSpeed(row.bulletAccelSpeed);
    bullet.bulletAccelTurn = row.bulletAccelTurn;

    bullet.damage = GetDamage();
    bullet.percentage = 100;
    bullet.isDivideDamage = IsDivideDamage;
    bullet.criticalChance = 1.f;
    bullet.isAoeExplosion = false;

    bullet.endEffectName = row.endEffectName;
    bullet.isRotate = row.isRotateBullet;
    bullet.isShakeCam = row.isShakeCamBullet;
    bullet.isFollowingCamera = false;

    bullet.explosionColor = m_BulletExplosionColor;
    bullet.bulletType = m_BulletType;
    bullet.buffInfo = m_BuffInfo;
    if (m_Owner) {
        bullet.enemyTarget = m_Owner->GetEnemyType();
        bullet.bulletSide = m_Owner->Side();
    }
}

void MainPart::Describe(Fields& fields)
{
    CharacterPart::Describe(fields);
    fields("ShootPattern", m_ShootPattern)("GunPos", m_GunPos)("Collider", m_Collider)("Size", m_Size);
    fields("DeadPos", m_DeadPos)("DeadImage", m_DeadImage)("DeadSpriteName", m_DeadSpriteName);
    fields("DeadEffect", m_DeadEffect)("IsHasExplosionEffect", IsHasExplosionEffect);
    fields("FireEffect", m_FireEffect)("PrefireEffect", m_PrefireEffect)("HeadGunEffects", m_HeadGunEffects);
    fields("HpBar", m_HpBar)("HpBarOffset", m_HpBarOffset)("ShootAnimName", m_ShootAnimName);
    fields("RotationSpeed", m_RotationSpeed)("OffsetAngleRotation", m_OffsetAngleRotation);
}
