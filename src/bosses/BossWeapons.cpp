#include "bosses/BossWeapons.h"

REGISTER_COMPONENT(BossWeapon);
REGISTER_COMPONENT(Boss10Weapon1);
REGISTER_COMPONENT(Boss10Weapon2);
REGISTER_COMPONENT(Boss10Weapon3);
REGISTER_COMPONENT(Boss10Weapon4);
REGISTER_COMPONENT(Boss11Weapon);
REGISTER_COMPONENT(BossNew1Weapon1);
REGISTER_COMPONENT(BossNew1Weapon2);
REGISTER_COMPONENT(BossNew1Weapon3);
REGISTER_COMPONENT(BossNew1Weapon4);

void Boss10Weapon4::Describe(Fields& fields)
{
    BossWeapon::Describe(fields);
    fields("IsGunLeft", _IsGunLeft);
}
