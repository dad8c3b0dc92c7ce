// Quests, missions and achievements: what they count, what outlives a restart, what they pay.
#include "Player.h"

#include "config/MissionTargetID.h"
#include "profile/quests/AchievementManager.h"
#include "profile/quests/DailyQuestManager.h"
#include "profile/quests/MainQuestManager.h"
#include "profile/quests/QuestManager.h"

namespace {
using enum MissionTargetID;

class QuestTest : public PlayerTest
{
protected:
    static DailyQuestManager& Daily() { return Manager().DailyQuestManager(); }
    static MainQuestManager& Main() { return Manager().MainQuestManager(); }
    static std::vector<int> Kinds(const std::vector<std::unique_ptr<BaseQuest>>& quests)
    {
        std::vector<int> kinds;
        for (const auto& quest : quests)
            kinds.push_back(quest->id);
        return kinds;
    }
    // The player's only quest of the day.
    static BaseQuest& GiveDaily(const QuestRecord& quest)
    {
        Manager().GetMyProfile().AcceptDailyQuest({quest});
        Daily().LoadDailyQuest();
        return *Daily().GetDailyQuests()[0];
    }
};

TEST_F(QuestTest, EachKindCountsWhatItNames)
{
    Start();
    const struct
    {
        int kind;
        MissionTargetID notice;
        std::vector<int> parameters;
        std::vector<std::string> told;
        const char* progress;
        const char* description;
    } cases[] = {
        {BaseQuest::DestroyEnemy, DESTROY_ENEMY, {}, {"1", "1", "9", "1"}, "10/10", "Destroy 10 enemies"},
        {BaseQuest::WinLevel,
         PASSED_LEVEL,
         {6, 15},
         {"5", "6", "15", "16"},
         "2/10",
         "Win 10 flights on levels 6 to 15"},
        {BaseQuest::WinLevel, PASSED_LEVEL, {}, {"1", "50"}, "2/10", "Win 10 flights on levels 1 to 50"},
        {BaseQuest::UseBooster, USE_BOOSTER, {2}, {"0", "1", "2", "3"}, "1/10", "Use this booster 10x"},
        {BaseQuest::UseBooster, USE_BOOSTER, {}, {"0", "2"}, "1/10", "Use this booster 10x"},
        {BaseQuest::UseSuperBooster, USE_SUPERBOOSTER, {1}, {"0", "1"}, "1/10", "Fly with this booster 10x"},
        {BaseQuest::ReachDestroyedEnemyEndlessMode,
         DESTROY_ENDLESSMODE_ENEMY,
         {},
         {"4", "12", "9"},
         "12/10",
         "Destroy 10 enemies in one endless run"},
        {BaseQuest::UpgradeMainShip, UPGRADE_MAINSHIP, {}, {"", ""}, "2/10", "Upgrade main ships 10x"},
        {BaseQuest::DestroyTowerEnemy, DESTROY_TOWER, {}, {"3"}, "3/10", "Destroy 10 towers"},
        {99, DESTROY_TOWER, {}, {"3"}, "3/10", "Default Description"},
    };
    for (const auto& [kind, notice, parameters, told, progress, description] : cases) {
        QuestRecord record;
        if (kind != 99)
            record = BaseQuest(kind, 1);
        record.id = kind;
        record.targetID = notice;
        record.targetNumber = 10;
        if (kind == BaseQuest::UseBooster)
            record.descriptionID = 894; // as older files have it
        record.subParameters = parameters;
        const BaseQuest& quest = GiveDaily(record);
        Manager().NotifOutsideQuest(UNDAMAGED, "1");
        for (const std::string& info : told)
            Manager().NotifOutsideQuest(notice, info);
        EXPECT_EQ(quest.GetProgressString(), progress) << description;
        EXPECT_EQ(quest.GetDescription(), description);
        EXPECT_EQ(Manager().GetMyProfile().GetDailyQuests()[0].collected, quest.collected) << description;
    }
}

TEST_F(QuestTest, MainQuestsAreLoadedAndReplaced)
{
    PlayerProfile& player = Start();
    EXPECT_EQ(Kinds(Main().GetMainQuests()),
              (std::vector<int>{BaseQuest::PassOneLevel, BaseQuest::DestroySmallEnemy,
                                BaseQuest::DestroyMediumEnemy}));
    EXPECT_EQ(Main().GetMainQuests()[0]->GetProgressString(), "0/1");
    EXPECT_EQ(Main().GetMainQuests()[1]->GetProgressString(), "0/100");
    EXPECT_EQ(Main().GetMainQuests()[2]->GetProgressString(), "0/15");

    const auto finished = Count("QuestJustFinished"), refreshed = Count("UpdateMainQuestContent");
    for (int kill = 0; kill < 101; ++kill)
        Manager().NotifOutsideQuestKillEnemy(EnemyType::SMALL, 1);
    player.PassedLevel(1);
    Manager().NotifOutsideQuest(PASSED_ONE_LEVEL, "1");
    EXPECT_EQ(*finished, 2);
    EXPECT_EQ(*refreshed, 102);

    // A new quest of another kind and for the player's level takes the slot, and counts.
    player.m_MainQuestLevel = 20;
    for (int round = 0; round < 40; ++round) {
        const std::vector<int> shown = Kinds(Main().GetMainQuests());
        const int slot = round % 3;
        BaseQuest& next = Main().ClaimMainQuest(*Main().GetMainQuests()[slot]);
        EXPECT_EQ(std::ranges::count(shown, next.id), 0);
        EXPECT_EQ(next.rank, slot);
        EXPECT_EQ(next.level, player.m_MainQuestLevel);
        EXPECT_GT(next.GetRewardAmount(), 0);
        EXPECT_GT(next.targetNumber, 0);
        EXPECT_EQ(player.GetMainQuests()[slot].id, next.id);
    }
    EXPECT_EQ(player.m_MainQuestLevel, 24);

    // They come back as they were. A claim whose successor was never saved is open again.
    BaseQuest& last = *Main().GetMainQuests()[1];
    last.id = BaseQuest::DestroyBoss;
    last.SetTarget(DESTROY_BOSS, 1);
    last.collected = 0;
    Manager().NotifOutsideQuestKillEnemy(EnemyType::BOSS, 1);
    player.OnFrame();
    Start();
    Main().GetMainQuests()[1]->Claim();
    EXPECT_EQ(Main().GetMainQuests()[1]->GetStatus(), 2);
    const std::vector<int> kinds = Kinds(Main().GetMainQuests());
    Start();
    EXPECT_EQ(Kinds(Main().GetMainQuests()), kinds);
    EXPECT_EQ(Main().GetMainQuests()[1]->GetStatus(), 1);
}

TEST_F(QuestTest, AMainQuestThatNobodyCanFinishIsReplaced)
{
    PlayerProfile& player = StartWith(R"({"m_IndexLevelPass":50,"m_MainQuests":[
        {"id":13,"targetID":23,"targetNumber":51,"isMainQuest":true},
        {"id":13,"targetID":23,"targetNumber":50,"isMainQuest":true,"rewards":{"item":1,"amount":0}}]})");
    const auto& quests = Main().GetMainQuests();
    ASSERT_EQ(quests.size(), 3u);
    EXPECT_EQ(player.GetMainQuests().size(), 3u);
    EXPECT_EQ(quests[1]->GetStatus(), 1);
    EXPECT_GT(quests[1]->GetRewardAmount(), 0);
    for (int round = 0; round < 60; ++round) {
        EXPECT_NE(quests[0]->id, BaseQuest::PassOneLevel);
        Main().ClaimMainQuest(*quests[0]);
    }

    // Duels open after level 5.
    StartWith(
        R"({"m_IndexLevelPass":4,"m_MainQuests":[{"id":14,"targetID":24,"targetNumber":3,"isMainQuest":true}]})");
    for (int round = 0; round < 60; ++round) {
        const auto& now = Main().GetMainQuests();
        EXPECT_EQ(std::ranges::count(Kinds(now), BaseQuest::PvPPlayTime), 0);
        Main().ClaimMainQuest(*now[round % 3]);
    }
}

