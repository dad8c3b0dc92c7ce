// The remote configuration: defaults, an operator's page, and pages that are no good.
#include "../engine/Page.h"
#include "../profile/Player.h"

#include "engine/app/Http.h"
#include "platform/FirebaseManager.h"

namespace {
struct ConfigTest : PlayerTest
{
    ~ConfigTest() override { Http::Stop(); }
    // The game starts with this page. How often it told everybody to read the values.
    int StartWithPage(const std::string& status, const std::string& body)
    {
        const Page page("HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " +
                        std::to_string(body.size()) + "\r\n\r\n" + body);
        Files::Write(Files::User("online.json"), R"({ "Config": ")" + page.Address() + "\" }");
        return StartConfig();
    }
    int StartConfig()
    {
        World::Get().Clear();
        const auto told = Count("UpdatePvPConfigs");
        bool hasEnded = false;
        Log::Capture listen([&](LogLevel, std::string_view line) { hasEnded |= line.starts_with("Fetch "); });
        NewObject("Config").Add<FirebaseManager>();
        for (int frame = 0; frame < 1000 && !hasEnded; ++frame) {
            GameTime::Advance();
            World::Get().RunStarts();
            World::Get().RunRoutines();
            usleep(*told == 2 ? 0 : 1000);
            hasEnded |= *told == 2;
        }
        return *told;
    }
    static ConfigValue Read(std::string_view key) { return FirebaseManager::GetConfigValue(key); }
};

TEST_F(ConfigTest, WithoutAPageTheDefaultsStandAtOnce)
{
    EXPECT_EQ(StartConfig(), 2);
    EXPECT_EQ(Read("pvpOpponentRange").StringValue(), "20000, 40000");
    EXPECT_EQ(Read("medium_drop_rate").StringValue(), "90");
    EXPECT_EQ(Read("medium_drop_rate").LongValue(), 90);
    EXPECT_EQ(Read("medium_drop_rate").Source, ValueSource::DefaultValue);
    EXPECT_EQ(Read("nobody knows it").Source, ValueSource::StaticValue);

    auto& store = *FindObject("Config")->Get<FirebaseRemoteConfigManager>();
    store.UpdateConfigs({{"medium_drop_rate", 0.5}, {"new", true}, {"bytes", std::string("\0\xff", 2)}});
    EXPECT_EQ(Read("medium_drop_rate").DoubleValue(), 0.5);
    EXPECT_TRUE(Read("new").BooleanValue());
    EXPECT_EQ(Read("bytes").ByteArrayValue(), std::string("\0\xff", 2));
}

TEST_F(ConfigTest, AnOperatorsPageCountsAsAWholeOrNotAtAll)
{
    const std::string good =
        R"({ "pvp_betting_option_1": "1,3000", "k_number_iap_config": 1.5, "other": [] })";
    EXPECT_EQ(StartWithPage("200 OK", good), 2);
    EXPECT_EQ(Read("pvp_betting_option_1").StringValue(), "1,3000");
    EXPECT_EQ(Read("k_number_iap_config").DoubleValue(), 1.5);
    EXPECT_EQ(Read("k_number_iap_config").Source, ValueSource::RemoteValue);
    EXPECT_EQ(Read("pvp_betting_option_2").StringValue(), "1,5000");

    const std::pair<std::string, std::string> bad[] = {
        {"404 Not Found", good},
        {"200 OK", "<html>"},
        {"200 OK", R"({ "pvp_betting_option_1": "1,3000", "k_number_iap_config": "much" })"},
        {"200 OK", R"({ "pvp_betting_option_1": "1,3000", "ads_config": null })"}};
    for (const auto& [status, body] : bad) {
        EXPECT_EQ(StartWithPage(status, body), 1) << body;
        EXPECT_EQ(Read("pvp_betting_option_1").StringValue(), "1,2000") << body;
        EXPECT_EQ(Read("k_number_iap_config").DoubleValue(), 1.) << body;
    }
}
} // namespace
