// Something that came out of a wheel or a box. It is the player's as soon as it is drawn; then it is shown.
#pragma once

#include "config/ItemPackage.h"
#include "engine/draw/Sprite.h"
#include "progress/ClaimEffect.h"

class UIItemPack;

struct Prize
{
    ItemPackage line; // random pieces have become those of one part, its id2
    SpriteRef picture;
    ClaimEffect effect; // keeps gold and gems from the counters until it flies or is gone

    // Whoever draws it saves, in one go with what was paid for it. Of pieces, chance tells whose they are.
    static Prize Give(ItemPackage line, PACK_SOURCE source);
    bool IsPiece() const;
    bool IsMoney() const { return line.item == Item::GOLD || line.item == Item::GEM; }
    void ShowIn(UIItemPack& tile) const;
};
