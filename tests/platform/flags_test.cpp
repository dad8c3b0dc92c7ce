#include "../profile/Player.h"

#include "platform/FlagManager.h"

namespace {
using FlagTest = PlayerTest;

TEST_F(FlagTest, EveryFlagHasItsCountryAndThePlayerHis)
{
    EXPECT_EQ(FlagManager::Instance().GetMyContryName(), "unknown");
    EXPECT_FALSE(FlagManager::Instance().GetMyContryFlag());
    FlagManager::SaveCountryCode("VN");
    FlagManager::Instance().LoadData("");
    EXPECT_EQ(FlagManager::Instance().GetMyContryCode(), "VN");
    EXPECT_EQ(FlagManager::Instance().GetMyContryName(), "Vietnam");
    EXPECT_TRUE(FlagManager::Instance().GetMyContryFlag());
    EXPECT_EQ(FlagManager::Instance().GetCountryNane("XX"), "unknown");

    for (const auto& file : std::filesystem::directory_iterator(Files::Asset("sprites/flags"))) {
        const std::string code = file.path().stem().string().substr(std::string_view("flag_").size());
        EXPECT_NE(FlagManager::Instance().GetCountryNane(code), "unknown") << code;
        EXPECT_NE(Files::Read(Files::Asset("Flag/Data/dataFlag_CNS.json"))->find('"' + code + '"'),
                  std::string::npos)
            << code;
    }
}
} // namespace
