#include "shop/ShopWords.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "profile/ProfileManager.h"
#include "progress/UIItemPack.h"

IAPPackage* ShopWords::FindSale(const IAPPackage& product)
{
    const bool isRunning = product.packID == Profile().GetSaleIdCurrent();
    return isRunning ? GameData::Instance->GetIAPPackageSaleByID(product.packID) : nullptr;
}

std::vector<ItemPackage> ShopWords::Contents(IAPPackage& product)
{
    if (product.productID == "doublegold")
        return {{.item = Item::PERMANENT_DOUBLE_GOLD, .amount = 1}};
    return product.GetItemPacks();
}

void ShopWords::ShowLine(UIItemPack& tile, const ItemPackage& line)
{
    constexpr int kNoAds = 124;
    const bool isForGood = line.item == Item::PERMANENT_RESELECT || line.item == Item::PERMANENT_DOUBLE_GOLD;
    tile.Setup(line,
               line.item == Item::REMOVE_ADS ? GameText(kNoAds)
               : isForGood                   ? ""
                                             : "+" + std::to_string(ItemPackage(line).GetAmount()),
               GameData::GetItemColor(line.item));
}

std::string ShopWords::VipPoints(const IAPPackage& product)
{
    if (product.GetVipPoint() == 0)
        return "";
    return "+" + std::to_string(product.GetVipPoint()) + " " + ToUpper(GameText(TextId::VIP_POINTS));
}

std::string ShopWords::Discount(const IAPPackage& product)
{
    return "-" + std::to_string(product.GetSalePercent()) + "%";
}
