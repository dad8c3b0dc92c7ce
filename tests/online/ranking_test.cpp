// No ranking comes from the cloud yet, so nobody would see a list that lets the wrong players in.
#include "screens/online/RankingBoard.h"

#include <gtest/gtest.h>

TEST(GameRanking, ListsWhoHasAnAccountANameAndTheRightCountry)
{
    const auto player = [](const char* id, const char* name, const char* country) {
        return RankingEntry{.id = id, .name = name, .countryCode = country};
    };
    struct Case
    {
        RankingEntry player;
        bool inCountry, inAll;
    };
    for (const Case& one : {
             Case{player("aB3dE5gH7j", "Ada", "DE"), true, true},
             Case{player("aB3dE5gH7j", "Bo", "CN"), false, true},
             Case{player("aB3dE5gH7j", "Cy", ""), false, true},
             Case{player("-1", "Di", "DE"), false, false},
             Case{player("", "Ed", "DE"), false, false},
             Case{player("aB3dE5gH7j", "", "DE"), false, false},
             Case{player("aB3dE5gH7j", "Need to login Facebook", "DE"), false, false},
         }) {
        EXPECT_EQ(PopupGameRankingBoard::IsListed(one.player, "DE"), one.inCountry) << one.player.name;
        EXPECT_EQ(PopupGameRankingBoard::IsListed(one.player, ""), one.inAll) << one.player.name;
    }
}
