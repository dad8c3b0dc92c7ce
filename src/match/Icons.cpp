// Icons of goods, pictures of ships and parts, chances among them, and what an upgrade costs.
#include "match/GameManager.h"
#include "profile/ProfileManager.h"

namespace {
constexpr std::string_view kItemNames[] = {"GOLD",
                                           "GEM",
                                           "BOOSTER_B",
                                           "BOOSTER_DOUBLEGOLD",
                                           "BOOSTER_MAGNET",
                                           "BOOSTER_HP",
                                           "FREE_RESELECT",
                                           "REMOVE_ADS",
                                           "PERMANENT_RESELECT",
                                           "PERMANENT_DOUBLE_GOLD",
                                           "ALL_BOOSTER",
                                           "SUPER_BOOM",
                                           "SUPER_SHIELD",
                                           "CARD",
                                           "RANDOM_CARD",
                                           "NORMAL_BOX",
                                           "EPIC_BOX",
                                           "SPIN_TICKET",
                                           "MAIN_PART",
                                           "SUB_PART",
                                           "CORE_PART",
                                           "STAR",
                                           "MAIN_PIECE",
                                           "SUB_PIECE",
                                           "CORE_PIECE",
                                           "RANDOM_PIECE"};
static_assert(std::size(kItemNames) == static_cast<int>(Item::RANDOM_PIECE) + 1);

PartType PartOfPiece(Item item)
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
} // namespace

std::string_view GameManager::NameOf(Item item)
{
    return kItemNames[static_cast<int>(item)];
}

SpriteRef GameManager::GetItemSpriteByID(Item item) const
{
    return Sprites::Find("item_" + std::string(NameOf(item)));
}

SpriteRef GameManager::GetUIDeviceSprite(int id, int rank, int level, PartType type) const
{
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

SpriteRef GameManager::GetOwnPartSprite(int id, PartType type) const
{
    const PlayerProfile& profile = Profile();
    const int rank = profile.GetMachineRankByID(id, type) == 2 ? 2 : 1; // there are no pictures of others
    return GetUIDeviceSprite(id, rank, MachinePart::StageOf(profile.GetPartLevelByID(id, type)), type);
}

SpriteRef GameManager::GetPieceSprite(int id, PartType type) const
{
    const MachinePart* owned = Profile().GetMachinePartById(id, type);
    return GetUIDeviceSprite(id, owned ? owned->rank : 1, 1, type);
}

SpriteRef GameManager::GetPieceSprite(int id, Item item) const
{
    return GetPieceSprite(id, PartOfPiece(item));
}

int GameManager::GetRandomMainShipID() const
{
    return GameData::GetRandomPartID(PartType::MAIN);
}
int GameManager::GetRandomSubShipID() const
{
    return GameData::GetRandomPartID(PartType::SUB);
}
int GameManager::GetRandomCorePowerID() const
{
    return GameData::GetRandomPartID(PartType::COREPOWER);
}

int GameManager::GetRandomPieceIDByPart(Item item) const
{
    const PartType type = PartOfPiece(item);
    return type == PartType::NONE ? 1 : GameData::GetRandomPartID(type);
}

Item GameManager::GetRandomDevicePieceItem() const
{
    ChanceTable<Item> pieces;
    pieces.AddItem(Item::MAIN_PIECE, 30);
    pieces.AddItem(Item::SUB_PIECE, 35);
    pieces.AddItem(Item::CORE_PIECE, 35);
    return pieces.GetRandomItem();
}

int GameManager::GetUpgradePrice(int id, int level, PartType type) const
{
    const int price = m_GameData.GetShopPrice(id, level, type);
    const int percentOff = Profile().GetUpgradeDiscountPer();
    return percentOff < 1 ? price : price - static_cast<int>(std::int64_t{price} * percentOff / 100);
}

int GameManager::GetFreeSpin() const
{
    return Profile().GetFreeSpin();
}
