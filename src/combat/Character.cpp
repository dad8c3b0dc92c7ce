#include "combat/Character.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "combat/HPBar.h"
#include "combat/HpBarManager.h"
#include "combat/MainPart.h"
#include "combat/PartSprite.h"
#include "combat/Percent.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(Character);

namespace {
constexpr int kSuperSeconds = 5;

template <class Call>
void ForParts(const std::vector<Ref<MainPart>>& parts, Call call)
{
    for (std::size_t i = 0; i < parts.size(); ++i)
        if (MainPart* part = parts[i])
            call(*part);
}

void FillChance(ChanceTable<bool>& table, float percent)
{
    table.ClearTable();
    table.AddItem(true, Truncated(percent));
    table.AddItem(false, 100 - Truncated(percent));
}
} // namespace

// --- In and out of play.

void Character::Init()
{
    IngameObject::Init();
    InitStateMachine();
}

void Character::InitStateMachine()
{
    m_StateMachine.SetCurrentState(StateInstance<CharacterWaitState>());
    m_StateMachine.SetGlobalState(StateInstance<CharacterGlobalState>());
}

bool Character::HandleMessage(const Telegram& telegram)
{
    return m_StateMachine.HandleMessage(telegram);
}

void Character::InitCharacterInfo(const CharacterInfo& info)
{
    m_CharacterInfo = &info;
    m_CharacterInfoID = info.id;
    SetCollider(info.GetSize());
}

void Character::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    const std::size_t guns = std::min(partInfos.size(), m_MainParts.size());
    for (std::size_t i = 0; i < guns; ++i) {
        const PartInfo* info = partInfos[i];
        MainPart* part = m_MainParts[i];
        if (!part || !info)
            continue;
        part->init(info->id, level, 1, info->value1, info->value2, this, true);
        part->initReloadTime(info->GetAttackSpeedByLevel(level, m_IngameType, m_MaxAttackSpeed));
    }
}

void Character::InitShieldPart(int id, int level, int rank, float value1, float value2)
{
    if (m_CorePart)
        m_CorePart->init(id, level, rank, value1, value2, this, false);
}

void Character::InitSubPart(int id, int level, int rank, float value1, float value2)
{
    if (m_SubPart)
        m_SubPart->init(id, level, rank, value1, value2, this, false);
}

void Character::InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel, int level)
{
    m_MaxHp = m_HP = m_BaseMaxHp = maxHp;
    m_Damage = m_BaseDamage = damage;
    m_Speed = m_BaseSpeed = speed;
    m_MaxSpeed = m_BaseMaxSpeed = maxSpeed;
    m_Acceleration = m_BaseAccelerationSpeed = accel;
    m_Level = level;
    m_BaseRegeneration = m_Regeneration = 0;
    m_TakenDamage = m_DecreaseDamage = m_IncreaseDamage = m_IncreaseSubShipDamage = 0.f;
    m_SlowRate = m_BlockChance = m_SlashChance = 0.f;
    m_BuffedIncrease = m_BuffedDecrease = 0;
    m_AddedBuffes.clear();
    m_BaseSuperTime = kSuperSeconds;
    IsDeactive = IsHoldingFire = false;
    if (m_Collider)
        m_Collider->SetEnabled(true);
    if (m_CorePart)
        m_Regeneration += Truncated(m_CorePart->GetRegeneration());

    IsShowHpBar = m_CharacterInfo && m_CharacterInfo->isShowHP;
    GiveBackHpBar();
    if (IsShowHpBar && HpBarManager::Instance)
        m_HpBar = HpBarManager::Instance->PullHpBar(m_CharacterInfo->size)->Get<HPBar>();
    PlaceHpBar(); // it still lies where it was last used
    SetHPBar(100.f);
    UpdateImage();
    ShowHpBar(false);
    m_CurrentHpBarShowTime = 0.f;
}

void Character::InitWeaponBulletInfo()
{
    ForParts(m_MainParts, [](MainPart& part) { part.ConfigBulletInfo(); });
}

void Character::Reset()
{
    UnregisterInScene();
    ForParts(m_MainParts, [](MainPart& part) { part.Withdraw(); });
    IsDeactive = true;
    m_StateMachine.ChangeState<CharacterWaitState>();
    GetObject().SetLocalScale(1.f);
    GetObject().SetLocalAngle(0.f);
    m_DoneOrbitCallback = m_DeadCallback = nullptr;
    m_Orbits.clear();
    m_ChasingTarget = nullptr;
    m_Owner = nullptr;
    IsFollowCamera = IsMovePath = IsHoldingFire = IsSub = IsInSideCamera = false;
    m_HP = 0;
    m_MaxHp = m_BaseMaxHp;
    m_Speed = m_BaseSpeed;
    m_MaxSpeed = m_BaseMaxSpeed;
    m_Regeneration = m_BaseRegeneration;
    GiveBackHpBar();
    if (m_Image)
        m_Image->Reset();
}

