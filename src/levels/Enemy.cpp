#include "levels/Enemy.h"

#include "combat/Battle.h"
#include "combat/CharacterStates.h"
#include "combat/IngameEntityManager.h"
#include "combat/MainPart.h"
#include "combat/PartSprite.h"
#include "combat/Percent.h"
#include "combat/ShootPattern.h"
#include "config/GameData.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/BezierSpline.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "framework/Utilss.h"

REGISTER_COMPONENT(Enemy);

namespace {
constexpr float kImpatientAfter = 15.f, kLeavesAfter = 20.f; // seconds
constexpr float kLeastLifeTime = 2.f;
constexpr float kOutX = 15.f;
constexpr float kLastShake = 0.14f;
constexpr float kZoomsBelow = 9.f; // above the camera
constexpr int kMostHoverDraws = 32;

// How far an enemy and the player's ship have to do with each other: the height of the view.
float Reach()
{
    return 19.f + Camera::ExtraHeight();
}

bool IsBorder(const Collider& collider)
{
    return collider.HasTag("BorderWall") || collider.HasTag("TopBorderWall");
}
} // namespace

Enemy::Enemy()
{
    m_IngameType = IngameType::ENEMY;
    m_TargetType = IngameType::MAIN_FIGHTER;
    IsAI = true;
    m_MaxAttackSpeed = 0.2f;
}

// --- Set-up.

void Enemy::Init()
{
    FindParts();
    Character::Init();
}

void Enemy::FindParts()
{
    Object& object = GetObject();
    if (m_MainParts.empty())
        for (MainPart* part : object.GetAllInChildren<MainPart>())
            m_MainParts.emplace_back(part);
    for (const Ref<MainPart>& part : m_MainParts)
        if (part && !part->m_ShootPattern)
            part->m_ShootPattern = part->GetObject().Get<ShootPattern>();
    if (!m_Image)
        m_Image = object.GetInChildren<PartSprite>();
    if (!m_Collider)
        m_Collider = object.Get<Collider>();
}

void Enemy::InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel, int level)
{
    Character::InitSpecification(maxHp, damage, speed, maxSpeed, accel, level);
    const Battle& battle = Battle::Get();
    m_BaseMaxHp *= battle.HpFactor();
    m_MaxHp *= battle.HpFactor();
    m_HP = m_MaxHp;
    m_CurrentLifeTime = 0.f;
    m_EnragePoint = 0;
    m_LifeTime = 100.f;
    if (const double percent = battle.GetEnemyHPConfig(m_EnemyType); percent > 0.)
        AddPermanentPercentHp(percent);
}

void Enemy::Reset()
{
    Character::Reset();
    m_CurrentLifeTime = 0.f;
}

// --- Every frame.

void Enemy::OnRunning()
{
    Character::OnRunning();
    const float delta = GameTime::Delta();
    if (m_MinLifeTime > 0.f)
        m_MinLifeTime -= delta;
    m_CurrentLifeTime += delta;
    if (m_CurrentLifeTime >= kImpatientAfter && m_EnragePoint == 0)
        OnChangeEnragePoint(1);
    if (m_CurrentLifeTime >= kLeavesAfter && m_EnragePoint == 1)
        OnChangeEnragePoint(2);

    const bool isBoss = m_EnemyType == EnemyType::BOSS;
    const IngameObject* player = Battle::Get().Player();
    if (!IsLastEnemy && !isBoss && player && player->Position().y - Position().y > Reach()) {
        Execute();
        return;
    }
    m_LifeTime = std::clamp(m_LifeTime - delta * m_LifeTimeSpeed * (isBoss ? 0.1f : 1.f), 50.f, 100.f);
}

void Enemy::OnChangeEnragePoint(int point)
{
    if (m_EnemyType != EnemyType::MEDIUM)
        return;
    m_EnragePoint = point;
    if (point == 1) {
        for (const Ref<MainPart>& part : m_MainParts)
            if (part)
                part->ChangeReloadTime(part->GetAttackSpeed() * 0.5f);
    } else if (!IsLastEnemy) {
        StopFire();
        GetFSM().ChangeState<CharacterMoveOutState>();
    }
}

void Enemy::OnWeaponRunning()
{
    if (!IsHoldingFire && IsReadyToShoot())
        Character::OnWeaponRunning();
}

bool Enemy::IsReadyToShoot() const
{
    return (IsInSideCamera || m_EnemyType == EnemyType::BOSS) && IsPlayerNear();
}

bool Enemy::IsPlayerNear() const
{
    return (Battle::Get().PlayerPosition() - Position()).Length() <= Reach();
}

void Enemy::OnFacingGunToPlayer()
{
    for (const Ref<MainPart>& part : m_MainParts) {
        if (!part)
            continue;
        Object& gun = part->GetGunSprite();
        Vector3 way = Battle::Get().PlayerPosition() - gun.Position();
        way.z = 0.f;
        m_Direction = way.Normalized();
        gun.SetLocalAngle(-Utilss::AngleBetweenVectors({0.f, 1.f}, m_Direction.XY()));
    }
}

