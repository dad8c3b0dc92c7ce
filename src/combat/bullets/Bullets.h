// All bullets that fly. They are kept by template, moved, tested against whom they may hurt, and drawn together. They
// end with their scene.
#pragma once

#include "combat/bullets/Bullet.h"
#include "engine/physics/Shape.h"

#include <string_view>

namespace Bullets {

// One of this template, at this place and not yet launched. None when there is no such template.
Bullet* Spawn(std::string_view templateName, Vector3 position);
// So many wait to be fired, so that no frame has to make them.
void Preload(std::string_view templateName, int count);
// Forgets those that have waited in vain since it was last called.
void ReleaseUnneeded();

int CountFlying();
// Those that may hurt the player's ship, for who must dodge them. Look at once, keep nothing.
std::vector<const Bullet*> FindHostile();
// Ends hostile bullets: for super bombs.
void ClearHostile(const Shape& area);

} // namespace Bullets
