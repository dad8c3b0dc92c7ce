// Boosters for gems or gold: one trade of the shop's booster page.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

class Picture;
class Text;
struct TradingItemPack;

class ItemExchange : public Component
{
public:
    void SetView(const TradingItemPack& trade);
    void UpdateItemCount(); // how many the player has
    void OnBuyForGems();
    void OnBuyForGold();

    void OnCreate() override;
    void Describe(Fields& fields) override;

private:
    void Buy(int price, CURRENCY_UNIT unit);
    const TradingItemPack* m_Trade = nullptr; // of the game's tables, which outlive it
    Ref<Picture> _Icon;
    Ref<Text> _txtTitle, _txtDesc, _txtValue, _txtItemCount, _txtGemPrice, _txtGoldPrice;
};
