// What the ship makes of the items that it picks up. New parts are put on in flight, and stay in use in the profile.
#include "player/Fighter.h"

#include "combat/Battle.h"
#include "config/GameData.h"
#include "engine/anim/Animator.h"
#include "engine/scene/GameTime.h"
#include "framework/EventManager.h"
#include "framework/SoundManager.h"
#include "player/CorePart.h"
#include "player/OnlineShip.h"
#include "player/SubFighter.h"
#include "player/SubPart.h"
#include "player/guns/WeaponMainPlayer.h"
#include "player/items/ItemKinds.h"

namespace {
constexpr int kNextLevel = 1, kSuperMode = 2; // power ids of boosters
constexpr int kEngagement = 3;                // points for a part that is picked up
constexpr float kRingSeconds = 2.f;

void PlaySound(void (SoundManager::*sound)(Vector3), Vector3 place)
{
    if (SoundManager* sounds = SoundManager::Instance)
        (sounds->*sound)(place);
}
} // namespace

void Fighter::OnGetItem(Object& object)
{
    const auto* item = object.Get<IngameItem>();
    if (!item)
        return;
    switch (item->GetItemType()) {
    case ItemType::POWER_BOOSTER: {
        PlaySound(&SoundManager::PlayGetPowerUpFx, Position());
        const int power = static_cast<const PowerBoosterItem*>(item)->m_PowerID;
        if (power == kSuperMode)
            TransformToSuper();
        else if (power == kNextLevel)
            TransformToNextBooster();
        RecountBaseFighterPower();
        break;
    }
    case ItemType::FIGHER_PART: {
        PlaySound(&SoundManager::PlayGetItemFx, Position());
        const auto* part = static_cast<const PartItem*>(item);
        OnChangeFighterPart(part->GetMachineID(), part->GetPartType());
        break;
    }
    case ItemType::RECOVERY:
        AddPerHp(static_cast<const RecoveryItem*>(item)->RecoveryPercentage);
        UpdatePlayerUIHPBar();
        break;
    case ItemType::MISC:
        PlaySound(&SoundManager::PlayGetGoldFx, Position());
        OnProcessMiscItem(static_cast<const MiscItem&>(*item));
        break;
    case ItemType::REWARD_BOSS_MODE_2:
        PlaySound(&SoundManager::PlayGetItemFx, Position());
        Profile().AddStorageEpicBox(1);
        break;
    default:
        break;
    }
}

void Fighter::OnProcessMiscItem(const MiscItem& item)
{
    if (item.m_MiscType != MiscType::GOLD || !IsMainPlayer)
        return;
    int amount = item.GetAmount();
    if (Battle::Get().IsUsingPreBooster(PreBoosterType::DOUBLE_COIN))
        amount *= 2;
    if (m_IsDoubleGoldEver || Profile().IsHasDoubleGoldEver())
        amount += item.GetAmount();
    Profile().AddGoldEarn(amount);
    ProfileManager::Instance->AddGold(amount, CURRENCY_CHANNEL::NONE, true);
}

// --- Part swaps. The speeds of the first ship stay.

void Fighter::OnChangeFighterPart(int machineID, PartType type)
{
    if (type == PartType::MAIN)
        OnChangeMainPart(machineID);
    else if (type == PartType::SUB)
        OnChangeSubPart(machineID);
    else if (type == PartType::COREPOWER)
        OnChangeCorePower(machineID);
}

// From now on this part is in use, at the player's own level of it, which is returned.
int Fighter::PutOn(const MachinePart& part, PartType type)
{
    const int kind = static_cast<int>(type);
    m_UsingPartIDs[kind] = part.id;
    m_CurrentPartLevels[kind] = part.level;
    if (IsMainPlayer) {
        Profile().AddEngagementPoint(kEngagement, part.id, type);
        if (type == PartType::MAIN)
            Profile().SetMainPart(part.id);
        else if (type == PartType::SUB)
            Profile().SetSubPart(part.id);
        else
            Profile().SetShieldPart(part.id);
    }
    return part.level;
}

