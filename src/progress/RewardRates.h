// Tells how likely each reward of a wheel or a box is, over its screen.
#pragma once

#include "framework/GUIManager.h"
#include "match/GameManager.h"
#include "screens/menu/common/PopupItemInfos.h"

template <class Package>
void ShowRewardRates(const std::vector<Package>& packages)
{
    ChanceTable<int> chances;
    std::vector<SpriteRef> sprites;
    std::vector<ItemInfo> items;
    for (const Package& package : packages) {
        chances.AddItem(package.id, static_cast<int>(package.chance));
        sprites.push_back(GameManager::Instance->GetItemSpriteByID(package.item.item));
        items.emplace_back(package.item.item).amount = ItemPackage(package.item).GetAmount();
    }
    auto* infos = GUIManager::Instance->GetScreen<PopupItemInfos>(UIID::ITEM_INFOS);
    infos->Setup(PopupItemInfos::TYPE::RATE, sprites, &chances, items);
    GUIManager::Instance->ShowUIPopup(infos, false);
}
