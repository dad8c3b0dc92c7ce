// What a player keeps of a boss event.
#include "../RunningGame.h"

#include "config/PlayMode.h"
#include "online/BossRoom.h"
#include "platform/BossInfor.h"

// He sat at the result of the last one while its host opened another, and flies again.
TEST_F(RunningGame, TheNextBossEventCountsFromTheFirstFlightOnAndHomeChangesNothing)
{
    const std::string record = folder + "/event.json";
    Files::Write(Files::User("online.json"),
                 R"({ "RoomServer": "127.0.0.1:9", "BossEvent": ")" + record + "\" }");
    const BossInfor next{.id = 2, .isRoomAvailable = true, .mEndDate = Clock::Now().AddDays(1)};
    Files::Write(record, next.ToJsonString());
    Preferences::SetInt("bossEventId", 1);
    Game().m_bossEventPoint = 9000.f;
    LearnMenu();
    Profile().m_IndexLevelPass = 20;
    ProfileManager::Instance->SetCurrentPlayMode(PlayMode::PM_BOSS_EVENT);

    Go("BossEventMode");
    Run(0.2f);
    EXPECT_EQ(Game().m_bossEventPoint, 0.f);
    Game().m_bossEventPoint = 50.f; // by this flight
    GoHome();                       // to the event's page
    EXPECT_EQ(Game().m_bossEventPoint, 50.f);
}

// Its web page may be in trouble, or answer once with an old copy.
TEST_F(RunningGame, PointsAndChestsLastAsLongAsTheirBossEvent)
{
    const std::string record = R"({"id":5,"mEndDate":"2120-07-31"})",
                      older = R"({"id":4,"mEndDate":"2020-07-31"})";
    const auto know = [](const std::string& text) { BossRoom::Know(BossInfor::FromJsonString(text)); };
    know(record);
    Game().m_bossEventPoint = 3000.f;
    Preferences::SetInt(BossRoom::ChestKey(0), 1);
    for (const std::string& between : {std::string(R"({"error":"try again"})"), older}) {
        know(between);
        know(record);
        EXPECT_EQ(Game().m_bossEventPoint, 3000.f) << between;
        EXPECT_EQ(Preferences::GetInt(BossRoom::ChestKey(0)), 1) << between;
    }
    know(R"({"id":6,"mEndDate":"2120-07-31"})");
    EXPECT_EQ(Game().m_bossEventPoint, 0.f);
    EXPECT_EQ(Preferences::GetInt(BossRoom::ChestKey(0)), 0);
}
