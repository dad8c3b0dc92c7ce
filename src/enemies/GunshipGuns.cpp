#include "enemies/GunshipGuns.h"

#include "enemies/GunshipShots.h"

REGISTER_COMPONENT(WeaponSideEnemy107);
REGISTER_COMPONENT(WeaponEnemy110);
REGISTER_COMPONENT(WeaponEnemy125);

void WeaponSideEnemy107::Fire()
{
    SetFireDirection({0.f, -1.f});
    MainPart::Fire();
}

void WeaponEnemy110::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    if (auto* arcs = dynamic_cast<SPEnemy110Shoot*>(m_ShootPattern.Get())) {
        arcs->SetRightSideGunPos(m_RightSideGunPos);
        arcs->SetLeftSideGunPos(m_LeftSideGunPos);
    }
}

void WeaponEnemy110::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("LeftSideGunPos", m_LeftSideGunPos)("RightSideGunPos", m_RightSideGunPos);
}

void WeaponEnemy125::ConfigBulletInfo()
{
    MainPart::ConfigBulletInfo();
    m_BulletInfo->bulletShape = BulletShape::SQUARE;
}
