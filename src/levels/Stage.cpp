/*
 * Switches and moves the two colliders that end a level, starts the clouds and loads bullets
 * ahead. A collider or ground that hasn't registered is passed over, so these calls do nothing in
 * a match without one.
 */
#include "levels/Stage.h"

#include "combat/bullets/Bullets.h"
#include "config/GameData.h"
#include "engine/scene/Object.h"
#include "levels/EnviromentController.h"
#include "levels/WinDetectingCollider.h"

namespace {
void Place(WinDetectingCollider* collider, Vector3 position)
{
    if (!collider)
        return;
    // Moved before it is switched on, so it can't touch the camera at its old place.
    collider->GetObject().SetPosition(position);
    collider->GetObject().SetActive(true);
}
} // namespace

void Stage::CloudOut()
{
    if (m_EnviromentController)
        m_EnviromentController->ChangeMap();
}

void Stage::ActiveWinDetectingCollider(Vector3 position)
{
    Place(m_WinDetectCollider, position);
}

void Stage::ActiveWinDetectingCollider2(Vector3 position)
{
    Place(m_WinDetectCollider2, position);
}

void Stage::SetActiveWinDetectingCollider(bool active)
{
    if (m_WinDetectCollider)
        m_WinDetectCollider->GetObject().SetActive(active);
}

void Stage::SetActiveWinDetectingCollider2(bool active)
{
    if (m_WinDetectCollider2)
        m_WinDetectCollider2->GetObject().SetActive(active);
}

void Stage::InitBulletByEnemyID(int enemyID, int count)
{
    const GameData& data = *GameData::Instance;
    const CharacterInfo* enemy = data.GetEnemyInfo(enemyID);
    if (!enemy)
        return;
    // Weapons that are no MAIN part or name no bullet are skipped. Two guns with the same bullet
    // ask for the same count twice, not for a sum.
    for (const int weapon : enemy->weapons)
        if (const PartInfo* gun = data.GetPartInfo(weapon, PartType::MAIN); gun && !gun->bulletName.empty())
            Bullets::Preload(gun->bulletName, count);
}
