// How strong the ship is: hit points and damage of its parts, power levels, super mode.
#include "player/Fighter.h"

#include "combat/Battle.h"
#include "combat/Percent.h"
#include "config/CardId.h"
#include "config/GameData.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/EventManager.h"
#include "framework/GameBasics.h"
#include "framework/SoundManager.h"
#include "player/CorePart.h"
#include "player/OnlineShip.h"
#include "player/SubFighter.h"
#include "player/SubPart.h"
#include "player/guns/WeaponMainPlayer.h"

namespace {
constexpr float kColliderRadius = 0.4f;
constexpr int kDamagePerLevel = 4; // percent
constexpr float kLaserWidth = 0.5f, kLaserWidthPerLevel = 0.2f;
constexpr Vector3 kMagnetPlace{-1.f, 0.7f};

int MainDamage(int level)
{
    const PowerInfo* power = GameData::Instance->GetPowerInfo(level);
    return power ? power->MainDamage() : 0;
}
} // namespace

// --- Building it, in this order. Player::Init calls these.

void Fighter::InitData(const CharacterInfo& ship, Loadout loadout)
{
    m_CharacterInfo = &ship;
    static_cast<Loadout&>(*this) = std::move(loadout);
    const MachinePart* main = GetMachinePartByID(GetUsingPartID(PartType::MAIN), PartType::MAIN);
    m_CurrentMainRank = main ? main->rank : 1;
}

void Fighter::InitCharacterInfo(const CharacterInfo& info)
{
    Character::InitCharacterInfo(info);
    SetCollider(kColliderRadius);
}

void Fighter::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    Character::InitWeaponPart(partInfos, level);
    UpdateGunColor();
    UpdateTail();
}

void Fighter::InitShieldPart(int id, int level, int rank, float value1, float value2)
{
    Character::InitShieldPart(id, level, rank, value1, value2);
    m_CurrentCoreRank = rank;
}

void Fighter::InitSubPart(int id, int level, int rank, float value1, float value2)
{
    Character::InitSubPart(id, level, rank, value1, value2);
    m_CurrentSubRank = rank;
}

void Fighter::InitFighterPower()
{
    m_CurrentBooster = m_PreviousBooster = 0;
    m_SuperTime = 0.f;
    m_IsDangerousTime = m_IsHoldingSlowMode = false;
    m_CurrentMainShipID = m_CharacterInfo->id;
    InitSpecification(GetHPs(), MainDamage(GetCurrentPartLevel(PartType::MAIN)), m_CharacterInfo->speed,
                      m_CharacterInfo->maxSpeed, m_CharacterInfo->acceleration, m_Level);
    m_AttackDamageBooster.Init(BuffTypeID::DAMAGE, 0.f, false);
    m_AddedBuffes.push_back(m_AttackDamageBooster);
    if (CorePart* core = Core())
        core->OnExecutePowerCore();
    UpdateShieldAuraColor();
    Battle::Get().UpdateBoosterBar(0);
    if (GameBasics::Instance->IsInDebugMode() && m_Collider)
        m_Collider->SetEnabled(false);
    UpdateWings();

    AddIncreaseDamage(WholeValueOfCard(CardId::MAIN_DAMAGE));
    const int wingBonus = WholeValueOfCard(CardId::WING_DAMAGE);
    AddIncreaseSubShipDamage(wingBonus); // for pairs to come
    for (SubFighter* wing : WingShips())
        wing->AddIncreaseDamage(wingBonus);
    AddIncreaseDamage(GameData::GetRankChangedValue(m_CurrentMainRank));

    if (Battle::Get().IsUsingPreBooster(PreBoosterType::MAGNET))
        Instantiate("ShipMagnet", {.parent = &GetObject(), .localPosition = kMagnetPlace});
    EventManager::TriggerEvent("UpdateSkillButton");
}

int Fighter::WholeValueOfCard(int cardID) const
{
    int sum = 0;
    for (const Card& card : GetCardByID(cardID))
        sum += Truncated(card.GetValue());
    return sum;
}

