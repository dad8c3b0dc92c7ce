#include "player/ShipEffects.h"

#include "combat/Battle.h"
#include "combat/ITakenDamage.h"
#include "combat/bullets/Bullets.h"
#include "engine/anim/Animator.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "framework/SimplePool.h"
#include "framework/Utilss.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "player/items/IngameItem.h"

REGISTER_COMPONENT(MagnetAura);
REGISTER_COMPONENT(SuperBoom);
REGISTER_COMPONENT(AbilityPowerStartEffect);
REGISTER_COMPONENT(ShieldAura);
REGISTER_COMPONENT(WingController);
REGISTER_COMPONENT(MainSpine4Controller);
REGISTER_COMPONENT(MainSpine5Controller);

// --- The magnet.

namespace {
IngameItem* ItemOf(const Collider& other)
{
    return other.HasTag("IngameItem") ? other.Get<IngameItem>() : nullptr;
}
} // namespace

void MagnetAura::OnContactEnter(Collider& other)
{
    IngameItem* item = ItemOf(other);
    if (!item || (item->GetItemType() != ItemType::POWER_BOOSTER && item->GetItemType() != ItemType::MISC))
        return;
    item->Absorb(&GetObject());
    m_Pulled.emplace_back(item);
}

void MagnetAura::OnContactExit(Collider& other)
{
    IngameItem* item = ItemOf(other);
    if (!item)
        return;
    std::erase(m_Pulled, item);
    item->UnAbsorb();
}

// The ship is gone: nothing flies to it any more.
void MagnetAura::OnDisable()
{
    for (IngameItem* item : std::exchange(m_Pulled, {}))
        if (item && item->GetObject().IsActiveInScene() && item->m_AbsorbTarget == &GetObject())
            item->UnAbsorb();
}

// --- The bomb.

namespace {
constexpr float kBombShake = 0.12f;
}

void SuperBoom::Trigger()
{
    if (m_Animator)
        m_Animator->SetTrigger("Explode");
    Battle::Get().ShakeCamera(kBombShake);
}

void SuperBoom::Deactive()
{
    SimplePool::Despawn(&GetObject());
}

void SuperBoom::OnFrame()
{
    if (const auto* blast = GetObject().Get<Collider>(); blast && blast->IsAtWork())
        Bullets::ClearHostile(blast->GetShape());
}

void SuperBoom::OnContactEnter(Collider& other)
{
    const auto* ship = dynamic_cast<const Fighter*>(Battle::Get().Player());
    // The blast reaches beyond the picture; whoever flies in later has been spared.
    if (!other.HasTag("Enemy") || !ship || !Utilss::IsInPicture(other))
        return;
    if (ITakenDamage* hit = ITakenDamage::Behind(other))
        hit->OnHit(ship->GetSuperBoomDamage(), other.GetObject().Position());
}

void SuperBoom::Describe(Fields& fields)
{
    fields("Animator", m_Animator);
    fields.Operation<&SuperBoom::Trigger>("Trigger", this).Operation<&SuperBoom::Deactive>("Deactive", this);
}

// --- The light of a charged gun.

void AbilityPowerStartEffect::PlayEffects()
{
    for (ParticleGroup* effect : m_Effects)
        if (effect)
            effect->Play();
}

void AbilityPowerStartEffect::StopEffects()
{
    for (ParticleGroup* effect : m_Effects)
        if (effect)
            effect->Stop();
}

void AbilityPowerStartEffect::Describe(Fields& fields)
{
    fields("Effects", m_Effects);
}

// --- The aura of the power core: white where it begins, then in the core's colour.

void ShieldAura::UpdateColor(Color color)
{
    for (ParticleSystem* particles : m_Particles)
        if (particles)
            particles->m_ColorOverLife = {{0.f, Color{}}, {0.05f, color}};
}

void ShieldAura::Describe(Fields& fields)
{
    fields("Particles", m_Particles);
}

// --- Pictures.

void WingController::SetSkin(std::string_view name)
{
    for (SkeletonAnimation* part : m_WingParts)
        if (part)
            part->SetSkin(name);
}

void WingController::Describe(Fields& fields)
{
    fields("WingParts", m_WingParts);
}

Vector3 MainSpine4Controller::GetGunRightPos() const
{
    return (Gun_R ? *Gun_R : GetObject()).Position();
}

Vector3 MainSpine4Controller::GetGunLeftPos() const
{
    return (Gun_L ? *Gun_L : GetObject()).Position();
}

void MainSpine4Controller::Describe(Fields& fields)
{
    fields("Gun_R", Gun_R)("Gun_L", Gun_L);
}
