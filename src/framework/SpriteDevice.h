// The picture of a ship, by the ship's id.
#pragma once

#include "engine/draw/Sprite.h"

struct SpriteDevice
{
    int id = 0;
    SpriteRef sprite;

    void Describe(Fields& fields) { fields("Id", id)("Sprite", sprite); }
};