int Fighter::GetHPs() const
{
    int hp = 0;
    for (const MachinePart& core : m_CorePowerMachineParts)
        if (core.id == GetUsingPartID(PartType::COREPOWER))
            if (const PowerInfo* power = GameData::Instance->GetPowerInfo(core.level))
                hp += power->HP();
    const int percent = GameData::GetRankChangedValue(m_CurrentCoreRank) +
                        Truncated(GetTotalValueByCardID(CardId::HIT_POINTS));
    return hp + static_cast<int>(static_cast<std::int64_t>(hp) * percent / 100);
}

// --- After every change of level or parts.

void Fighter::RecountBaseFighterPower()
{
    m_BaseMaxHp = GetHPs();
    const float damage = static_cast<float>(MainDamage(GetCurrentPartLevel(PartType::MAIN)));
    const float level = static_cast<float>(m_CurrentBooster);
    m_BaseDamage = m_Damage = Truncated(level * kDamagePerLevel * damage / 100.f + damage);
    if (m_WeaponMainPlayer)
        m_WeaponMainPlayer->SetLaserWidth(kLaserWidthPerLevel * level + kLaserWidth);
    ReExecuteAllBuff();
}

void Fighter::UpdatePowerOfBooster()
{
    RecountBaseFighterPower();
    Battle::Get().UpdateBoosterBar(m_CurrentBooster);
    OnlineShip::Publish(&PhotonPlayerData::shipLevel, m_CurrentBooster);
    if (m_WeaponMainPlayer)
        m_WeaponMainPlayer->OnUpdateBooster();
    UpdateImage();
    Battle::Get().ChangeBoosterMode(1);
}

// --- Power levels.

void Fighter::AddBooster(int amount)
{
    Character::AddBooster(amount);
    Battle::Get().UpdateMediumDropChance(m_CurrentBooster);
}

void Fighter::SetBooster(int level)
{
    SetCurrentBooster(level);
    ActivePowerUpEffect();
    UpdatePowerOfBooster();
}

void Fighter::TransformToNextBooster()
{
    ActivePowerUpEffect();
    AddBooster(1);
    if (m_CurrentBooster != kSuperPower)
        UpdatePowerOfBooster();
}

// --- Super mode.

void Fighter::TransformToSuper()
{
    ActiveSuperUpEffect();
    SoundManager::PlayFx({"ship_level_up"});
    ChangeToSuper();
    RecountBaseFighterPower();
    UpdateSuperImage();
    m_SuperTime = GetBaseSuperTime() + GetTotalValueByCardID(CardId::SUPER_TIME);
    ShowWings(true);
    if (m_WeaponMainPlayer) {
        m_WeaponMainPlayer->OnUpdateBooster();
        m_WeaponMainPlayer->OnStartSuper();
    }
    Battle::Get().ChangeBoosterMode(2);
}

void Fighter::CountDownSuper()
{
    if (m_SuperTime <= 0.f)
        return;
    m_SuperTime -= GameTime::Delta();
    if (m_SuperTime > 0.f)
        return;
    EndSuper();
    Battle::Get().UpdateMediumDropChance(m_CurrentBooster);
}

void Fighter::EndSuper()
{
    m_SuperTime = 0.f;
    ShowWings(false);
    m_CurrentBooster = m_PreviousBooster;
    if (m_WeaponMainPlayer)
        m_WeaponMainPlayer->OnExitSuper();
    UpdatePowerOfBooster();
}

// --- Every frame.

void Fighter::OnRunning()
{
    if (m_ShakeTimeCooldown > 0.f)
        m_ShakeTimeCooldown -= GameTime::Delta();
    MoveChangeRings();
    if (IsDead())
        return;
    Character::OnRunning();
    CountDownSuper();
}

void Fighter::Fire()
{
    if (!GameBasics::Instance->IsInDebugMode())
        Character::Fire();
}

void Fighter::Regen()
{
    Character::Regen();
    UpdatePlayerUIHPBar();
}
