// One reward line: so many of an item. Purchases, boxes, quests and gifts are lists of these.
#pragma once

#include "config/GameTypes.h"

struct ItemPackage
{
    Item item = Item::GOLD;
    int amount = 0;
    int amount1 = 0, amount2 = 0; // bounds of a random amount; the upper one is never drawn
    int kAmount = 1;              // 2 while a doubling applies
    int id2 = 0;                  // which part or card
    int id3 = 0;
    bool isDice = false; // the random amount is drawn
    bool isRandomAmount = false;
    bool isEffectByK = false; // grows with the purchase factor

    // One part of this id.
    static ItemPackage initPartPackage(Item item, int partID)
    {
        return {.item = item, .amount = 1, .id2 = partID};
    }
    // From `min` up to, but not including, `max`; drawn once.
    static ItemPackage initRandomAmount(Item item, int min, int max)
    {
        return {.item = item, .amount1 = min, .amount2 = max, .isRandomAmount = true};
    }

    // What to show and to grant.
    int GetAmount();

    // The purchase factor K: 1 unless remote configuration gives another.
    static inline double PurchaseFactor = 1.0;
};
