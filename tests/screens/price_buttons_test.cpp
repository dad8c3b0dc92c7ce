// What a skill or a card may be paid with, as its table says.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "screens/menu/upgrade/PriceButtons.h"

namespace {
struct PriceButtonsTest : RunningGame
{
};
} // namespace

TEST_F(PriceButtonsTest, OnlyTheirOwnCurrencyIsOfferedAndTaken)
{
    Object& object = *Instantiate("PriceButtons", {.parent = Screens().GetMainCanvas()});
    auto& price = *object.Get<PriceButtons>();
    const auto isShown = [&object](const char* button) { return object.Find(button)->IsActive(); };
    const struct
    {
        CURRENCY_UNIT currency;
        int gold;
        bool takesGold, takesGems;
    } cases[] = {
        {CURRENCY_UNIT::GOLD, 100, true, false},
        {CURRENCY_UNIT::GEM, 100, false, true},
        {CURRENCY_UNIT::BOTH, 100, true, true},
        {CURRENCY_UNIT::GEM, 0, true, false}, // free
    };
    for (const auto& [currency, gold, takesGold, takesGems] : cases) {
        SCOPED_TRACE(static_cast<int>(currency));
        int sold = 0;
        const auto offer = [&] {
            Profile().m_Gold = Profile().m_Diamond = 1000;
            price.Show({gold, 1, 0, currency}, CONSUME_CHANNEL::NONE, [&sold] { ++sold; });
        };
        offer();
        EXPECT_EQ(isShown("Row/Gold"), takesGold);
        EXPECT_EQ(isShown("Row/Gems"), takesGems);
        price.OnGold();
        EXPECT_EQ(sold, takesGold ? 1 : 0);
        offer();
        sold = 0;
        price.OnGems();
        EXPECT_EQ(sold, takesGems ? 1 : 0);
    }
}
