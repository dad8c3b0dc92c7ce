// The catalogs that stand in code, and what they ask about the player.
#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

namespace {
struct Player : PlayerStanding
{
    int GetLevelPass() const override { return levels; }
    int GetTotalPlayedGame() const override { return 0; }
    bool HasRemoveAds() const override { return false; }
    bool IsBoughtPack(int packID) const override { return packID == boughtPack; }
    bool IsGoodToDoubleDailyGift() const override { return doubles; }
    float GetTotalValueByCardID(int) const override { return 0.f; }
    bool IsUnlockMainShip(int) const override { return false; }
    bool IsUnlockSubShip(int) const override { return false; }
    bool IsUnlockCorePower(int) const override { return false; }

    int levels = 0, boughtPack = -1;
    bool doubles = false;
};

class Catalog : public testing::Test
{
protected:
    Catalog()
    {
        const Log::Capture quiet([](LogLevel, std::string_view) {});
        m_Data.Load(LANGUAGE_ID::EN);
        m_Data.SetPlayer(&m_Player);
    }
    ~Catalog() override { ItemPackage::PurchaseFactor = 1.0; }

    GameData m_Data;
    Player m_Player;
};

TEST_F(Catalog, ProductsAreFoundInTheirOwnList)
{
    EXPECT_EQ(m_Data.GetIAPPackByID(2)->productID, "doublegold");
    EXPECT_EQ(m_Data.GetIAPPackByID(19)->productID, "gunpack1");
    EXPECT_EQ(m_Data.GetIAPPackageSaleByID(19)->productID, "pack_double");
    EXPECT_EQ(m_Data.GetIAPPackageByProductID("piece.subship.pack3")->packID, 27);
    EXPECT_EQ(m_Data.GetIAPPackageByProductID("upgraderank.mainship3")->GetCurrentPrice(), "30.99$");
    EXPECT_EQ(m_Data.GetIAPPackageByProductID("pack6sale"), nullptr);
    EXPECT_EQ(m_Data.GetIAPPackageByProductID("premium1")->GetDailySubRewards().GetAmount(), 300);

    // A purchase is granted by its product id, so no two may share one.
    std::set<std::string> ids;
    for (const auto* list : {&m_Data.GetIAPList(), &m_Data.GetSaleIAPPackage()})
        for (const IAPPackage* product : *list)
            EXPECT_TRUE(ids.insert(product->productID).second) << product->productID;
}

TEST_F(Catalog, WhatIsShownIsWhatIsGranted)
{
    IAPPackage& gems = *m_Data.GetIAPPackageByProductID("pack3");
    m_Data.SetDoubleForAllGemPack(true);
    EXPECT_EQ(gems.GetCurrentGemEarn(), 1900);
    m_Player.boughtPack = gems.packID;
    m_Data.UpdateIAPPackageState();
    EXPECT_EQ(gems.GetCurrentGemEarn(), 950);
    EXPECT_TRUE(m_Data.GetIAPPackageByProductID("pack2")->IsDouble());

    ItemPackage::PurchaseFactor = 1.25;
    EXPECT_EQ(gems.GetGemEarn(), 1187);
    EXPECT_EQ(gems.GetCurrentGemEarn(), 1187);
    ItemPackage line{.item = Item::SPIN_TICKET, .amount = 3, .isEffectByK = true};
    EXPECT_EQ(line.GetAmount(), 3);
    line.kAmount = 2; // 7.5: the fraction is dropped only at the end
    EXPECT_EQ(line.GetAmount(), 7);
}

TEST_F(Catalog, ARandomAmountIsDrawnOnce)
{
    std::set<int> amounts;
    for (int i = 0; i < 100; ++i) {
        ItemPackage line = ItemPackage::initRandomAmount(Item::GOLD, 5, 8);
        const int amount = line.GetAmount();
        EXPECT_EQ(line.GetAmount(), amount);
        amounts.insert(amount);
    }
    EXPECT_EQ(amounts, (std::set{5, 6, 7}));
}

TEST_F(Catalog, PricesAndRewardsFollowTheirRules)
{
    const std::pair<int, int> vipRanks[] = {{99, 0}, {100, 1}, {4999, 5}, {250000, 10}};
    for (const auto& [points, rank] : vipRanks)
        EXPECT_EQ(m_Data.GetVipRank(points), rank) << points;
    const std::pair<int, int> kills[] = {{-1, 20}, {0, 0}, {1, 20}, {2, 30}, {3, 50}, {10, 470}, {11, 670}};
    for (const auto& [level, target] : kills)
        EXPECT_EQ(GameData::GetNextTargetEndlessMission2(level), target) << level;
    const std::pair<int, int> skips[] = {{9, 10}, {10, 10}, {49, 49}, {70, 50}};
    for (const auto& [level, gems] : skips)
        EXPECT_EQ(GameData::GetSkipQuestPrice(level), gems) << level;

    m_Player.levels = 4;
    EXPECT_EQ(m_Data.GetReplacePlanePrice(), 1000);
    m_Player.levels = 5;
    EXPECT_EQ(m_Data.GetReplacePlanePrice(), 1500);

    m_Player.doubles = true;
    m_Data.UpdateDailyGiftContent();
    ItemPackage gift = m_Data.GetDailyGiftPackByDay(28)->items[0];
    EXPECT_EQ(gift.GetAmount(), 200);
    m_Player.doubles = false;
    m_Data.UpdateDailyGiftContent();
    gift = m_Data.GetDailyGiftPackByDay(28)->items[0];
    EXPECT_EQ(gift.GetAmount(), 100);
}

TEST_F(Catalog, ChanceKeepsToItsBounds)
{
    const std::vector<int> all = m_Data.GetPartIDs(PartType::SUB);
    std::set<int> coins, ships;
    for (int i = 0; i < 1000; ++i) {
        coins.insert(m_Data.GetGoldPiece(5000, CharacterSize::LARGE));
        const DevicePiecePackage offer = m_Data.CreateNewSubDevivePack();
        ships.insert(offer.id);
        EXPECT_TRUE(offer.amount >= (offer.id <= 2 ? 4 : 3) && offer.amount <= 5);
        const int gold = m_Data.GetSubShipPiecePriceByID(offer.id);
        EXPECT_EQ(offer.price,
                  offer.amount * (offer.currency == CURRENCY_UNIT::GOLD ? gold : gold / 750 * 5));
    }
    EXPECT_EQ(coins, (std::set{12, 14, 16, 18, 20}));
    EXPECT_EQ(ships, std::set(all.begin(), all.end()));
    EXPECT_EQ(m_Data.GetGoldPiece(50, CharacterSize::SMALL), 1);
}

TEST(Offer, SurvivesItsText)
{
    const DevicePiecePackage offer{3, PartType::SUB, CURRENCY_UNIT::GEM, 5, 40, true};
    const std::string text = offer.ToJsonString();
    EXPECT_EQ(text, R"({"id":3,"partType":1,"currency":1,"amount":5,"price":40,"isBought":true})");
    const auto read = DevicePiecePackage::FromJsonString(text);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->ToJsonString(), text);

    const Log::Capture quiet([](LogLevel, std::string_view) {});
    for (const char* broken : {"", "{\"id\":3", "[1]", R"({"id":"x"})"})
        EXPECT_FALSE(DevicePiecePackage::FromJsonString(broken)) << broken;
}

TEST(HangarPart, RanksUpWithItsPieces)
{
    MachinePart part = GameData::GetFreshMachinePart(2, PartType::MAIN);
    part.Init();
    part.LevelUp(50);
    EXPECT_EQ(part.level, 40);
    part.AddPiece(45);
    ASSERT_TRUE(part.IsGoodToRankUp());
    part.RankUp();
    EXPECT_EQ(part.GetProgressRankString(), "5/60");
    part.LevelUp(50);
    EXPECT_EQ(part.level, 60);
    part.AddPiece(100);
    part.RankUp();
    part.AddPiece(1000); // there is no rank above the third
    EXPECT_FALSE(part.IsGoodToRankUp());
    EXPECT_EQ(part.GetRankProgress(), 1.f);
}
} // namespace
