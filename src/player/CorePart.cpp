#include "player/CorePart.h"

#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/PartSprite.h"
#include "combat/Percent.h"
#include "combat/bullets/Bullets.h"
#include "engine/anim/Animator.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/MatchPause.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "framework/Utilss.h"
#include "player/ShipEffects.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(CorePart);

namespace {
enum Core
{
    HEALER = 1,
    SWEEPER,
    SHIELDER
};
constexpr float kReadyAfterStart = 0.1f;
constexpr float kPassivePause = 1.f;
constexpr float kFadeSeconds = 0.25f; // of a shield whose time is up
constexpr int kRingBullets = 12, kRingDamage = 100;
constexpr float kRingSpeed = 30.f, kRingAcceleration = 20.f;
} // namespace

void CorePart::init(int id, int level, int rank, float value1, float value2, Character* owner,
                    bool isFixedPosition)
{
    m_PartType = PartType::COREPOWER;
    CharacterPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    m_BuffInfo.Init(BuffTypeID::NONE, 0.f, true);
    UpdateImage();
    GetObject().SetLocalPosition({});
    m_CooldownTime = kReadyAfterStart;
}

void CorePart::ChangePart(int id, int level, int rank, float value1, float value2)
{
    CharacterPart::ChangePart(id, level, rank, value1, value2);
    UpdateImage();
    OnExecutePowerCore();
}

void CorePart::UpdateImage()
{
    if (m_PartSprite)
        m_PartSprite->SetSprite(SpriteManager::GetSpriteByName("shield_" + std::to_string(m_ID) + "_1"));
}

float CorePart::GetValue2() const
{
    return m_PartInfo ? m_PartInfo->GetValue2(m_Level) : 0.f;
}

float CorePart::GetValue3() const
{
    return m_PartInfo ? m_PartInfo->GetValue3(m_Level) : 0.f;
}

float CorePart::GetRegeneration() const
{
    return m_ID == HEALER ? Profile().GetPartValue2(HEALER, PartType::COREPOWER) : 0.f;
}

// --- The skill.

bool CorePart::IsReady() const
{
    return m_CooldownTime <= 0.f && !(m_ID == SHIELDER && IsBlocking());
}

void CorePart::ActiveCorePower(bool isCooldown)
{
    if (isCooldown) {
        if (!IsReady())
            return;
        m_CooldownTime = GetValue3();
    }
    if (m_ID == HEALER)
        ActiveHP();
    else if (m_ID == SWEEPER)
        ActiveClearBullet(false);
    else if (m_ID == SHIELDER)
        ActiveShield();
}

void CorePart::ActiveHP()
{
    m_Owner->AddPerHp(Truncated(GetValue2()));
    SoundManager::PlayFx({"reward"}, 0.7f);
    if (m_HealingEffect)
        m_HealingEffect->Play();
}

// A ring of bullets that wipe out others.
void CorePart::ActiveClearBullet(bool isPassive)
{
    if (isPassive && !TakePassiveTurn())
        return;
    SoundManager::PlayFx({"shield_break"});
    const Vector3 center = m_Owner->Position();
    for (int i = 0; i < kRingBullets; ++i) {
        Bullet* bullet = Bullets::Spawn("Bullet_4", center);
        if (!bullet)
            return;
        bullet->RegisterInScene();
        bullet->InitBullet(kRingDamage, 0.f, kRingSpeed, 0.f, kRingAcceleration, BulletType::STRAIGHT,
                           IngameType::ENEMY, "", 0, 0);
        bullet->IsClearBullet = true;
        const float angle = static_cast<float>(i - 1) * 360.f / kRingBullets;
        bullet->FireTowardTarget(center + Utilss::RotateVector({0.f, 1.f}, angle));
    }
}

bool CorePart::TakePassiveTurn()
{
    if (m_PassiveCooldownTime > 0.f)
        return false;
    m_PassiveCooldownTime = kPassivePause;
    return true;
}

// --- Shields.

void CorePart::ActiveShield()
{
    ActiveShield(GetValue2(), false);
}

void CorePart::ActiveShield(float seconds, bool isPassive)
{
    if (IsBlocking() || (isPassive && !TakePassiveTurn()))
        return;
    ShowShields(true, false);
    StartBlocking(seconds);
}

