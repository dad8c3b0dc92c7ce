#include "player/items/ItemKinds.h"

#include "combat/Battle.h"
#include "config/GameData.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "framework/SpriteManager.h"
#include "player/items/ItemManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PowerBoosterItem);
REGISTER_COMPONENT(PartItem);
REGISTER_COMPONENT(MiscItem);
REGISTER_COMPONENT(BossModeReward);
REGISTER_COMPONENT(RecoveryItem);

namespace {
// Units a second.
constexpr float kBoosterFall = 3.f, kPartFall = 1.5f, kGoldFall = 5.f, kGiftFall = 1.f;
constexpr float kGoldThrow = 2.f;
constexpr Color kDull{0.6f, 0.6f, 0.65f, 1.f}; // of a part weaker than the player's
constexpr float kPauseAfterLostShip = 30.f;    // seconds until another main ship falls

void Show(SpriteRenderer* renderer, const std::string& picture)
{
    const SpriteRef sprite = SpriteManager::GetSpriteByName(picture);
    if (renderer && sprite)
        renderer->m_Sprite = sprite;
}

void Switch(Object* object, bool isOn)
{
    if (object)
        object->SetActive(isOn);
}
void Switch(ParticleSystem* particles, bool isOn)
{
    if (particles)
        particles->GetObject().SetActive(isOn);
}
} // namespace

// --- Boosters.

void PowerBoosterItem::Init()
{
    IngameItem::Init();
    m_ItemType = ItemType::POWER_BOOSTER;
}

void PowerBoosterItem::Setup(int powerID)
{
    m_AbsorbTarget = nullptr;
    IsAbsorbing = false;
    m_PowerID = powerID;
    UpdateImage();
}

void PowerBoosterItem::UpdateImage()
{
    Show(m_SpriteRenderer, m_PowerID == 1 ? "B" : m_PowerID == 2 ? "SS" : "");
}

void PowerBoosterItem::OnRunning()
{
    IngameItem::OnRunning();
    Fall(kBoosterFall);
}

void PowerBoosterItem::Destroy()
{
    ItemManager::Instance().RemoveActiveBooster(*this);
    IngameItem::Destroy();
}

// --- Parts.

void PartItem::OnCreate()
{
    IngameItem::OnCreate();
    if (m_BorderPowerCore)
        for (Object* circle : m_BorderPowerCore->Children())
            if (auto* picture = circle->Get<SpriteRenderer>())
                m_PowerCoreCircles.emplace_back(picture);
}

void PartItem::Init()
{
    IngameItem::Init();
    m_ItemType = ItemType::FIGHER_PART;
}

void PartItem::SetPart(int partID, PartType type)
{
    m_PartType = type;
    m_MachineID = partID;
    UpdateImage();
}

// On trial he begins with parts of level 1, whatever he owns.
bool PartItem::IsWeaker() const
{
    const PlayerProfile& player = Profile();
    return !Battle::Get().IsOnTrial() &&
           player.GetPartPower(m_MachineID, m_PartType) <
               player.GetPartPower(player.GetUsingPartID(m_PartType), m_PartType);
}

void PartItem::UpdateImage()
{
    const bool shines = !IsWeaker();
    const bool isMain = m_PartType == PartType::MAIN, isWing = m_PartType == PartType::SUB,
               isCore = m_PartType == PartType::COREPOWER;
    if (m_AuraItem)
        m_AuraItem->SetLocalPosition({0.f, isWing ? 0.13f : 0.f});
    Switch(m_AuraItem, shines);
    Switch(m_BorderShipItem, isMain && shines);
    Switch(m_BorderSubShip, isWing && shines);
    Switch(m_BorderPowerCore, isCore && shines);
    Switch(m_BorderWeaker, !shines);
    if (isMain || isWing || isCore) {
        Switch(m_GlowParticle, isCore && shines);
        Switch(m_SparkParticle, !isCore && shines);
    }
    if (m_GlowParticle)
        m_GlowParticle->SetStartColor(GameData::GetAuraItemColor(isCore ? m_MachineID : 1));
    const std::string id = std::to_string(m_MachineID);
    if (isCore)
        for (SpriteRenderer* circle : m_PowerCoreCircles)
            Show(circle, "core_circle_" + id);
    if (m_SpriteRenderer) {
        m_SpriteRenderer->SetSortingOrder(isMain ? 11 : isCore ? 8 : 6);
        m_SpriteRenderer->m_Color = shines ? Color{} : kDull;
    }
    Show(m_SpriteRenderer, isMain ? "M" + id : isWing ? "F" + id : isCore ? "S" + id : "");
}

void PartItem::OnRunning()
{
    IngameItem::OnRunning();
    Fall(kPartFall);
}

void PartItem::OnContactEnter(Collider& other)
{
    if (!other.HasTag("BorderWall"))
        return;
    if (m_PartType == PartType::MAIN)
        Battle::Get().SetDropMainWeaponCooldown(kPauseAfterLostShip);
    Destroy();
}

void PartItem::Destroy()
{
    ItemManager::Instance().RemoveActivePartItem(*this);
    IngameItem::Destroy();
}

void PartItem::Describe(Fields& fields)
{
    IngameItem::Describe(fields);
    fields("AuraItem", m_AuraItem)("BorderShipItem", m_BorderShipItem)("BorderSubShip", m_BorderSubShip);
    fields("BorderPowerCore", m_BorderPowerCore)("BorderWeaker", m_BorderWeaker);
    fields("SparkParticle", m_SparkParticle)("GlowParticle", m_GlowParticle);
}

// --- Gold.

void MiscItem::Init()
{
    IngameItem::Init();
    m_ItemType = ItemType::MISC;
    m_Speed = m_MaxSpeed = kGoldThrow;
}

void MiscItem::Setup(MiscType type, int amount)
{
    m_Amount = amount;
    m_MiscType = type;
    UpdateImage();
    m_Speed = m_MaxSpeed = kGoldThrow;
}

void MiscItem::UpdateImage()
{
    if (m_MiscType == MiscType::GOLD)
        Show(m_SpriteRenderer, "Gold-2");
}

void MiscItem::StartCharge(Vector3 chargeDirection)
{
    IngameItem::StartCharge(chargeDirection);
    m_OnHoverDone = {}; // it keeps to its point
}

void MiscItem::OnRunning()
{
    IngameItem::OnRunning();
    Fall(kGoldFall, 2.f);
}

// --- The boss event's gift, and repairs.

void BossModeReward::Init()
{
    IngameItem::Init();
    m_ItemType = ItemType::REWARD_BOSS_MODE_2;
}

void BossModeReward::OnRunning()
{
    IngameItem::OnRunning();
    Fall(kGiftFall);
}

void BossModeReward::Destroy()
{
    ItemManager::Instance().RemoveActiveBooster(*this);
    IngameItem::Destroy();
}

void RecoveryItem::Init()
{
    IngameItem::Init();
    m_ItemType = ItemType::RECOVERY;
}
