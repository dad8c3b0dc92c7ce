// How likely each reward of a wheel or a box is, for the screens that tell it.
#pragma once

#include "framework/GUIManager.h"
#include "framework/GameBasics.h"
#include "framework/widgets/PopupItemInfos.h"

struct RewardRates
{
    template <class Package>
    explicit RewardRates(const std::vector<Package>& packages)
    {
        for (const Package& package : packages) {
            chances.AddItem(package.id, static_cast<int>(package.chance));
            sprites.push_back(GameBasics::Instance->GetItemSpriteByID(package.item.item));
            items.emplace_back(package.item.item).amount = ItemPackage(package.item).GetAmount();
        }
    }
    ChanceTable<int> chances;
    std::vector<SpriteRef> sprites;
    std::vector<ItemInfo> items;
};

// Over the wheel's or the box's screen.
template <class Package>
void ShowRewardRates(const std::vector<Package>& packages)
{
    const RewardRates rates(packages);
    auto* infos = GUIManager::Instance->GetScreen<PopupItemInfos>(UIID::ITEM_INFOS);
    infos->Setup(PopupItemInfos::TYPE::RATE, rates.sprites, &rates.chances, rates.items);
    GUIManager::Instance->ShowUIPopup(infos, false);
}
