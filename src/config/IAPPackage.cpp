#include "config/IAPPackage.h"

#include "config/GameText.h"

namespace {
int Scaled(int gems, bool growsWithK)
{
    return growsWithK ? static_cast<int>(ItemPackage::PurchaseFactor * gems) : gems;
}
} // namespace

std::string IAPPackage::GetTitle() const
{
    return GameText(nameID);
}

std::string IAPPackage::GetDescription() const
{
    return GameText(descriptionID);
}

int IAPPackage::GetGemEarn() const
{
    return Scaled(diamond, isEffectByK);
}

int IAPPackage::GetCurrentGemEarn() const
{
    return GetGemEarn() * (isDouble ? 2 : 1);
}

int IAPPackage::GetTotalEarn() const
{
    return Scaled(totalSubEarn, isEffectByK);
}

std::vector<ItemPackage> IAPPackage::GetItemPacks()
{
    for (ItemPackage& line : m_ItemPackages)
        line.GetAmount();
    return m_ItemPackages;
}

std::vector<ItemPackage> IAPPackage::GetGoods()
{
    std::vector<ItemPackage> goods;
    if (diamond > 0)
        goods.push_back({.item = Item::GEM, .amount = GetCurrentGemEarn()});
    for (ItemPackage& line : m_ItemPackages)
        goods.push_back({.item = line.item, .amount = line.GetAmount(), .id2 = line.id2});
    return goods;
}
