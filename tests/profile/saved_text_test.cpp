// The player's file: its form, older ones, broken ones, and a death in the midst of writing.
#include "Player.h"

#include "config/MissionTargetID.h"
#include "engine/data/DataNode.h"
#include "engine/data/MemberCount.h"

#include <csignal>
#include <sys/wait.h>

namespace {
using SavedTextTest = PlayerTest;

TEST_F(SavedTextTest, ANewPlayerIsWrittenAtOnce)
{
    Start();
    const std::string text = Files::Read(ProfileManager::GetPlayerCacheFile()).value_or("");
    EXPECT_TRUE(text.starts_with(R"({"IsNewPlayer":true,"PLAYER_INFO_PATH":"PI","m_FacebookID":"-1",)"));
    EXPECT_NE(text.find(R"("m_LifeRefill":{"m_TimeForRefill":1200,"m_MaxVlue":10,"m_CurrentValue":10,)"
                        R"("m_DefaultValue":10,"m_LastTimeChange":"01/07/2030 12:00:00","m_TimeToNextAdd":0,)"
                        R"("m_KeyValue":"LifeTime","m_KeyTime":"LastTimeAddLifeTime"})"),
              std::string::npos);
    EXPECT_NE(
        text.find(R"("m_MainShips":[{"id":1,"level":1,"maxLevel":40,"piece":0,"rank":1,"partType":0},)"),
        std::string::npos);
    EXPECT_NE(text.find(R"("m_MachineEngagements":[[],[],[]],"m_Skills":[],)"), std::string::npos);
    EXPECT_EQ(DataNode::Parse(text, "test").Members().size(), MemberCount<SavedProfile>())
        << "a member that SavedProfile.cpp doesn't name is lost at every start";
    EXPECT_EQ(Preferences::GetString("SuperFetch"), text);
}

TEST_F(SavedTextTest, WhatIsWrittenReadsBackTheSame)
{
    PlayerProfile& player = Start();
    player.m_pvp_name = "Zo\u00eb \u96f7\U0001F680\"\\\n\x7f";
    player.m_Gold = -5;
    player.m_sDoubleFirstGemBegin.reset();
    player.SetScoresByLevel(2, GameMode::HARD, 1234.5);
    player.SetStar(0, true, 2, GameMode::HARD);
    player.AddEngagementPoint(3, 4, PartType::SUB);
    player.AddDailyQuest({.targetID = MissionTargetID::DESTROY_TOWER,
                          .rewards = {.item = Item::GEM, .amount = 7},
                          .id = 15,
                          .subParameters = {2, -3}});
    const std::string text = player.ToJsonString();
    EXPECT_NE(text.find(R"("m_pvp_name":"Zo\u00EB \u96F7\uD83D\uDE80\"\\\n\u007F")"), std::string::npos);
    EXPECT_NE(text.find(R"("m_sDoubleFirstGemBegin":null)"), std::string::npos);
    EXPECT_NE(text.find(R"(["0,0,0","0,1234.5,0",)"), std::string::npos);
    EXPECT_NE(text.find(R"(["000000000","000100000",)"), std::string::npos);
    EXPECT_NE(
        text.find(R"({"targetID":25,"targetNumber":0,"collected":0,"descriptionID":0,"isSuccess":false,)"
                  R"("isSuccessLast":false,"isClaimed":false,"rewards":{"item":1,"amount":7,"kAmount":1,)"
                  R"("id2":0,"id3":0,"isDice":false,"isRandomAmount":false,"isEffectByK":false},"subID":0,)"
                  R"("level":0,"isMainQuest":false,"inUserID":0,"id":15,"rank":0,"subParameters":[2,-3],)"
                  R"("title":""})"),
        std::string::npos);
    const auto read = PlayerProfile::FromJsonString(text);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->ToJsonString(), text);
    const DataNode saved = DataNode::Parse(text, "test");
    EXPECT_EQ(saved.Find("m_DailyQuests")->Items().back().Members().size(), MemberCount<QuestRecord>());
    EXPECT_EQ(read->m_pvp_name, player.m_pvp_name);
}

TEST_F(SavedTextTest, OldFilesAreBroughtUpToDate)
{
    const PlayerProfile& player = StartWith(R"({"m_IndexLevelPass":7,"m_MainQuestLevel":0,"unknown":[1],
        "m_Skills":[{"id":9,"level":2},{"id":13,"level":3}],"m_StarByLevelStrings":["101000001","1"],
        "m_sCurrentCountingOnlineDate":"01/07/2030 08:00:00","m_sCurrentOnlineTime":"12.5",
        "m_BoughtPack":[3,999],"m_LastPayment":"7-8"})");
    EXPECT_TRUE(m_Errors.empty());
    EXPECT_EQ(player.m_MainQuestLevel, 7);
    EXPECT_TRUE(player.IsUnlockCard(3, 1) && player.IsUnlockCard(3, 2) && !player.IsUnlockCard(3, 3));
    EXPECT_EQ(player.GetTotalUnlockedSkill(), 1);
    EXPECT_GT(player.GetSkillValueByID(13), 0.f);
    EXPECT_EQ(player.GetStarProgressByLevel(1), (std::array{2, 0, 1}));
    EXPECT_EQ(player.GetTotalStar(), 4);
    EXPECT_EQ(player.GetCurrentOnlineTime(), 12.5);
    EXPECT_EQ(player.m_VipPoint, m_Data.GetIAPPackByID(3)->GetVipPoint());
    EXPECT_EQ(player.m_StarByLevelStrings.size(), 50u);
    EXPECT_EQ(player.m_MachineEngagements.size(), 3u);
    EXPECT_EQ(player.GetUsingPartID(PartType::COREPOWER), 1);
    EXPECT_FALSE(Manager().GetMyProfile().TakePayment("7-8"));
}