TEST_F(QuestTest, MainQuestsGrowWithTheirLevel)
{
    Start();
    const struct
    {
        int kind, rank, level, target;
    } cases[] = {
        {BaseQuest::DestroyBoss, 0, 9, 4},          {BaseQuest::DestroyBoss, 2, 14, 6},
        {BaseQuest::DestroyBoss, 2, 15, 9},         {BaseQuest::UseBooster, 1, 9, 5},
        {BaseQuest::UseBooster, 2, 20, 10},         {BaseQuest::ReachDestroyedEnemyEndlessMode, 2, 20, 300},
        {BaseQuest::DestroySmallEnemy, 0, 99, 100}, {BaseQuest::DestroySmallEnemy, 0, 105, 200},
        {BaseQuest::PvPPlayTime, 2, 50, 5},
    };
    for (const auto& [kind, rank, level, target] : cases)
        EXPECT_EQ(BaseQuest(kind, rank).GetTargetByLevel(level), target) << kind << " at " << level;
}

TEST_F(QuestTest, DailyQuestsLastUntilMidnight)
{
    PlayerProfile& player = Start();
    std::vector<int> ranks;
    for (const auto& quest : Daily().GetDailyQuests())
        ranks.push_back(quest->rank);
    EXPECT_EQ(ranks, (std::vector{1, 1, 2, 3}));
    for (int draw = 0; draw < 50; ++draw) {
        Daily().CreateNewQuestList();
        const auto& quests = Daily().GetDailyQuests();
        EXPECT_NE(quests[0]->id, quests[1]->id);
        for (const auto& quest : quests)
            EXPECT_TRUE(quest->targetNumber > 0 && quest->GetRewardAmount() > 0);
    }

    // Progress and claims outlive a restart on the same day, that of a run in the endless mode too.
    QuestRecord run = BaseQuest(BaseQuest::ReachDestroyedEnemyEndlessMode, 1), upgrade = BaseQuest(8, 1);
    run.targetNumber = 100;
    upgrade.targetNumber = 1;
    player.AcceptDailyQuest({run, upgrade});
    Daily().JudgeDailyQuest();
    Manager().NotifOutsideQuest(UPGRADE_MAINSHIP, "");
    EXPECT_TRUE(Daily().HasAnyQuestToClaim());
    Daily().ClaimDailyQuest(1);
    Manager().NotifOutsideQuest(DESTROY_ENDLESSMODE_ENEMY, "70");
    const int reward = Daily().GetDailyQuests()[0]->GetRewardAmount();
    EXPECT_EQ(reward, 5000);
    Manager().SaveUserData(false);
    Pass(12 * kHour - 1);
    Start();
    Manager().NotifOutsideQuest(DESTROY_ENDLESSMODE_ENEMY, "20");
    EXPECT_EQ(Daily().GetDailyQuests()[0]->GetProgressString(), "70/100");
    EXPECT_EQ(Daily().GetTotalCompletedQuest(), 1);
    EXPECT_FALSE(Daily().HasAnyQuestToClaim());

    Pass(1);
    Start();
    EXPECT_EQ(Daily().GetDailyQuests().size(), 4u);
    EXPECT_EQ(Daily().GetTotalCompletedQuest(), 0);
    EXPECT_EQ(Manager().GetMyProfile().GetDailyQuests().size(), 4u);
    EXPECT_FALSE(Manager().GetMyProfile().IsGoodToResetDailyQuest());
}

