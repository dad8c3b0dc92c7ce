#include "bosses/Boss.h"

#include "bosses/BossWeapon.h"
#include "bosses/MovingHull.h"
#include "combat/Battle.h"
#include "combat/IngameEntityManager.h"
#include "combat/PartSprite.h"
#include "combat/ShootPattern.h"
#include "engine/anim/Path.h"
#include "engine/core/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "framework/Telegram.h"
#include "levels/Stage.h"

#include <array>

namespace {
constexpr float kDyingSeconds = 4.f;
constexpr int kGoldPieces = 30;
constexpr int kPastAllPhases = 3;

void KeepFromWinning()
{
    if (Stage* stage = Stage::Instance)
        stage->SetActiveWinDetectingCollider(false);
}
} // namespace

Boss::Boss()
{
    m_EnemyType = EnemyType::BOSS;
    m_MaxAttackSpeed = 0.f;
}

void Boss::Init()
{
    Enemy::Init();
    for (MovingHull* hull : GetObject().GetAllInChildren<MovingHull>())
        m_Hulls.emplace_back(hull);
    if (m_ExplosionPositionParent)
        for (Object* point : m_ExplosionPositionParent->Children())
            m_ExplosionPositions.emplace_back(point);
    KeepFromWinning();
}

void Boss::InitCharacterInfo(const CharacterInfo& info)
{
    Enemy::InitCharacterInfo(info);
    FollowCamera(true);
    KeepFromWinning();
    if (m_BossBody)
        m_BossBody->SetActive(true);
    if (m_DyingEffect)
        m_DyingEffect->SetActive(false);
    _IsDie = false;
    m_EnragePoint = 0;
    for (const Ref<MovingHull>& hull : m_Hulls)
        if (hull)
            hull->Rebuild();
    ResetFight();
}

void Boss::Reset()
{
    Enemy::Reset();
    _IsDie = false;
}

void Boss::FlashAll()
{
    if (m_Image)
        m_Image->Flash();
    for (const Ref<MainPart>& part : m_MainParts)
        if (part)
            part->Flash();
}

// --- For writing bosses.

bool Boss::GlideTo(float height)
{
    IngameEntityManager::Instance().SendMessageToAllEnemy(
        {.DispatchTime = 0.f, .Msg = MessageTypes::Msg_MoveOut});
    const Vector3 camera = Battle::Get().CameraPosition();
    m_MovingTargetPos = {camera.x + m_Beside, camera.y + height};
    GetObject().SetPosition(Position() + moveToTarget(m_MovingTargetPos));
    return Position() == m_MovingTargetPos;
}

void Boss::TakePath(const Path& path)
{
    SetMovePath(true);
    const Vector3 origin = path.GetObject().LocalPosition() + Vector3{m_Beside, 0.f};
    OnMovePathSetup(Battle::Get().CameraPosition().y, path.SampleAt(origin), false);
}

void Boss::TakeRandomPath()
{
    if (!paths.empty())
        if (const Path* path = paths[Random::Range(0, static_cast<int>(paths.size()))])
            TakePath(*path);
}

void Boss::MoveHull(const std::string& transformation, const std::vector<std::string>& idles)
{
    for (const Ref<MovingHull>& hull : m_Hulls) {
        if (!hull)
            continue;
        hull->Transform(transformation);
        hull->TakeTurns(idles);
    }
}

int Boss::HpShare(float percent) const
{
    return std::max(static_cast<int>(static_cast<float>(m_MaxHp) * percent / 100.f), 1);
}

void Boss::OpenWeapon(BossWeapon& weapon, int hp, std::function<void()> opened,
                      std::function<void()> destroyed)
{
    weapon._OpenWeaponDone.Clear();
    weapon._OpenWeaponDone.Add(this, std::move(opened));
    weapon.Open();
    if (weapon.m_HasHpBar)
        weapon.AttachHpBar(weapon.m_HasSmallBar ? CharacterSize::SMALL : CharacterSize::MEDIUM);
    weapon.ActiveStandalone(hp);
    weapon.onDestroyEvent.Add(this, std::move(destroyed));
}

// --- Death.

void Boss::OnStartDead()
{
    _IsDie = true;
    for (const Ref<MainPart>& part : m_MainParts) {
        if (!part)
            continue;
        part->StopAllRoutines(); // a shot that was ordered
        part->StopPrefireEffect();
        if (part->m_ShootPattern)
            part->m_ShootPattern->StopAll();
    }
    if (m_BossBody)
        m_BossBody->SetActive(false);
    if (m_DyingEffect)
        m_DyingEffect->SetActive(true);
    MoveHull("die", {});
    Battle& battle = Battle::Get();
    battle.UpdatePvpMatchPoint(m_BaseMaxHp);
    battle.AddScoresByHP(m_MaxHp);
    battle.CountBossKill();
    m_DyingTime = kDyingSeconds;
    m_EnragePoint = kPastAllPhases;
    StartRoutine(OnExploding());
}

Routine Boss::OnExploding()
{
    for (std::size_t i = 0; i < m_ExplosionPositions.size(); ++i) {
        if (const Object* point = m_ExplosionPositions[i])
            Battle::Get().PutEffect("Explosion_8", point->Position());
        // Each blast sounds, and they grow heavier.
        const auto weight = i * 3 / m_ExplosionPositions.size();
        SoundManager::PlayFx({std::array{"boss_blast_1", "boss_blast_2", "boss_blast_3"}[weight]});
        co_await Seconds(Random::Range(0.1f, 0.3f));
    }
}

void Boss::OnDying()
{
    if (m_DyingTime <= 0.f)
        return;
    m_DyingTime -= GameTime::Delta();
    FlashAll();
    if (m_DyingTime > 0.f)
        return;
    if (Stage* stage = Stage::Instance)
        stage->ActiveWinDetectingCollider(Battle::Get().CameraPosition() + Vector3{0.f, m_EndAbove});
    Battle::Get().PutEffect("Explosion_7", Position());
    SoundManager::PlayFx({"boss_end"});
    OnDrop();
    Reset();
    SpriteManager::DespawnPool(&GetObject());
}

void Boss::OnDrop()
{
    Battle::Get().DeadDropItem(*this, Position(), kGoldPieces, true);
}

void Boss::Describe(Fields& fields)
{
    Enemy::Describe(fields);
    fields("BossBody", m_BossBody)("ExplosionPositionParent", m_ExplosionPositionParent);
    fields("DyingEffect", m_DyingEffect)("Paths", paths)("EndAbove", m_EndAbove);
}
