// The remote configuration: its defaults, and how they read.
#include "../profile/Player.h"

#include "platform/FirebaseManager.h"

namespace {
struct ConfigTest : PlayerTest
{
    // How often it told everybody to read the values.
    int StartConfig()
    {
        const auto told = Count("UpdatePvPConfigs");
        NewObject("Config").Add<FirebaseManager>();
        World::Get().RunStarts();
        return *told;
    }
    static ConfigValue Read(std::string_view key) { return FirebaseManager::GetConfigValue(key); }
};

TEST_F(ConfigTest, TheDefaultsStandAtOnce)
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
} // namespace
