// Whom a bullet hurts, and how it ends.
#include "combat/AoeExplosion.h"
#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/Effect.h"
#include "combat/Percent.h"
#include "combat/bullets/BulletField.h"
#include "combat/bullets/BulletStates.h"
#include "config/GameData.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "framework/SpriteManager.h"

namespace {
constexpr float kSafeStrip = 0.96f;  // units below the view's upper edge; nobody is hit there
constexpr float kCountDelay = 0.05f; // seconds after a piercing hit until the next one is weaker
constexpr float kLeftBorders = 5.f;  // of its lifetime, which leaves a second
} // namespace

bool Bullet::IsInsideCamera() const
{
    Rect view = Camera::View();
    view.height -= kSafeStrip;
    return view.Contains(m_Position.XY());
}

// --- Contacts.

void Bullet::OnContactEnter(Collider& other)
{
    // The top wall ends it through Destroy, so there is no blast, callback or end effect.
    if (IsAffectByBorder && IsDestroyImmediateByWall && other.HasTag("TopBorderWall"))
        Destroy();
    else if (m_TargetType == IngameType::ENEMY && (other.HasTag("Enemy") || other.HasTag("BossBody")))
        HitEnemy(other);
    else if (m_TargetType == IngameType::MAIN_FIGHTER && other.HasTag("Player"))
        HitPlayer(other);
}

void Bullet::OnWallLeft()
{
    // It is not ended at once: its lifetime is moved forward, and the rest is flown outside.
    if (IsAffectByBorder && !Battle::Get().IsInsideBorders(m_Position))
        m_LifeTime = kLeftBorders;
}

// Hits above or outside the view do nothing and let the bullet fly on, as does a contact with
// nothing that can be hurt. An enemy that is already dead can still be hit through its
// ITakenDamage.
void Bullet::HitEnemy(Collider& other)
{
    if (!IsInsideCamera())
        return;
    if (other.HasTag("BossBody") && !other.Get<ITakenDamage>())
        return; // a hull that only rams; the guns on it are the targets
    if (const Ref<IngameObject> target = IngameObject::Behind(other); target && !target->IsDead()) {
        m_HitObject = target;
        GiveBuff(*target);
        target->OnHit(PiercingDamage({100, 50, 25}), m_Position);
        // Asked again because the hit may have killed or removed the target; the callback is for
        // those who survive it.
        if (target && !target->IsDead())
            m_ImpactCallback();
    } else if (ITakenDamage* thing = ITakenDamage::Behind(other)) {
        thing->OnHit(PiercingDamage({75, 35, 15}), m_Position);
    } else {
        return;
    }
    // The hit or its callback may have ended the bullet already, and Execute would run
    // m_ExecuteCallback on one that has been reset.
    if (m_IsFlying)
        Execute();
}

void Bullet::HitPlayer(Collider& other)
{
    IngameObject* player = IngameObject::Behind(other);
    if (!player)
        return;
    GiveBuff(*player);
    player->OnHit(m_Damage, m_Position);
    if (m_IsFlying)
        Execute();
}

// A share of the damage by the number of hits counted so far. With 80 damage and {100, 50, 25} the
// hits do 80, 40 and 20, then 0. The count is not raised here but queued with a delay, so enemies
// touched at nearly the same moment get the same share.
int Bullet::PiercingDamage(std::initializer_list<int> percents)
{
    if (!IsBulletMainShip5)
        return m_Damage;
    m_HitsToCount.push_back(kCountDelay);
    return countRs < static_cast<int>(percents.size()) ? m_Damage * percents.begin()[countRs] / 100 : 0;
}

void Bullet::GiveBuff(IngameObject& target) const
{
    // Other kinds of buff are not passed on by a hit.
    const BuffTypeID type = m_BuffInfo.m_BuffTypeID;
    if (type != BuffTypeID::TAKE_DAMAGE && type != BuffTypeID::SLOW_BULLET && type != BuffTypeID::EXHAUSTED)
        return;
    if (auto* character = dynamic_cast<Character*>(&target))
        character->AddBuff(m_BuffInfo);
}

