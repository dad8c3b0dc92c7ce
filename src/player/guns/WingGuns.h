// The guns of the wing ships. They grow with the power level of the main ship, and each has a skill that the player can
// learn. The third one is in WeaponSubShip3.h.
#pragma once

#include "combat/MainPart.h"

struct Skill;

namespace WingGuns {

constexpr int kBlast = 4, kQuills = 5, kChain = 6, kFrenzy = 14; // skills
const Skill* PlayerSkill(int skillID);                           // none when not unlocked

} // namespace WingGuns

// Homing bombs. Skill: they blow up.
class WeaponSubShip1 : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void ConfigBulletInfo() override;
    int GetBulletAmount() const override;

    float m_AoeDamage = 0.f; // of the blast, in percent
};

// Those whose hits are heard.
class HeardWingGun : public MainPart
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
};

// Shells. Skill: they end in quills.
class WeaponSubShip2 : public HeardWingGun
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    int GetBulletAmount() const override;
};

// Bursts, a little outwards. Skill: more and harder bullets.
class WeaponSubShip4 : public HeardWingGun
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    int GetBulletAmount() const override;
    void OnStart() override;
};

// A beam. Skill: a heavy shot with each. No wing ship has it now.
class WeaponSubShip5 : public HeardWingGun
{
public:
    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    int GetBulletAmount() const override;
    void Destroy() override;
    void Describe(Fields& fields) override; // the gun's, and "IndexSkill"

    int IndexSkill = 16;
};
