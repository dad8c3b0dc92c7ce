// The catalogue of what fights need by name, and the usual way to pooled objects:
//
//     Object* spark = SpriteManager::SpawnPool("EffectSpark");
//
// Nothing has to be listed anywhere: every template below assets/templates and every picture below
// assets/sprites is found by its name, in every scene. What belongs to a world carries its number: the
// template "Map_3" and the picture "cloud_3". A name that matches nothing gives none.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"

namespace SpriteManager {

// --- Templates and pictures. The different names only tell the reader what is meant.

Object* GetPrefabByName(std::string_view name);
Object* GetBulletPrefab(std::string_view name);
Object* GetWingPrefabByName(std::string_view name);
SpriteRef GetSpriteByName(std::string_view name);
SpriteRef GetBulletSpriteByName(std::string_view name);
SpriteRef GetLaserTextureByName(std::string_view name);
// The background and the clouds of a world, from 1 to 10.
Object* GetMapPrefab(int world);
SpriteRef GetCloudTexture(int world);

// --- Pools.

// A copy at the world's origin; place and configure it. A pool that isn't there is made from the template of
// this name.
Object* SpawnPool(std::string_view poolName);
void DespawnPool(Object* object);
// At least so many copies wait in the pool afterwards. A template that doesn't exist is an error on the log.
void CreatePool(std::string_view poolName, Object* prefab, int count);
bool HasPool(std::string_view poolName);
void ReleasePools(std::string_view poolName);
void ClearPools();

} // namespace SpriteManager