void Enemy::Zoom()
{
    Object& object = GetObject();
    if (!_IsZoom || Position().y >= Battle::Get().CameraPosition().y + kZoomsBelow)
        return;
    float scale = object.LocalScale().x;
    if (scale < 1.f)
        scale += Random::Range(0.48f, 0.9f) * GameTime::Delta();
    scale = std::clamp(scale, 0.f, 1.f);
    object.SetLocalScale({scale, scale, 1.f});
    if (m_Image)
        m_Image->SetColor({1.f, 1.f, 1.f, scale});
    if (scale < 1.f)
        return;
    _IsZoom = false;
    IsInSideCamera = true;
    if (m_Collider)
        m_Collider->SetEnabled(true);
}

// --- Attacks as stage directions.

MainPart* Enemy::Gun(int index) const
{
    return index >= 0 && index < static_cast<int>(m_MainParts.size()) ? m_MainParts[index].Get() : nullptr;
}

Routine Enemy::Do(std::string_view steps)
{
    ShotSteps parsed;
    if (const std::string problem = parsed.Parse(steps); !problem.empty())
        Log::Error(GetObject().Name() + ": " + problem);
    return Run(std::move(parsed));
}

Routine Enemy::Run(ShotSteps steps)
{
    for (const ShotStep& step : steps.steps) {
        if (step.kind != ShotStep::Kind::Wait)
            DoNow(step);
        else if (step.guns.empty())
            co_await Seconds(SecondsOf(step));
        else
            do // a frame at least, or steps that wait for nothing else would never let go
                co_await NextFrame();
            while (IsAnyFiring(step.guns));
    }
}

bool Enemy::IsAnyFiring(const std::vector<int>& guns) const
{
    return std::ranges::any_of(guns, [this](int gun) { return Gun(gun) && Gun(gun)->IsFiring(); });
}

float Enemy::SecondsOf(const ShotStep& wait)
{
    const MainPart* gun = Gun(wait.reloadOf);
    return gun ? gun->GetAttackSpeed() / wait.reloadParts : wait.seconds.Get();
}

void Enemy::DoNow(const ShotSteps& steps)
{
    for (const ShotStep& step : steps.steps)
        DoNow(step);
}

void Enemy::DoNow(const ShotStep& step)
{
    switch (step.kind) {
    case ShotStep::Kind::Anim:
        if (m_Image)
            m_Image->PlayAnimation(step.anim, true, 0);
        return;
    case ShotStep::Kind::GunAnim:
        if (_GunAnim)
            _GunAnim->PlayAnimation(step.anim, true, 0);
        return;
    default:
        break;
    }
    for (int index : step.guns) {
        MainPart* gun = Gun(index);
        if (!gun)
            continue;
        if (step.kind == ShotStep::Kind::Fire)
            gun->Fire();
        else if (step.kind == ShotStep::Kind::Prefire)
            gun->PlayPrefireEffect();
        else
            gun->StopPrefireEffect();
    }
}

// --- Hit, rammed, killed.

void Enemy::OnHit(int damage, Vector3 hitPos)
{
    if (!IsInSideCamera)
        return;
    const Vector3 place = Position();
    Character::OnHit(damage, hitPos);
    if (IsGoodToDamageDrop())
        Battle::Get().DropPartItem(place);
    if (m_Image)
        m_Image->Flash();
    if (m_EnemyType != EnemyType::SMALL)
        SoundManager::PlayHit();
}

void Enemy::OnHit(int damage)
{
    OnHit(damage, Position());
}

int Enemy::GetImpactDamage() const
{
    const MainPart* gun = m_MainParts.empty() ? nullptr : m_MainParts.front().Get();
    if (!gun)
        return 0;
    if (m_EnemyType == EnemyType::TOWER)
        return gun->GetDamage() * 2;
    return gun->GetDamage() * (m_EnemyType == EnemyType::MEDIUM ? 3 : 1);
}

void Enemy::OnStartDead()
{
    Character::OnStartDead();
    Battle& battle = Battle::Get();
    battle.UpdatePvpMatchPoint(Truncated(m_LifeTime * static_cast<float>(m_BaseMaxHp) / 100.f));
    battle.AddScoresByHP(m_MaxHp);
    if (!IsBossPart)
        battle.CountKill(m_EnemyType);
    const CharacterSize size = m_CharacterInfo ? m_CharacterInfo->size : CharacterSize::SMALL;
    battle.PutExplosion(Position(), static_cast<int>(size));
    if (m_EnemyType == EnemyType::TOWER)
        SoundManager::PlayFx({"tower_fall"});
    if (IsLastEnemy && !battle.IsHasBoss()) { // a boss has an end of its own
        battle.PutEffect("Explosion_Last", Position());
        battle.ShakeCamera(kLastShake);
    }
    OnDrop();
    Reset();
    SpriteManager::DespawnPool(&GetObject());
    if (IsLastEnemy)
        battle.StartWin();
}

