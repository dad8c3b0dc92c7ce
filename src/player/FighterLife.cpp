// Hits, death, revive and the flight home after a win.
#include "player/FighterStates.h"

#include "combat/Battle.h"
#include "combat/PartSprite.h"
#include "config/MissionTargetID.h"
#include "engine/anim/Animator.h"
#include "engine/app/Device.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/MatchPause.h"
#include "framework/SoundManager.h"
#include "player/CorePart.h"
#include "player/SubFighter.h"
#include "player/guns/WeaponMainPlayer.h"
#include "player/items/IngameItem.h"
#include "player/items/ItemManager.h"
#include "profile/ProfileManager.h"

namespace {
constexpr int kLevelAfterRevive = 3;
constexpr float kBlockSeconds = 2.f; // of a shield by chance
constexpr float kDangerPercent = 30.f;
constexpr float kShakeForce = 0.05f, kShakePause = 2.f;
constexpr float kTakeOff = 16.f; // units a second, each second
constexpr float kFlightHome = 18.f, kPauseBeforeFlight = 1.f;
} // namespace

// --- Hits.

void Fighter::OnHit(int damage, Vector3 /*hitPos*/)
{
    Battle& battle = Battle::Get();
    if (MatchPause::IsOn()) // beams and contacts go on
        return;
    if (CorePart* core = Core()) {
        if (core->IsBlocking()) {
            SoundManager::PlayHit();
            return core->TriggerShieldAnim("Active");
        }
        if (m_BlockChance > 0.f && m_BlockChanceTable.GetRandomItem() == 0)
            return core->ActiveShield(kBlockSeconds, true);
        if (m_SlashChance > 0.f && m_SlashChanceTable.GetRandomItem() == 0)
            return core->ActiveClearBullet(true);
    }
    if (m_CurrentBooster == kSuperPower) {
        EndSuper();
    } else if (m_CurrentBooster > 0) {
        SubtractBooster(1);
        UpdatePowerOfBooster();
        battle.UpdateMediumDropChance(m_CurrentBooster);
    }
    Damaged(battle.IsImmortal() ? 1 : damage);
}

void Fighter::Damaged(int damage)
{
    const GameBasics& game = *GameBasics::Instance;
    if (game.IsInGodMode() || damage <= 0 || m_HP <= 0)
        return;
    ProfileManager::Instance->NotifIngameQuest(MissionTargetID::UNDAMAGED, "false");
    if (game.GetVibrateState() == 1)
        Device::Vibrate();
    Shake();
    SoundManager::PlayHurt();
    if (m_Image)
        m_Image->Flash();
    if (m_HurtEffect)
        m_HurtEffect->Play();
    m_HP -= std::min(CountTakenDamage(damage), m_HP);
    previousDamage = damage;
    if (m_HP < 1) {
        Battle::Get().SetCurrentHpBar(0.f);
        Dead();
        return;
    }
    const float percent = GetCurrentHpPercentage();
    if (!m_IsDangerousTime && percent <= kDangerPercent)
        TellDanger(true);
    UpdatePlayerUIHPBar(percent);
    ShowHpBar(true);
}

void Fighter::Shake()
{
    if (m_ShakeTimeCooldown > 0.f)
        return;
    m_ShakeTimeCooldown = kShakePause;
    Battle::Get().ShakeCamera(kShakeForce);
}

void Fighter::UpdatePlayerUIHPBar()
{
    const float percent = GetCurrentHpPercentage();
    if (m_IsDangerousTime && percent > kDangerPercent)
        TellDanger(false);
    UpdatePlayerUIHPBar(percent);
}

void Fighter::UpdatePlayerUIHPBar(float percent)
{
    SetHPBar(percent);
    Battle::Get().SetCurrentHpBar(percent);
}

void Fighter::TellDanger(bool isDangerous)
{
    if (isDangerous && !m_IsDangerousTime)
        SoundManager::PlayFx({"danger"});
    m_IsDangerousTime = isDangerous;
    EventManager::TriggerEvent(isDangerous ? EventName("ActiveDangerousTime")
                                           : EventName("DeactiveDangerousTime"));
}

// Whoever it rams dies of it; a boss does not, but the ship does.
void Fighter::OnContactEnter(Collider& other)
{
    if (other.HasTag("BossBody")) {
        OnHit(2 * m_MaxHp, Position());
        return;
    }
    auto* enemy = other.HasTag("Enemy") ? other.Get<Character>() : nullptr;
    const CharacterInfo* info = enemy ? enemy->GetCharacterInfo() : nullptr;
    if (!info || info->characterType == EnemyType::BOSS)
        return;
    OnHit(enemy->GetImpactDamage(), enemy->Position());
    enemy->Dead();
}

// --- Death and revive.

void Fighter::OnStartDead()
{
    Character::OnStartDead();
    for (Animator* ring : m_CircleTargets)
        if (ring)
            ring->GetObject().SetActive(false);
    Battle::Get().OnShipDead();
}

void Fighter::Disappear()
{
    Show(false);
    SoundManager::PlayFx({"explosion_3"});
    if (!m_ExplosionEffect)
        return;
    m_ExplosionEffect->SetParent(GetObject().Parent());
    m_ExplosionEffect->SetPosition(Position());
    m_ExplosionEffect->SetActive(true);
    if (auto* fire = m_ExplosionEffect->Get<ParticleGroup>())
        fire->Play();
}

void Fighter::Revive()
{
    m_HP = m_MaxHp;
    m_IsHoldingSlowMode = false;
    if (m_Collider)
        m_Collider->SetEnabled(true);
    m_SuperTime = 0.f;
    m_CurrentBooster = kLevelAfterRevive;
    m_PreviousBooster = 0;
    ShowWings(false);
    if (m_ExplosionEffect)
        m_ExplosionEffect->SetActive(false);
    Show(true);
    if (m_WeaponMainPlayer)
        m_WeaponMainPlayer->OnExitSuper();
    Battle::Get().SetCurrentHpBar(100.f);
    Battle::Get().UpdateBoosterBar(kLevelAfterRevive);
    Battle::Get().UpdateMediumDropChance(kLevelAfterRevive);
    TellDanger(false);
    GetFSM().ChangeState<CharacterWaitState>();
}

// --- Winning.

void Fighter::StopFire()
{
    IsHoldingFire = true;
    if (m_WeaponMainPlayer)
        m_WeaponMainPlayer->StopFire();
    for (SubFighter* wing : WingShips())
        wing->StopFire();
}

void Fighter::Win()
{
    StopFire();
    // The gold that still falls is his.
    for (IngameItem* item : ItemManager::Instance().GetActiveItems())
        if (item && item->GetItemType() == ItemType::MISC)
            item->Absorb(&GetObject());
    GetFSM().ChangeState<FighterWinState>();
}

void Fighter::OnStartWin()
{
    m_WinningTime = 0.f;
    m_Acceleration = 0.f;
    if (m_Collider)
        m_Collider->SetEnabled(false);
    m_OutPosition = {Position().x, Battle::Get().CameraPosition().y + kFlightHome};
}

void Fighter::OnWinning()
{
    m_WinningTime += GameTime::Delta();
    if (m_WinningTime <= kPauseBeforeFlight)
        return;
    // In each frame: an item on the way, or super mode's end, gives it back the speed that it fights with.
    m_Speed = kTakeOff * (m_WinningTime - kPauseBeforeFlight);
    GetObject().SetPosition(Position() + moveToTarget(m_OutPosition));
    if (Position() == m_OutPosition)
        GetFSM().ChangeState<CharacterWaitState>();
}
