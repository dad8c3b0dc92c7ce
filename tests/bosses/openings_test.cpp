// Bosses whose guns open group by group, as the game's templates tell.
#include "boss_front.h"

#include "combat/CharacterStates.h"

using Openings = BossFront;

// Whoever comes twice comes back from his pool.
TEST_F(Openings, EveryOrderOfKillsOpensWhatFollowsAndTheLastOneKills)
{
    // Each row plays one boss from arrival to death. Targets are compared as one exact string, so
    // the order of the names and the space after each one, even the last, are part of the
    // expectation. An empty string means that nothing is left to shoot at.
    const struct
    {
        int id;
        const char* first;                                      // targets when it has arrived
        // The order is the point of a row: a gun can be listed only once the falls before it have
        // opened it. For 310, RightTurret may come only after RightWing.
        std::vector<std::pair<const char*, const char*>> kills; // and the targets after each
        // Rows that leave this out take 0. Only 309 sets it, since its next gun needs the time to
        // become a target before it can be felled.
        float pause = 0.f;                                      // seconds between them
    } cases[] = {
        {310,
         "Pod LeftWing RightWing ",
         {{"Pod", "Cannon LeftWing RightWing "},
          {"Cannon", "LeftWing RightWing "},
          {"RightWing", "LeftWing RightTurret RightRearTurret "},
          {"RightTurret", "LeftWing RightRearTurret "},
          {"RightRearTurret", "LeftWing "},
          {"LeftWing", "LeftTurret LeftRearTurret "},
          {"LeftRearTurret", "LeftTurret "},
          {"LeftTurret", ""}}},
        // The second wing falls while the first one's turrets still open.
        {310,
         "Pod LeftWing RightWing ",
         {{"LeftWing", "Pod RightWing LeftTurret LeftRearTurret "},
          {"RightWing", "Pod LeftTurret RightTurret RightRearTurret LeftRearTurret "},
          {"LeftTurret", "Pod RightTurret RightRearTurret LeftRearTurret "},
          {"RightTurret", "Pod RightRearTurret LeftRearTurret "},
          {"LeftRearTurret", "Pod RightRearTurret "},
          {"RightRearTurret", "Pod "},
          {"Pod", "Cannon "},
          {"Cannon", ""}}},
        {311,
         "Jaw LeftSnake RightSnake ",
         {{"LeftSnake", "Jaw RightSnake "},
          {"Jaw", "Crown RightSnake "},
          {"Crown", "LeftFang RightFang LeftSpitter RightSpitter RightSnake "},
          {"RightSnake", "LeftFang RightFang LeftSpitter RightSpitter "},
          {"LeftFang", "RightFang LeftSpitter RightSpitter "},
          {"RightSpitter", "RightFang LeftSpitter "},
          {"RightFang", "LeftSpitter "},
          {"LeftSpitter", ""}}},
        {312,
         "Nose LeftRain RightRain ",
         {{"Nose", "LeftRain RightRain "},
          {"LeftRain", "RightRain "},
          {"RightRain", "Back LeftHunter RightHunter "},
          {"LeftHunter", "Back RightHunter "},
          {"Back", "RightHunter "},
          {"RightHunter", ""}}},
        {321,
         "LeftTip RightTip LeftLance RightLance ",
         {{"LeftLance", "LeftTip RightTip RightLance LeftHook "},
          {"RightTip", "LeftTip RightLance LeftHook "},
          {"LeftHook", "LeftTip RightLance "},
          {"LeftTip", "RightLance "},
          {"RightLance", "RightHook "},
          {"RightHook", ""}}},
        {322,
         "Drum LeftTop RightTop ",
         {{"RightTop", "Drum LeftTop "},
          {"LeftTop", "Drum LeftBottom RightBottom "},
          {"Drum", "LeftBottom RightBottom Keel "},
          {"Keel", "LeftBottom RightBottom "},
          {"LeftBottom", "RightBottom "},
          {"RightBottom", ""}}},
        {304,
         "LeftArm RightArm Crown ",
         {{"Crown", "LeftArm RightArm "},
          {"LeftArm", "RightArm "},
          {"RightArm", "LeftBeam RightBeam Maw LeftBrood RightBrood "},
          {"LeftBrood", "LeftBeam RightBeam Maw RightBrood "},
          {"Maw", "LeftBeam RightBeam RightBrood "},
          {"RightBeam", "LeftBeam RightBrood "},
          {"RightBrood", "LeftBeam "},
          {"LeftBeam", ""}}},
        {306,
         "Muzzle LeftCheek RightCheek LeftHoof RightHoof ",
         {{"LeftHoof", "Muzzle LeftCheek RightCheek RightHoof "},
          {"Muzzle", "Brow LeftCheek RightCheek RightHoof "},
          {"LeftCheek", "Brow RightCheek RightHoof "},
          {"Brow", "RightCheek RightHoof "},
          {"RightCheek", "LeftHorn RightHorn LeftHump RightHump RightHoof "},
          {"LeftHorn", "RightHorn LeftHump RightHump RightHoof "},
          {"RightHump", "RightHorn LeftHump RightHoof "},
          {"RightHoof", "RightHorn LeftHump "},
          {"LeftHump", "RightHorn "},
          {"RightHorn", ""}}},
        // The doors take their time. The last guns come one by one.
        {309,
         "Heart Hunter1 Hunter2 Hunter3 Hunter4 LeftTurret RightTurret ",
         {{"LeftTurret", "Heart Hunter1 Hunter2 Hunter3 Hunter4 RightTurret "},
          {"RightTurret", "Heart Hunter1 Hunter2 Hunter3 Hunter4 "},
          {"Hunter1", "Heart Hunter2 Hunter3 Hunter4 Last1 "},
          {"Heart", "Hunter2 Hunter3 Hunter4 Last1 "},
          {"Last1", "Hunter2 Hunter3 Hunter4 Last2 "},
          {"Last2", "Hunter2 Hunter3 Hunter4 Last3 "},
          {"Hunter2", "Hunter3 Hunter4 Last3 "},
          {"Last3", "Hunter3 Hunter4 Last4 "},
          {"Last4", "Hunter3 Hunter4 "},
          {"Hunter4", "Hunter3 "},
          {"Hunter3", ""}},
         1.1f},
    };
    // The kill counter runs on through the whole table, so it is compared with a running total: 1
    // after the first row, 2 after the second.
    int bosses = 0;
    for (const auto& [id, first, kills, pause] : cases) {
        OpenWeaponBoss& boss = Arrive(id);
        EXPECT_EQ(Targets(boss), first);
        for (const auto& [name, targets] : kills) {
            // Checked before every kill, so a boss that dies with guns still to fell is caught,
            // and not only one that fails to die at the end.
            EXPECT_FALSE(boss.GetFSM().IsInState<CharacterDeadState>());
            Run(pause);
            Kill(boss, name);
            EXPECT_EQ(Targets(boss), targets) << id << " after " << name;
            Run(0.1f);
        }
        EXPECT_TRUE(boss.GetFSM().IsInState<CharacterDeadState>());
        // With the 0.1 s after the last kill, this makes 3.9 s in which the dead boss still counts
        // as a live enemy. The next 0.3 s bring it to 4.2 s, by when it must be gone.
        Run(3.8f);
        EXPECT_TRUE(IngameEntityManager::Instance().HasAnyEnemyLive());
        Run(0.3f);
        EXPECT_FALSE(IngameEntityManager::Instance().HasAnyEnemyLive());
        EXPECT_EQ(m_Kills, ++bosses);
    }
}

