#include "enemies/Enemy108.h"

#include "combat/MainPart.h"
#include "engine/scene/GameTime.h"

REGISTER_COMPONENT(Enemy108);

void Enemy108::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    RosterEnemy::InitWeaponPart(partInfos, level);
    if (const MainPart* gun = Gun(0))
        m_SelfLoadTime = m_CurrentSelfLoadTime = gun->GetReloadTime();
}

void Enemy108::OnWeaponRunning()
{
    if (m_CurrentSelfLoadTime <= 0.f)
        return;
    m_CurrentSelfLoadTime -= GameTime::Delta();
    if (m_CurrentSelfLoadTime > 0.f)
        return;
    Fire();
    m_CurrentSelfLoadTime = m_SelfLoadTime;
}

void Enemy108::Fire()
{
    if (MainPart* gun = Gun(m_CurrentShootIndex)) {
        gun->SetFireDirection(GetFireDirection());
        gun->Fire();
    }
    m_CurrentShootIndex = 1 - m_CurrentShootIndex;
}
