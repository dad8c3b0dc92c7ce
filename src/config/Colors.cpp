// Colours that tell how strong a shot is or what an item is, and how items are called.
#include "config/GameData.h"
#include "config/GameText.h"
#include "config/ItemInfo.h"

#include <algorithm>

namespace {
constexpr Color Rgb(int r, int g, int b)
{
    return {static_cast<float>(r) / 255.f, static_cast<float>(g) / 255.f, static_cast<float>(b) / 255.f};
}

// By BulletExplosionColor, which is also how often a gun has grown by ten levels.
constexpr Color kBulletColors[] = {
    Rgb(255, 142, 0),  Rgb(0, 234, 255),  Rgb(250, 247, 91),
    Rgb(101, 247, 97), Rgb(167, 87, 247), Rgb(244, 89, 238),
};

// From level 1 on.
constexpr Color kBullet12Colors[] = {
    Rgb(141, 198, 255), Rgb(255, 255, 80), Rgb(86, 255, 115), Rgb(192, 114, 255), Rgb(255, 70, 255),
};

// From power core 1 on.
constexpr Color kAuraColors[] = {Rgb(50, 255, 0), Rgb(255, 40, 0), Rgb(255, 255, 0)};

// The entry that belongs to a number counted from 1, or the nearest one.
template <std::size_t Count>
constexpr Color Entry(const Color (&colors)[Count], int number)
{
    return colors[std::clamp<int>(number, 1, Count) - 1];
}

struct ItemTexts
{
    int titleID, descriptionID;
};

// By Item; -1 is no text.
constexpr ItemTexts kItemTexts[] = {
    {236, -1},  // GOLD
    {235, -1},  // GEM
    {68, 41},   // BOOSTER_B
    {66, 42},   // BOOSTER_DOUBLEGOLD
    {65, 43},   // BOOSTER_MAGNET
    {67, 44},   // BOOSTER_HP
    {144, -1},  // FREE_RESELECT
    {124, -1},  // REMOVE_ADS
    {735, 738}, // PERMANENT_RESELECT
    {734, 737}, // PERMANENT_DOUBLE_GOLD
    {736, 739}, // ALL_BOOSTER
    {167, 168}, // SUPER_BOOM
    {165, 166}, // SUPER_SHIELD
    {232, -1},  // CARD
    {702, -1},  // RANDOM_CARD
    {212, 740}, // NORMAL_BOX
    {211, 741}, // EPIC_BOX
    {216, -1},  // SPIN_TICKET
    {69, -1},   // MAIN_PART
    {71, -1},   // SUB_PART
    {70, -1},   // CORE_PART
    {126, -1},  // STAR
    {703, -1},  // MAIN_PIECE
    {704, -1},  // SUB_PIECE
    {705, -1},  // CORE_PIECE
    {706, -1},  // RANDOM_PIECE
};
static_assert(std::size(kItemTexts) == static_cast<std::size_t>(Item::RANDOM_PIECE) + 1);
} // namespace

Color GameData::GetBulletColor(int milestone)
{
    return milestone >= 0 && milestone < std::ssize(kBulletColors) ? kBulletColors[milestone]
                                                                   : kBulletColors[1];
}

Color GameData::GetExplosionColor(BulletExplosionColor color)
{
    return kBulletColors[static_cast<int>(color)];
}

BulletExplosionColor GameData::GetPlayerExplosionColorType(int milestone)
{
    return milestone >= 1 && milestone <= 5 ? static_cast<BulletExplosionColor>(milestone)
                                            : BulletExplosionColor::NORMAL;
}

Color GameData::GetBullet12MainColor(int level)
{
    return Entry(kBullet12Colors, level);
}

Color GameData::GetAuraItemColor(int coreID)
{
    return Entry(kAuraColors, coreID);
}

Color GameData::GetItemColor(Item item)
{
    switch (item) {
    case Item::GEM:
        return Rgb(0, 255, 182);
    case Item::GOLD:
        return Rgb(255, 255, 0);
    case Item::REMOVE_ADS:
        return Rgb(255, 25, 25);
    default:
        return {};
    }
}

std::string GameData::GetExtensionByBooster(int currentBooster)
{
    return std::to_string(std::clamp(currentBooster - 1, 0, 5));
}

ItemInfo::ItemInfo(Item it) : item(it)
{
    const auto index = static_cast<std::size_t>(it);
    if (index < std::size(kItemTexts)) {
        titleID = kItemTexts[index].titleID;
        descriptionID = kItemTexts[index].descriptionID;
    }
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
