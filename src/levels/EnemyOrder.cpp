#include "levels/EnemyOrder.h"

#include "combat/Battle.h"
#include "combat/Character.h"
#include "combat/Percent.h"
#include "config/GameData.h"
#include "engine/core/Log.h"
#include "framework/SpriteManager.h"
#include "levels/Enemy.h"

Character* EnemyOrder::Place(Vector3 place) const
{
    const CharacterInfo* info = GameData::Instance ? GameData::Instance->GetEnemyInfo(id) : nullptr;
    if (!info) {
        Log::Error("enemy " + std::to_string(id) + " has no row in the table \"Enemy\"");
        return nullptr;
    }
    Object* object = SpriteManager::SpawnPool(pool);
    auto* enemy = object ? object->Get<Character>() : nullptr;
    if (!enemy) {
        Log::Error("there is no enemy with the template \"" + pool + "\"");
        SpriteManager::DespawnPool(object);
        return nullptr;
    }
    object->SetPosition(place);
    object->SetLocalScale(1.f);
    object->SetLocalAngle(0.f);
    enemy->RegisterInScene(); // first: its guns mark their bullets with its id
    if (auto* own = dynamic_cast<Enemy*>(enemy))
        own->IsLastEnemy = isLastEnemy;

    std::vector<const PartInfo*> guns;
    for (int gun : info->weapons)
        guns.push_back(Battle::Get().GetPartInfo(gun, PartType::MAIN));
    enemy->InitCharacterInfo(*info);
    enemy->InitWeaponPart(guns, level);
    enemy->m_DropMatchID = dropMatchID;
    const float hp = hpRate * static_cast<float>(GameData::Instance->GetEnemyHP(*info, level));
    enemy->InitSpecification(std::max(Truncated(hp), 1), 0, info->speed * speedRate,
                             info->maxSpeed * speedRate, info->acceleration, level);
    enemy->InitWeaponBulletInfo();
    enemy->InitDrop(info->deadDropRate, info->damagedDropRate, info->goldEarn);
    enemy->IsInSideCamera = Battle::Get().IsInsideBorders(place);
    return enemy;
}