// Nobody sees Behemoth's horns before they come out.
TEST_F(Openings, GunsThatAreAwayComeWithTheirGroup)
{
    OpenWeaponBoss& boss = Arrive(306);
    const BossWeapon& horn = Gun(boss, "LeftHorn");
    EXPECT_FALSE(horn.GetObject().IsActive());
    // Brow opens only after Muzzle has fallen, so Muzzle has to come first. The hooves are left
    // standing, as the horns don't wait for them.
    for (const char* gun : {"Muzzle", "Brow", "LeftCheek", "RightCheek"})
        Kill(boss, gun);
    EXPECT_TRUE(horn.GetObject().IsActive());
}

// A gun that falls while its lid still moves has opened all the same.
TEST_F(Openings, WhatWaitsForALidComesEvenIfTheGunFallsBefore)
{
    // Sent directly, because after the usual arrival Drum, LeftTop and RightTop are all targets
    // already, and this test needs the moment when Drum is the only one.
    auto& boss = Send<OpenWeaponBoss>({.pool = "Enemy322", .id = 322, .level = kLevel}, {0.f, 7.f});
    BossWeapon& drum = Gun(boss, "Drum");
    // Small steps stop the clock just after Drum becomes a target, before the two tops follow.
    while (!drum.IsStandalone)
        Run(0.02f);
    EXPECT_EQ(Targets(boss), "Drum ");
    drum.OnHit(drum.m_MaxHp, {});
    // One fall brings two things at once: the tops, which were still waiting for Drum to finish
    // opening, and Keel, which follows Drum's fall. No frame runs in between, so the hit itself
    // must open them.
    EXPECT_EQ(Targets(boss), "LeftTop RightTop Keel ");
}

