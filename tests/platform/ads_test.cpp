// Advertisements come when they may, pay once, and leave the player alone otherwise.
#include "../RunningGame.h"

#include "engine/data/DataNode.h"
#include "engine/scene/World.h"
#include "platform/CrossAdsConfig.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/local/LocalPlatform.h"
#include "platform/sdk/SdkProxy.h"
#include "progress/PopupBox.h"
#include "progress/PopupSpin.h"
#include "screens/loadout/PopupAskReselect.h"
#include "shop/VideoGift.h"

namespace {
// Always has an advertisement; the test plays the player who watches it.
struct Advertiser : LocalPlatform
{
    bool IsRewardVideoAdLoaded() override { return hasVideo; }
    void ShowRewardVideoAd(AdListener listener) override { video = std::move(listener); }
    bool IsInterstitialAdLoaded() override { return true; }
    void ShowInterstitialAd(AdListener) override { ++interstitials; }
    void Exit(ExitListener) override { ++askedToLeave; }
    std::string GetChannel() override { return channel; }

    bool IsAppInstalled(const std::string& package) override { return package == installed; }

    std::string channel, installed;
    bool hasVideo = true;
    AdListener video;
    int interstitials = 0, askedToLeave = 0;
};

struct AdsTest : RunningGame
{
    AdsTest()
    {
        auto made = std::make_unique<Advertiser>();
        advertiser = made.get();
        SdkProxy::Use(std::move(made));
    }
    ~AdsTest() override { SdkProxy::Use(std::make_unique<LocalPlatform>()); }

    static void PlayFourMatches()
    {
        for (int match = 0; match < 4; ++match)
            Profile().IncreasePlayedGame();
    }
    // Whether one came now; what follows it must happen in any case.
    bool Comes()
    {
        const int before = advertiser->interstitials;
        bool hasGoneOn = false;
        AdsManager::ShowInterstitial([&] { hasGoneOn = true; }, false);
        EXPECT_TRUE(hasGoneOn);
        return advertiser->interstitials > before;
    }
    Advertiser* advertiser;
};

TEST_F(AdsTest, AnInterstitialComesWheneverItIsAskedForUntilItIsPaidOff)
{
    EXPECT_TRUE(Comes());
    Go("Level_Scene");
    EXPECT_TRUE(Comes());
    AdsController::RemoveAds();
    EXPECT_FALSE(Comes());
}

TEST_F(AdsTest, AVideoPaysOnceAndOnlyWhoSawItsEnd)
{
    int paid = 0;
    const auto watch = [&] { AdsManager::ShowRewardVideo([&] { ++paid; }); };
    watch();
    advertiser->video.onAdClosed();
    RunFrames(2);
    EXPECT_EQ(paid, 0);
    watch();
    advertiser->video.onAdRewarded();
    advertiser->video.onAdRewarded(); // told twice
    advertiser->video.onAdClosed();
    RunFrames(2);
    EXPECT_EQ(paid, 1);
}

TEST_F(AdsTest, ABoxATurnAndOtherShipsAreHisForAVideo)
{
    const auto see = [this] {
        advertiser->video.onAdRewarded();
        RunFrames(2);
    };
    auto& boxes = *Screens().GetScreen<PopupBox>(UIID::BOX);
    for (int box = 0; box < 2; ++box) {
        boxes.OnWatch();
        see();
    }
    EXPECT_EQ(Profile().GetTotalStorageNormalBox(), 1) << "one, and then he has to wait";

    auto& wheel = *Screens().GetScreen<PopupSpin>(UIID::SPIN);
    wheel.Setup();
    Screens().ShowUIPopup(&wheel, true);
    wheel.OnSpinByWatch();
    see();
    EXPECT_EQ(Profile().GetAdsSpin(), 0);
    PressBack();
    EXPECT_TRUE(IsShown(UIID::SPIN)) << "the wheel doesn't turn, which would hold him here";

    auto& ask = *Screens().GetScreen<PopupAskReselect>(UIID::ASK_RESELECT);
    Screens().ShowUIPopup(&ask, true);
    ask.WatchVideo();
    see();
    EXPECT_TRUE(Profile().IsSelecting());
}

TEST_F(AdsTest, OneChannelPaysForAnInterstitialWhereAVideoIsMissing)
{
    advertiser->hasVideo = false;
    GoHome();
    Screens().OpenIAPPopup(ShopPage::GEMS, false);
    Run(1.f);
    const auto gemsForWatching = [this] {
        const int before = Profile().GetGem();
        FindComponent<VideoGift>()->OnWatch();
        RunFrames(2);
        return Profile().GetGem() - before;
    };
    PlayFourMatches();
    EXPECT_EQ(gemsForWatching(), 0);
    advertiser->channel = "qv";
    EXPECT_EQ(gemsForWatching(), 50);
    EXPECT_EQ(advertiser->interstitials, 1);

    Go("Level_Scene");
    bool isPaid = false;
    AdsManager::ReplaceVideo("test", AdPosition::NONE, [&isPaid] { isPaid = true; });
    EXPECT_TRUE(isPaid);
}

TEST_F(AdsTest, TurnsFollowThePattern)
{
    auto& ads = *FindComponent<AdsManager>();
    const auto turns = [&ads](int count) {
        std::string letters;
        for (; count > 0; --count)
            letters += "niov"[static_cast<int>(ads.GetNextAdsInQueue())];
        return letters;
    };
    EXPECT_EQ(turns(7), "iiviioi"); // the remote value, and again from its start
    ads.UpdateAdsQueue("Xvn");
    EXPECT_EQ(turns(3), "ivn");
    ads.UpdateAdsQueue("");
    EXPECT_EQ(turns(7), "iviviio");

    EXPECT_EQ(ads.JudgeWhatWillbeShown(), AdsType::NOTHING); // a new player
    PlayFourMatches();
    ads.UpdateAdsQueue("vv");
    EXPECT_EQ(ads.JudgeWhatWillbeShown(), AdsType::REWARD_VIDEO);
    advertiser->hasVideo = false;
    EXPECT_EQ(ads.JudgeWhatWillbeShown(), AdsType::INTERSTITIAL);

    for (int chance = 0; chance < 6; ++chance)
        EXPECT_FALSE(ads.IsGoodToShowOffer());
    EXPECT_TRUE(ads.IsGoodToShowOffer());
}

TEST_F(AdsTest, OnTheTitleTheSecondBackKeyAsksWhetherToLeave)
{
    PressBack();
    EXPECT_EQ(advertiser->askedToLeave, 0);
    Run(3.1f);
    PressBack(); // too late to count as the second
    EXPECT_EQ(advertiser->askedToLeave, 0);
    Run(2.f);
    PressBack();
    EXPECT_EQ(advertiser->askedToLeave, 1);
}

TEST_F(AdsTest, OtherGamesTakeTurnsByTheirPercentageUnlessThePlayerHasThem)
{
    advertiser->installed = "d";
    CrossAdsConfig config = CrossAdsConfig::Read(DataNode::Parse(
        R"({"changeAdsDuration": 1, "adsList": [{"percentage": 3, "adsUrl": "a"}, {"percentage": 1, "adsUrl": "b"}, {"adsUrl": "c"},
            {"percentage": 9, "adsUrl": "https://store/?game=d"}]})",
        "test"));
    std::string turns;
    for (int turn = 0; turn < 8; ++turn)
        turns += config.GetNextAd()->adsUrl;
    EXPECT_EQ(turns, "aaabaaab");
}
} // namespace
