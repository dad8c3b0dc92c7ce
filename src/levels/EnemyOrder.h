// One enemy, ordered: which, how strong, where. Everybody who brings enemies into play does it with this:
//
//     EnemyOrder order{.pool = "Enemy145", .id = 145, .level = 1};
//     if (Character* half = order.Place(Position() + Vector3{2.f, 0.f}))
//         half->Battlecry();
#pragma once

#include "engine/core/Vector.h"

#include <string>

class Character;

struct EnemyOrder
{
    std::string pool; // the name of its template
    int id = 0;       // its row of the table "Enemy"
    int level = 1;
    int dropMatchID = 0; // the spawner whose drop it may carry
    bool isLastEnemy = false;
    float hpRate = 1.f, speedRate = 1.f;

    // Takes it from its pool and sets it up; it only has to be sent on its way: Battlecry, or a path. None, with a
    // line on the log, when there is no such template or no such row.
    Character* Place(Vector3 place) const;
};
