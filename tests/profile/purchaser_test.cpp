// What is paid is granted once, whatever happens on the way.
#include "../RunningGame.h"
#include "Player.h"

#include "platform/local/LocalPlatform.h"
#include "platform/sdk/SdkProxy.h"
#include "profile/Purchaser.h"

#include <thread>

namespace {
// A store whose answers the test gives. It remembers what was paid across the game's ends.
struct TestStore : ISdkProxyClient
{
    struct Ledger
    {
        std::vector<std::string> paid; // and not finished
        bool isReachable = true;
    };
    explicit TestStore(Ledger& ledger) : m_Ledger(ledger) {}

    std::string GetConfig() override { return "{}"; }
    std::string GetAppInfo(const std::string&) override { return ""; }
    AppIdentity GetApp() override { return {}; }
    std::string GetChannel() override { return ""; }
    bool IsAppInstalled(const std::string&) override { return false; }
    std::vector<PayPoint> GetPayPoints() override
    {
        return {{.id = 1, .code = "pack1", .localizedPrice = 0.99f, .localizedPriceString = "0,99 EUR"},
                {.id = 2, .code = "pack2", .localizedPrice = 1.99f},
                {.id = 3, .code = "doublegold"},
                {.id = 4, .code = "premium1"},
                {.id = 5, .code = "starterpack2"},
                {.id = 6, .code = "gunpack1"},
                {.id = 7, .code = "upgraderank.mainship1"}};
    }
    void Pay(const PayPoint& product, PayListener listener) override
    {
        asked.push_back(product);
        answer = std::move(listener);
    }
    void CheckPay(int, const std::string& code, PayListener listener) override
    {
        if (!m_Ledger.isReachable)
            listener.onPayFailure({1, "no network"});
        else if (std::ranges::count(m_Ledger.paid, code) > 0)
            listener.onPaySuccess();
        else
            listener.onPayFailure({FailedEventArgs::kNotPaid, ""});
    }
    bool FinishPay(int, const std::string& code) override
    {
        if (m_Ledger.isReachable)
            std::erase(m_Ledger.paid, code);
        return m_Ledger.isReachable;
    }
    void Exit(ExitListener) override {}
    void ExCode(const std::string&, ExcodeListener listener) override { code = std::move(listener); }
    void OpenPage(const std::string&) override {}
    void LogEvent(const std::string&, const std::string&) override {}
    bool IsRewardVideoAdLoaded() override { return false; }
    void ShowRewardVideoAd(AdListener) override {}
    bool IsInterstitialAdLoaded() override { return false; }
    void ShowInterstitialAd(AdListener) override {}
    void ShowBannerAd(AdPosition) override {}
    void HideBannerAd() override {}
    void ShowFloatAd(AdPosition) override {}
    void HideFloatAd() override {}

    void TakeMoney()
    {
        m_Ledger.paid.push_back(asked.back().code);
        std::thread(answer.onPaySuccess).join(); // stores answer from where they like
    }

    Ledger& m_Ledger;
    std::vector<PayPoint> asked;
    PayListener answer;
    ExcodeListener code;
};

struct PurchaserTest : PlayerTest
{
    PurchaserTest() { Launch(); }
    ~PurchaserTest() override { SdkProxy::Use(std::make_unique<LocalPlatform>()); }

    void Launch()
    {
        auto made = std::make_unique<TestStore>(ledger);
        store = made.get();
        SdkProxy::Use(std::move(made));
        Start();
        NewObject("Platform").Add<SdkProxyController>();
        FindObject("Platform")->Add<Purchaser>();
        RunFrame();
    }
    // What was not on the disk is gone.
    void Die()
    {
        Files::FinishWrites();
        Launch();
    }
    static void RunFrame()
    {
        Files::FinishWrites();
        GameTime::Advance();
        World::Get().RunStarts();
        World::Get().RunFrames();
        World::Get().RunRoutines();
        World::Get().RunEndOfFrame();
    }
    static int Gems() { return Manager().GetMyProfile().GetGem(); }

