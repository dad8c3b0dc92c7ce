// How an item presents itself on shop and reward screens.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"

#include <string>
#include <string_view>

// As its picture and the statistics know it; empty for a number that is no item, as a damaged file may have it.
std::string_view NameOf(Item item);

struct ItemInfo
{
    Item item = Item::GOLD;
    ItemType type = ItemType::POWER_BOOSTER;
    int id = 0, amount = 0, price = 0;
    float value = 0.f;
    int titleID = 0, descriptionID = 0; // -1 is no text
    SpriteRef sprite;

    ItemInfo() = default;
    // Knows the item's own title and description.
    explicit ItemInfo(Item it);

    void Setup(Item it, SpriteRef picture);
    std::string GetTitle() const;
    std::string GetDescription() const;
    int GetPrice() const { return price; }
};