TEST_F(QuestTest, VipAndPremiumPlayersGetMoreOfTheirDailyQuests)
{
    PlayerProfile& player = Start();
    const auto goldReward = [] { return Daily().GetDailyQuests()[0]->GetRewardAmount(); };
    player.AddVipPoint(m_Data.GetVipPackageByRank(6)->requiredVipPoint);
    ASSERT_EQ(player.GetVipRank(), 6);
    ASSERT_EQ(Daily().GetDailyQuests().size(), 5u);
    EXPECT_EQ(Daily().GetDailyQuests()[4]->rank, 3);
    EXPECT_EQ(goldReward(), 5000);
    Manager().OnBuyIAPSuccess("premium1");
    EXPECT_EQ(goldReward(), 7500);
    player.AddVipPoint(m_Data.GetVipPackageByRank(7)->requiredVipPoint - player.m_VipPoint);
    EXPECT_EQ(goldReward(), 15'000);
    Manager().SaveUserData(false);
    Start();
    EXPECT_EQ(Daily().GetDailyQuests().size(), 5u);
    EXPECT_EQ(Manager().GetMyProfile().GetDailyQuests().size(), 5u);
    EXPECT_EQ(goldReward(), 15'000);
}

TEST_F(QuestTest, MissionsEarnStarsAndGoldOnce)
{
    PlayerProfile& player = Start();
    player.SetSelectedLevel(1);
    QuestManager& missions = *Manager().questManager;
    const auto gold = [this](MissionTargetID mission) {
        return m_Data.GetMissionReward(1, GameMode::NORMAL, mission);
    };
    const struct
    {
        const char* flight;
        int kills;
        bool isHit, isWin;
        LevelStars::Missions stars;
        int gold;
        std::array<int, 3> shown; // 0 achieved now, 1 before, -1 not
    } cases[] = {
        {"lost, with nobody left", 3, true, false, {0, 0, 0}, gold(DESTROY_ALL), {-1, 0, -1}},
        {"lost like that again", 3, true, false, {0, 0, 0}, gold(DESTROY_ALL), {-1, 0, -1}},
        {"won, hit and with one left", 2, true, true, {1, 0, 0}, gold(PASSED_LEVEL), {0, -1, -1}},
        {"lost", 1, true, false, {1, 0, 0}, 0, {1, -1, -1}},
        {"all done", 4, false, true, {1, 1, 1}, gold(DESTROY_ALL) + gold(UNDAMAGED), {1, 0, 0}},
        {"once more, badly", 1, true, true, {1, 1, 1}, 0, {1, 1, -1}},
    };
    for (const auto& flight : cases) {
        SCOPED_TRACE(flight.flight);
        missions.LoadQuestByLevel(3);
        const int goldBefore = player.GetGold();
        for (int kill = 0; kill < flight.kills; ++kill)
            Manager().NotifIngameQuest(DESTROY_ALL, "");
        if (flight.isHit)
            Manager().NotifIngameQuest(UNDAMAGED, "false");
        if (flight.isWin)
            Manager().NotifIngameQuest(PASSED_LEVEL, "true");
        missions.UpdateQuestProgress(flight.isWin);
        EXPECT_EQ(player.GetStarProgressByLevelAndMode(1, GameMode::NORMAL), flight.stars);
        EXPECT_EQ(player.GetGold() - goldBefore, flight.gold);
        EXPECT_EQ((std::array{missions.IsJustFinished(PASSED_LEVEL), missions.IsJustFinished(DESTROY_ALL),
                              missions.IsJustFinished(UNDAMAGED)}),
                  flight.shown);
        EXPECT_EQ(missions.GetDestroyAllQuest().GetProgressPercent(), std::min(flight.kills, 3) * 100 / 3);
    }
    EXPECT_GT(gold(UNDAMAGED), 0);
}

TEST_F(QuestTest, AchievementsGoFromTierToTierAndEnd)
{
    PlayerProfile& player = Start();
    AchievementManager& manager = Manager().AchievementManager();
    manager.Load();
    manager.Load();
    ASSERT_EQ(manager.GetAchievements().size(), 9u);
    EXPECT_FALSE(manager.AnyToClaim());
    EXPECT_EQ(manager.GetAchievementByID(5)->GetProgressString(), "2/5");
    EXPECT_EQ(manager.GetAchievementByID(10), nullptr);

    player.m_TotalDestroyedEnemy = 999;
    EXPECT_EQ(manager.GetAchievementByID(1)->GetProgress(), 0.999f);
    const auto told = Count("CheckQuestOrAchievementClaim");
    player.IncreaseDestroyedEnemy(1);
    player.IncreaseDestroyedEnemy(1);
    EXPECT_EQ(*told, 1);

    player.m_OffsetStar = 27;
    Achievement& stars = *manager.GetAchievementByID(3);
    for (int gems : {5, 10, 15}) {
        ASSERT_TRUE(stars.IsGoodToClaim());
        EXPECT_EQ(stars.GetReward(), gems);
        stars.ClaimReward();
        stars.OnUpLevel();
    }
    EXPECT_EQ(stars.GetProgressString(), "27/35");

    // The last tier is paid once, also when the game ends right after the claim.
    player.m_Achievements[0] = 40;
    player.m_TotalDestroyedEnemy = 10'000'000;
    manager.Load();
    Achievement& enemies = *manager.GetAchievementByID(1);
    EXPECT_EQ(enemies.GetProgress(), 1.f);
    EXPECT_EQ(enemies.GetTitle().find("{0}"), std::string::npos);
    EXPECT_TRUE(manager.AnyToClaim());
    enemies.ClaimReward();
    enemies.OnUpLevel();
    Manager().SaveUserData(false);
    Start();
    Manager().AchievementManager().Load();
    EXPECT_TRUE(Manager().AchievementManager().GetAchievementByID(1)->IsCompletedAll());
    EXPECT_FALSE(Manager().AchievementManager().AnyToClaim());
    EXPECT_EQ(Manager().GetMyProfile().m_Achievements[0], 40);
}
} // namespace
