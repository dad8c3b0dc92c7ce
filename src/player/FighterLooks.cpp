// What is seen of the ship: its skeleton, engine fire, super wings and effects. The profile's rank chooses the skin.
#include "player/Fighter.h"

#include "combat/PartSprite.h"
#include "config/GameData.h"
#include "engine/anim/Animator.h"
#include "engine/draw/ParticleGroup.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"
#include "player/CorePart.h"
#include "player/ShipEffects.h"
#include "player/SubFighter.h"
#include "player/SubPart.h"
#include "player/guns/WeaponMainPlayer.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(Fighter);

namespace {
constexpr int kTallShip = 2; // its middle lies further back
constexpr float kTallShipOffset = 0.5f;

void PlayEffect(ParticleGroup* effect)
{
    if (effect)
        effect->Play();
}

std::string SkinOf(int mainShipID)
{
    const PlayerProfile& profile = Profile();
    const MachinePart* owned = profile.GetMachinePartById(mainShipID, PartType::MAIN);
    return owned ? owned->GetSkinNameByRank() : "a";
}
} // namespace

void Fighter::UpdateImage()
{
    if (!m_Image)
        return;
    m_Image->SetSpine("MainSpine_" + std::to_string(m_CurrentMainShipID), SpineType::SKELETON_ANIMATOR);
    m_Image->SetSpinePosition({0.f, m_CurrentMainShipID == kTallShip ? kTallShipOffset : 0.f});
    m_Image->SetSpineSkin(SkinOf(m_CurrentMainShipID));
    const int level = m_WeaponMainPlayer ? m_WeaponMainPlayer->Level() : 1;
    const int shown = MachinePart::StageOf(level) - 1;
    for (int layer = 0; layer < MachinePart::kStages; ++layer)
        m_Image->SetAnimatorLayer(layer, layer == shown ? 1.f : 0.f);
    const Object* picture = m_Image->GetImageObj();
    const Object* effects = picture ? picture->Child(0) : nullptr;
    m_AbilityPowerEffects = effects ? effects->Get<AbilityPowerStartEffect>() : nullptr;
}

void Fighter::UpdateWings()
{
    if (m_Wings)
        m_Wings->Destroy();
    const std::string name = "Wing_" + std::to_string(m_CurrentMainShipID);
    m_Wings = Instantiate(name, {.parent = &GetObject(), .localPosition = Vector3{}});
    if (!m_Wings)
        return;
    m_Wings->SetLocalScale(1.f);
    if (auto* controller = m_Wings->Get<WingController>())
        controller->SetSkin(SkinOf(m_CurrentMainShipID));
    ShowWings(m_SuperTime > 0.f);
}

void Fighter::ShowWings(bool isShow)
{
    if (m_Wings)
        m_Wings->SetActive(isShow);
}

void Fighter::UpdateTail()
{
    const int shown = GetUsingPartID(PartType::MAIN) - 1;
    for (int i = 0; i < static_cast<int>(m_TailParticles.size()); ++i)
        if (m_TailParticles[i])
            m_TailParticles[i]->SetActive(i == shown);
}

void Fighter::UpdateGunColor()
{
    if (m_WeaponMainPlayer)
        m_WeaponMainPlayer->SetBulletExplodeEffectColor(
            GameData::GetPlayerExplosionColorType(GetCurrentPartMilestone(PartType::MAIN)));
}

void Fighter::UpdateShieldAuraColor()
{
    if (CorePart* core = Core())
        core->SetShieldAuraColor(GameData::GetAuraItemColor(GetUsingPartID(PartType::COREPOWER)));
}

void Fighter::ActivePowerUpEffect()
{
    if (m_Image)
        m_Image->Flash();
    PlayEffect(m_PowerUpEffect);
}

void Fighter::ActiveSuperUpEffect()
{
    PlayEffect(m_SuperUpEffect);
}

void Fighter::PlaySkillChargeEffect()
{
    if (m_AbilityPowerEffects)
        m_AbilityPowerEffects->PlayEffects();
}

void Fighter::StopSkillChargeEffect()
{
    if (m_AbilityPowerEffects)
        m_AbilityPowerEffects->StopEffects();
}

void Fighter::Show(bool isShow)
{
    GetObject().SetActive(isShow);
    for (SubFighter* wing : WingShips())
        wing->GetObject().SetActive(isShow);
    if (isShow)
        UpdateImage(); // a hidden skeleton forgets its level
}

// --- Its parts.

SubPart* Fighter::Wings() const
{
    return static_cast<SubPart*>(m_SubPart.Get());
}

CorePart* Fighter::Core() const
{
    return static_cast<CorePart*>(m_CorePart.Get());
}

std::vector<SubFighter*> Fighter::WingShips() const
{
    std::vector<SubFighter*> ships;
    if (const SubPart* wings = Wings())
        for (SubFighter* wing : wings->GetSubFighter())
            if (wing)
                ships.push_back(wing);
    return ships;
}

void Fighter::OnCreate()
{
    Character::OnCreate();
    IsAI = false;
    SetEnemyType(IngameType::ENEMY);
}

void Fighter::Describe(Fields& fields)
{
    Character::Describe(fields);
    fields("WeaponMainPlayer", m_WeaponMainPlayer)("MagnetCollider", m_MagnetCollider);
    fields("TailParticles", m_TailParticles)("PowerUpEffect", m_PowerUpEffect)("SuperUpEffect",
                                                                               m_SuperUpEffect);
    fields("HurtEffect", m_HurtEffect)("ExplosionEffect", m_ExplosionEffect)("CircleTargets",
                                                                             m_CircleTargets);
    fields("IsMainPlayer", IsMainPlayer)("IsDoubleGoldEver", m_IsDoubleGoldEver);
}
