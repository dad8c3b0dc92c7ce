#include "enemies/EnemyFighters.h"

#include "combat/PartSprite.h"
#include "engine/draw/Renderer.h"
#include "framework/SpriteManager.h"

REGISTER_COMPONENT(EnemyFighter1);
REGISTER_COMPONENT(EnemyFighter2);

void EnemyFighter1::OnHit(int damage, Vector3 hitPos)
{
    Enemy::OnHit(damage, hitPos);
    if (m_Image)
        m_Image->Flash();
}

void EnemyFighter2::UpdateImage()
{
    EnemyFighter1::UpdateImage();
    if (m_CenterSprite)
        m_CenterSprite->m_Sprite = SpriteManager::GetSpriteByName("enemy_small_6_2");
    if (m_SawSprite)
        m_SawSprite->m_Sprite =
            SpriteManager::GetSpriteByName(m_CharacterInfoID == 105 ? "enemy_small_7_1" : "enemy_small_6_1");
}

void EnemyFighter2::Describe(Fields& fields)
{
    EnemyFighter1::Describe(fields);
    fields("CenterSprite", m_CenterSprite)("SawSprite", m_SawSprite);
}
