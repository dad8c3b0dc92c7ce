// The offers of the first two weeks, hour by hour.
#include "../profile/Player.h"

#include "shop/OfferCycle.h"

#include <map>

using OffersTest = PlayerTest;

TEST_F(OffersTest, PacksAndSalesTakeTurnsOverFifteenDays)
{
    PlayerProfile* player = &Start();
    std::string days, packs;
    std::map<int, DateTime> lastOffered;
    int sale = -1, sales = 0;
    for (int hour = 0; hour < 15 * 24; ++hour) {
        // He isn't there at night, and each morning he starts the game.
        if (hour % 24 == 18) {
            Preferences::Save();
            player = &Start();
        }
        if (hour % 24 < 12 || hour % 24 >= 18) {
            OfferCycle::Step();
            if (!OfferCycle::AreStartersOpen())
                player->JudgeSalePackage();
        }
        if (hour % 24 == 1) {
            days += OfferCycle::AreStartersOpen() ? 'P' : 'S';
            if (OfferCycle::IsFirstTime())
                packs += OfferCycle::CurrentStarter()->productID + " ";
        }
        if (!OfferCycle::AreStartersOpen() && player->GetSaleIdCurrent() != sale) {
            sale = player->GetSaleIdCurrent();
            ++sales;
            ASSERT_NE(sale, -1);
            if (lastOffered.contains(sale)) {
                EXPECT_GE(Clock::Now() - lastOffered[sale], 3. * kDay) << "sale " << sale;
            }
            lastOffered[sale] = Clock::Now();
        }
        Pass(kHour);
    }
    EXPECT_EQ(days, "PPPSSSSSPSSSSSP");
    EXPECT_EQ(packs, "starterpack1 starterpack starterpack2 ");
    EXPECT_GE(sales, 9);
}

TEST_F(OffersTest, WhatHeHasOrNeverWantsMakesWay)
{
    PlayerProfile& player = Start();
    OfferCycle::Step();
    for (int showing = 0; showing < 10; ++showing)
        OfferCycle::CountShowing();
    EXPECT_TRUE(OfferCycle::Step());
    EXPECT_EQ(OfferCycle::CurrentStarter()->productID, "starterpack");
    Manager().OnBuyIAPSuccess("starterpack");
    OfferCycle::Step();
    EXPECT_EQ(OfferCycle::CurrentStarter()->productID, "starterpack2");

    for (const IAPPackage* pack : GameData::Instance->GetStarterPackages())
        if (!player.IsBoughtPack(pack->packID))
            Manager().OnBuyIAPSuccess(pack->productID);
    OfferCycle::Step();
    EXPECT_FALSE(OfferCycle::AreStartersOpen()); // at once, on the first day
    EXPECT_NE(player.GetSaleIdCurrent(), -1);
    EXPECT_EQ(OfferCycle::CurrentStarter(), nullptr);
    Pass(5. * kDay);
    EXPECT_TRUE(OfferCycle::Step()) << "the next sales follow, and the menu's button has to know";
}

TEST_F(OffersTest, AClockThatWasAheadCostsNoDays)
{
    Pass(30. * kDay);
    Start();
    OfferCycle::Step();
    Pass(-30. * kDay);
    OfferCycle::Step();
    EXPECT_LE(OfferCycle::SecondsLeft(), 3. * kDay);
}
