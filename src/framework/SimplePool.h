// Objects that come and go by the dozen, such as effects, falling items and rows of a list, are not made each
// time but taken from a pool of inactive copies and given back. Pools have names; a copy is named after its
// template and numbered: "Explosion_1 (3)".
//
// The copies belong to the scene in which they were made, the pools to the whole game; every scene change
// releases them. SpriteManager is the usual way in.
#pragma once

#include "engine/scene/World.h"

#include <string_view>

namespace SimplePool {

// Makes the pool unless it is there, and sees to it that at least so many copies wait in it. Each of them is
// switched on and off once. The template may be any object. Without one, a pool that exists is stocked up.
void Preload(Object* prefab, int count, std::string_view poolName);
// An active copy at this place, the one given back last or a new one. None when there is no such pool.
Object* Spawn(std::string_view poolName, Vector3 position = {}, float angle = 0.f);
// Back to its pool; an object that no pool made is destroyed. Giving it back twice does no harm.
void Despawn(Object* object);
bool IsHasPool(std::string_view poolName);

// Destroys the waiting copies and forgets the pool, or all pools. Copies in use go on, and are only hidden
// when they are given back.
void Release();
void Release(std::string_view poolName);
// Destroys the copies that have waited in vain since it was last called, so that one wild minute doesn't stay for hours.
void ReleaseUnneeded();

} // namespace SimplePool