void Enemy::OnDrop()
{
    const CharacterSize size = m_CharacterInfo ? m_CharacterInfo->size : CharacterSize::SMALL;
    const int pieces = GameData::Instance ? GameData::Instance->GetGoldPiece(GetEarningGold(), size) : 0;
    Battle& battle = Battle::Get();
    IngameEntityManager& entities = IngameEntityManager::Instance();
    // The first that dies of a spawner's enemies carries what the spawner has promised.
    const int promised = entities.GetDropID(m_DropMatchID);
    const bool isPromised = promised != 0 && !battle.IsEndless();
    if (isPromised) {
        entities.EditDropMatch(m_DropMatchID, 0);
        battle.DropPowerBoosterItem(Position(), promised);
    }
    battle.DeadDropItem(*this, Position(), pieces, !isPromised);
}

bool Enemy::IsGoodToDeadDrop()
{
    if (m_EnemyType == EnemyType::TOWER || m_EnemyType == EnemyType::MEDIUM)
        return Battle::Get().IsGoodToDropFromMediumEnemy();
    return Character::IsGoodToDeadDrop();
}

// --- Leaving.

void Enemy::Execute()
{
    Character::Execute();
    m_DeadCallback();
    Reset();
    SpriteManager::DespawnPool(&GetObject());
}

bool Enemy::HandleMessage(const Telegram& telegram)
{
    if (telegram.Msg == MessageTypes::Msg_MoveOut)
        MoveOut();
    return true;
}

void Enemy::MoveOut()
{
    if (m_EnemyType != EnemyType::BOSS && m_EnemyType != EnemyType::METEORITE && !IsBossPart)
        GetFSM().ChangeState<CharacterMoveOutState>();
}

void Enemy::OnStartMoveOut()
{
    m_Acceleration = 30.f;
    m_MaxSpeed = 10.f;
    const Vector3 camera = Battle::Get().CameraPosition();
    m_OutPosition = {Position().x < camera.x ? -kOutX : kOutX, camera.y};
}

void Enemy::OnMovingOut()
{
    GetObject().SetPosition(Position() + moveToTarget(m_OutPosition));
    if (Position() == m_OutPosition)
        Execute();
}

// --- Movement.

void Enemy::OnExitAppear()
{
    Character::OnExitAppear();
    if (Battle::Get().GetDifficulty() == GameMode::NORMAL)
        return;
    for (const Ref<MainPart>& part : m_MainParts)
        if (part)
            part->SetCurrentReloadTime(0.f);
}

void Enemy::OnMovingBySplineOrbit()
{
    if (m_Spline) {
        Character::OnMovingBySplineOrbit();
        return;
    }
    GetFSM().ChangeState<CharacterWaitState>();
    m_DoneOrbitCallback();
}

Vector3 Enemy::FindOtherHoveringPosition(Vector3 v)
{
    const Vector3 last = m_HoveringPosition, away = (Position() - v).Normalized();
    for (int draws = 0; draws < kMostHoverDraws; ++draws) {
        m_OffsetMovingHover = Random::Range(-m_Speed, m_Speed);
        m_HoverOffsetCameraY = Random::Range(2.f, m_HoverOffsetY);
        m_HoveringPosition = Position() + away * Random::Range(0.f, m_HoverOffsetX);
        if ((m_HoveringPosition - last).Length() >= 1.f)
            break;
    }
    m_HoveringPosition = Utilss::ClampCamera(m_HoveringPosition);
    return m_HoveringPosition;
}

// --- Contacts.

void Enemy::OnContactEnter(Collider& other)
{
    if (IsBorder(other) && !IsInSideCamera) {
        IsInSideCamera = true;
        if (m_EnemyType != EnemyType::BOSS)
            m_MinLifeTime = kLeastLifeTime;
    } else if (other.HasTag("Enemy") && m_EnemyType == EnemyType::MEDIUM) {
        Enemy* neighbour = other.Get<Enemy>();
        if (neighbour && neighbour->m_EnemyType != EnemyType::SMALL &&
            neighbour->m_EnemyType != EnemyType::BOSS) {
            FindOtherHoveringPosition(neighbour->Position());
        }
    } else if (other.HasTag("SuperBoom") && m_EnemyType == EnemyType::SMALL && m_Collider &&
               Utilss::IsInPicture(*m_Collider)) {
        Dead();
    }
}

void Enemy::OnContactExit(Collider& other)
{
    if (IsBorder(other) && m_EnemyType != EnemyType::BOSS && IsInSideCamera && m_MinLifeTime <= 0.f &&
        !Battle::Get().IsInsideBorders(Position()))
        Execute();
}

void Enemy::Describe(Fields& fields)
{
    Character::Describe(fields);
    fields("EnemyType", m_EnemyType)("GunAnim", _GunAnim);
}
