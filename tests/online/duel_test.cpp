// What players of one match send each other, and what is made of it.
#include "engine/core/Files.h"
#include "online/DuelVerdict.h"
#include "online/PVPPlayerSpawner.h"
#include "platform/BossInfor.h"
#include "platform/DuelContent.h"
#include "platform/rooms/RoomClient.h"
#include "profile/PhotonPlayerExtension.h"

#include <gtest/gtest.h>

namespace {
TEST(DuelWaves, BothPlayersFlyTheSameTurnsAndBosses)
{
    const std::vector<int> list = PVPPlayerSpawner::MakeList({{0, 1}, {}, {2}});
    EXPECT_EQ(list.size(), 132);
    EXPECT_TRUE(std::ranges::all_of(list.begin() + 8, list.begin() + 12,
                                    [](int drawn) { return drawn >= 1 && drawn <= 6; }));
    PVPPlayerSpawner master, other;
    master.Add(list);
    other.Add(PVPPlayerSpawner::FromText(PVPPlayerSpawner::ToText(list), [](int id) { return id < 7; }));
    int turns = 0;
    for (std::vector<int> turn; !(turn = master.GetWavesToGenerate()).empty(); ++turns) {
        EXPECT_EQ(turn.size(), 8);
        EXPECT_EQ(turn, other.GetWavesToGenerate());
    }
    EXPECT_EQ(turns, 15);
    std::vector<bool> seen(9);
    for (int i = 0; i < 8; ++i) {
        const int boss = master.GetBossToGenerate();
        EXPECT_EQ(boss, other.GetBossToGenerate());
        seen[static_cast<std::size_t>(boss)] = true;
    }
    EXPECT_EQ(std::ranges::count(seen, true), 8);
    // Seven are left of another list: a new one is needed, not a short turn.
    PVPPlayerSpawner few;
    few.Add({1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0});
    EXPECT_TRUE(few.GetWavesToGenerate().empty());
}

TEST(DuelWaves, WhatIsNoListIsNotPlayed)
{
    const auto isWave = [](int id) { return id < 100; };
    const std::string bosses = "[1,2,3,4,5,6,7,8,1,1";
    for (const std::string& text : {std::string(), std::string("[1,2"), std::string("{}"), bosses + "]",
                                    bosses + ",\"5\"]", bosses + ",-1]", bosses + ",1.5]",
                                    "[9" + bosses.substr(2) + ",5]", bosses + std::string(2000, ',') + "]"})
        EXPECT_TRUE(PVPPlayerSpawner::FromText(text, isWave).empty()) << text.substr(0, 60);
    EXPECT_EQ(PVPPlayerSpawner::FromText(bosses + ",5,100,6]", isWave).size(), 12)
        << "an unknown wave is left out";
}

// Waves are numbered in the order of their names: one more, and the same number is another wave.
TEST(DuelContent, WhoeverHasAnotherWaveIsNeverMet)
{
    const std::string assets = Files::Asset("."), other = testing::TempDir() + "other_waves";
    const std::string waves = other + "/templates/levels/endless";
    Files::SetAssetFolder(other);
    Files::CreateFolder(waves);
    Files::Write(waves + "/w1.json", "{}");
    const std::string before = DuelContent();
    EXPECT_EQ(DuelContent(), before);
    Files::Write(waves + "/w2.json", "{}");
    EXPECT_NE(DuelContent(), before);
    Files::Remove(waves + "/w2.json");
    Files::SetAssetFolder(assets);
}

TEST(DuelVerdict, OneWinsOrNobody)
{
    const auto flies = [](int number, int points) { return DuelPlayer{number, points, true, false}; };
    const auto waits = [](int number, int points) { return DuelPlayer{number, points, false, true}; };
    const auto fell = [](int number, int points) { return DuelPlayer{number, points, false, false}; };
    constexpr int kNobody = 0, kGoesOn = -1;
    struct Case
    {
        const char* what;
        std::vector<DuelPlayer> players;
        int before, after; // the half minute
    };
    for (const Case& one : {
             Case{"all fly", {flies(1, 9), flies(2, 5)}, kGoesOn, kGoesOn},
             Case{"the other fell behind", {flies(1, 5), fell(2, 4)}, 1, 1},
             Case{"the others have left", {flies(3, 0)}, 3, 3},
             Case{"a leader waits", {waits(1, 120), flies(2, 80)}, kGoesOn, 1},
             Case{"he is caught up with", {waits(1, 120), flies(2, 120)}, kGoesOn, kNobody},
             Case{"he is overtaken", {waits(1, 120), flies(2, 121), flies(3, 7)}, 2, 2},
             Case{"all others fell", {fell(1, 80), waits(2, 120)}, 2, 2},
             Case{"two fell at once, each thinking he led", {waits(1, 90), waits(2, 95)}, 2, 2},
             Case{"and were equal", {waits(1, 90), waits(2, 90)}, kNobody, kNobody},
         })
        for (const bool isTimeUp : {false, true}) {
            const DuelVerdict verdict = DuelVerdict::Judge(one.players, isTimeUp);
            EXPECT_EQ(verdict.isOver ? verdict.winner : kGoesOn, isTimeUp ? one.after : one.before)
                << one.what;
        }
}

// Sprites are chosen by these numbers, and ships drawn.
TEST(PlayerData, NothingThatAnotherPlayerSaysLeavesItsRange)
{
    RoomPlayer liar;
    liar.table = {{"rank_icon_id", 99},
                  {"betting_mode", -4},
                  {"shipType", 77},
                  {"ship1Rank", -1},
                  {"pvp_name", "a\n\u3164b" + std::string(60, 'x')},
                  {"match_point", "many"}};
    const PhotonPlayerData data = PhotonPlayerExtension::DataOf(liar);
    EXPECT_EQ(data.rank_icon_id, 14);
    EXPECT_EQ(data.betting_mode, 0);
    EXPECT_EQ(data.shipType, 5);
    EXPECT_EQ(data.ship1Rank, 1);
    EXPECT_EQ(data.pvp_name, "ab" + std::string(23, 'x'));
    EXPECT_EQ(data.match_point, 0);
}

TEST(BossEvent, ARecordIsReadAsItWasWritten)
{
    const auto boss = BossInfor::FromJsonString(
        R"({"id":7,"isRoomAvailable":true,"mEventName":"E","mBossName":"B","mBossName_cn":"","mBossLevel":"9",
            "mBossMaxHP":"5000000000","mStartDate":"2000-07-01","mEndDate":"2120-07-31","other":[1]})");
    ASSERT_TRUE(boss);
    EXPECT_TRUE(boss->IsOpen());
    const auto copy = BossInfor::FromJsonString(boss->ToJsonString());
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->mBossMaxHP, "5000000000");
    EXPECT_EQ(copy->mEndDate, DateTime(2120, 7, 31));
    for (const char* broken :
         {"", "[]", R"({"error":"try again"})", R"({"mStartDate":"soon","mEndDate":"2120-07-31"})"})
        EXPECT_FALSE(BossInfor::FromJsonString(broken)) << broken;
    const auto endless = BossInfor::FromJsonString(R"({"isRoomAvailable":true,"mStartDate":"2020-07-01"})");
    ASSERT_TRUE(endless);
    EXPECT_FALSE(endless->IsOpen());
    boss->isRoomAvailable = false;
    EXPECT_FALSE(boss->IsOpen());
}
} // namespace
