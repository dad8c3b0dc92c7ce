// What a player keeps of a boss event.
#include "../RunningGame.h"

#include "config/PlayMode.h"
#include "engine/scene/World.h"
#include "platform/BossInfor.h"
#include "screens/online/PhotonGUIBossEventManager.h"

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

    Game().m_bossEventPoint = 2770.f; // enough for the first chest
    for (const int chest : {0, 0, 1})
        FindComponent<PhotonGUIBossEventManager>()->ClaimChest(chest);
    EXPECT_EQ(Profile().GetTotalStorageEpicBox(), 1) << "what is in a chest is his once";
}