// The wings' three guns fire in turn, each after its own time to reload. A wing that falls hurries the other on once.
TEST_F(Openings, GunsKeepTheirPace)
{
    OpenWeaponBoss& boss = Arrive(310);
    const BossWeapon& wing = Gun(boss, "RightWing");
    std::vector<float> shots;
    // The search takes in the wing's companions too, so the shots of all three guns land in one
    // list, in the order they are fired.
    for (MainPart* gun : wing.GetObject().GetAllInChildren<MainPart>())
        gun->m_ShootPattern->onStartShootCallback.Add([&] { shots.push_back(m_Seconds); });
    Run(13.f);
    // Five shots are one full round and two of the next: wing, first companion, second companion,
    // wing, first companion. The indexes below rely on this.
    ASSERT_EQ(shots.size(), 5u);
    const float stream = wing.GetAttackSpeed(), lines = wing.m_Companions[1]->GetAttackSpeed();
    // The aiming line takes its time before the first gun's shots.
    const float aims = wing._PreTimeShot, frame = 2.5f / GameTime::kFramesPerSecond;
    // Each turn is timed from its start, but the wing aims before it fires. If its reload were 3 s
    // and its aiming 0.5 s, it would fire at 0.5 and the next gun at 3, which is 2.5 s apart. The
    // aiming time comes back when the turn returns to the wing, so a whole round still lasts the
    // sum of the three reloads.
    EXPECT_NEAR(shots[1] - shots[0], stream - aims, frame);
    EXPECT_NEAR(shots[2] - shots[1], wing.m_Companions[0]->GetAttackSpeed(), frame);
    EXPECT_NEAR(shots[3] - shots[2], lines + aims, frame);

    BossWeapon& other = Gun(boss, "LeftWing");
    other.OnHit(other.m_MaxHp, {});
    // Only the fifth shot is kept, the first companion's, so the next gap is the one that the
    // other wing's fall shortens.
    shots.erase(shots.begin(), shots.end() - 1);
    Run(6.5f);
    ASSERT_EQ(shots.size(), 3u);
    EXPECT_NEAR(shots[1] - shots[0], 0.8f * wing.m_Companions[0]->GetAttackSpeed(), frame);
    // The gap after that is back to its full length, which shows that the 0.8 applied to a single
    // reload.
    EXPECT_NEAR(shots[2] - shots[1], lines + aims, frame);
}

// From the boss's arrival, or from the fall of others, to the first shot.
TEST_F(Openings, PromptGunsDontWaitForTheirLids)
{
    const struct
    {
        int id;
        std::vector<const char*> felled;
        const char* gun;
        // The wait as a share of the gun's own attack speed, which is a time in seconds: at 2 s,
        // 0.3 means a first shot after 0.6 s.
        float intervals;
    } cases[] = {
        {306, {}, "Muzzle", 0.2f},
        {306, {}, "LeftCheek", 1.f},
        {306, {}, "LeftHoof", 1.f},
        {306, {"Muzzle"}, "Brow", 0.3f},
        {307, {}, "LeftJaw", 0.2f},
        {307, {}, "LeftFin", 1.f},
        {307, {"LeftJaw"}, "LeftThroat", 0.5f},
        {322, {"Drum", "LeftTop", "RightTop"}, "LeftBottom", 0.1f},
        {304, {}, "LeftArm", 0.7f},
        {304, {}, "Crown", 0.7f},
        {304, {"LeftArm", "RightArm", "Crown"}, "Maw", 0.3f},
    };
    for (const auto& [id, felled, name, intervals] : cases) {
        OpenWeaponBoss& boss = Arrive(id, felled.empty() ? 0.f : 1.06f);
        for (const char* gun : felled)
            Kill(boss, gun);
        const BossWeapon& gun = Gun(boss, name);
        // Taken after the kills, so cases with felled guns count from the last fall and the others
        // from arrival.
        const float start = m_Seconds;
        // The limit of 10 s ends the wait for a gun that never starts to shoot.
        while (gun.IsFinishedShoot && m_Seconds < start + 10.f)
            Run(0.01f);
        EXPECT_NEAR(m_Seconds - start, intervals * gun.GetAttackSpeed(), 0.06f) << id << " " << name;
        boss.Execute();
    }
}

// Apocalypse's last guns come one by one, but their clock doesn't wait for a lid.
TEST_F(Openings, TheLastGunsClockRunsOnWhileTheNextOneOpens)
{
    OpenWeaponBoss& boss = Arrive(309);
    Kill(boss, "Heart");
    // Long enough for Last1 to open and its group to start running, which the assertion below
    // makes sure of before the clock is read.
    Run(3.f);
    const WeaponGroup& last = boss.m_Groups.back();
    ASSERT_TRUE(Gun(boss, "Last1").IsStandalone && last.isRunning);
    Kill(boss, "Last1");
    // A copy of the value, while the group is held by reference, so the later check compares the
    // running clock with this moment.
    const float elapsed = last.elapsed;
    Run(0.1f);
    EXPECT_NEAR(last.elapsed, elapsed + 0.1f, 0.02f);
}
