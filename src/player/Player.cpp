#include "player/Player.h"

#include "combat/Battle.h"
#include "config/CardId.h"
#include "config/GameData.h"
#include "config/PreBoosterPackageInfo.h"
#include "engine/app/Input.h"
#include "engine/core/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Touch.h"
#include "framework/MatchPause.h"
#include "player/Fighter.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(Player);

namespace {
constexpr int kLevelOfBooster = 3; // the power level that the booster "B" begins with

std::vector<MachinePart> Copies(const std::vector<MachinePart*>& parts)
{
    std::vector<MachinePart> copies;
    for (const MachinePart* part : parts)
        copies.push_back(*part);
    return copies;
}

MachinePart LentPart(int id, PartType type)
{
    MachinePart part = GameData::GetFreshMachinePart(id, type);
    part.Init();
    return part;
}

Loadout LoadoutOf(PlayerProfile& profile, int mainID, int corePowerID, int subID, TRIAL_TYPE trialType)
{
    Loadout loadout;
    loadout.m_MainMachineParts = Copies(profile.GetMainMachineParts());
    loadout.m_SubMachineParts = Copies(profile.GetSubShipMachineParts());
    loadout.m_CorePowerMachineParts = Copies(profile.GetCoreMachineParts());
    loadout.m_UsingPartIDs = {mainID, subID, corePowerID};
    if (trialType == TRIAL_TYPE::NONE)
        loadout.m_CurrentPartLevels = {profile.GetPartLevelByID(mainID, PartType::MAIN),
                                       profile.GetPartLevelByID(subID, PartType::SUB),
                                       profile.GetPartLevelByID(corePowerID, PartType::COREPOWER)};
    if (trialType == TRIAL_TYPE::MAIN_SHIP)
        loadout.m_MainMachineParts.push_back(LentPart(mainID, PartType::MAIN));
    if (trialType == TRIAL_TYPE::SUB_SHIP)
        loadout.m_SubMachineParts.push_back(LentPart(subID, PartType::SUB));
    if (trialType == TRIAL_TYPE::CORE_POWER)
        loadout.m_CorePowerMachineParts.push_back(LentPart(corePowerID, PartType::COREPOWER));
    loadout.m_Cards = profile.m_Cards;
    loadout.m_Skills.assign(profile.m_Skills.begin(), profile.m_Skills.end());
    loadout.m_ControlMode = static_cast<ControlMode>(profile.GetSelectedControlMode());
    return loadout;
}
} // namespace

Player::Player() = default;
Player::~Player() = default;

void Player::OnCreate()
{
    m_Battle = MakeBattle(*this);
}

void Player::OnStart()
{
    m_Battle->StartGame();
}

void Player::Init(int mainID, int corePowerID, int subID, TRIAL_TYPE trialType)
{
    const Battle& battle = *m_Battle;
    const GameData& data = *GameData::Instance;
    PlayerProfile& profile = Profile();
    Fighter& ship = *m_Fighter;
    // The profile remembers the last trial for the menu's sake.
    if (!battle.IsOnTrial())
        trialType = TRIAL_TYPE::NONE;

    if (!data.GetFighterInfo(mainID)) { // a profile may come from anywhere
        Log::Error("there is no main ship " + std::to_string(mainID) + "; the first one flies");
        mainID = 1;
    }
    ship.RegisterInScene();
    const CharacterInfo& info = *data.GetFighterInfo(mainID);
    ship.InitCharacterInfo(info);
    ship.InitData(info, LoadoutOf(profile, mainID, corePowerID, subID, trialType));
    ship.InitWeaponPart({data.GetPartInfo(info.weapons.front(), PartType::MAIN)},
                        ship.GetCurrentPartLevel(PartType::MAIN));
    ship.InitShieldPart(corePowerID, ship.GetCurrentPartLevel(PartType::COREPOWER),
                        profile.GetMachineRankByID(corePowerID, PartType::COREPOWER),
                        profile.GetPartValue1(corePowerID, PartType::COREPOWER),
                        profile.GetPartValue2(corePowerID, PartType::COREPOWER));
    ship.InitSubPart(
        subID, ship.GetCurrentPartLevel(PartType::SUB), profile.GetMachineRankByID(subID, PartType::SUB),
        profile.GetPartValue1(subID, PartType::SUB), profile.GetPartValue2(subID, PartType::SUB));
    ship.InitFighterPower();
    ship.InitWeaponBulletInfo();
    ship.SetHp(ship.GetMaxHp());
    ship.FollowCamera(true);
    ship.ReExecuteAllBuff();

    if (battle.IsUsingPreBooster(PreBoosterType::MAX_HP)) {
        BuffInfo more;
        more.Init(BuffTypeID::HP,
                  static_cast<float>(data.GetPreBoosterPackagedInfo(PreBoosterType::MAX_HP)->value), true);
        ship.AddBuff(more);
    }
    if (battle.IsUsingPreBooster(PreBoosterType::B_BOOSTER))
        ship.SetBooster(kLevelOfBooster);
    Battle::Get().ChangeBoosterMode(1);
    ship.InitMagnetRange(1.f + profile.GetTotalValueByCardID(CardId::MAGNET));
}

void Player::Explode()
{
    m_Fighter->Disappear();
}

void Player::Revive()
{
    m_Fighter->Revive();
}

void Player::ActiveSkill()
{
    m_Fighter->ActiveCorePower(true, true);
}

float Player::GetMaxSuperTime() const
{
    return m_Fighter->GetBaseSuperTime();
}

float Player::GetCurrentSuperTime() const
{
    return m_Fighter->GetSuperTime();
}

// A finger that lay on the glass before it could steer takes the ship as soon as it can; one that was lifted during a
// pause lets it go.
void Player::OnFrame()
{
    const bool wasSteerable = std::exchange(m_IsSteerable, m_Battle->IsGoodToPause() && !MatchPause::IsOn());
    if (!m_IsSteerable)
        return;
    const bool isDown = Input::PointerIsDown();
    if (isDown && (!wasSteerable || Input::PointerWentDown())) {
        const Object* touched = Touches::Selected();
        if (!touched || !touched->Get<Button>())
            m_Fighter->SetActiveControll(true);
    }
    if (!isDown && (!wasSteerable || Input::PointerWentUp()))
        m_Fighter->SetActiveControll(false);
}

void Player::Describe(Fields& fields)
{
    fields("Fighter", m_Fighter);
}