TEST_F(SavedTextTest, ABrokenFileGivesWayToTheCopyAndIsKept)
{
    Start().AddGold(1234);
    Manager().SaveUserData(false);
    for (const std::string text : {"", R"({"m_Gold":50)", "[]"}) {
        EXPECT_EQ(StartWith(text).GetGold(), 1734) << text;
        EXPECT_EQ(m_Errors.empty(), text.empty()) << text;
    }
    EXPECT_EQ(Files::Read(Files::User("pi.broken1.txt")), R"({"m_Gold":50)");

    // With the copy gone too, the player of the last good start comes back, then a new one begins. Without a file he is
    // new whatever the copy says, but the copy is kept.
    const auto loseTheCopy = [] {
        Preferences::SetString("SuperFetch", "{");
        Preferences::Save();
    };
    loseTheCopy();
    EXPECT_EQ(StartWith("[]").GetGold(), 1734);
    loseTheCopy();
    Files::Remove(Files::User("pi.last.txt"));
    EXPECT_EQ(StartWith("[]").GetGold(), 500);
    const std::string copy = Preferences::GetString("SuperFetch");
    Files::Remove(ProfileManager::GetPlayerCacheFile());
    EXPECT_EQ(Start().GetGold(), 500);
    EXPECT_EQ(Files::Read(Files::User("pi.broken7.txt")), copy);
}

TEST_F(SavedTextTest, ASlipCostsTheValueThatItSpoils)
{
    Start();
    for (const std::string spoilt : {
             R"("m_Gold":"50")",
             R"("m_Gold":99999999999)",
             R"("m_MainShips":null)",
             R"("m_MainShips":[3])",
             R"("m_StarByLevelStrings":["00x","110000000"])",
             R"("m_ScoresByLevelStrings":["0,,0"])",
             R"("m_sDailyGiftTime":"2030-01-07")",
             R"("m_sLastTimeAcceptDailyQuest":"1/5/2030 9:05:00 AM")",
             R"("m_sTotalPlayTime":"1e999")",
             R"("m_LifeRefill":{"m_LastTimeChange":"yesterday"})",
         }) {
        const PlayerProfile& player = StartWith("{\"m_IndexLevelPass\":4,\"m_Diamond\":77," + spoilt + "}");
        EXPECT_FALSE(m_Errors.empty()) << spoilt;
        EXPECT_EQ(player.GetGem(), 77) << spoilt;
        EXPECT_EQ(player.m_IndexLevelPass, 4) << spoilt;
        EXPECT_TRUE(player.IsUnlockMainShip(1)) << spoilt;
        EXPECT_EQ(player.GetStarProgressByLevel(2)[0], spoilt.find("00x") == std::string::npos ? 0 : 2);
    }
    EXPECT_TRUE(Files::Exists(Files::User("pi.broken10.txt")));

    PlayerProfile& odd = StartWith(
        R"({"m_IndexLevelPass":-3,"m_Gold":-5,"m_MainShips":[{"id":1,"level":2147483647,"rank":2147483647}]})");
    EXPECT_EQ(odd.m_IndexLevelPass, 0);
    EXPECT_EQ(odd.GetGold(), 0);
    EXPECT_EQ(odd.GetMainShips().front()->level, 60);

    Preferences::SetInt("LifeTime", -7);
    PlayerProfile& strange = StartWith(
        R"({"m_MainQuests":[{"id":1,"rewards":{"item":99,"amount":1}},{"id":77,"rewards":{"amount":1}}],
            "m_DailyGiftIndex":28,"m_Skills":[{"id":1,"level":-3}]})");
    EXPECT_GE(strange.GetCurrentLife(), 0);
    EXPECT_EQ(strange.GetDailyGiftIndex(), 0);
    EXPECT_EQ(strange.GetSkillByID(1)->level, 1);
    for (const QuestRecord& quest : strange.m_MainQuests) {
        EXPECT_LT(quest.rewards.item, Item::ITEMS);
        EXPECT_NE(quest.id, 77);
    }
}