// --- Every frame.

void Character::OnRunning()
{
    OnReregenary();
    CountDownBuffs();
    OnShowingHpBar();
    if (IsAI && !Battle::Get().IsAIOn())
        return;
    OnWeaponRunning();
    Object& object = GetObject();
    if (IsRotating)
        object.SetLocalAngle(object.LocalAngle() + rotateToTarget(m_EndRotatingAngle));
    if (IsFollowCamera)
        object.SetPosition(object.Position() + Battle::Get().CameraMovement());
    PlaceHpBar();
}

void Character::OnReregenary()
{
    if (m_Regeneration < 1)
        return;
    m_CurrentRegenTime -= GameTime::Delta();
    if (m_CurrentRegenTime <= 0.f) {
        m_CurrentRegenTime += 1.f;
        Regen();
    }
}

void Character::Regen()
{
    if (m_HP < m_MaxHp)
        AddHp(static_cast<int>(static_cast<std::int64_t>(m_MaxHp) * m_Regeneration / 100));
}

// --- Guns.

void Character::OnWeaponRunning()
{
    if (IsHoldingFire)
        return;
    ForParts(m_MainParts, [this](MainPart& part) {
        part.OnReloading();
        if (part.IsReadyToShoot())
            Fire();
    });
}

void Character::Fire()
{
    ForParts(m_MainParts, [this](MainPart& part) {
        if (!part.IsReadyToShoot())
            return;
        if (IsAI)
            part.SetFireDirection(GetFireDirection());
        part.Fire();
    });
}

Vector3 Character::GetFireDirection() const
{
    return IsAI ? Battle::Get().PlayerPosition() - Position() : Vector3{0.f, 1.f};
}

void Character::StopFire()
{
    ForParts(m_MainParts, [](MainPart& part) { part.StopFire(); });
}

void Character::ResumeFire()
{
    ForParts(m_MainParts, [](MainPart& part) { part.ResumeFire(); });
}

void Character::ReloadAll()
{
    ForParts(m_MainParts, [](MainPart& part) { part.Reload(); });
}

// --- Hurt and killed.

void Character::OnHit(int damage, Vector3 /*hitPos*/)
{
    Damaged(damage);
}

void Character::Damaged(int damage)
{
    if (damage < 1 || m_HP < 1)
        return;
    const std::int64_t taken = static_cast<std::int64_t>(damage) + PercentOf(m_TakenDamage, damage);
    m_HP = Truncated(static_cast<double>(m_HP - taken));
    if (m_HP < 1)
        Dead();
    UpdateHpBar();
    if (m_HP > 0)
        ShowHpBar(true);
}

void Character::Dead()
{
    // Two hits of one moment may both be deadly.
    if (IsDeactive || m_StateMachine.IsInState<CharacterDeadState>())
        return;
    m_HP = 0;
    if (m_Collider)
        m_Collider->SetEnabled(false);
    ShowHpBar(false);
    m_StateMachine.ChangeState<CharacterDeadState>();
}

void Character::OnStartDead()
{
    m_DeadCallback();
}

int Character::CountDamage(int damage) const
{
    return damage + PercentOf(m_IncreaseDamage, damage) - PercentOf(m_DecreaseDamage, damage);
}

int Character::CountTakenDamage(int damage) const
{
    return damage + PercentOf(m_TakenDamage, damage);
}

// --- Hit points and their bar.

void Character::SetHp(int hp)
{
    m_HP = std::clamp(hp, 0, std::max(m_MaxHp, 0));
    UpdateHpBar();
}

void Character::AddHp(int hp)
{
    SetHp(Truncated(static_cast<double>(m_HP) + hp));
    ShowHpBar(true);
}

void Character::AddPerHp(int percent)
{
    AddHp(PercentOf(static_cast<float>(percent), m_MaxHp));
}

void Character::AddPermanentPercentHp(double percent)
{
    const int added = Truncated(m_MaxHp * percent / 100.);
    m_MaxHp += added;
    m_HP += added;
}

void Character::SetHPBar(float percent)
{
    if (m_HpBar)
        m_HpBar->SetCurrentPercentHP(percent);
}

void Character::ActiveHpBar(bool isActive)
{
    if (m_HpBar)
        m_HpBar->GetObject().SetActive(isActive);
}

