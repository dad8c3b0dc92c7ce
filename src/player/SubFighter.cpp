#include "player/SubFighter.h"

#include "combat/MainPart.h"
#include "combat/PartSprite.h"
#include "framework/GameBasics.h"

REGISTER_COMPONENT(SubFighter);
REGISTER_COMPONENT(SubFighter1);
REGISTER_COMPONENT(SubFighter2);
REGISTER_COMPONENT(SubFighter3);
REGISTER_COMPONENT(SubFighter4);
REGISTER_COMPONENT(SubFighter5);

int SubFighter::GetCurrentBooster() const
{
    return m_Owner ? m_Owner->GetCurrentBooster() : 1;
}

void SubFighter::InitWeaponPart(const std::vector<const PartInfo*>& partInfos, int level)
{
    Character::InitWeaponPart(partInfos, level);
    if (m_ExplosionColor != BulletExplosionColor::NORMAL && !m_MainParts.empty() && m_MainParts.front())
        m_MainParts.front()->SetBulletExplodeEffectColor(m_ExplosionColor);
}

void SubFighter::Fire()
{
    if (GameBasics::Instance->IsInDebugMode())
        return;
    Character::Fire();
    if (m_Image)
        m_Image->TriggerAnim("Fire");
}
