// The catalogue of what fights need by name, and the usual way to pooled objects:
//
//     Object* spark = SpriteManager::SpawnPool("EffectSpark");
//
// Nothing has to be listed anywhere: every template below assets/templates and every picture below assets/sprites is
// found by its name, in every scene. What belongs to a world carries its number: the template "Map_3" and the picture
// "cloud_3". A name that matches nothing gives none.
#pragma once

#include "engine/data/Templates.h"
#include "engine/draw/Sprite.h"
#include "framework/SimplePool.h"

namespace SpriteManager {

constexpr int kWorlds = 10;

// --- Templates and pictures. The different names only tell the reader what is meant.

inline Object* GetPrefabByName(std::string_view name)
{
    return Templates::Find(name);
}
inline Object* GetBulletPrefab(std::string_view name)
{
    return Templates::Find(name);
}
inline Object* GetWingPrefabByName(std::string_view name)
{
    return Templates::Find(name);
}
inline SpriteRef GetSpriteByName(std::string_view name)
{
    return Sprites::Find(name);
}
inline SpriteRef GetBulletSpriteByName(std::string_view name)
{
    return Sprites::Find(name);
}
inline SpriteRef GetLaserTextureByName(std::string_view name)
{
    return Sprites::Find(name);
}

// The background and the clouds of a world, counted from 1.
inline Object* GetMapPrefab(int world)
{
    return world >= 1 && world <= kWorlds ? Templates::Find("Map_" + std::to_string(world)) : nullptr;
}
inline SpriteRef GetCloudTexture(int world)
{
    return world >= 1 && world <= kWorlds ? Sprites::Find("cloud_" + std::to_string(world)) : nullptr;
}

// --- Pools.

// A copy at the world's origin; place and configure it. A pool that isn't there is made from the template of this name.
Object* SpawnPool(std::string_view poolName);
inline void DespawnPool(Object* object)
{
    SimplePool::Despawn(object);
}
// At least so many copies wait in the pool afterwards.
inline void CreatePool(std::string_view poolName, Object* prefab, int count)
{
    SimplePool::Preload(prefab, count, poolName);
}
inline bool HasPool(std::string_view poolName)
{
    return SimplePool::IsHasPool(poolName);
}
inline void ReleasePools(std::string_view poolName)
{
    SimplePool::Release(poolName);
}
inline void ClearPools()
{
    SimplePool::Release();
}

} // namespace SpriteManager
