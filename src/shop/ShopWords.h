// What the shops say about products in the same words, and which of them is on sale.
#pragma once

#include "config/ItemPackage.h"

#include <string>
#include <vector>

class UIItemPack;
struct IAPPackage;

namespace ShopWords {

// The running sale of the same goods, or none.
IAPPackage* FindSale(const IAPPackage& product);
// What the player gets. Double gold for good is no line of its product: the purchase itself switches it on.
std::vector<ItemPackage> Contents(IAPPackage& product);
// On its tile: "+500" in the item's colour.
void ShowLine(UIItemPack& tile, const ItemPackage& line);
std::string VipPoints(const IAPPackage& product); // "+500 VIP POINTS"; empty when there are none
std::string Discount(const IAPPackage& product);  // "-30%"

} // namespace ShopWords
