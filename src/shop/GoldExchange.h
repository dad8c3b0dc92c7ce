// Gold for gems: one trade of the shops' gold page.
#pragma once

#include "engine/scene/Component.h"

class Picture;
class Text;
struct TradingGoldPack;

class GoldExchange : public Component
{
public:
    void SetView(const TradingGoldPack& trade);
    void OnExchange(); // offers gems when they run short

    void Describe(Fields& fields) override;

private:
    Ref<Picture> _Icon;
    Ref<Text> _txtTitle, _txtValue, _txtPrice;
    int _GemPrice = 0, _GoldEarn = 0;
};

// All of them, the largest first. Both shops have this page.
class GoldTrades : public Component
{
public:
    void OnEnable() override; // whenever it is seen

    void Describe(Fields& fields) override;

private:
    Ref<Object> m_Cards, m_Card;
};
