// Colours that tell how strong a shot is or what an item is.
#include "config/GameData.h"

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
