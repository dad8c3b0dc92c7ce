#include "framework/SpriteManager.h"

#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "framework/SimplePool.h"

namespace SpriteManager {

Object* GetPrefabByName(std::string_view name)
{
    return Templates::Find(name);
}
Object* GetBulletPrefab(std::string_view name)
{
    return Templates::Find(name);
}
Object* GetWingPrefabByName(std::string_view name)
{
    return Templates::Find(name);
}
SpriteRef GetSpriteByName(std::string_view name)
{
    return Sprites::Find(name);
}
SpriteRef GetBulletSpriteByName(std::string_view name)
{
    return Sprites::Find(name);
}
SpriteRef GetLaserTextureByName(std::string_view name)
{
    return Sprites::Find(name);
}
Object* GetMapPrefab(int world)
{
    return Templates::Find("Map_" + std::to_string(world));
}
SpriteRef GetCloudTexture(int world)
{
    return Sprites::Find("cloud_" + std::to_string(world));
}

Object* SpawnPool(std::string_view poolName)
{
    if (!HasPool(poolName))
        CreatePool(poolName, GetPrefabByName(poolName), 1);
    return SimplePool::Spawn(poolName);
}

void DespawnPool(Object* object)
{
    SimplePool::Despawn(object);
}
void CreatePool(std::string_view name, Object* prefab, int count)
{
    if (!prefab && !HasPool(name))
        Log::Error("there is no template \"" + std::string(name) + "\": nothing comes of it");
    SimplePool::Preload(prefab, count, name);
}
bool HasPool(std::string_view poolName)
{
    return SimplePool::IsHasPool(poolName);
}
void ReleasePools(std::string_view poolName)
{
    SimplePool::Release(poolName);
}
void ClearPools()
{
    SimplePool::Release();
}

} // namespace SpriteManager