void Fighter::OnChangeMainPart(int machineID)
{
    const MachinePart* part = GetMachinePartByID(machineID, PartType::MAIN);
    const GameData& data = *GameData::Instance;
    const CharacterInfo* ship = data.GetFighterInfo(machineID);
    if (!part || !ship || !m_WeaponMainPlayer)
        return;
    OnlineShip::Publish(&PhotonPlayerData::shipType, machineID);
    SubtractIncreaseDamage(GameData::GetRankChangedValue(m_CurrentMainRank));
    m_CurrentMainShipID = machineID;
    m_CurrentMainRank = part->rank;
    AddIncreaseDamage(GameData::GetRankChangedValue(m_CurrentMainRank));
    m_CharacterInfo = ship;
    const int level = PutOn(*part, PartType::MAIN);

    UpdateGunColor();
    const int gun = ship->weapons.front();
    m_WeaponMainPlayer->ChangePart(gun, level, m_CurrentMainRank, GetPartValue1(machineID, PartType::MAIN),
                                   GetPartValue2(machineID, PartType::MAIN));
    if (const PartInfo* info = data.GetPartInfo(gun, PartType::MAIN))
        m_WeaponMainPlayer->initReloadTime(
            info->GetAttackSpeedByLevel(level, m_IngameType, m_MaxAttackSpeed));
    UpdateWings();
    RecountBaseFighterPower();
    UpdateImage();
    UpdateTail();
}

void Fighter::OnChangeSubPart(int partID)
{
    const MachinePart* part = GetMachinePartByID(partID, PartType::SUB);
    if (!part || !m_SubPart)
        return;
    m_CurrentSubRank = part->rank;
    OnlineShip::Publish(&PhotonPlayerData::tinyShipType, partID);
    const int level = PutOn(*part, PartType::SUB);
    m_SubPart->ChangePart(partID, level, m_CurrentSubRank, GetPartValue1(partID, PartType::SUB),
                          GetPartValue2(partID, PartType::SUB));
    ReExecuteAllBuff();
    ActiveChangeSubShipEffect();
}

void Fighter::OnChangeCorePower(int partID)
{
    const MachinePart* part = GetMachinePartByID(partID, PartType::COREPOWER);
    if (!part || !m_CorePart)
        return;
    m_CurrentCoreRank = part->rank;
    const int level = PutOn(*part, PartType::COREPOWER);
    m_CorePart->ChangePart(partID, level, m_CurrentCoreRank, GetPartValue1(partID, PartType::COREPOWER),
                           GetPartValue2(partID, PartType::COREPOWER));
    RecountBaseFighterPower();
    UpdateShieldAuraColor();
    EventManager::TriggerEvent("UpdateSkillButton");
    ActiveCorePower(false, false);
}

// --- The rings around new wing ships.

void Fighter::ActiveChangeSubShipEffect()
{
    m_ActiveChangeSubShipEffectTime = kRingSeconds;
    for (Animator* ring : m_CircleTargets) {
        if (!ring)
            continue;
        ring->GetObject().SetActive(true);
        ring->SetTrigger("Appear");
    }
}

void Fighter::MoveChangeRings()
{
    if (m_ActiveChangeSubShipEffectTime <= 0.f)
        return;
    m_ActiveChangeSubShipEffectTime -= GameTime::Delta();
    const std::vector<SubFighter*> wings = WingShips();
    for (std::size_t i = 0; i < m_CircleTargets.size(); ++i) {
        Animator* ring = m_CircleTargets[i];
        if (!ring)
            continue;
        if (i < wings.size())
            ring->GetObject().SetPosition(wings[i]->Position());
        if (m_ActiveChangeSubShipEffectTime <= 0.f)
            ring->SetTrigger("Disappear");
    }
}
