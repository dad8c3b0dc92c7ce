#include "framework/SpriteManager.h"

Object* SpriteManager::SpawnPool(std::string_view poolName)
{
    if (!HasPool(poolName))
        CreatePool(poolName, GetPrefabByName(poolName), 1);
    return SimplePool::Spawn(poolName);
}
