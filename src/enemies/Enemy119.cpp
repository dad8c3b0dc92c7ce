#include "enemies/Enemy119.h"

#include "combat/Battle.h"
#include "combat/patterns/SPLightning.h"
#include "engine/draw/Camera.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(Enemy119);
REGISTER_COMPONENT(WeaponLightning);

Enemy119::Enemy119()
{
    m_EnemyType = EnemyType::TOWER;
    m_MaxAttackSpeed = 0.f; // it strikes as quickly as the table says
}

void Enemy119::InitSpecification(int maxHp, int damage, float speed, float maxSpeed, float accel, int level)
{
    Enemy::InitSpecification(maxHp, damage, speed, maxSpeed, accel, level);
    for (const Ref<MainPart>& head : m_MainParts) {
        head->GetObject().SetActive(true);
        head->AttachHpBar(CharacterSize::MEDIUM);
        head->ActiveStandalone(m_MaxHp);
        head->onDestroyEvent.Add(this, [this, head] { LoseHead(*head); });
    }
    m_MaxHp = m_HP = 2 * m_MaxHp;
    if (m_Collider)
        m_Collider->SetEnabled(false); // only its heads can be hit
    if (m_LightningLine)
        m_LightningLine->SetActive(true);
}

void Enemy119::SetHeadPoints(Vector3 headPoint1, Vector3 headPoint2)
{
    m_Head1->GetObject().SetPosition(headPoint1);
    m_Head2->GetObject().SetPosition(headPoint2);
}

void Enemy119::Battlecry()
{
    Enemy::Battlecry();
    IsHideOnRadar = true;
}

void Enemy119::LoseHead(MainPart& head)
{
    StopFire();
    Battle::Get().PutEffect("Explosion_9", head.Position());
    head.GetObject().SetActive(false);
}

void Enemy119::StopFire()
{
    Enemy::StopFire();
    if (m_LightningLine)
        m_LightningLine->SetActive(false);
}

void Enemy119::OnRunning()
{
    Enemy::OnRunning();
    if (IsDeactive) // it has just left
        return;
    constexpr float kHalfScreen = 9.6f, kHead = 0.8f;
    const float below = Battle::Get().CameraPosition().y - kHalfScreen - Camera::ExtraHeight() - kHead;
    if (m_Head1->Position().y < below && m_Head2->Position().y < below)
        Execute();
}

void Enemy119::OnStartDead()
{
    Battle& battle = Battle::Get();
    battle.UpdatePvpMatchPoint(m_BaseMaxHp);
    battle.AddScoresByHP(m_MaxHp);
    OnDrop();
    Reset();
    SpriteManager::DespawnPool(&GetObject());
    battle.ShakeCamera(0.075f);
}

void Enemy119::Describe(Fields& fields)
{
    Enemy::Describe(fields);
    fields("Head1", m_Head1)("Head2", m_Head2)("LightningLine", m_LightningLine);
}

// --- Its heads.

void WeaponLightning::init(int id, int level, int rank, float value1, float value2, Character* owner,
                           bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    if (auto* bolt = dynamic_cast<SPLightningLine*>(m_ShootPattern.Get()))
        bolt->SetLayerMask(SPLightningLine::kPlayers);
}

void WeaponLightning::Fire()
{
    if (m_EndPointPart) {
        const Vector3 way = m_EndPointPart->GetGunPos() - GetGunPos();
        SetFireDirection(way);
        if (auto* bolt = dynamic_cast<SPLightningLine*>(m_ShootPattern.Get()))
            bolt->SetLength(way.Length()); // who passes beside the gate is safe
    }
    MainPart::Fire();
}

void WeaponLightning::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("EndPointPart", m_EndPointPart);
}
