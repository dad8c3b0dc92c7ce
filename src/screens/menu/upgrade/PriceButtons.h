// What the next step of a ship, a skill or a card costs: gold for those who have earned enough stars, gems for
// everybody. It takes the money, or says what is missing; goods and money are saved together.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

#include <functional>

class Button;
class Text;

class PriceButtons : public Component
{
public:
    struct Price
    {
        int gold = 0; // 0 is free
        int gems = 0;
        int stars = 0; // earned ones that gold asks for; below 1 is none
        CURRENCY_UNIT currency = CURRENCY_UNIT::BOTH;
        bool isMarked = false; // when he has the stars, marks say what he can pay
    };
    // `bought` hands over the goods.
    void Show(const Price& price, CONSUME_CHANNEL channel, std::function<void()> bought);
    bool IsFree() const { return m_Price.gold == 0; }
    Object* GoldButton() const;

    void OnGold();
    void OnGems();

    void OnCreate() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    // What is free is taken with the gold button, whatever else it would cost.
    bool TakesGold() const { return IsFree() || m_Price.currency != CURRENCY_UNIT::GEM; }
    bool TakesGems() const { return !IsFree() && m_Price.currency != CURRENCY_UNIT::GOLD; }
    void Draw(); // again whenever he has more or less
    void Pay(bool isGold);
    void AskForMore(bool isGold);

    Ref<Button> m_Gold, m_Gems;
    Ref<Text> m_GoldPrice, m_GemPrice, m_Stars;
    Ref<Object> m_Coin, m_Free;
    Ref<Object> m_GoldMark, m_GemMark;
    bool m_IsUppercase = false; // what it says of missing stars
    Price m_Price;
    CONSUME_CHANNEL m_Channel = CONSUME_CHANNEL::NONE;
    std::function<void()> m_Bought;
    double m_PaidAt = -1.; // real seconds
};