    TestStore::Ledger ledger;
    TestStore* store = nullptr;
};

TEST_F(PurchaserTest, TheStoreIsAskedWithItsOwnPriceInHundredths)
{
    Manager().BuyIAPItem("pack1");
    ASSERT_EQ(store->asked.size(), 1u);
    EXPECT_EQ(store->asked[0].price, 99);
    EXPECT_EQ(m_Data.GetIAPPackageByProductID("pack1")->GetCurrentPrice(), "0,99 EUR");
    EXPECT_EQ(m_Data.GetIAPPackageByProductID("pack2")->GetCurrentPrice(), "1.99$"); // it told none
}

// Whatever a page that is still open offers him.
TEST_F(PurchaserTest, NobodyPaysForWhatHeHas)
{
    for (const char* product :
         {"doublegold", "premium1", "starterpack2", "gunpack1", "upgraderank.mainship1"}) {
        Manager().OnBuyIAPSuccess(product);
        Manager().BuyIAPItem(product);
        EXPECT_TRUE(store->asked.empty()) << product;
    }
    Manager().BuyIAPItem("pack1");
    EXPECT_EQ(store->asked.size(), 1u);
}

TEST_F(PurchaserTest, EachPaymentIsGrantedOnceAndOnlyWhenItIsPaid)
{
    const auto failed = Count("BuyIAPFail"), ready = Count("TurnOffLoading");
    Manager().BuyIAPItem("pack1");
    Manager().BuyIAPItem("pack2"); // before the answer to the first: it isn't even asked for
    ASSERT_EQ(store->asked.size(), 1u);
    store->TakeMoney();
    const PayListener first = store->answer;
    first.onPaySuccess(); // told twice
    RunFrame();
    EXPECT_EQ(Gems(), 150);
    Purchaser::RestorePurchases();
    RunFrame();
    EXPECT_EQ(Gems(), 150);
    EXPECT_EQ(*failed, 0);

    *ready = 0;
    for (const bool isCanceled : {true, false}) {
        Manager().BuyIAPItem("pack2");
        isCanceled ? store->answer.onPayCanceled() : store->answer.onPayFailure({7, "card refused"});
        RunFrame();
        EXPECT_TRUE(SdkProxy::GetOpenPayments().empty());
    }
    EXPECT_EQ(*failed, 2);
    EXPECT_GE(*ready, 2);
    Manager().BuyIAPItem("gone from the store"); // nobody waits for an answer that never comes
    EXPECT_EQ(*failed, 3);
    EXPECT_EQ(Gems(), 150);

    Manager().BuyIAPItem("pack1"); // the same again is another payment
    store->TakeMoney();
    RunFrame();
    EXPECT_EQ(Gems(), 300);
    RunFrame();
    EXPECT_TRUE(ledger.paid.empty());
    first.onPaySuccess(); // and once more, long after
    RunFrame();
    EXPECT_EQ(Gems(), 300);
    EXPECT_EQ(Profile().m_GrantedPayments.size(), 1u); // those that are closed are forgotten
}

TEST_F(PurchaserTest, WhatWasPaidSurvivesTheEndOfTheGame)
{
    Manager().BuyIAPItem("pack1");
    store->TakeMoney();
    Die(); // before the answer is heard
    EXPECT_EQ(Gems(), 0);

    ledger.isReachable = false;
    Purchaser::RestorePurchases();
    RunFrame();
    EXPECT_EQ(Gems(), 0);
    Manager().BuyIAPItem("pack2"); // would take the place of the one that is open
    EXPECT_TRUE(store->asked.empty());
    RunFrame();

    ledger.isReachable = true;
    Purchaser::RestorePurchases();
    RunFrame();
    EXPECT_EQ(Gems(), 150);
    Die();
    Purchaser::RestorePurchases();
    RunFrame();
    EXPECT_EQ(Gems(), 150);
}

TEST_F(PurchaserTest, APaymentStaysOpenUntilItsGoodsAreOnTheDisk)
{
    const std::string inTheWay = ProfileManager::GetPlayerCacheFile() + ".new";
    const auto runLonger = [] {
        for (int frame = 0; frame < 6 * GameTime::kFramesPerSecond; ++frame)
            RunFrame();
    };
    Files::FinishWrites();
    Manager().BuyIAPItem("pack1");
    std::filesystem::create_directories(inTheWay);
    store->TakeMoney();
    runLonger();
    EXPECT_EQ(Gems(), 150);
    EXPECT_EQ(ledger.paid.size(), 1u);
    Manager().BuyIAPItem("pack2"); // no more money until then
    EXPECT_EQ(store->asked.size(), 1u);

    Die();
    EXPECT_EQ(Gems(), 0);
    Purchaser::RestorePurchases();
    runLonger();
    EXPECT_EQ(Gems(), 150);
    EXPECT_EQ(ledger.paid.size(), 1u);

    std::filesystem::remove(inTheWay);
    runLonger();
    EXPECT_TRUE(ledger.paid.empty());
    EXPECT_TRUE(SdkProxy::GetOpenPayments().empty());
    Die();
    EXPECT_EQ(Gems(), 150);

    // Where the payment can't be written down in both files, the player isn't asked for money.
    for (const std::string& file : {Files::User("preferences.txt.new"), inTheWay}) {
        std::filesystem::create_directories(file);
        const auto failed = Count("BuyIAPFail");
        Manager().BuyIAPItem("pack1");
        EXPECT_TRUE(store->asked.empty());
        EXPECT_EQ(*failed, 1);
        std::filesystem::remove(file);
    }
}

TEST_F(PurchaserTest, GoodsThatWereSavedAreNotGrantedAgain)
{
    Manager().BuyIAPItem("pack1");
    const auto payment = SdkProxy::GetOpenPayments().at(0);
    store->TakeMoney();
    RunFrame();
    // The end came after the save, before the store and the preferences knew.
    ledger.paid = {"pack1"};
    Preferences::SetInt("payId", 1);
    Preferences::SetString("payCode", "pack1");
    Preferences::SetString("payToken", payment.token);
    Preferences::Save();
    Die();
    Purchaser::RestorePurchases();
    RunFrame();
    RunFrame();
    EXPECT_EQ(Gems(), 150);
    EXPECT_TRUE(ledger.paid.empty());
    EXPECT_TRUE(SdkProxy::GetOpenPayments().empty());
}

TEST_F(PurchaserTest, GoodsComeAsTheyWereSoldThoughTheSaleIsOverAndThePreferencesAreSpoilt)
{
    Manager().GetMyProfile().EnableDoubleGem();
    Manager().BuyIAPItem("pack1");
    store->TakeMoney();
    Files::FinishWrites();
    std::filesystem::resize_file(Files::User("preferences.txt"), 60);
    Die();
    Manager().GetMyProfile().DisableDoubleGem();
    EXPECT_EQ(Gems(), 0);
    Purchaser::RestorePurchases();
    RunFrame();
    EXPECT_EQ(Gems(), 300);
    RunFrame();
    EXPECT_TRUE(ledger.paid.empty());
}

TEST_F(PurchaserTest, WhatOnlyAnotherVersionKnowsWaitsForIt)
{
    ledger.paid = {"pack9"};
    ASSERT_TRUE(Purchaser::Begin({.id = 9, .code = "pack9"}));
    for (int start = 0; start < 2; ++start) {
        Purchaser::RestorePurchases();
        RunFrame();
        RunFrame();
        EXPECT_EQ(Gems(), 0);
        EXPECT_EQ(ledger.paid.size(), 1u);
        Die();
    }
    Manager().BuyIAPItem("pack1"); // it stands in nobody's way
    store->TakeMoney();
    ledger.isReachable = false;
    RunFrame();
    RunFrame();
    EXPECT_EQ(Gems(), 150);

    // That version finds two open ones, and the goods of the second are his already.
    m_Data.GetIAPPackageByProductID("pack6")->productID = "pack9";
    Die();
    ledger.isReachable = true;
    Purchaser::RestorePurchases();
    for (int frame = 0; frame < 5; ++frame)
        RunFrame();
    EXPECT_EQ(Gems(), 12150);
    EXPECT_TRUE(ledger.paid.empty());
}

TEST_F(PurchaserTest, APaymentThatTheStoreCantCloseIsNoSecondPack)
{
    Manager().BuyIAPItem("pack1");
    store->TakeMoney();
    ledger.isReachable = false;
    RunFrame();
    RunFrame();
    EXPECT_EQ(Gems(), 150);
    ledger.isReachable = true;
    Manager().BuyIAPItem("pack1"); // the first is closed before the next begins
    EXPECT_TRUE(ledger.paid.empty());
    Die();
    Purchaser::RestorePurchases();
    RunFrame();
    EXPECT_EQ(Gems(), 150);
}

TEST_F(PurchaserTest, AGiftCodeThatIsConfirmedTwicePaysOnce)
{
    int awards = 0;
    SdkProxyController::Excode("ION", [&awards](const DataNode&) { ++awards; }, {}, {});
    for (int frame = 0; frame < 2; ++frame) {
        store->code.onSuccess(R"({"award":{"GOLD":2000}})");
        store->code.onSuccess(R"({"award":{"GOLD":2000}})");
        RunFrame();
    }
    EXPECT_EQ(awards, 1);
}

TEST_F(RunningGame, WhoCantBuyBecauseOfAnOpenPaymentIsTold)
{
    Purchaser::Begin({.id = 1, .code = "pack1"});
    ProfileManager::Instance->BuyIAPItem("pack2");
    EXPECT_TRUE(FindObject("Toast"));
}
} // namespace
