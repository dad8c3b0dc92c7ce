// What a skill or a card may be paid with, as its table says, what the player can pay, and what he gets for it.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "screens/menu/upgrade/PopupUpgradeRank.h"
#include "screens/menu/upgrade/PriceButtons.h"
#include "screens/menu/upgrade/SkillItem.h"
#include "screens/menu/upgrade/UIUpgradeItem.h"
#include "shop/ItemExchange.h"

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

TEST_F(PriceButtonsTest, TheHangarGivesWhatItSells)
{
    auto& ranks = *Screens().GetScreen<PopupUpgradeRank>(UIID::UPGRADE_RANK);
    for (const PartType type : {PartType::MAIN, PartType::SUB, PartType::COREPOWER}) {
        SCOPED_TRACE(GameData::Instance->GetMachineTitle(type, 3));
        const std::size_t skills = Profile().m_Skills.size();
        Object& object = *Instantiate("UpgradeItem", {.parent = Screens().GetMainCanvas()});
        auto& item = *object.Get<UIUpgradeItem>();
        item.Setup(type, 3);
        const auto part = [type] { return Profile().GetMachinePartById(3, type); };
        Profile().m_Gold = 100'000'000;
        item.Price().OnGold();
        EXPECT_FALSE(part()) << "gold alone has bought it: he has no stars";
        Profile().m_Diamond = 100'000;
        for (PriceButtons* price : {&item.Price(), &item.Skill().Price()}) {
            price->OnGems(); // it is his
            price->OnGems(); // and better
        }
        ASSERT_TRUE(part()) << "paid, and not his";
        EXPECT_EQ(part()->level, 2);
        ASSERT_EQ(Profile().m_Skills.size(), skills + 1) << "its skill is paid, and not his";
        EXPECT_EQ(Profile().m_Skills.back().level, 2);

        Profile().AddPiece(3, 40, type);
        ranks.Setup(3, type);
        ranks.OnUpgrade();
        EXPECT_EQ(Saved()->GetMachinePartById(3, type)->rank, 2);
    }
}

TEST_F(PriceButtonsTest, EachCardOfBoostersTakesItsPriceAndBringsItsOwn)
{
    for (const TradingItemPack& trade : GameData::Instance->GetTradingItemList()) {
        SCOPED_TRACE(trade.GetTitle());
        Object& object = *Instantiate("BoosterCard", {.parent = Screens().GetMainCanvas()});
        auto& card = *object.Get<ItemExchange>();
        card.SetView(trade);
        const auto owned = [&object] {
            return std::stoi(object.Find("Owned/txtItemCount")->Get<Text>()->m_Text);
        };
        const int before = owned();
        Profile().m_Diamond = Profile().m_Gold = 100'000;
        card.OnBuyForGems();
        card.OnBuyForGold();
        EXPECT_EQ(owned(), before + 2 * trade.GetItemEarn());
        EXPECT_EQ(Profile().GetGem(), 100'000 - trade.GetGemPrice());
        EXPECT_EQ(Profile().GetGold(), 100'000 - trade.GetGoldPrice());
    }
}

// Gems need no stars, but a mark does. A white price is one that he has the gold for, whatever his stars.
TEST_F(PriceButtonsTest, MarksSayWhatHeCanPay)
{
    Object& object = *Instantiate("PriceButtons", {.parent = Screens().GetMainCanvas()});
    const struct
    {
        int gold, gems, stars;
        bool isMarked;
        const char* marks;
    } cases[] = {
        {100, 5, 0, true, "both"}, {99, 5, 0, true, "gems"},   {100, 4, 0, true, "gold"},
        {100, 5, 1, true, "none"}, {100, 5, 0, false, "none"},
    };
    for (const auto& [gold, gems, stars, isMarked, marks] : cases) {
        SCOPED_TRACE(std::to_string(gold) + " " + std::to_string(gems) + " " + std::to_string(stars));
        Profile().m_Gold = gold;
        Profile().m_Diamond = gems;
        object.Get<PriceButtons>()->Show({100, 5, stars, CURRENCY_UNIT::BOTH, isMarked},
                                         CONSUME_CHANNEL::NONE, {});
        const bool ofGold = object.Find("Row/Gold/Mark")->IsActive(),
                   ofGems = object.Find("Row/Gems/Mark")->IsActive();
        EXPECT_EQ(object.Find("Row/Gold/Price/Amount")->Get<Text>()->m_Color == Color{},
                  Profile().m_Gold >= 100);
        EXPECT_STREQ(ofGold ? ofGems ? "both" : "gold" : ofGems ? "gems" : "none", marks);
    }
}