// --- Ends.

void Bullet::Execute()
{
    // Measured first, while the bullet is certain to be where it hit.
    const float height = Camera::WorldToView(m_Position).y;
    const bool hasEffect = !IsImpactBullet && height > 0.f && height < 1.f;
    // Must come before the bullet ends, since Reset empties the callback.
    m_ExecuteCallback(*this);
    if (IsAoeExplode)
        Explode();
    else if (!IsClearBullet && !IsBulletMainShip5)
        Destroy();
    if (hasEffect)
        PutEndEffect();
}

// Unlike Execute, this ends clear and piercing bullets too and puts the effect wherever the bullet
// is.
void Bullet::Execute2()
{
    m_ExecuteCallback(*this);
    if (IsAoeExplode)
        Explode();
    else
        Destroy();
    PutEndEffect();
}

void Bullet::PutEndEffect() const
{
    if (m_EndEffectName.empty() || m_EndEffectName == "None")
        return;
    if (Object* object = Battle::Get().PutEffect(m_EndEffectName, m_Position))
        if (Effect* effect = object->Get<Effect>())
            effect->SetColor(GameData::GetExplosionColor(m_ExplosionColor));
}

void Bullet::Explode()
{
    // Worked out before Destroy, because Reset sets m_AoeDamage to 0. An m_AoeDamage of 50 on 200
    // damage gives a blast of 100.
    const int damage = PercentOf(m_AoeDamage, m_Damage);
    Destroy();
    Object* object = SpriteManager::SpawnPool("AoeExplosionEffect");
    if (AoeExplosion* blast = object ? object->Get<AoeExplosion>() : nullptr)
        blast->Setup(damage, m_Position, m_TargetType);
}

void Bullet::DestroyByClearBullet()
{
    // Spares the player's own bullets and those that are clear bullets themselves.
    if (!IsClearBullet && m_TargetType == IngameType::MAIN_FIGHTER)
        Destroy();
}

void Bullet::Destroy()
{
    // Several causes can end a bullet in one frame; the flag makes the later calls do nothing. It
    // is cleared before the rest, so a call from within Reset returns here as well.
    if (!m_IsFlying)
        return;
    m_IsFlying = false;
    Reset();
    UnregisterInScene();
    GetObject().SetActive(false);
}

// The next gun may be anybody's: nothing of this flight goes with it but the time that a homing bullet had still to fly
// straight.
void Bullet::Reset()
{
    IngameObject::Reset();
    m_StateMachine.ChangeState<BulletWaitingState>();
    m_Size = m_ColliderSize = 1.f;
    m_Scale = {1.f, 1.f, 1.f};
    m_LifeTime = m_LifeTime2 = 0.f;
    m_Speed = m_BaseSpeed;
    m_MaxSpeed = m_BaseMaxSpeed;
    m_MinSpeed = m_BaseMinSpeed;
    m_AoeDamage = 0.f;
    IsFollowCamera = IsBulletMainShip5 = IsRotate = IsAoeExplode = _isFollow = false;
    // Targets belong to this flight; a kept one would steer the next bullet after it.
    m_ChasingTarget = _TargetBulletMS4 = m_HitObject = nullptr;
    m_ExecuteCallback = {};
    m_ImpactCallback = {};
    m_BulletInfo = nullptr;
    m_Touched.clear();
    m_HitsToCount.clear();
    // Flights change some of these, as ChaseToTarget does with IsAffectByBorder, so they are read
    // back from the template. A bullet without a stock keeps what it has.
    if (const Bullet* kind = m_Stock ? m_Stock->model->Get<Bullet>() : nullptr) {
        m_Sprite = kind->m_Sprite;
        IsAffectByBorder = kind->IsAffectByBorder;
        IsDestroyImmediateByWall = kind->IsDestroyImmediateByWall;
        IsClearBullet = kind->IsClearBullet;
    }
}