void CorePart::ActiveBlueShield(float seconds)
{
    if (IsBlocking())
        return;
    ShowShields(false, true);
    StartBlocking(seconds);
}

void CorePart::StartBlocking(float seconds)
{
    CancelCalls("HideShields");
    TriggerShieldAnim("Active");
    SoundManager::PlayFx({"shield_up"});
    m_CurrentBlockTime = m_MaxBlockTime = seconds;
    Battle::Get().ActiveShieldTime(true);
}

void CorePart::EndBlocking()
{
    Battle::Get().ActiveShieldTime(false);
    TriggerShieldAnim("Disappear");
    SoundManager::PlayFx({"shield_break"}, 0.5f);
    CallLater(
        kFadeSeconds, [this] { ShowShields(false, false); }, "HideShields");
}

// The last one may still be fading.
void CorePart::ShowShields(bool isOwnShown, bool isBlueShown)
{
    if (m_ShieldAnimator)
        m_ShieldAnimator->GetObject().SetActive(isOwnShown);
    if (m_SuperShield)
        m_SuperShield->SetActive(isBlueShown);
}

void CorePart::TriggerShieldAnim(std::string_view trigger)
{
    if (m_ShieldAnimator)
        m_ShieldAnimator->SetTrigger(trigger);
    if (auto* blue = m_SuperShield ? m_SuperShield->Get<Animator>() : nullptr)
        blue->SetTrigger(trigger);
}

void CorePart::SetShieldAuraColor(Color color)
{
    if (m_ShieldAura)
        m_ShieldAura->UpdateColor(color);
}

// --- What works all the time.

void CorePart::OnInitBuff()
{
    constexpr std::pair<int, BuffTypeID> kSkills[] = {
        {16, BuffTypeID::REGEN}, {17, BuffTypeID::SLASH_CHANCE}, {18, BuffTypeID::BLOCK_CHANCE}};
    for (const auto& [skill, buff] : kSkills)
        if (m_PartInfo && m_PartInfo->GetSkillID() == skill)
            m_BuffInfo.Init(buff, Profile().GetSkillValueByID(skill), true);
}

void CorePart::OnExecutePowerCore()
{
    if (m_AddedBuffID != -1)
        m_Owner->RemoveBuff(m_AddedBuffID);
    OnInitBuff();
    m_AddedBuffID = m_Owner->AddBuff(m_BuffInfo);
    m_Owner->ReExecuteAllBuff();
}

// --- Every frame.

void CorePart::OnFrame()
{
    if (MatchPause::IsOn())
        return;
    const float seconds = GameTime::Delta();
    if (m_PassiveCooldownTime > 0.f)
        m_PassiveCooldownTime -= seconds;
    if (IsBlocking()) {
        m_CurrentBlockTime -= seconds;
        Battle::Get().SetShieldTimePer(Truncated(m_CurrentBlockTime * 100.f / m_MaxBlockTime));
        if (!IsBlocking())
            EndBlocking();
    }
    if (m_CooldownTime > 0.f) {
        m_CooldownTime = std::max(m_CooldownTime - seconds, 0.f);
        const float whole = GetValue3();
        Battle::Get().SetSkillCooldownTime(whole > 0.f ? m_CooldownTime / whole : 0.f);
    }
}

// A circle that swells and takes all bullets with it. No core does it.
Routine CorePart::GrowClearCircle(float fromRadius, float toRadius)
{
    constexpr float kSeconds = 0.5f;
    if (!m_AoeClearBullet)
        co_return;
    m_AoeClearBullet->GetObject().SetActive(true);
    for (float time = 0.f; time < kSeconds; time += GameTime::Delta()) {
        const float share = time / kSeconds;
        m_AoeClearBullet->m_Radius = Lerp(fromRadius, toRadius, share * share * (3.f - 2.f * share));
        co_await EndOfFrame();
    }
    m_AoeClearBullet->GetObject().SetActive(false);
}

void CorePart::Describe(Fields& fields)
{
    CharacterPart::Describe(fields);
    fields("ShieldAnimator", m_ShieldAnimator)("SuperShield", m_SuperShield)("ShieldAura", m_ShieldAura);
    fields("AoeClearBullet", m_AoeClearBullet)("HealingEffect", m_HealingEffect);
}
