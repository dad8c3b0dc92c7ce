// A gun as a target of its own, and what is seen of a gun: pictures, flashes, wrecks.
#include "combat/MainPart.h"

#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/HPBar.h"
#include "combat/HpBarManager.h"
#include "combat/PartSprite.h"
#include "combat/ShootPattern.h"
#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Random.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"

namespace {
constexpr float kFlash = 0.5f, kFadeSeconds = 0.15f;
constexpr int kBossDropChance = 5; // percent of the hits
} // namespace

// --- A target of its own.

void MainPart::ActiveStandalone(int maxHP)
{
    IsInSideCamera = IsStandalone = true;
    ActiveCollider(true);
    m_MaxHp = m_HP = maxHP;
    ActiveHpBar(true);
    SetHpBar(100.f);
    RegisterInScene();
}

void MainPart::Withdraw()
{
    if (IsStandalone)
        UnregisterInScene();
    IsStandalone = false;
    ActiveCollider(false);
    GiveBackHpBar();
}

void MainPart::OnHit(int damage, Vector3 /*hitPos*/)
{
    if (IsDead())
        return;
    if (!isBossMode) {
        Damaged(m_Owner ? m_Owner->CountTakenDamage(damage) : damage);
        return;
    }
    ShowHit();
    Battle::Get().CountBossDamage(damage);
    if (Random::Range(0, 100) < kBossDropChance)
        Battle::Get().ForceDropBossMode(Position());
}

void MainPart::ShowHit()
{
    Flash();
    SoundManager::PlayHit();
}

void MainPart::Damaged(int damage)
{
    ShowHit();
    m_HP -= damage;
    if (m_HP < 1)
        Destroy();
    SetHpBar(GetCurrentHpPercentage());
}

void MainPart::Destroy()
{
    StopAllRoutines();
    if (m_ShootPattern)
        m_ShootPattern->StopAll();
    m_HP = 0;
    IsFinishedShoot = IsDead2 = true;
    GiveBackHpBar();
    ActiveCollider(false);
    if (m_DeadImage) {
        SetActiveDeadImage(true);
        if (const SpriteRef wreck = SpriteManager::GetSpriteByName(m_DeadSpriteName))
            m_DeadImage->m_Sprite = wreck;
        if (m_PartSprite)
            m_PartSprite->SetActiveImage(false);
        GetObject().SetLocalAngle(0.f);
    }
    if (IsHasExplosionEffect)
        Battle::Get().PutExplosion(m_DeadPos ? m_DeadPos->Position() : Position(), m_Size);
    ShowDeadEffect(true);
    onDestroyEvent.Raise();
    StopPrefireEffect();
    if (IsStandalone)
        UnregisterInScene();
    Battle::Get().ForceDrop(Position());
}

// --- Its bar.

void MainPart::AttachHpBar(CharacterSize size)
{
    GiveBackHpBar();
    if (!HpBarManager::Instance)
        return;
    Object& bar = *HpBarManager::Instance->PullHpBar(size);
    constexpr float kSlim = 0.66f; // guns stand close together
    bar.SetLocalScale({bar.LocalScale().x * kSlim, bar.LocalScale().y, bar.LocalScale().z});
    m_HpBar = bar.Get<HPBar>();
    PlaceHpBar(); // it still lies where it was last used
    SetHpBar(m_MaxHp > 0 ? GetCurrentHpPercentage() : 100.f);
}

void MainPart::GiveBackHpBar()
{
    if (!m_HpBar)
        return;
    if (HpBarManager::Instance && HpBarManager::Instance->PushHpBar(&m_HpBar->GetObject()))
        m_HpBar = nullptr;
    else
        ActiveHpBar(false); // the template's own
}

void MainPart::PlaceHpBar()
{
    if (m_HpBar)
        m_HpBar->GetObject().SetPosition(Position() + m_HpBarOffset);
}

void MainPart::SetHpBar(float percent)
{
    if (m_HpBar)
        m_HpBar->SetCurrentPercentHP(percent);
}

void MainPart::ActiveHpBar(bool isActive)
{
    if (m_HpBar)
        m_HpBar->GetObject().SetActive(isActive);
}

// --- Flashes.

void MainPart::Flash()
{
    if (!IsDead() || !m_DeadImage) {
        if (m_PartSprite)
            m_PartSprite->Flash();
    } else if (!isRunningFlashOut && m_DeadImage->GetObject().IsActiveInScene()) {
        StartRoutine(FlashWreck());
    }
}

Routine MainPart::FlashWreck()
{
    isRunningFlashOut = true;
    for (float amount = kFlash; amount > 0.f; amount -= GameTime::Delta() / kFadeSeconds) {
        m_DeadImage->m_Flash = amount;
        co_await EndOfFrame();
        if (!m_DeadImage)
            co_return;
    }
    m_DeadImage->m_Flash = 0.f;
    isRunningFlashOut = false;
}

void MainPart::OnDisable()
{
    isRunningFlashOut = false;
    if (m_DeadImage)
        m_DeadImage->m_Flash = 0.f;
}

// --- Pictures and effects.

void MainPart::UpdateImage()
{
    if (!m_PartInfo)
        return;
    if (m_PartSprite)
        m_PartSprite->SetSprite(SpriteManager::GetSpriteByName(m_PartInfo->assetName));
    if (!IsFixedPosition)
        GetObject().SetLocalPosition(Battle::Get().GetMainPosition(m_PartInfo->id, m_Level));
}

Object& MainPart::GetGunSprite() const
{
    return m_PartSprite ? m_PartSprite->GetObject() : GetObject();
}

void MainPart::PlayPrefireEffect()
{
    if (m_PrefireEffect && !IsDead())
        m_PrefireEffect->Play();
}

void MainPart::StopPrefireEffect()
{
    if (m_PrefireEffect)
        m_PrefireEffect->Stop();
}

void MainPart::PlayFireEffect()
{
    PlayFireEffect("Fire_1");
}

void MainPart::PlayFireEffect(std::string_view trigger)
{
    if (m_FireEffect)
        m_FireEffect->SetTrigger(trigger);
}

void MainPart::PlayHeadGunEffect()
{
    for (const Ref<ParticleGroup>& effect : m_HeadGunEffects)
        if (effect)
            effect->Play();
}

void MainPart::StopHeadGunEffect()
{
    for (const Ref<ParticleGroup>& effect : m_HeadGunEffects)
        if (effect)
            effect->Stop();
}

void MainPart::PlayGunAnim(std::string_view animName, bool isLoop,
                           std::function<void(const AnimationEnd&)> completed,
                           std::function<void(const AnimationEvent&)> event)
{
    if (m_PartSprite)
        m_PartSprite->PlayAnimation(animName, isLoop, 0, std::move(completed), std::move(event));
}

void MainPart::PlayAnimFire(std::function<void(const AnimationEnd&)> completed)
{
    PlayGunAnim(m_ShootAnimName, false, std::move(completed));
}

void MainPart::ShowDeadEffect(bool isShow)
{
    if (m_DeadEffect)
        m_DeadEffect->SetActive(isShow);
}

void MainPart::SetActiveDeadImage(bool isActive)
{
    if (m_DeadImage)
        m_DeadImage->GetObject().SetActive(isActive);
}

void MainPart::ActiveCollider(bool isActive)
{
    if (m_Collider)
        m_Collider->SetEnabled(isActive);
}
