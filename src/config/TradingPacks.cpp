#include "config/TradingPacks.h"

#include "config/GameText.h"

std::string TradingGoldPack::GetTitle() const
{
    return GameText(nameID);
}

std::string TradingItemPack::GetTitle() const
{
    return GameText(nameID);
}

std::string TradingItemPack::GetDesc() const
{
    return GameText(descID);
}