TEST_F(SavedTextTest, GiftsAndWhatWasTakenForThemComeFromTheSameSave)
{
    const auto redeem = [] {
        Preferences::SetInt("giftCodeHERON", 1);
        Manager().GetMyProfile().AddGold(5000);
        Manager().SaveUserData(false);
        Files::FinishWrites();
    };
    Start();
    const std::string before = *Files::Read(ProfileManager::GetPlayerCacheFile());
    const std::string preferences = *Files::Read(Files::User("preferences.txt"));
    redeem();
    EXPECT_EQ(StartWith(before).GetGold(), 500) << "the disk took the preferences only";
    EXPECT_FALSE(Preferences::Has("giftCodeHERON"));
    redeem();
    Files::Write(Files::User("preferences.txt"), preferences); // and now the player's file only
    EXPECT_EQ(Start().GetGold(), 5500);
    EXPECT_TRUE(Preferences::Has("giftCodeHERON"));

    StartWith(R"({"m_Gold":5500})"); // older files don't have the marks
    EXPECT_TRUE(Preferences::Has("giftCodeHERON"));
}

TEST_F(SavedTextTest, AKillAtAnyMomentLeavesAWholePlayer)
{
    const auto saveWithGold = [](int gold) {
        Preferences::SetInt("giftCodeHERON", gold);
        Manager().GetMyProfile().m_Gold = gold;
        Manager().GetMyProfile().m_pvp_name.assign(gold * 20'000, 'x');
        Manager().SaveUserData(false);
    };
    Start();
    saveWithGold(1);
    for (int round = 0; round < 40; ++round) {
        Files::FinishWrites();
        const pid_t game = fork();
        if (game == 0)
            for (int gold = 1;; gold = 3 - gold)
                saveWithGold(gold);
        usleep(3000 + round * 137);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
        const PlayerProfile& player = Start();
        EXPECT_TRUE(m_Errors.empty());
        ASSERT_EQ(player.m_pvp_name.size(), player.GetGold() * 20'000u);
        ASSERT_EQ(Preferences::GetInt("giftCodeHERON"), player.GetGold());
    }
}

TEST_F(SavedTextTest, AFailedSaveIsToldAndTheNextOneTriesAgain)
{
    PlayerProfile& player = Start();
    Files::FinishWrites();
    const std::string path = ProfileManager::GetPlayerCacheFile();
    std::filesystem::create_directories(path + ".new"); // in the way
    player.AddGold(1);
    Manager().SaveUserData(false);
    Files::FinishWrites();
    player.OnFrame();
    ASSERT_EQ(m_Errors.size(), 1u);
    EXPECT_TRUE(m_Errors[0].starts_with("Error fail saving can't write " + path)) << m_Errors[0];
    std::filesystem::remove(path + ".new");
    Manager().SaveUserData(false);
    EXPECT_EQ(Start().GetGold(), 501);
}

TEST_F(SavedTextTest, RequestsWithinFiveSecondsAreDropped)
{
    PlayerProfile& player = Start();
    player.AddGold(1);
    Manager().SaveUserData(true);
    EXPECT_EQ(Start().GetGold(), 500);
    Manager().GetMyProfile().AddGold(1);
    Manager().SaveUserData(false);
    EXPECT_EQ(Start().GetGold(), 501);
}
} // namespace