void Character::ShowHpBar(bool isActive)
{
    if (!isActive) {
        ActiveHpBar(false);
    } else if (m_HpBar && m_CharacterInfo && m_CharacterInfo->isShowHP) {
        ActiveHpBar(true);
        m_CurrentHpBarShowTime = m_HpBarShowTime;
    }
}

void Character::OnShowingHpBar()
{
    if (m_CurrentHpBarShowTime <= 0.f)
        return;
    m_CurrentHpBarShowTime -= GameTime::Delta();
    if (m_CurrentHpBarShowTime <= 0.f)
        ActiveHpBar(false);
}

void Character::PlaceHpBar()
{
    if (m_HpBar)
        m_HpBar->GetObject().SetPosition(Position() + Vector3{0.f, m_HpBarOffset});
}

void Character::GiveBackHpBar()
{
    if (m_HpBar && HpBarManager::Instance)
        HpBarManager::Instance->PushHpBar(&m_HpBar->GetObject());
    m_HpBar = nullptr;
}

// --- Power level.

void Character::AddBooster(int amount)
{
    if (m_CurrentBooster < kHighestPower) {
        m_PreviousBooster = m_CurrentBooster;
        m_CurrentBooster = std::clamp(m_CurrentBooster + amount, 0, kHighestPower);
    } else if (m_CurrentBooster == kSuperPower) {
        m_PreviousBooster = std::clamp(m_PreviousBooster + amount, 0, kHighestPower);
    }
}

void Character::SubtractBooster(int amount)
{
    if (m_CurrentBooster >= 1)
        m_CurrentBooster = std::clamp(m_CurrentBooster - amount, 0, kSuperPower);
}

void Character::ChangeToSuper()
{
    if (m_CurrentBooster != kSuperPower)
        m_PreviousBooster = std::exchange(m_CurrentBooster, kSuperPower);
}

// --- Picture and collider.

void Character::UpdateImage()
{
    if (!m_CharacterInfo || !m_Image)
        return;
    std::string name = m_CharacterInfo->assetName;
    if (m_IngameType == IngameType::ALLIANCE || m_IngameType == IngameType::MAIN_FIGHTER) {
        const MainPart* gun = m_MainParts.empty() ? nullptr : m_MainParts.front().Get();
        name += "_" + std::to_string((gun ? gun->Level() : 0) / 10 + 1);
    } else if (m_CharacterInfo->isChangeImage) {
        name += "_" + std::to_string(m_Level);
    }
    m_Image->Init();
    m_Image->SetSprite(SpriteManager::GetSpriteByName(name));
}

void Character::SetImageLocalScale(Vector3 scale)
{
    if (m_Image)
        m_Image->SetLocalScale(scale);
}

void Character::SetCollider(float size)
{
    if (!IsSpecialCollider)
        return;
    if (auto* circle = dynamic_cast<CircleCollider*>(m_Collider.Get()))
        circle->m_Radius = size;
}

// --- Drops and gold.

void Character::InitDrop(float deadDropRate, float damagedDropRate, int goldEarn)
{
    FillChance(m_DeadDropChanceTable, deadDropRate);
    FillChance(m_DamagedDropChanceTable, damagedDropRate);
    m_BaseGoldEarn = goldEarn;
}

bool Character::IsGoodToDeadDrop()
{
    return m_DeadDropChanceTable.GetRandomItem();
}

int Character::GetEarningGold() const
{
    const int difficulty = static_cast<int>(Battle::Get().GetDifficulty());
    const float gold = static_cast<float>(difficulty + 1) * static_cast<float>(m_BaseGoldEarn);
    return Truncated(Random::Range(std::max(0.9f * gold, 1.f), 1.1f * gold));
}

void Character::Describe(Fields& fields)
{
    IngameObject::Describe(fields);
    fields("IsAI", IsAI)("TargetType", m_TargetType)("MainParts", m_MainParts)("CorePart", m_CorePart)(
        "SubPart", m_SubPart);
    fields("Image", m_Image)("Collider", m_Collider)("IsSpecialCollider", IsSpecialCollider);
    fields("HpBarOffset", m_HpBarOffset)("MaxAttackSpeed", m_MaxAttackSpeed)("IsFollowCamera",
                                                                             IsFollowCamera);
    fields("RotateSpeed", m_RotateSpeed)("HoverOffsetX", m_HoverOffsetX)("HoverOffsetY", m_HoverOffsetY);
    fields("HoverMinOffsetCameraY", m_HoverMinOffsetCameraY)("HoverMaxOffsetCameraY",
                                                             m_HoverMaxOffsetCameraY);
    fields("IsUsingFacingMoveInHover", IsUsingFacingMoveInHover);
}
