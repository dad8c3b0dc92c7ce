/*
 * Fits the wing guns out with the player's skills and tells how many bullets a shot has. Each init
 * runs the base init first, then looks up the gun's skill and hands its effect to the shot or
 * keeps it in a field, so that part of a skill stays as it was until the next init. The bullet
 * amounts are worked out anew at each call from the owner's power level, for two of the guns also
 * from the level of the skill.
 */
#include "player/guns/WingGuns.h"

#include "combat/Character.h"
#include "player/guns/WingShots.h"
#include "profile/ProfileManager.h"

#include <array>

REGISTER_COMPONENT(WeaponSubShip1);
REGISTER_COMPONENT(WeaponSubShip2);
REGISTER_COMPONENT(WeaponSubShip4);
REGISTER_COMPONENT(WeaponSubShip5);

const Skill* WingGuns::PlayerSkill(int skillID)
{
    // Null also while there is no profile manager; the callers take that as a skill not learned.
    return ProfileManager::Instance ? Profile().GetSkillByID(skillID) : nullptr;
}

namespace {
int BoosterOf(const MainPart& gun)
{
    // A gun without an owner counts as power level 1.
    return gun.Owner() ? gun.Owner()->GetCurrentBooster() : 1;
}

int At(const std::array<int, 8>& amounts, int booster)
{
    // The power level is the index itself, 0 to 7; one outside the table gives a single bullet.
    return booster >= 0 && booster < static_cast<int>(amounts.size()) ? amounts[booster] : 1;
}
} // namespace

// --- Bombs.

void WeaponSubShip1::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    const Skill* blast = WingGuns::PlayerSkill(WingGuns::kBlast);
    m_AoeDamage = blast ? blast->GetValue() : 0.f;
}

void WeaponSubShip1::ConfigBulletInfo()
{
    // The base call comes first, because the lines below change the bullet info for bombs.
    MainPart::ConfigBulletInfo();
    m_BulletInfo->bulletSpriteName = "Bom_" + std::to_string(MachinePart::StageOf(m_Level));
    m_BulletInfo->bulletType = BulletType::CHASER;
    // This is set with or without the skill; without it the damage of the blast is 0.
    m_BulletInfo->isAoeExplosion = true;
    m_BulletInfo->aoeDamage = m_AoeDamage;
}

int WeaponSubShip1::GetBulletAmount() const
{
    // Power levels 3 and 4 give two bombs, 5 and 6 three, and 7 four.
    return At({1, 1, 1, 2, 2, 3, 3, 4}, BoosterOf(*this));
}

// --- Heard hits.

void HeardWingGun::init(int id, int level, int rank, float value1, float value2, Character* owner,
                        bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    if (m_ShootPattern)
        m_ShootPattern->SetBulletImpactCallback({this, [] { PlayerShot::PlayHit(1); }});
}

// --- Shells.

void WeaponSubShip2::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    HeardWingGun::init(id, level, rank, value1, value2, owner, isFixedPosition);
    // The cast gives null when the gun has no shot or one of another class; the gun then keeps its
    // plain setup.
    auto* shot = dynamic_cast<SPSubShipShoot2*>(m_ShootPattern.Get());
    const Skill* quills = WingGuns::PlayerSkill(WingGuns::kQuills);
    if (!shot || !quills)
        return;
    shot->SetSpecialShoot(true);
    shot->m_SpecialShootDamagePercentage = static_cast<int>(quills->GetValue());
}

int WeaponSubShip2::GetBulletAmount() const
{
    return At({1, 1, 2, 2, 3, 3, 4, 5}, BoosterOf(*this));
}

// --- Bursts.

void WeaponSubShip4::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    HeardWingGun::init(id, level, rank, value1, value2, owner, isFixedPosition);
    if (auto* shot = dynamic_cast<SPSubShipShoot4*>(m_ShootPattern.Get()))
        shot->SetSpecialShoot(WingGuns::PlayerSkill(WingGuns::kFrenzy) != nullptr);
}

int WeaponSubShip4::GetBulletAmount() const
{
    const Skill* frenzy = WingGuns::PlayerSkill(WingGuns::kFrenzy);
    // The division drops the half, so only every second power level adds a bullet: skill level 3
    // at power level 5 gives 2 + 3 + 2 = 7.
    return 2 + (frenzy ? frenzy->level : 0) + BoosterOf(*this) / 2;
}

void WeaponSubShip4::OnStart()
{
    constexpr float kOutwards = 10.f;
    // This turns the owner's object, and the gun's side decides the sign of the 10 degrees.
    if (m_Owner)
        m_Owner->GetObject().SetLocalAngle(-kOutwards * static_cast<float>(m_Owner->Side()));
}

// --- The beam.

void WeaponSubShip5::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    HeardWingGun::init(id, level, rank, value1, value2, owner, isFixedPosition);
    if (auto* shot = dynamic_cast<SPSubShipShoot5*>(m_ShootPattern.Get()))
        shot->SetSpecialShoot(WingGuns::PlayerSkill(IndexSkill) != nullptr);
}

int WeaponSubShip5::GetBulletAmount() const
{
    const Skill* skill = WingGuns::PlayerSkill(IndexSkill);
    return BoosterOf(*this) + (skill ? skill->level : 0);
}

void WeaponSubShip5::Destroy()
{
    // The beam goes out here at once, rather than when its burning time is over.
    if (auto* shot = dynamic_cast<SPSubShipShoot5*>(m_ShootPattern.Get()))
        shot->StopFire();
    MainPart::Destroy();
}

void WeaponSubShip5::Describe(Fields& fields)
{
    HeardWingGun::Describe(fields);
    fields("IndexSkill", IndexSkill);
}
