// The list of items: how each is called.
#include "config/ItemInfo.h"

#include "config/GameText.h"

namespace {
struct ItemKind
{
    std::string_view name;                // its picture is "item_" + name
    int titleID = -1, descriptionID = -1; // texts; -1 is none
};

// By Item.
constexpr ItemKind kItems[] = {
    {"GOLD", 236},
    {"GEM", 235},
    {"BOOSTER_B", 68, 41},
    {"BOOSTER_DOUBLEGOLD", 66, 42},
    {"BOOSTER_MAGNET", 65, 43},
    {"BOOSTER_HP", 67, 44},
    {"FREE_RESELECT", 144},
    {"REMOVE_ADS", 124},
    {"PERMANENT_RESELECT", 735, 738},
    {"PERMANENT_DOUBLE_GOLD", 734, 737},
    {"ALL_BOOSTER", 736, 739},
    {"SUPER_BOOM", 167, 168},
    {"SUPER_SHIELD", 165, 166},
    {"CARD", 232},
    {"RANDOM_CARD", 702},
    {"NORMAL_BOX", 212, 740},
    {"EPIC_BOX", 211, 741},
    {"SPIN_TICKET", 216},
    {"MAIN_PART", 69},
    {"SUB_PART", 71},
    {"CORE_PART", 70},
    {"STAR", 126},
    {"MAIN_PIECE", 703},
    {"SUB_PIECE", 704},
    {"CORE_PIECE", 705},
    {"RANDOM_PIECE", 706},
};
static_assert(std::size(kItems) == static_cast<std::size_t>(Item::ITEMS), "each item has its line");

const ItemKind& KindOf(Item item)
{
    static constexpr ItemKind kNone;
    const auto index = static_cast<std::size_t>(item);
    return index < std::size(kItems) ? kItems[index] : kNone;
}
} // namespace

std::string_view NameOf(Item item)
{
    return KindOf(item).name;
}

ItemInfo::ItemInfo(Item it) : item(it), titleID(KindOf(it).titleID), descriptionID(KindOf(it).descriptionID)
{
}

void ItemInfo::Setup(Item it, SpriteRef picture)
{
    item = it;
    sprite = picture;
}

std::string ItemInfo::GetTitle() const
{
    return GameText(titleID);
}

std::string ItemInfo::GetDescription() const
{
    return GameText(descriptionID);
}
