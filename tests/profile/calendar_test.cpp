// What time brings: lives, new days, sales.
#include "Player.h"

#include <map>

namespace {
using CalendarTest = PlayerTest;

TEST_F(CalendarTest, LivesGrowBackWhilePlayingAndWhileAway)
{
    PlayerProfile& player = Start();
    const auto told = Count("UpdateLife");
    player.ConsumeLife(1);
    Pass(130);
    player.OnFrame();
    EXPECT_EQ(player.GetTimeToNextAdd(), "17:50");
    EXPECT_EQ(player.GetCurrentLife(), 9);
    Pass(1200 - 130);
    player.OnFrame();
    EXPECT_EQ(player.GetCurrentLife(), 10);
    EXPECT_EQ(player.GetTimeToNextAdd(), m_Data.GetGameTextByID(676));
    EXPECT_EQ(*told, 2);

    player.ConsumeLife(12);
    EXPECT_EQ(player.GetCurrentLife(), 0);
    Manager().SaveUserData(false);
    Pass(3 * 1200 + 1100);
    PlayerProfile& returned = Start();
    EXPECT_EQ(returned.GetCurrentLife(), 3);
    EXPECT_EQ(returned.GetTimeToNextAdd(), "01:40");

    // Bought lives last, though nothing else happens to them.
    EXPECT_TRUE(returned.AddLife(5));
    Manager().SaveUserData(false);
    EXPECT_EQ(Start().GetCurrentLife(), 8);
    EXPECT_TRUE(Manager().GetMyProfile().AddLife(5));
    EXPECT_FALSE(Manager().GetMyProfile().AddLife(5));
    EXPECT_EQ(Manager().GetMyProfile().GetCurrentLife(), 10);
}

TEST_F(CalendarTest, ADayEndsAtMidnight)
{
    PlayerProfile& player = Start();
    EXPECT_TRUE(player.IsLoginInNewDay(m_Now));
    player.OnClaimDailyGift(m_Now);
    EXPECT_FALSE(player.IsLoginInNewDay(m_Now));
    player.AcceptDailyQuest({});
    player.ClaimOnlineReward(1);
    Pass(12 * kHour - 30);
    EXPECT_EQ(player.GetTimeToNextResetDailyQuest(), "00:00:30");
    EXPECT_FALSE(player.IsGoodToResetDailyQuest());
    player.OnFrame();
    EXPECT_GT(player.GetCurrentOnlineTime(), 0.);
    EXPECT_TRUE(player.IsClaimedOnlineRewards(1));

    Pass(30);
    EXPECT_TRUE(player.IsGoodToResetDailyQuest());
    EXPECT_TRUE(player.IsLoginInNewDay(m_Now));
    player.OnFrame();
    EXPECT_EQ(player.GetCurrentOnlineTime(), 0.);
    EXPECT_GT(player.GetTotalPlayTime(), 0.);
    EXPECT_FALSE(player.IsClaimedOnlineRewards(1));

    player.m_DailyGiftIndex = 27;
    player.OnClaimDailyGift(m_Now);
    EXPECT_EQ(player.GetDailyGiftIndex(), 0);
}

TEST_F(CalendarTest, AClockThatWasAheadCostsNoDays)
{
    PlayerProfile& player = Start();
    Pass(40 * kDay);
    player.OnClaimDailyGift(m_Now);
    player.AcceptDailyQuest({});
    player.ConsumeLife(1);
    player.OnFrame();
    player.ClaimOnlineReward(1);
    Pass(-40 * kDay);
    player.OnFrame();
    EXPECT_FALSE(player.IsLoginInNewDay(m_Now) || player.IsGoodToResetDailyQuest()) << "today's are taken";
    EXPECT_TRUE(player.IsClaimedOnlineRewards(1));
    Manager().SaveUserData(false);

    Pass(12 * kHour);
    PlayerProfile& returned = Start();
    returned.OnFrame();
    EXPECT_TRUE(returned.IsLoginInNewDay(m_Now));
    EXPECT_EQ(returned.GetDailyQuests().size(), 4u);
    EXPECT_FALSE(returned.IsClaimedOnlineRewards(1));
    EXPECT_EQ(returned.GetCurrentLife(), 10);
}

TEST_F(CalendarTest, AnOnlineGoalIsToldOnce)
{
    PlayerProfile& player = StartWith(R"({"m_sCurrentOnlineTime":"599.99"})");
    ASSERT_EQ(m_Data.GetOnlinePackages()[0].requiredTime, 600.);
    const auto told = Count("OnlineTimeGoal");
    EXPECT_FALSE(player.HasAnyOnlineTimeToClaim());
    for (int frame = 0; frame < 3; ++frame)
        player.OnFrame();
    EXPECT_EQ(*told, 1);
    EXPECT_TRUE(player.HasAnyOnlineTimeToClaim());
    player.ClaimOnlineReward(1);
    EXPECT_FALSE(player.HasAnyOnlineTimeToClaim());
}

TEST_F(CalendarTest, SalesComeInARhythm)
{
    std::map<int, DateTime> lastShown;
    for (int day = 0; day < 15; ++day) {
        const int before = day ? Manager().GetMyProfile().GetSaleIdCurrent() : -1;
        const PlayerProfile& player = Start();
        const int sale = player.GetSaleIdCurrent();
        const int phase = Preferences::GetInt("IsCheckTimeOpenPack");
        const int expected = day < 3 ? 1 : day < 8 ? 2 : day == 8 ? 3 : day < 14 ? 4 : 3;
        EXPECT_EQ(phase, expected) << "day " << day;
        EXPECT_EQ(sale == -1, day < 3) << "day " << day;
        if (day >= 3) {
            EXPECT_NE(sale, before) << "day " << day;
            // The same pack rests for three days.
            const double rest = lastShown.contains(sale) ? m_Now - lastShown[sale] : 3 * kDay;
            EXPECT_GE(rest, 3 * kDay) << "day " << day;
            lastShown[sale] = m_Now;
            const bool doubles = m_Data.GetIAPPackageSaleByID(sale)->productID == "pack_double";
            EXPECT_EQ(player.GetIsDoubleFirstGem(), doubles);
            EXPECT_EQ(m_Data.GetIAPPackageByProductID("pack1")->IsDouble(), doubles);
        }
        Manager().SaveUserData(false);
        Pass(kDay);
    }
    EXPECT_EQ(m_Data.GetSaleIAPPackage().size(), 7u);
}

TEST_F(CalendarTest, WithoutAnyPackLeftNobodyAsksForever)
{
    PlayerProfile& player = Start();
    const auto restUntil = [this](const char* date) {
        for (const IAPPackage* pack : m_Data.GetSaleIAPPackage())
            Preferences::SetString("TimeNeedToShowPackSaleID" + std::to_string(pack->packID), date);
    };
    restUntil("01/01/2031 00:00:00"); // by a clock that was ahead
    player.JudgeSalePackage();
    EXPECT_NE(player.GetSaleIdCurrent(), -1);
    restUntil("01/10/2030 00:00:00");
    Pass(kHour); // and by such a clock the doubled gems came on sale
    player.SetSalePackageID(19);
    player.EnableDoubleGem();
    Pass(-kHour);
    const auto told = Count("UpdateOfferPack");
    EventManager::StartListening("UpdateOfferPack", [&player] { player.JudgeSalePackage(); });
    player.JudgeSalePackage();
    EXPECT_EQ(player.GetSaleIdCurrent(), -1);
    EXPECT_FALSE(player.GetIsDoubleFirstGem());
    EXPECT_EQ(*told, 1);
}

TEST_F(CalendarTest, PremiumLastsTenDays)
{
    PlayerProfile& player = Start();
    Manager().OnBuyIAPSuccess("premium1");
    EXPECT_EQ(player.GetUpgradeDiscountPer(), 15);
    const int gems = player.GetGem();
    Manager().CheckingSubscriptionNewDay();
    EXPECT_EQ(player.GetGem(), gems + 300);
    Pass(10 * kDay - 1);
    player.OnFrame();
    EXPECT_TRUE(player.IsActivedPremiumSub1());
    Pass(1);
    player.OnFrame();
    EXPECT_FALSE(player.IsActivedPremiumSub1());
    EXPECT_EQ(player.GetUpgradeDiscountPer(), 0);
    EXPECT_EQ(player.GetTotalPremiumSelectGame(), 100);
    Manager().CheckingSubscriptionNewDay();
    EXPECT_EQ(player.GetGem(), gems + 300);
}

TEST_F(CalendarTest, AClockThatIsWrongForAWhileCostsAndGivesNothing)
{
    PlayerProfile* player = &Start();
    Manager().OnBuyIAPSuccess("premium1");
    player->OnClaimDailyGift(m_Now);
    player->AcceptDailyQuest({});
    player->ClaimOnlineReward(1);
    for (const double days : {-1., -400., 30.}) {
        Pass(days * kDay);
        player->OnFrame();
        EXPECT_EQ(player->IsActivedPremiumSub1(), days < 0.);
        if (days < 0.) {
            EXPECT_FALSE(player->IsLoginInNewDay(m_Now) || player->IsGoodToResetDailyQuest());
            Manager().SaveUserData(false);
            Pass(-days * kDay);
            player = &Start();
            EXPECT_FALSE(player->IsLoginInNewDay(m_Now) || player->IsGoodToResetDailyQuest());
            EXPECT_TRUE(player->IsClaimedOnlineRewards(1));
        } else {
            Pass(-days * kDay);
        }
        player->OnFrame();
        EXPECT_TRUE(player->IsActivedPremiumSub1());
        EXPECT_EQ(player->GetUpgradeDiscountPer(), 15);
        EXPECT_EQ(player->GetTotalPremiumSelectGame(), 100);
    }
}
} // namespace
