// Icons of goods, pictures of ships and parts, and chances among them.
#include "config/GameData.h"
#include "config/ItemInfo.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "engine/ui/Picture.h"
#include "framework/ChanceTable.h"
#include "framework/GameBasics.h"

// GetRandomPieceIDByPart relies on NONE to tell other goods from pieces, so a new kind of piece
// needs its case here.
PartType GameBasics::PartOfPiece(Item item)
{
    switch (item) {
    case Item::MAIN_PIECE:
        return PartType::MAIN;
    case Item::SUB_PIECE:
        return PartType::SUB;
    case Item::CORE_PIECE:
        return PartType::COREPOWER;
    default:
        return PartType::NONE;
    }
}

SpriteRef GameBasics::GetItemSpriteByID(Item item) const
{
    // The sprite's name is built from the item's name, so the two must be renamed together.
    return Sprites::Find("item_" + std::string(NameOf(item)));
}

void GameBasics::ShowItem(Picture& picture, std::optional<Item> item) const
{
    // Without an item only the object is switched off; the picture keeps its last sprite, unseen.
    picture.GetObject().SetActive(item.has_value());
    if (item)
        picture.m_Sprite = GetItemSpriteByID(*item);
}

SpriteRef GameBasics::GetUIDeviceSprite(int id, int rank, int level, PartType type) const
{
    // The level counts for main ships alone: id 3, rank 2, level 5 gives "main_3_2_5", but
    // "sub_3_2" for a sub ship.
    const std::string idAndRank = std::to_string(id) + "_" + std::to_string(rank);
    switch (type) {
    case PartType::MAIN:
        return Sprites::Find("main_" + idAndRank + "_" + std::to_string(level));
    case PartType::SUB:
        return Sprites::Find("sub_" + idAndRank);
    case PartType::COREPOWER:
        return Sprites::Find("core_" + idAndRank);
    default:
        return {};
    }
}

int GameBasics::GetRandomMainShipID() const
{
    return GameData::GetRandomPartID(PartType::MAIN);
}
int GameBasics::GetRandomSubShipID() const
{
    return GameData::GetRandomPartID(PartType::SUB);
}
int GameBasics::GetRandomCorePowerID() const
{
    return GameData::GetRandomPartID(PartType::COREPOWER);
}

int GameBasics::GetRandomPieceIDByPart(Item item) const
{
    const PartType type = PartOfPiece(item);
    // What isn't a piece gets the fixed id 1 and no draw is made.
    return type == PartType::NONE ? 1 : GameData::GetRandomPartID(type);
}

Item GameBasics::GetRandomDevicePieceItem() const
{
    ChanceTable<Item> pieces;
    // The weights add up to 100, so each reads as a percentage.
    pieces.AddItem(Item::MAIN_PIECE, 30);
    pieces.AddItem(Item::SUB_PIECE, 35);
    pieces.AddItem(Item::CORE_PIECE, 35);
    return pieces.GetRandomItem();
}

void GameBasics::Describe(Fields& fields)
{
    // The fields go by the quoted names, not the members'. The counters of the top bar are not
    // among them, so they must be set elsewhere.
    fields("GoldIcon", m_GoldIcon)("GemIcon", m_GemIcon)("StarIcon", m_StarIcon)("LifeIcon", m_LifeIcon);
    fields("ErrorIcon", m_ErrorIcon)("DateAddress", m_DateAddress);
}
