// What a player keeps of a boss event.
#include "../RunningGame.h"

#include "config/PlayMode.h"
#include "engine/scene/World.h"
#include "online/PhotonBossEventManager.h"
#include "screens/online/PhotonGUIBossEventManager.h"

// He sat at the result of the last one while its host opened another, and flies again.
TEST_F(RunningGame, TheNextBossEventCountsFromTheFirstFlightOnAndHomeChangesNothing)
{
    OpenBossEvent(2);
    ProfileManager::Instance->SetCurrentPlayMode(PlayMode::PM_BOSS_EVENT);
    Preferences::SetInt("bossEventId", 1);
    Game().m_bossEventPoint = 9000.f;
    LearnMenu();
    Profile().m_IndexLevelPass = 20;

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

TEST_F(RunningGame, ALineThatBreaksBeforeTheBossIsHitCostsNoLives)
{
    OpenBossEvent(2);
    ProfileManager::Instance->SetCurrentPlayMode(PlayMode::PM_BOSS_EVENT);
    const int lives = Profile().GetCurrentLife();
    Game().PayLives();
    Go("BossEventMode");
    RunFrames(2); // nobody has answered yet
    auto& match = *PhotonBossEventManager::Instance;
    match.OnJoinedRoom();
    Game().SlowDown();
    match.OnDisconnected();
    EXPECT_EQ(Profile().GetCurrentLife(), lives);
    Run(0.5f);
    EXPECT_TRUE(Game().IsPauseGame()) << "the match begins behind the message";
    EXPECT_FLOAT_EQ(GameTime::Scale(), 1.f) << "the message comes slowly";
}
